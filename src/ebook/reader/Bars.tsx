/*
 * Draws the two bars that slide in at the top and bottom of the reader. Neither holds state of its
 * own: the owner controls their visibility through `isShown` and gets back, buy and panel taps
 * through callbacks. Night mode is the exception, as the bottom bar reads it from the store and
 * toggles it with its own dispatch.
 */
import { useDispatch, useShop } from '../../app/hub';
import {
  Slide,
  Button,
  Pressable,
  Svg,
  Text,
  createStyles,
  rem,
  safeBottom,
  statusBar,
  theme,
} from '../../kit';
import type { IconName } from '../../kit';

interface ReaderTopBarProps {
  isShown: boolean;
  onPressBack(): void;
  /** Without it the buy button is hidden. */
  onPressBuy?(): void;
}

/**
 * The status bar's height is in both the size and the top padding, which leaves 44 scaled units
 * for the buttons. Changing one without the other would squeeze or stretch that space.
 */
export function ReaderTopBar({ isShown, onPressBack, onPressBuy }: ReaderTopBarProps) {
  return (
    <Slide
      isShown={isShown}
      from="top"
      size={rem(44) + statusBar}
      style={[styles.top, { paddingTop: statusBar }]}
    >
      <Pressable role="button" name="返回" onPress={onPressBack} style={styles.back}>
        <Svg type="back" color={theme.book_title_text} />
      </Pressable>
      {onPressBuy && (
        <Button type="primary" size="small" onClick={onPressBuy}>
          购买
        </Button>
      )}
    </Slide>
  );
}

/**
 * What the bottom bar can open. Its night mode entry isn't among them, because it acts at once.
 */
export type Panel = 'catalog' | 'progress' | 'settings';

export function ReaderBottomBar({ isShown, onOpen }: { isShown: boolean; onOpen(panel: Panel): void }) {
  const dispatch = useDispatch();
  const nightMode = useShop(({ reader }) => reader.nightMode);
  // Sends the opposite of the mode last rendered. The entry's icon and label likewise name the
  // mode that a tap leads to, so it reads 白天 while night mode is on.
  const toggleNight = () =>
    void dispatch({ type: 'reader/setNightMode', payload: { nightMode: !nightMode } });
  return (
    <Slide isShown={isShown} from="bottom" size={rem(64) + safeBottom} style={styles.bottom}>
      <Entry icon="mulu" label="目录" onPress={() => onOpen('catalog')} />
      <Entry icon="jindu" label="进度" onPress={() => onOpen('progress')} />
      <Entry icon="shezhi" label="设置" onPress={() => onOpen('settings')} />
      <Entry
        icon={nightMode ? 'rijian' : 'yejian'}
        label={nightMode ? '白天' : '夜间'}
        onPress={toggleNight}
      />
    </Slide>
  );
}

/**
 * `label` serves as both the visible text and the button's name. The entries share the bar's width
 * equally through `flex: 1`.
 */
const Entry = ({ icon, label, onPress }: { icon: IconName; label: string; onPress(): void }) => (
  <Pressable role="button" name={label} onPress={onPress} style={styles.entry}>
    <Svg type={icon} size={24} color={theme.book_title_text} />
    <Text kind="note">{label}</Text>
  </Pressable>
);

const styles = createStyles({
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingRight: 15 },
  back: { width: 52, height: 44, alignItems: 'center', justifyContent: 'center' },
  bottom: { flexDirection: 'row' },
  entry: { flex: 1, height: 62, alignItems: 'center', justifyContent: 'center', gap: 3 },
});
