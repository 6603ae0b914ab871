/*
 * Turns lightweight markup into HTML line by line, gathering neighbouring list items into one
 * `ul`.
 */
import { escaped } from '../core/html';

/**
 * Escaping must come first, or it would destroy the tags added here. Links are made just for
 * targets that start with a slash.
 */
const inline = (line: string) =>
  escaped(line)
    .replace(/\*\*(.+?)\*\*/g, '<strong>$1</strong>')
    .replace(/\[(.+?)\]\((\/[^)]*)\)/g, '<a href="$2">$1</a>');

const space = 'margin:0 0 12px;line-height:1.8';

/** Converts the articles' markup (see `articles.ts`) to the HTML that is sent to the app. */
export function toHtml(text: string): string {
  const html: string[] = [];
  let list: string[] = [];
  const closeList = () => {
    if (list.length) html.push(`<ul style="${space};padding-left:20px">${list.join('')}</ul>`);
    list = [];
  };
  for (const line of text.trim().split('\n')) {
    if (line.startsWith('- ')) {
      list.push(`<li>${inline(line.slice(2))}</li>`);
      continue;
    }
    // Any other line, even a blank one, ends the list.
    closeList();
    if (line.startsWith('# '))
      html.push(`<h3 style="margin:20px 0 8px;font-size:16px">${inline(line.slice(2))}</h3>`);
    else if (line) html.push(`<p style="${space}">${inline(line)}</p>`);
  }
  // Needed for a text that ends in a list.
  closeList();
  return html.join('\n');
}
