import { deviceCookies } from './device-cookies';

export const { setCookie, getCookies } = deviceCookies;
