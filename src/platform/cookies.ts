export { setDeviceCookie as setCookie } from './device-cookies';
