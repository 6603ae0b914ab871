export { build as setup } from '../../build/build.mjs';
