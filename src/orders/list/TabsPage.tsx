import type { ReactNode } from 'react';
import { BasePage, Pressable, Svg, TabBar, createStyles, theme } from '../../kit';

interface TabsPageProps {
  title: string;
  tabs: readonly string[];
  activeTab: number;
  onTabChange(index: number): void;
  /** Draws the search button. */
  onSearch?(): void;
  children: ReactNode;
}

/** The frame that the orders, the after-sale centre and the review centre share. */
export const TabsPage = ({ title, tabs, activeTab, onTabChange, onSearch, children }: TabsPageProps) => (
  <BasePage
    title={title}
    rightContent={
      onSearch && (
        <Pressable role="button" name="搜索" onPress={onSearch} style={styles.search}>
          <Svg type="search" color={theme.brand_primary} />
        </Pressable>
      )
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
  search: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
});
