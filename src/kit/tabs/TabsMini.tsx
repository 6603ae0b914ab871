import { useState } from 'react';
import { rem, useWindowWidth } from '../styles';
import type { TabRecord } from './TabBar';
import { Tabs, activeIndex } from './Tabs';
import type { TabsProps } from './Tabs';

interface TabsMiniProps<T extends TabRecord> extends Omit<
  TabsProps<T>,
  'goToPage' | 'underlineStyle' | 'animated' | 'hasAnimation' | 'isAutoSize'
> {
  tabsHeight?: number;
  underLineWidth?: number;
  underLineHeight?: number;
  /** The number of tabs across the width; with more of them the bar scrolls. */
  tabBarPage?: number;
  /** Called on every tap, also on the active tab. */
  onTabClick?(tab: T, index: number): void;
}

/** A compact tab bar with a short line under the active tab. */
export function TabsMini<T extends TabRecord>({
  tabs,
  initialPage = 0,
  tabsHeight = 45,
  tabBarBackgroundColor = 'transparent',
  underLineWidth = 50,
  underLineHeight = 2,
  tabBarPage = 5,
  onTabClick,
  onChange,
  tabStyle,
  ...props
}: TabsMiniProps<T>) {
  const [picked, pick] = useState(initialPage);
  const { page, activeTab } = props;
  const active = activeIndex(tabs, { page, activeTab, picked });
  const width = useWindowWidth() / tabBarPage;
  const scrolls = tabs.length > tabBarPage;
  return (
    <Tabs
      {...props}
      tabs={tabs}
      page={active}
      goToPage={(index, tab) => {
        pick(index);
        onTabClick?.(tab, index);
        if (index !== active) onChange?.(tab, index);
      }}
      animated={false}
      isAutoSize={scrolls}
      tabBarBackgroundColor={tabBarBackgroundColor}
      tabStyle={[{ height: rem(tabsHeight), paddingHorizontal: 0 }, scrolls && { width }, tabStyle]}
      underlineStyle={{ width: rem(underLineWidth), height: underLineHeight }}
    />
  );
}
