/*
 * Loads a post by its route id and decides from its status and author what the visitor may see and
 * do. The post lives in the store under ugc.posts, so load only dispatches, and the screen renders
 * again when the entry changes. A published post gets the share and menu buttons in the header,
 * while the author of a hidden or rejected one gets buttons at the bottom. One action sheet object
 * serves this screen and PostReading, and its view is rendered here once.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  alreadyReported,
  Part,
  Pending,
  useDispatch,
  useEffectState,
  useNavigation,
  useOnReturn,
  useRoute,
  useShop,
  useOnFocus,
} from '../../app/hub';
import {
  ActionSheet,
  ActivityIndicator,
  BasePage,
  Button,
  Pressable,
  Svg,
  Text,
  Toast,
  createStyles,
  theme,
  type IconName,
} from '../../kit';
import { InputBarFrame } from '../comments/InputParts';
import { useIsSelf } from '../common/AuthorLink';
import { UgcEmptyView } from '../common/UgcEmptyView';
import { useActionSheet } from '../common/use-action-sheet';
import { EDITOR_TYPE } from '../editor/form';
import { POST_STATUS, isUnapproved } from '../tables';
import { PostReading } from './PostReading';
import { shareDataOf } from './share';

const { published, waiting, rejected, hidden, deleted } = POST_STATUS;

/**
 * Completes the sentence shown in place of an unreadable post. Published has no entry, as body
 * handles it before looking here.
 */
const statusTextMap: Record<number, string> = {
  [hidden]: '被隐藏',
  [deleted]: '已删除',
  [waiting]: '待审核',
  [rejected]: '未通过审核',
};
const auditingTipText = '帖子审核中，审核通过后发布成功';
const unPassTipText = '审核未通过，请重新编辑后提交审核';

export default function PostScreen() {
  const { id } = useRoute('PostDetail').params;
  const dispatch = useDispatch();
  const { navigate, goBack } = useNavigation();
  // Undefined until the first answer arrives, and null if the server answered without a post. Code
  // below must handle both.
  const post = useShop(({ ugc }) => ugc.posts[id]);
  const isSignedIn = useShop(({ user }) => !!user.baseUser.id);
  const isOwn = useIsSelf(post?.userId);
  const { failure } = useEffectState('ugc/getPostDetail', id);
  const { loading: isBusy } = useEffectState(['ugc/deletePost', 'ugc/createReport']);
  const sheet = useActionSheet();
  const [moreActionVisible, setMoreActionVisible] = useState(false);
  const postId = Number(id);
  // 0 equals none of the values in POST_STATUS, so every status check below is false while there
  // is no post.
  const status = post?.status ?? 0;

  // The rejection is handled here, so focus, pull to refresh and the retry button can all call it
  // directly. body learns of the failure from useEffectState.
  const load = () => dispatch({ type: 'ugc/getPostDetail', payload: { id } }).catch(alreadyReported);
  useOnFocus(load);
  // isSignedIn depends on the stored user, who may have changed while another screen was in front.
  useOnReturn(() => void dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } }));

  // The editor opens the post it finds in postDetail, so the state is set before navigating. Null
  // is turned into undefined, which is what that field allows.
  function edit() {
    dispatch({ type: 'ugc/setState', payload: { postDetail: post ?? undefined } });
    navigate('ForumPost', { type: EDITOR_TYPE.post });
  }
  // deletePost resolves with whether it succeeded. On false the screen stays as it is, without the
  // success message or the step back.
  async function remove() {
    if (!(await dispatch({ type: 'ugc/deletePost', payload: { id: postId } }).catch(alreadyReported))) return;
    Toast.info('删除成功');
    goBack();
  }
  // Shared by the menu, which opens it with showNext, and the bottom button, which uses show as no
  // other sheet is open then.
  const deletion = {
    title: '确认要删除该帖子吗？',
    actions: [{ text: '确认删除', isDestructive: true, onClick: remove }],
  };
  // Authors can delete or edit, others can report. In the report, bizType 0 and an empty cid
  // denote the post itself rather than a comment.
  const moreActions: [string, IconName, () => void][] = isOwn
    ? [
        ['删除', 'caozuoshanchu', () => sheet.showNext(deletion)],
        ['编辑', 'caozuobianji', edit],
      ]
    : [['举报', 'caozuojubao', () => sheet.report({ bizType: 0, postId, cid: '' })]];

  function body() {
    // A null post counts as a failure although the request succeeded, so the visitor gets a retry
    // instead of an endless wait.
    if (!post) return <Pending failure={failure || post === null} retry={load} />;
    // For example, a rejected post (-2) opens for its author, while anyone else falls through to
    // the explanation below.
    if (status === published || (isOwn && isUnapproved(status)))
      return <PostReading post={post} sheet={sheet} />;
    // A status without an entry leaves reason undefined, and then text is undefined too, rather
    // than a sentence with a gap.
    const reason = statusTextMap[status];
    return <UgcEmptyView text={reason && `抱歉，您访问的帖子${reason}，暂时无法访问`} />;
  }

  return (
    <BasePage
      title="帖子详情"
      handleRefresh={load}
      style={styles.page}
      rightContent={
        post &&
        status === published && (
          <>
            <Part name="Share" shareData={shareDataOf(post)} style={styles.headerButton} />
            {isSignedIn && (
              <Pressable
                role="button"
                name="更多"
                onPress={() => setMoreActionVisible(true)}
                style={styles.headerButton}
              >
                <Svg type="gengduo" color={theme.brand_primary} />
              </Pressable>
            )}
          </>
        )
      }
    >
      {isOwn && status === waiting && <Text style={styles.notice}>{auditingTipText}</Text>}
      {isOwn && status === rejected && <Text style={[styles.notice, styles.refusal]}>{unPassTipText}</Text>}
      {body()}
      {isOwn && (status === hidden || status === rejected) && (
        <InputBarFrame>
          <Button onClick={() => sheet.show(deletion)} style={styles.half}>
            删除
          </Button>
          {status === rejected && (
            <Button type="primary" onClick={edit} style={styles.half}>
              重新编辑
            </Button>
          )}
        </InputBarFrame>
      )}
      <ActionSheet visible={moreActionVisible} title="操作" onClose={() => setMoreActionVisible(false)}>
        <View style={styles.actions}>
          {moreActions.map(([text, icon, run]) => (
            <Pressable
              key={text}
              role="button"
              name={text}
              onPress={() => {
                // The menu closes before the action runs, because deleting and reporting open a
                // sheet of their own.
                setMoreActionVisible(false);
                run();
              }}
              style={styles.action}
            >
              <View style={styles.circle}>
                <Svg type={icon} size={24} color={theme.color_text_base} />
              </View>
              <Text kind="note">{text}</Text>
            </Pressable>
          ))}
        </View>
      </ActionSheet>
      {sheet.view}
      <ActivityIndicator toast animating={isBusy} />
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  headerButton: { width: 34, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  notice: {
    paddingVertical: theme.space_sm,
    textAlign: 'center',
    fontSize: theme.font_size_subhead,
    color: theme.white,
    backgroundColor: theme.color_warning,
  },
  refusal: { backgroundColor: theme.red },
  half: { flex: 1 },
  actions: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 48,
    paddingTop: theme.space_sm,
    paddingBottom: 20,
  },
  action: { alignItems: 'center', gap: 6 },
  circle: {
    width: 52,
    height: 52,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.fill_grey,
  },
});
