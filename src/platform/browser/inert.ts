/**
 * Imitates `inert` in three ways: a style blocks the pointer, a `focusin` listener passes the
 * focus on, and an observer keeps `aria-hidden` in step with the attribute.
 */
const CONTROLS = 'a[href],button,input,textarea,select,[tabindex]';

const isReachable = (control: HTMLElement) =>
  control.tabIndex >= 0 &&
  !control.matches(':disabled') &&
  !control.closest('[inert]') &&
  control.getClientRects().length > 0;

/** Moves the focus out of inert content, to the next control in the direction it was travelling. */
function skipInert({ target, relatedTarget }: FocusEvent) {
  if (!(target instanceof HTMLElement) || !target.closest('[inert]')) return;
  // Non-zero, and so truthy, if the node comes after the target in the document.
  const follows = (node: Node) => target.compareDocumentPosition(node) & Node.DOCUMENT_POSITION_FOLLOWING;
  const controls = [...document.querySelectorAll<HTMLElement>(CONTROLS)].filter(isReachable);
  const onwards = [...controls.filter(follows), ...controls.filter((control) => !follows(control))];
  // Focus coming from a later node is moving backwards. With controls A, B, D, E around an inert
  // C, the list is D, E, A, B: forwards picks D, and reversed it starts with B.
  const [next] = relatedTarget instanceof Node && follows(relatedTarget) ? onwards.reverse() : onwards;
  if (next) next.focus();
  else target.blur();
}

/** Polyfills the `inert` attribute for browsers before iOS 15.5 and Chrome 102. */
export function emulateInert() {
  const style = document.createElement('style');
  style.textContent = '[inert],[inert] *{pointer-events:none!important}';
  document.head.append(style);
  addEventListener('focusin', skipInert);

  // Holds only elements marked here, so an `aria-hidden` that the app set itself is never removed.
  const hidden = new Set<Element>();
  function hideFromScreenReaders() {
    for (const element of hidden) {
      if (element.isConnected && element.hasAttribute('inert')) continue;
      element.removeAttribute('aria-hidden');
      hidden.delete(element);
    }
    for (const element of document.querySelectorAll('[inert]:not([aria-hidden])')) {
      element.setAttribute('aria-hidden', 'true');
      hidden.add(element);
    }
  }
  hideFromScreenReaders();
  // `aria-hidden` isn't observed, so the function's own changes don't trigger it again.
  const changes = { subtree: true, childList: true, attributeFilter: ['inert'] };
  new MutationObserver(hideFromScreenReaders).observe(document.body, changes);
}
