/*
 * Shows a tab bar and, below it, the designed page of the active tab. The index in `active` is the
 * one piece of state: TabBar sets it, and the `path` of the tab it points at goes to
 * renderDesignPage, so one page is rendered at a time.
 */
import { useState } from 'react';
import { TabBar, createStyles, theme } from '../../kit';
import type { DesignProps } from '../page/contract';

interface Settings {
  data: { title: string; path: string }[];
  color: string;
}

/** `design/tabs`: each tab is a designed page of its own. */
export default function TabsBlock({ designContext, renderDesignPage }: DesignProps<Settings>) {
  const { data: tabs = [], color } = designContext;
  const [active, setActive] = useState(0);
  // Undefined when there are no tabs, which is why the page below depends on `tab?.path`.
  const tab = tabs[active];
  return (
    <>
      <TabBar
        tabs={tabs}
        activeTab={active}
        goToPage={setActive}
        style={styles.bar}
        tabTextStyle={styles.text}
        tabTextActiveStyle={color ? { color } : null}
        underlineStyle={color ? { backgroundColor: color } : null}
      />
      {!!tab?.path && renderDesignPage(tab.path)}
    </>
  );
}

const styles = createStyles({
  bar: { backgroundColor: '#f7f7f7' },
  text: { fontSize: theme.font_size_base, color: '#1e1e1e' },
});
