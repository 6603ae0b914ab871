/*
 * Copies text through the `setString` operation of the native `Clipboard` module.
 */
import { native } from './native';

export const copyText = (text: string) => native('Clipboard').call('setString', text);
