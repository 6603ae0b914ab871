/*
 * Backs the clipboard module with a text value kept by the device.
 */
import type { Simulate } from '../device';

const clipboard: Simulate = (device) => {
  const text = device.keep('clipboard', '');
  return { modules: { Clipboard: { getString: async () => text.get(), setString: text.set } } };
};
export default clipboard;
