import { useRef } from 'react';
import type {
  ComponentType,
  KeyboardEvent,
  MouseEvent,
  PointerEvent,
  SyntheticEvent,
  TouchEvent,
} from 'react';
import { View as NativeView } from 'react-native';
import type { PressableProps } from './pressable-props';
import { runAsTap } from './tap';

// On the web, View takes DOM props that React Native's types don't list.
const View = NativeView as unknown as ComponentType<Record<string, unknown>>;
const arrows: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };
const groups: Record<string, string> = { tab: 'tablist', radio: 'radiogroup', menuitem: 'menu' };
/** The ARIA attribute for "selected" depends on the role. */
const selectedAttributes: Record<string, string> = {
  tab: 'aria-selected',
  option: 'aria-selected',
  button: 'aria-pressed',
};

/** The next or previous tab, radio button or menu item in a group, wrapping around at the ends. */
function neighbourOf(element: HTMLElement, role: string, step: number) {
  const group = groups[role] && element.closest(`[role=${groups[role]}]`);
  if (!group) return undefined;
  const all = [...group.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled])`)];
  return all[(all.indexOf(element) + step + all.length) % all.length];
}

const LONG_PRESS_MS = 500;
const TOUCH_SLOP_PX = 10;

/**
 * The base of all pressable controls. The pressed style, the focus ring and the enlarged touch area are CSS
 * (`page-css.ts`), so that a press causes no re-render.
 */
export function Pressable({
  role = 'link',
  link,
  name,
  namedByContent,
  onPress,
  onLongPress,
  disabled,
  checked,
  selected,
  expanded,
  feedback = 'fade',
  tight,
  ...rest
}: PressableProps) {
  const hold = useRef<{ timer?: ReturnType<typeof setTimeout>; x: number; y: number; done: boolean }>(null);

  const href = disabled || role !== 'link' ? undefined : link?.href;

  const activate = () =>
    runAsTap(() => {
      onPress?.();
      link?.open();
    });
  const press = (event: MouseEvent) => {
    // Leave a click with a modifier key to the browser: new tab, new window, download.
    if (href && (event.ctrlKey || event.metaKey || event.shiftKey || event.altKey)) return;
    stop(event);
    if (hold.current?.done) hold.current = null;
    else activate();
  };
  // Adds keyboard support. For a `<button>` and an `<a href>` the browser already provides it.
  const key = (event: KeyboardEvent<HTMLElement>) => {
    if (role === 'button' || href || event.target !== event.currentTarget || event.repeat) return;
    const neighbour = arrows[event.key] && neighbourOf(event.currentTarget, role, arrows[event.key]!);
    if (neighbour) {
      event.preventDefault();
      neighbour.focus();
      // Moving to a radio button with an arrow key also selects it.
      if (role === 'radio') neighbour.click();
      return;
    }
    if (event.key !== 'Enter' && (event.key !== ' ' || role === 'link')) return;
    stop(event);
    activate();
  };
  const cancelHold = () => clearTimeout(hold.current?.timer);
  const startHold = ({ clientX: x, clientY: y }: { clientX: number; clientY: number }) => {
    const held = { x, y, done: false };
    cancelHold();
    const timer = setTimeout(() => {
      held.done = true;
      onLongPress?.();
    }, LONG_PRESS_MS);
    hold.current = Object.assign(held, { timer });
  };
  const holding = onLongPress && {
    onTouchStart: ({ touches }: TouchEvent) => startHold(touches[0]!),
    // A long press works with the mouse too, but only with the left button.
    onPointerDown(event: PointerEvent) {
      if (event.button) hold.current = null;
      else if (event.pointerType === 'mouse') startHold(event);
    },
    onMouseUp: cancelHold,
    onMouseLeave: cancelHold,
    onTouchMove({ touches }: TouchEvent) {
      const { x, y } = hold.current ?? { x: 0, y: 0 };
      if (Math.hypot(touches[0]!.clientX - x, touches[0]!.clientY - y) > TOUCH_SLOP_PX) cancelHold();
    },
    onTouchEnd: cancelHold,
    onTouchCancel: cancelHold,
    onContextMenu(event: SyntheticEvent) {
      event.preventDefault();
      if (!hold.current) onLongPress();
    },
  };

  return (
    <View
      {...rest}
      role={role}
      href={href}
      aria-label={namedByContent ? undefined : name}
      aria-disabled={disabled || undefined}
      aria-checked={checked}
      {...{ [selectedAttributes[role] ?? 'aria-current']: selected }}
      aria-expanded={expanded}
      // Only the selected tab is in the Tab order; the arrow keys reach the others.
      tabIndex={disabled || (role === 'tab' && selected === false) ? -1 : 0}
      dataSet={{ press: disabled ? 'off' : feedback, tight: tight || undefined }}
      {...(disabled ? { onClick: stop } : { onClick: press, onKeyDown: key, ...holding })}
    />
  );
}

/** Also keeps the browser from following an `<a href>`, whether this element or a card around it. */
function stop(event: SyntheticEvent) {
  event.preventDefault();
  event.stopPropagation();
}
