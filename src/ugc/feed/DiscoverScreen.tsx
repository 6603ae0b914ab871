/*
 * Shows the community feed of one column at a time, with tabs to switch, a button to write a post
 * and a header with the user's avatar and unread messages. The chosen column is local state;
 * useFeed turns it into the paged list and reloads it, while the header data comes from the store.
 * A refresh by the user covers both.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { linkTo, navigate, useDispatch, useOnReturn, useShop } from '../../app/hub';
import {
  Avatar,
  Badge,
  BasePage,
  NavBar,
  Pagination,
  Pressable,
  Svg,
  TabBar,
  createStyles,
  theme,
} from '../../kit';
import postEmpty from '../common/post-empty.png';
import { EDITOR_TYPE } from '../editor/form';
import type { FeedKey, FeedRow } from '../state';
import { INTERACTION_MESSAGES } from '../tables';
import { AdvertCard, FeedCard } from './FeedCard';
import { useFeed } from './use-feed';

/**
 * Defined outside the component, so it is the same function on each render.
 */
const drawRow = (row: FeedRow) => (row.isAdvert ? <AdvertCard advert={row} /> : <FeedCard post={row} />);

export default function DiscoverScreen() {
  const dispatch = useDispatch();
  const columns = useShop(({ ugc }) => ugc.columns);
  const [column, setColumn] = useState<FeedKey>('all');
  const feed = useFeed(column);

  const loadHeader = () => {
    // The columns are requested until they are in the store; an empty list counts as loaded. The
    // unread count is requested anew each time.
    if (!columns) void dispatch({ type: 'ugc/getPostColumn' });
    void dispatch({ type: 'ugc/getUnreadCount' });
  };
  const login = useShop(({ loading }) => loading.login);
  const loadHeaderNow = useEffectEvent(loadHeader);
  // Runs on mount and when the login state changes. The effect event reads the current columns, so
  // they needn't be a dependency that would run it again.
  useEffect(() => loadHeaderNow(), [login]);
  useOnReturn(loadHeader);

  const tabs = [{ id: 'all' as const, columnName: '全部' }, ...(columns ?? [])].map(({ id, columnName }) => ({
    id,
    key: String(id),
    title: columnName,
  }));
  return (
    <BasePage
      header={<DiscoverHeader />}
      handleRefresh={() => {
        // Only the feed's promise is returned, so a slow header doesn't prolong the refresh.
        loadHeader();
        return feed.reload();
      }}
    >
      {/* Rendered before the columns load, so that the feed doesn't shift when they arrive. */}
      <TabBar
        tabs={tabs}
        activeTab={tabs.findIndex(({ id }) => id === column)}
        goToPage={(_, { id }) => setColumn(id)}
        tabStyle={styles.tab}
      />
      <Pagination
        list={feed}
        renderRow={drawRow}
        label="帖子"
        endDistance={600}
        initialRows={4}
        growsAbove
        emptyImgUri={postEmpty}
        emptyText="暂无内容"
        hideJump
      />
      <Pressable name="发帖" link={linkTo('ForumPost', { type: EDITOR_TYPE.new })} style={styles.write}>
        <Svg type="write" size={26} color={theme.white} />
      </Pressable>
    </BasePage>
  );
}

function DiscoverHeader() {
  const { id, avatarUrl, unread } = useShop(({ user: { baseUser }, ugc }) => ({
    id: baseUser.id,
    avatarUrl: baseUser.avatarUrl,
    unread: ugc.unreadCount,
  }));
  // With 3 unread the messages button is named 互动消息，3条未读, and with none 互动消息 alone.
  return (
    <NavBar
      leftName="我的帖子"
      leftContent={<Avatar uri={avatarUrl} size={26} />}
      onLeftClick={() => navigate('MyPost', { id })}
      rightContent={
        <Pressable
          name={unread ? `互动消息，${unread}条未读` : '互动消息'}
          link={linkTo('MessageList', { messageType: INTERACTION_MESSAGES })}
          style={styles.messages}
        >
          <Badge text={unread}>
            <Svg type="xiaoxi" size={24} color={theme.color_text_base} />
          </Badge>
        </Pressable>
      }
    >
      发现
    </NavBar>
  );
}

/**
 * The write button floats over the list: a square of 52 whose radius of 26 makes it a circle.
 */
const styles = createStyles({
  tab: { flexGrow: 0 },
  messages: { height: 44, justifyContent: 'center', paddingLeft: 16, paddingRight: 4 },
  write: {
    position: 'absolute',
    right: 12,
    bottom: 24,
    width: 52,
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.brand_primary,
    boxShadow: '0 3px 10px rgba(0, 0, 0, 0.22)',
  },
});
