/*
 * Lays out a titled page with a tab bar above its children. It keeps no state of its own: the
 * caller passes `activeTab` and is expected to change it in answer to `onTabChange`.
 */
import type { ReactNode } from 'react';
import { BasePage, IconButton, TabBar, createStyles } from '../../kit';

interface TabsPageProps {
  title: string;
  tabs: readonly string[];
  activeTab: number;
  /**
   * Not called when the shopper presses the tab that is already active.
   */
  onTabChange(index: number): void;
  /** Shows the search button. */
  onSearch?(): void;
  children: ReactNode;
}

/** The frame that the orders, the after-sale centre and the review centre share. */
export const TabsPage = ({ title, tabs, activeTab, onTabChange, onSearch, children }: TabsPageProps) => (
  <BasePage
    title={title}
    rightContent={
      onSearch && <IconButton icon="search" name="搜索" onPress={onSearch} style={styles.search} />
    }
  >
    <TabBar
      tabs={tabs.map((name) => ({ title: name }))}
      activeTab={activeTab}
      goToPage={(index) => index !== activeTab && onTabChange(index)}
      isAutoSize={false}
    />
    {children}
  </BasePage>
);

const styles = createStyles({
  search: { alignItems: 'flex-end' },
});
