/*
 * Draws a channel as a designed page beneath a header with a back button, a search box and one
 * control supplied by the caller. `useSearch` links the parts: its `hotword` fills the box, its
 * `open` runs when the box is pressed, and its `sheet` is rendered in the page body. The designed
 * content itself is found by `path` alone.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { SearchType } from '../../app/common/records';
import { useNavigation } from '../../app/hub';
import { BasePage, IconButton, Pressable, Svg, Text, createStyles, statusBar, theme } from '../../kit';
import { useSearch } from '../header/useSearch';
import { DesignPage } from '../page/DesignPage';

interface ChannelPageProps {
  /** The channel's name. */
  title: string;
  path: string;
  searchType: SearchType;
  /** The route parameters for its search results. */
  results: object;
  /** The control at the header's right. */
  children: ReactNode;
}

/** A channel: its designed page under its own search box. The header stays visible offline. */
export function ChannelPage({ title, path, searchType, results, children }: ChannelPageProps) {
  // `sheet` has to be rendered below, since `open` is merely the handler for the box and draws
  // nothing here.
  const { hotword, open, sheet } = useSearch(searchType, results);
  const { goBack } = useNavigation();
  // An empty hotword falls back to the title in both the visible text and the accessible name: for
  // the title "电子书" both read "搜索电子书".
  const header = (
    <View style={[styles.bar, { paddingTop: statusBar }]}>
      <IconButton icon="fanhui" size={26} name="返回" onPress={goBack} />
      <Pressable
        role="button"
        name={hotword ? `搜索${title}，${hotword}` : `搜索${title}`}
        tight
        onPress={open}
        style={styles.search}
      >
        <Text numberOfLines={1} style={styles.hotword}>
          {hotword || `搜索${title}`}
        </Text>
        <Svg type="search" size={18} color={theme.color_text_caption} />
      </Pressable>
      {children}
    </View>
  );
  return (
    <BasePage heading={title} header={header} worksOffline>
      {sheet}
      <DesignPage path={path} />
    </BasePage>
  );
}

const styles = createStyles({
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: theme.fill_grey },
  search: {
    flex: 1,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: theme.white,
  },
  hotword: { flex: 1, color: theme.color_text_placeholder },
});
