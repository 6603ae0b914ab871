import { createContext, use, useCallback, useRef, useState } from 'react';
import type { ReactNode } from 'react';
import { Dimensions, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { isAndroid } from '../../platform/flags';
import { plainText } from '../basics/plain-text';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { Layer } from '../host/Layer';
import { createStyles, getWindowHeight, getWindowWidth } from '../styles';
import { theme } from '../theme';
import { Dialog } from './Dialog';
import { Mask } from './Mask';

interface ItemProps<V> {
  value?: V;
  onClick?(value: V): void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

interface PopoverProps<V> {
  /** The element that opens the menu, usually an icon. */
  triggerComponent: ReactNode;
  /** The trigger's accessible name. */
  name?: string;
  overlay(Item: (props: ItemProps<V>) => ReactNode): ReactNode;
  /** Called with the value of a chosen item that has no `onClick`. */
  onSelect?(value: V): void;
  /** Android: overrides the measured top of the trigger. */
  initialAndroidTop?: number;
}

const MenuContext = createContext<(item: ItemProps<never>) => void>(() => {});

function Item<V>(item: ItemProps<V>) {
  const choose = use(MenuContext);
  const { children, style } = item;
  return (
    <Pressable
      role="menuitem"
      name={plainText(children)}
      onPress={() => choose(item as ItemProps<never>)}
      feedback="shade"
      tight
      style={[styles.item, style]}
    >
      {typeof children === 'string' ? <Text numberOfLines={1}>{children}</Text> : children}
    </Pressable>
  );
}

const ARROW_SIZE_PX = 6;
const EDGE_MARGIN_PX = 8;

/** A small menu in a bubble below its trigger. */
export function Popover<V = string>({
  triggerComponent,
  name = '更多',
  overlay,
  onSelect,
  initialAndroidTop,
}: PopoverProps<V>) {
  const trigger = useRef<View>(null);
  const [anchor, setAnchor] = useState({ middle: 0, top: 0, bottom: 0 });
  const [open, setOpen] = useState(false);

  const show = () =>
    trigger.current?.measureInWindow((x, y, width, height) => {
      const column = (Dimensions.get('window').width - getWindowWidth()) / 2;
      const top = isAndroid ? (initialAndroidTop ?? y) : y;
      setAnchor({ middle: x - column + width / 2, top, bottom: top + height });
      setOpen(true);
    });
  const choose = useCallback(
    ({ value, onClick }: ItemProps<never>) => {
      setOpen(false);
      (onClick ?? (onSelect as ((value: never) => void) | undefined))?.(value as never);
    },
    [onSelect],
  );

  const { middle, top, bottom } = anchor;
  const fromRight = getWindowWidth() - middle;
  // The bubble aligns with the window edge that is nearer to its trigger.
  const right = middle > fromRight;
  const side = right ? { right: EDGE_MARGIN_PX } : { left: EDGE_MARGIN_PX };
  // Near the bottom of the window the bubble opens upwards.
  const above = bottom > getWindowHeight() * 0.75;
  const height = above
    ? { bottom: getWindowHeight() - top + ARROW_SIZE_PX }
    : { top: bottom + ARROW_SIZE_PX };
  const tip = (right ? fromRight : middle) - EDGE_MARGIN_PX - ARROW_SIZE_PX;
  return (
    <>
      <Pressable ref={trigger} role="button" name={name} expanded={open} onPress={show}>
        {triggerComponent}
      </Pressable>
      <Layer visible={open}>
        <Mask clear onPress={() => setOpen(false)} />
        <Dialog
          role="menu"
          name={name}
          entrance="fade"
          onDismiss={() => setOpen(false)}
          style={[styles.bubble, height, side]}
        >
          <View
            style={[
              styles.arrow,
              above ? styles.below : styles.above,
              right ? { right: Math.max(6, tip) } : { left: Math.max(6, tip) },
            ]}
          />
          <View style={styles.content}>
            <MenuContext value={choose}>{overlay(Item)}</MenuContext>
          </View>
        </Dialog>
      </Layer>
    </>
  );
}

const styles = createStyles({
  bubble: {
    position: 'absolute',
    minWidth: 110,
    maxWidth: '90%',
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
    boxShadow: '0 4px 20px rgba(0, 0, 0, 0.18)',
  },
  arrow: {
    position: 'absolute',
    width: 12,
    height: 12,
    transform: [{ rotate: '45deg' }],
    backgroundColor: theme.white,
  },
  above: { top: -5 },
  below: { bottom: -5 },
  content: { borderRadius: theme.radius_md, overflow: 'hidden', paddingVertical: 4 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 44, paddingHorizontal: 16 },
});
