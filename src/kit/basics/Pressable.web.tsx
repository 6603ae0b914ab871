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
/** Each role has its own word for being chosen. */
const selectedAttributes: Record<string, string> = {
  tab: 'aria-selected',
  option: 'aria-selected',
  button: 'aria-pressed',
};

/** The next of a group's tabs, radio buttons or menu items; after the last comes the first. */
function neighbourOf(element: HTMLElement, role: string, step: number) {
  const group = groups[role] && element.closest(`[role=${groups[role]}]`);
  if (!group) return undefined;
  const all = [...group.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled])`)];
  return all[(all.indexOf(element) + step + all.length) % all.length];
}

const LONG_PRESS_MS = 500;
const TOUCH_SLOP_PX = 10;

/**
 * The one pressable under all others. The pressed look, the focus ring and the touch area of at least 44 are
 * rules of the kit's style sheet (`page-css.ts`), so that a press draws nothing anew.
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
    // A click with a modifier key is the browser's: new tab, new window, download.
    if (href && (event.ctrlKey || event.metaKey || event.shiftKey || event.altKey)) return;
    stop(event);
    if (hold.current?.done) hold.current = null;
    else activate();
  };
  // The browser itself turns the keys of a `<button>` and an `<a href>` into clicks.
  const key = (event: KeyboardEvent<HTMLElement>) => {
    if (role === 'button' || href || event.target !== event.currentTarget || event.repeat) return;
    const neighbour = arrows[event.key] && neighbourOf(event.currentTarget, role, arrows[event.key]!);
    if (neighbour) {
      event.preventDefault();
      neighbour.focus();
      // Radio buttons are chosen by going to them.
      if (role === 'radio') neighbour.click();
      return;
    }
    if (event.key !== 'Enter' && (event.key !== ' ' || role === 'link')) return;
    stop(event);
    activate();
  };
  const letGo = () => clearTimeout(hold.current?.timer);
  const startHold = ({ clientX: x, clientY: y }: { clientX: number; clientY: number }) => {
    const held = { x, y, done: false };
    letGo();
    const timer = setTimeout(() => {
      held.done = true;
      onLongPress?.();
    }, LONG_PRESS_MS);
    hold.current = Object.assign(held, { timer });
  };
  const holding = onLongPress && {
    onTouchStart: ({ touches }: TouchEvent) => startHold(touches[0]!),
    // The mouse can be held too. Its right button asks for the context menu.
    onPointerDown(event: PointerEvent) {
      if (event.button) hold.current = null;
      else if (event.pointerType === 'mouse') startHold(event);
    },
    onMouseUp: letGo,
    onMouseLeave: letGo,
    onTouchMove({ touches }: TouchEvent) {
      const { x, y } = hold.current ?? { x: 0, y: 0 };
      if (Math.hypot(touches[0]!.clientX - x, touches[0]!.clientY - y) > TOUCH_SLOP_PX) letGo();
    },
    onTouchEnd: letGo,
    onTouchCancel: letGo,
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
      // Of a row of tabs only the chosen one takes the Tab key; arrows lead to the others.
      tabIndex={disabled || (role === 'tab' && selected === false) ? -1 : 0}
      dataSet={{ press: disabled ? 'off' : feedback, tight: tight || undefined }}
      {...(disabled ? { onClick: stop } : { onClick: press, onKeyDown: key, ...holding })}
    />
  );
}

/** Also keeps the browser from following an `<a href>`, this one or the card's around it. */
function stop(event: SyntheticEvent) {
  event.preventDefault();
  event.stopPropagation();
}
