import { useState } from 'react';
import { Tabs, createStyles, theme } from '../../kit';
import type { DesignProps } from '../page/contract';

interface Settings {
  data: { title: string; path: string }[];
  color: string;
}

/** `design/tabs`: each tab is a designed page of its own. */
export default function TabsBlock({ designContext, renderDesignPage }: DesignProps<Settings>) {
  const { data: tabs = [], color } = designContext;
  const [active, setActive] = useState(0);
  return (
    <Tabs
      tabs={tabs}
      activeTab={active}
      goToPage={setActive}
      tabBarBackgroundColor="#f7f7f7"
      tabBarInactiveTextColor="#1e1e1e"
      tabBarActiveTextColor={color}
      tabTextStyle={styles.text}
      underlineStyle={color ? { backgroundColor: color } : null}
    >
      {({ path }) => renderDesignPage(path)}
    </Tabs>
  );
}

const styles = createStyles({ text: { fontSize: theme.font_size_base } });
