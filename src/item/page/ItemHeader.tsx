/*
 * Draws the top bar of the item pages: a back button, section tabs, a share button and a menu of
 * shortcuts. The tabs are controlled from outside: currentTab picks the active one and a tap is
 * reported through moveTo, so the header keeps no tab state of its own. Sharing gets its data from
 * the item and reports the chosen channel to analytics. The one piece of state is in the menu,
 * which opens the search modal over the current page.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  Part,
  backToIndex,
  defaultShareContent,
  getMallAppDomain,
  scheme,
  trackAnalyticsEvent,
  useNavigation,
} from '../../app/hub';
import { IconButton, Popover, Svg, TabBar, createStyles, statusBar, theme } from '../../kit';
import type { ItemDTO } from '../records';

export type Section = 'item' | 'detail' | 'comment' | 'list' | 'recommend';

interface ItemHeaderProps {
  /** Without it the header has only the back button and the menu. */
  item?: ItemDTO;
  currentTab?: Section;
  /**
   * Has no effect for a course, whose tabs never include the recommendations.
   */
  hasRecommendations?: boolean;
  moveTo?(section: Section): void;
  /** Called before going back. */
  goBackAction?(): void;
}

export function ItemHeader({
  item,
  currentTab = 'item',
  hasRecommendations,
  moveTo,
  goBackAction,
}: ItemHeaderProps) {
  const { goBack } = useNavigation();
  // goBackAction runs before the navigation, while this page is still the current one, and its
  // result is not awaited.
  const leave = () => {
    goBackAction?.();
    goBack();
  };
  const isCourse = !!item?.extra?.courseType;
  // The order here sets the index given to TabBar. With recommendations, a plain item has item,
  // detail, comment and recommend, so a currentTab of "recommend" gives 3; a course has item,
  // detail and list.
  const tabs: { label: string; key: Section }[] = [
    { label: '商品', key: 'item' },
    { label: '详情', key: 'detail' },
    isCourse ? { label: '目录', key: 'list' } : { label: '评价', key: 'comment' },
    ...(hasRecommendations && !isCourse ? [{ label: '推荐', key: 'recommend' } as const] : []),
  ];
  return (
    <View style={[styles.bar, { paddingTop: statusBar }]}>
      <IconButton icon="back" name="返回" onPress={leave} />
      {item ? (
        <TabBar
          tabs={tabs}
          activeTab={tabs.findIndex(({ key }) => key === currentTab)}
          goToPage={(_, { key }) => moveTo?.(key)}
          scrollEnabled={false}
          style={styles.tabs}
          tabStyle={styles.tab}
        />
      ) : (
        <View style={styles.tabs} />
      )}
      {item && (
        <Part
          name="Share"
          shareData={shareDataOf(item)}
          itemId={item.id}
          clickShareChannels={countShare}
          style={styles.button}
        />
      )}
      <MoreMenu />
    </View>
  );
}

/**
 * An empty advertise text falls back to the default description as well, because of the ||. The
 * default for mainImage covers undefined alone.
 */
const shareDataOf = ({ id, name, mainImage = '', advertise }: ItemDTO) => ({
  title: name,
  link: `${scheme}://${getMallAppDomain()}/items/${id}?isShare=true`,
  imgUrl: mainImage,
  desc: advertise || defaultShareContent.desc,
});

const channelCodes: Record<string, number> = { wechat: 100, wechat_circle: 200, qq: 300, sina: 400 };
/**
 * A channel that isn't in channelCodes is still counted, with an empty channelCode.
 */
const countShare = (channel: string) =>
  trackAnalyticsEvent({
    eventId: '点击分享',
    eventType: '点击事件',
    pageName: '商品明细页',
    labels: { channelCode: channelCodes[channel] ?? '' },
  });

function MoreMenu() {
  const { dispatch, navigate } = useNavigation();
  // Search is the one entry that doesn't leave the page at once: it mounts the modal, and
  // navigation waits until a keyword is submitted.
  const [isSearching, setSearching] = useState(false);
  const entries = [
    { text: '消息', onClick: () => navigate('MessageCenter') },
    { text: '首页', onClick: () => backToIndex(dispatch) },
    { text: '搜索', onClick: () => setSearching(true) },
    { text: '我的收藏', onClick: () => navigate('Collections', { defaultActiveKey: 0 }) },
    { text: '浏览记录', onClick: () => navigate('ViewHistory') },
  ];
  return (
    <>
      <Popover
        name="更多"
        triggerComponent={
          <View style={styles.button}>
            <Svg type="gengduo" color={theme.brand_primary} />
          </View>
        }
        overlay={(Item) =>
          entries.map(({ text, onClick }) => (
            <Item key={text} onClick={onClick}>
              {text}
            </Item>
          ))
        }
      />
      {isSearching && (
        <Part
          name="SearchPopModal"
          visible
          q=""
          onClose={() => setSearching(false)}
          onSearchInputSubmit={(keyword) => {
            // Closed before navigating, so that the modal isn't still open on this page when the
            // user comes back from the results.
            setSearching(false);
            navigate('Search', { keyword });
          }}
        />
      )}
    </>
  );
}

const styles = createStyles({
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: theme.white, zIndex: 1 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  tabs: { flex: 1, height: 44 },
  tab: { paddingHorizontal: 8 },
});
