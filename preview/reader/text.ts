import type { Archive } from './archive';

/** A text node or a picture, with its character offset. A picture counts as one character. */
export interface Run {
  node: Text | Element;
  start: number;
}

export const isText = (node: Node): node is Text =>
  node.nodeType === Node.TEXT_NODE || node.nodeType === Node.CDATA_SECTION_NODE;

/** Counts the characters in `body`, and records the offset of each element that has an id. */
export function readRuns(body: Element) {
  const runs: Run[] = [];
  const anchors = new Map<string, number>();
  let length = 0;
  const visit = (parent: Element) => {
    for (let node = parent.firstChild; node; node = node.nextSibling) {
      if (isText(node)) {
        if (!/\S/.test(node.data)) continue;
        runs.push({ node, start: length });
        length += node.length;
      } else if (node.nodeType === Node.ELEMENT_NODE) {
        const element = node as Element;
        const id = element.id || element.getAttribute('name');
        if (id) anchors.set(id, length);
        if (['img', 'svg'].includes(element.localName)) runs.push({ node: element, start: length++ });
        else if (element.localName !== 'style') visit(element);
      }
    }
  };
  visit(body);
  return { runs, anchors, length };
}

const FORBIDDEN =
  'script, meta, base, iframe, frame, object, embed, audio, video, source, link:not([rel~=stylesheet])';

export function removeActiveContent(page: Document) {
  for (const element of page.querySelectorAll(FORBIDDEN)) element.remove();
  // Unwraps forms, whose fields shadow DOM properties: one named "nextSibling" would make `readRuns` loop forever.
  for (const form of page.querySelectorAll('form')) form.replaceWith(...form.childNodes);
}

/** Layout time grows with the text's length, so a longer file is split into parts. */
const PART_LENGTH = 20_000;

/** The node before which a page may break, if the run begins a paragraph. */
function paragraphStart({ node }: Run): Node | undefined {
  // Many books wrap the text of each paragraph in a span or two.
  for (let inner: Node = node; inner.parentElement; inner = inner.parentElement) {
    let before = inner.previousSibling;
    if (before && isText(before) && !/\S/.test(before.data)) before = before.previousSibling;
    if (before) return /^br$/i.test(before.nodeName) ? inner : undefined;
    if (inner.parentElement.matches('p, h1, h2, h3, h4, li, div')) return inner.parentElement;
  }
  return undefined;
}

/** Where each part of a file begins. The first has no `node`. */
export function cutPoints(runs: Run[]) {
  const cuts: { node?: Node; start: number }[] = [{ start: 0 }];
  for (const run of runs) {
    const node = run.start - cuts.at(-1)!.start > PART_LENGTH && paragraphStart(run);
    if (node) cuts.push({ node, start: run.start });
  }
  return cuts;
}

/** Copies the content between two nodes, together with its ancestor elements. */
export function excerpt(page: Document, from?: Node, to?: Node): Element {
  const range = page.createRange();
  range.selectNodeContents(page.body);
  if (from) range.setStartBefore(from);
  if (to) range.setEndBefore(to);
  let copy: Node = range.cloneContents();
  for (
    let around: Node | null = range.commonAncestorContainer;
    around && around !== page;
    around = around.parentNode
  ) {
    const wrapper = around.cloneNode();
    wrapper.appendChild(copy);
    copy = wrapper;
  }
  if (page.head) (copy as Element).prepend(page.head.cloneNode(true));
  return copy as Element;
}

/** Rewrites picture and style URLs to blob URLs, and removes all other URLs and all event handlers. */
export function localize(root: Element, path: string, archive: Archive) {
  for (const element of [root, ...root.querySelectorAll('*')]) {
    if (element.localName === 'style') element.textContent = archive.localCss(element.textContent, path);
    const loads = ['img', 'image', 'link'].includes(element.localName);
    for (const attribute of Array.from(element.attributes)) {
      const { name, value } = attribute;
      const isAddress = /^(src|(\w+:)?href)$/.test(name);
      if (name === 'style') attribute.value = archive.localCss(value, path);
      else if (isAddress && loads) attribute.value = archive.urlOf(value, path);
      else if (isAddress ? element.localName !== 'use' : /^(on|srcset|background|loading)/i.test(name)) {
        element.removeAttributeNode(attribute);
      }
    }
  }
  return root;
}
