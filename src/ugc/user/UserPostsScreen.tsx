import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { useUserKnown } from '../../accounts';
import type { Id } from '../../app/http/endpoints';
import {
  alreadyReported,
  Pending,
  navigate,
  useDispatch,
  useEffectState,
  useRoute,
  useShop,
} from '../../app/hub';
import { BasePage, Pagination, TabBar, Text, createStyles, theme, usePagedList } from '../../kit';
import { nameOf, useIsSelf } from '../common/AuthorLink';
import postEmpty from '../common/post-empty.png';
import { EDITOR_TYPE } from '../editor/form';
import type { PageQuery } from '../endpoints';
import type { PostListItem } from '../records';
import { getDraftCollectionList, getMyPostList } from '../services';
import { ProfileHeader } from './ProfileHeader';
import { DRAFTS_TAB, statusTabs } from './tabs';
import { OtherCard, OwnCard } from './UserPostCard';

const getTabPage = ({ tab, userId, ...page }: PageQuery & { tab: number; userId: Id }) =>
  tab === DRAFTS_TAB
    ? getDraftCollectionList(page)
    : getMyPostList({ ...page, userId, status: statusTabs[tab]?.status });

/** A user's posts. The user id, not the route name, decides whether it is the signed-in user's own page. */
export default function UserPostsScreen() {
  const route = useRoute('MyPost', 'OtherPost');
  const dispatch = useDispatch();
  const ownId = useShop(({ user }) => user.baseUser.id);
  const userId = String(route.params.id ?? ownId ?? '');
  const isSelf = useIsSelf(userId);
  const isKnown = useUserKnown();
  const profile = useShop(({ ugc }) => ugc.profiles[userId]);
  const { failure } = useEffectState('ugc/getUgcUserInfo', userId);

  const firstTab = route.routeName === 'MyPost' ? route.params.tabIndex : undefined;
  const [statusTabIndex, setTab] = useState(firstTab && statusTabs[firstTab] ? firstTab : 0);
  const tab = isSelf ? statusTabIndex : 0;
  const list = usePagedList(
    getTabPage,
    { tab, userId },
    { enabled: !!userId, reloadOnReturn: route.routeName === 'MyPost', reloadAsOnePage: true },
  );

  const loadProfile = () =>
    dispatch({ type: 'ugc/getUgcUserInfo', payload: { id: userId } }).catch(alreadyReported);
  const loadFor = useEffectEvent((id: string) => void (id && loadProfile()));
  useEffect(() => loadFor(userId), [userId]);

  const { update, remove } = list;
  const drawRow = useCallback(
    (post: PostListItem) =>
      isSelf ? <OwnCard {...{ post, tab, update, remove }} /> : <OtherCard {...{ post, update }} />,
    [isSelf, tab, update, remove],
  );

  const refresh = async () => void (await Promise.all([loadProfile(), list.reload()]));
  const othersTitle = profile && nameOf(profile) ? `${nameOf(profile)}的主页` : '他人主页';
  const title = isSelf ? '我的帖子' : isKnown ? othersTitle : '';
  return (
    <BasePage title={title} handleRefresh={refresh}>
      {profile && isKnown ? (
        <>
          <ProfileHeader profile={profile} isSelf={isSelf} />
          {isSelf ? (
            <TabBar tabs={statusTabs} activeTab={tab} goToPage={setTab} isAutoSize={false} />
          ) : (
            <Text role="heading" kind="section" style={styles.caption}>
              他发布的帖子
            </Text>
          )}
          <Pagination
            list={list}
            renderRow={drawRow}
            label="帖子"
            emptyImgUri={postEmpty}
            emptyText="暂无帖子"
            emptyJumpText="去发帖"
            hideJump={!isSelf}
            onEmptyJump={() => navigate('ForumPost', { type: EDITOR_TYPE.new })}
            onRefresh={list.restart}
          />
        </>
      ) : (
        <Pending failure={failure || profile === null} retry={refresh} />
      )}
    </BasePage>
  );
}

const styles = createStyles({
  caption: { paddingBottom: 10, paddingHorizontal: theme.space_md, backgroundColor: theme.white },
});
