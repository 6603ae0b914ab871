import { selectors } from 'playwright-core';

// Playwright's `getByRole` walks the whole page once for each role, and its `:not()` once for each element.
// Run at every step, they cost the page as much time as the app does. These two engines give the same results
// in one pass.

/** `control=<name as JSON>`: the buttons, links, tabs and choices with that accessible name. Runs in the page. */
function controlEngine() {
  const roles = ['button', 'link', 'tab', 'radio', 'checkbox', 'switch', 'option', 'menuitem'];
  const controls = [
    ...roles.map((role) => `[role=${role}]`),
    ':is(button, a[href], option, input[type=radio], input[type=checkbox]):not([role])',
  ].join();

  /** A node's text as a screen reader would read it. */
  function spoken(node: Node): string {
    if (node instanceof Text) return node.data;
    if (!(node instanceof Element) || node.ariaHidden === 'true') return '';
    const { display } = getComputedStyle(node);
    if (display === 'none') return '';
    const text = node.ariaLabel || node.getAttribute('alt') || [...node.childNodes].map(spoken).join('');
    return display === 'inline' ? text : ` ${text} `;
  }
  function nameOf(control: Element) {
    const labels = [...(control.ariaLabelledByElements ?? (control as HTMLInputElement).labels ?? [])];
    const name = labels.length ? labels.map(spoken).join(' ') : (control.ariaLabel ?? spoken(control));
    return name.replaceAll(/\s+/g, ' ').trim();
  }
  /** The server's HTML is rendered in shadow roots. */
  const within = (root: ParentNode): Element[] => [
    ...root.querySelectorAll(controls),
    ...[...root.querySelectorAll('div')].flatMap(({ shadowRoot }) => (shadowRoot ? within(shadowRoot) : [])),
  ];

  return {
    queryAll(root: ParentNode, selector: string) {
      const { text, source, flags } = JSON.parse(selector);
      const fits = (name: string) => (source ? new RegExp(source, flags).test(name) : name === text);
      return within(root).filter(
        (control) => !control.closest('[aria-hidden=true]') && fits(nameOf(control)),
      );
    },
  };
}

/** `reachable=`: excludes elements on a covered screen or an off-screen slide. Runs in the page. */
function reachableEngine() {
  const isInert = (element: Element): boolean => {
    const root = element.getRootNode();
    return !!element.closest('[inert]') || (root instanceof ShadowRoot && isInert(root.host));
  };
  return { queryAll: (element: Element) => (isInert(element) ? [] : [element]) };
}

export const controlNamed = (name: string | RegExp) =>
  `control=${JSON.stringify(typeof name === 'string' ? { text: name } : { source: name.source, flags: name.flags })}`;

await selectors.register('control', controlEngine, { contentScript: true });
await selectors.register('reachable', reachableEngine, { contentScript: true });
