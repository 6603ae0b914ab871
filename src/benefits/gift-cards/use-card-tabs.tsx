/*
 * Builds the tabs above a card list as pieces for the caller to place: `header` scrolls with the
 * list, `pinned` lies over its top edge, and `onScroll` decides which of the two shows the bar.
 * The caller has to wire up all three, or the tabs vanish or never stick.
 */
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { TabBar, createStyles, rem, theme, type ScrollEvent } from '../../kit';
import type { ShoppingCardState } from './records';

const BIND_BOX_HEIGHT = 52;

/**
 * A count of 0 is still shown, as "可使用(0)"; only undefined leaves the bare text.
 */
const labelOf = (text: string, count: number | undefined) =>
  count === undefined ? text : `${text}(${count})`;

/** The header of a card list. Its tabs stick to the top once the bind box has scrolled away. */
export function useCardTabs({ canUseNum, canNotUseNum }: ShoppingCardState, onChange?: () => void) {
  const [activeTab, setActiveTab] = useState(0);
  const [isPinned, setPinned] = useState(false);
  const tabs = [
    { key: 'usable', label: labelOf('可使用', canUseNum) },
    { key: 'unusable', label: labelOf('不可使用', canNotUseNum) },
  ];
  const goToPage = (index: number) => {
    setActiveTab(index);
    onChange?.();
  };
  const bar = <TabBar {...{ tabs, activeTab, goToPage }} isAutoSize={false} />;
  return {
    isUsable: activeTab === 0,
    // The bar's place has a fixed height, so the list doesn't jump when the bar moves to `pinned`.
    header: (bindBox: ReactNode) => (
      <>
        <View style={styles.bindBox}>{bindBox}</View>
        <View style={styles.place}>{!isPinned && bar}</View>
      </>
    ),
    pinned: isPinned && <View style={styles.pinned}>{bar}</View>,
    onScroll: ({ nativeEvent }: ScrollEvent) =>
      setPinned(nativeEvent.contentOffset.y >= rem(BIND_BOX_HEIGHT)),
  };
}

const styles = createStyles({
  bindBox: {
    height: BIND_BOX_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: theme.space_md,
    backgroundColor: theme.white,
  },
  place: { height: 54 },
  pinned: { position: 'absolute', top: 0, left: 0, right: 0 },
});
