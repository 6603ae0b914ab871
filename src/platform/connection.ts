export { watchDevice as watchConnection } from './device-connection';
