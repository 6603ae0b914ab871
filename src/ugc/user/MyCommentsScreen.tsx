import { useCallback } from 'react';
import { View } from 'react-native';
import { alreadyReported, linkTo, useDispatch, useShop } from '../../app/hub';
import {
  Avatar,
  BasePage,
  Pagination,
  Pressable,
  SwipeAction,
  Svg,
  Text,
  createStyles,
  theme,
  usePagedList,
  type OwnPages,
} from '../../kit';
import postEmpty from '../common/post-empty.png';
import { useConfirmDeletion } from '../common/use-action-sheet';
import type { MyCommentRecord } from '../records';
import { getMyCommentList } from '../services';
import { quoteOf } from './quote';

export default function MyCommentsScreen() {
  // Guests can open this route: the list's request fails and opens the login, so reload after signing in.
  const isSignedIn = useShop(({ user }) => !!user.baseUser.id);
  const list = usePagedList(getMyCommentList, {}, { reloadOnReturn: isSignedIn });
  const { remove } = list;
  const drawRow = useCallback(
    (record: MyCommentRecord) => <CommentRow record={record} remove={remove} />,
    [remove],
  );
  return (
    <BasePage title="我的评论" handleRefresh={list.reload}>
      <Pagination
        list={list}
        renderRow={drawRow}
        label="评论"
        emptyImgUri={postEmpty}
        emptyText="您还未发表过任何评论呢~"
        hideJump
      />
    </BasePage>
  );
}

function CommentRow({
  record,
  remove,
}: { record: MyCommentRecord } & Pick<OwnPages<MyCommentRecord>, 'remove'>) {
  const confirmDeletion = useConfirmDeletion();
  const dispatch = useDispatch();
  const { id, postId, nickName, content = '' } = record;
  const thread = linkTo('AllComment', { id: record.targetCommentId, postId });
  const subject = record.bizCode === 0 ? linkTo('PostDetail', { id: postId }) : thread;
  const deed = record.targetNickName ? '回复了' : '评论了';
  const quote = quoteOf(record);
  const askToDelete = () =>
    confirmDeletion(() =>
      dispatch({ type: 'ugc/deleteComment', payload: { id } }).then(
        () => remove((row) => row.id === id),
        alreadyReported,
      ),
    );
  return (
    <SwipeAction autoClose right={[{ text: '删除', onPress: askToDelete }]} style={styles.apart}>
      <View style={styles.row}>
        <Pressable name={`${nickName ?? ''}${deed}`} link={subject} tight style={styles.top}>
          <Avatar uri={record.avatar} size={24} />
          <Text numberOfLines={1} style={styles.name}>
            {nickName}
          </Text>
          <Text kind="note" style={styles.deed}>
            {deed}
          </Text>
          <Svg type="rightx" size={12} color={theme.color_text_caption} />
        </Pressable>
        <Pressable name={content} link={thread} tight style={styles.content}>
          <Text numberOfLines={2}>{content}</Text>
        </Pressable>
        <Pressable name={quote} link={subject} tight style={styles.bottom}>
          <Text kind="note" numberOfLines={1} style={styles.quote}>
            {quote}
          </Text>
        </Pressable>
      </View>
    </SwipeAction>
  );
}

const styles = createStyles({
  apart: { marginTop: theme.space_sm },
  row: { paddingHorizontal: theme.space_lg, backgroundColor: theme.white },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_sm,
    paddingTop: theme.space_md,
    paddingBottom: theme.space_sm,
  },
  content: { minHeight: 24, justifyContent: 'center' },
  bottom: { paddingTop: theme.space_sm, paddingBottom: theme.space_md },
  name: { flexShrink: 1, fontWeight: '500' },
  deed: { flexGrow: 1 },
  quote: { padding: theme.space_sm, borderRadius: theme.radius_sm, backgroundColor: theme.fill_picture },
});
