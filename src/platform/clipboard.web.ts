/*
 * Copies text through the native module, or on the web through the browser, where a refusal
 * rejects the promise.
 */
import { native } from './native';

/** Fallback for pages without HTTPS, which have no Clipboard API. */
function copySelection(text: string) {
  const field = document.createElement('textarea');
  field.value = text;
  // Transparent rather than `display: none`, since a field that isn't rendered can't be selected
  // for copying.
  field.style.cssText = 'position:fixed;opacity:0';
  document.body.append(field);
  field.select();
  const copied = document.execCommand('copy');
  field.remove();
  if (!copied) throw new Error('the browser refused to copy');
}

export async function copyText(text: string) {
  if (__PLATFORM__ !== 'web') return native('Clipboard').call('setString', text);
  if (navigator.clipboard) await navigator.clipboard.writeText(text);
  else copySelection(text);
}
