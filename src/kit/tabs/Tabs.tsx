import { Fragment, useState } from 'react';
import type { ReactNode } from 'react';
import type { DimensionValue, StyleProp, TextStyle } from 'react-native';
import { TabBar } from './TabBar';
import type { TabBarProps, TabRecord } from './TabBar';

export interface TabsProps<T extends TabRecord> extends Omit<TabBarProps<T>, 'activeTab' | 'goToPage'> {
  /** The active tab's index or key. `activeTab` does the same, by index only. */
  page?: number | string;
  activeTab?: number;
  initialPage?: number;
  goToPage?(index: number, tab: T): void;
  /** Called when a tab is picked, unless `goToPage` is given. */
  onChange?(tab: T, index: number): void;
  /** One child per tab, or a function that renders the active tab's content. */
  children?: readonly ReactNode[] | ((tab: T, index: number) => ReactNode);
  /** Overrides `animated`. */
  hasAnimation?: boolean;
  /** Whether the bar scrolls; `scrollEnabled` overrides it. */
  useOnPan?: boolean;
  /** The bar's width. */
  width?: DimensionValue;
  height?: DimensionValue;
  tabBarBackgroundColor?: string;
  tabBarActiveTextColor?: string;
  tabBarInactiveTextColor?: string;
}

interface Choice {
  page?: number | string;
  activeTab?: number;
  /** The active tab while the component is uncontrolled. */
  picked: number;
}

export function activeIndex(tabs: readonly TabRecord[], { page, activeTab, picked }: Choice) {
  if (typeof page === 'number') return page;
  if (typeof page === 'string')
    return Math.max(
      0,
      tabs.findIndex(({ key }) => key === page),
    );
  return activeTab ?? picked;
}

const colored = (style: StyleProp<TextStyle>, color?: string) => (color ? [style, { color }] : style);

/** A tab bar with the active tab's content below it. */
export function Tabs<T extends TabRecord>({
  tabs,
  page,
  activeTab,
  initialPage = 0,
  goToPage,
  onChange,
  children,
  animated,
  hasAnimation = animated,
  useOnPan,
  scrollEnabled = useOnPan,
  width,
  height,
  tabBarBackgroundColor,
  tabBarActiveTextColor,
  tabBarInactiveTextColor,
  tabTextStyle,
  tabTextActiveStyle,
  style,
  ...bar
}: TabsProps<T>) {
  const [picked, pick] = useState(initialPage);
  const active = activeIndex(tabs, { page, activeTab, picked });
  const go = (index: number, tab: T) => {
    pick(index);
    if (goToPage) goToPage(index, tab);
    else onChange?.(tab, index);
  };
  const tab = tabs[active];
  return (
    <>
      <TabBar
        {...bar}
        tabs={tabs}
        activeTab={active}
        goToPage={go}
        animated={hasAnimation}
        scrollEnabled={scrollEnabled}
        style={[
          { width, height },
          tabBarBackgroundColor ? { backgroundColor: tabBarBackgroundColor } : null,
          style,
        ]}
        tabTextStyle={colored(tabTextStyle, tabBarInactiveTextColor)}
        tabTextActiveStyle={colored(tabTextActiveStyle, tabBarActiveTextColor)}
      />
      {typeof children === 'function' ? (
        tab && children(tab, active)
      ) : (
        <Fragment key={active}>{children?.[active]}</Fragment>
      )}
    </>
  );
}
