import { Fragment, useEffect, useRef, useState } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { LayoutChangeEvent, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { Scroller } from '../lists/Scroller';
import type { ScrollHandle } from '../lists/types';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Glide } from './Glide';

export interface TabRecord {
  title?: string;
  /** Shown in place of the title. */
  label?: string;
  key?: string;
}

interface DrawnTab<T> {
  tab: T;
  page: number;
  isTabActive: boolean;
  onPress(): void;
  onLayout(event: LayoutChangeEvent): void;
}

export interface TabBarProps<T extends TabRecord> {
  tabs: readonly T[];
  /** The active tab's index. If it is out of range, no tab is active. */
  activeTab: number;
  /** Called on every tap, also on the active tab. */
  goToPage(index: number, tab: T): void;
  renderTab?(drawn: DrawnTab<T>): ReactNode;
  /** True: each tab is as wide as its text. False: all are equally wide. */
  isAutoSize?: boolean;
  animated?: boolean;
  scrollEnabled?: boolean;
  /** Stacks the tabs vertically, without the sliding underline. */
  vertical?: boolean;
  style?: StyleProp<ViewStyle>;
  underlineStyle?: StyleProp<ViewStyle>;
  tabStyle?: StyleProp<ViewStyle>;
  tabTextStyle?: StyleProp<TextStyle>;
  tabTextActiveStyle?: StyleProp<TextStyle>;
}

interface Place {
  x: number;
  width: number;
}

/** A row of tabs that scrolls when it is too long, with an underline that slides to the active tab. */
export function TabBar<T extends TabRecord>({
  tabs,
  activeTab,
  goToPage,
  renderTab,
  isAutoSize = true,
  animated = true,
  scrollEnabled = true,
  vertical,
  style,
  underlineStyle,
  tabStyle,
  tabTextStyle,
  tabTextActiveStyle,
}: TabBarProps<T>) {
  const [places, setPlaces] = useState<Record<number, Place>>({});
  const scroller = useRef<ScrollHandle>(null);
  const barWidth = useRef(0);
  const place = vertical ? undefined : places[activeTab];

  useEffect(() => {
    if (!place) return;
    const x = place.x + place.width / 2 - barWidth.current / 2;
    scroller.current?.scrollTo({ x: Math.max(0, x), animated });
  }, [place, animated]);

  const drawn = tabs.map((tab, page) => {
    const isTabActive = page === activeTab;
    const onPress = () => goToPage(page, tab);
    const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      setPlaces((known) => {
        const { x, width } = layout;
        return known[page]?.x === x && known[page]?.width === width
          ? known
          : { ...known, [page]: { x, width } };
      });
    const key = tab.key ?? tab.title ?? tab.label ?? page;
    if (renderTab)
      return <Fragment key={key}>{renderTab({ tab, page, isTabActive, onPress, onLayout })}</Fragment>;
    const label = tab.label ?? tab.title ?? '';
    return (
      <Pressable
        key={key}
        role="tab"
        name={label}
        selected={isTabActive}
        onPress={onPress}
        onLayout={onLayout}
        feedback="none"
        tight
        style={[styles.tab, !isAutoSize && styles.equal, tabStyle]}
      >
        <Text
          numberOfLines={1}
          style={[styles.text, tabTextStyle, isTabActive && [styles.active, tabTextActiveStyle]]}
        >
          {label}
        </Text>
      </Pressable>
    );
  });

  return (
    <View
      role="tablist"
      onLayout={(event) => {
        barWidth.current = event.nativeEvent.layout.width;
      }}
      style={[styles.bar, style]}
    >
      <Scroller
        ref={scroller}
        horizontal={!vertical}
        scrollEnabled={scrollEnabled}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.line}
      >
        {drawn}
        {place && (
          <Glide
            animated={animated}
            x={place.x + place.width / 2}
            style={[styles.underline, underlineStyle]}
          />
        )}
      </Scroller>
    </View>
  );
}

const styles = createStyles({
  bar: { backgroundColor: theme.white },
  line: { flexGrow: 1 },
  tab: { height: 44, paddingHorizontal: 12, flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  equal: { flexBasis: 0 },
  text: { fontSize: theme.font_size_heading, color: theme.color_text_secondary },
  active: { color: theme.brand_primary, fontWeight: '600' },
  underline: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: 30,
    height: 2,
    backgroundColor: theme.brand_primary,
  },
});
