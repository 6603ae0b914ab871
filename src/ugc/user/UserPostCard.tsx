import type { ReactNode } from 'react';
import { View } from 'react-native';
import { alreadyReported, linkTo, useDispatch, useNavigation } from '../../app/hub';
import {
  AgreeButton,
  Button,
  Pressable,
  SwipeAction,
  Svg,
  Text,
  createStyles,
  theme,
  type OwnPages,
} from '../../kit';
import {
  CardAuthor,
  CardBody,
  CardGoods,
  StatusStamp,
  cardName,
  cardStyles,
  statusName,
} from '../common/PostCard';
import { useConfirmDeletion } from '../common/use-action-sheet';
import { EDITOR_TYPE } from '../editor/form';
import type { PostListItem } from '../records';
import { countText } from '../text';
import { DRAFTS_TAB, REJECTED_TAB } from './tabs';

interface CardProps {
  post: PostListItem;
  update: OwnPages<PostListItem>['update'];
}

function PostLike({ post: { id, voted: before, voteNum }, update }: CardProps) {
  const dispatch = useDispatch();
  const voted = !before;
  const onToggleMyPostThumbs = () =>
    dispatch({ type: 'ugc/toggleThumbs', payload: { id, voted } }).then(
      (count) => update((row) => (row.id === id ? { ...row, voted, voteNum: count } : row)),
      alreadyReported,
    );
  return <AgreeButton isHomePage hasAgree={before} agreeNumber={voteNum} onClick={onToggleMyPostThumbs} />;
}

const CommentCount = ({ text }: { text: string }) => (
  <View style={styles.count}>
    <Svg type="tiezipinglunxiao" name="评论" size={16} color={theme.color_text_caption} />
    <Text kind="note">{text}</Text>
  </View>
);

const Face = ({ post, badge }: { post: PostListItem; badge?: ReactNode }) => (
  <>
    <View style={cardStyles.head}>
      <CardAuthor post={post} />
      {badge}
    </View>
    <CardBody post={post} />
  </>
);

export function OtherCard({ post, update }: CardProps) {
  const sku = post.skus?.[0];
  return (
    <View style={[cardStyles.card, styles.apart]}>
      <Pressable name={cardName(post)} namedByContent link={linkTo('PostDetail', { id: post.id })}>
        <Face post={post} />
        {sku && <CardGoods sku={sku} />}
      </Pressable>
      <View style={[cardStyles.bar, styles.bar]}>
        <CommentCount text={String(post.remarkNum ?? 0)} />
        <PostLike post={post} update={update} />
      </View>
    </View>
  );
}

export function OwnCard({
  post,
  tab,
  update,
  remove,
}: CardProps & Pick<OwnPages<PostListItem>, 'remove'> & { tab: number }) {
  const confirmDeletion = useConfirmDeletion();
  const dispatch = useDispatch();
  const { id } = post;
  const { navigate } = useNavigation();
  const isDraft = tab === DRAFTS_TAB;
  const status = statusName(post.status);

  const gotoEdit = () =>
    dispatch({ type: isDraft ? 'ugc/getDraftDetail' : 'ugc/setPostDetail', payload: { id } }).then(
      () => navigate('ForumPost', { type: isDraft ? EDITOR_TYPE.draft : EDITOR_TYPE.post }),
      alreadyReported,
    );
  const askToDelete = () =>
    confirmDeletion(() =>
      dispatch({ type: isDraft ? 'ugc/deleteDraft' : 'ugc/deletePost', payload: { id } }).then(
        (isDeleted) => isDeleted && remove((row) => row.id === id),
        alreadyReported,
      ),
    );

  return (
    <SwipeAction autoClose right={[{ text: '删除', onPress: askToDelete }]} style={styles.apart}>
      <View style={cardStyles.card}>
        {isDraft ? (
          <Pressable role="button" name={`草稿，${cardName(post)}`} namedByContent onPress={gotoEdit}>
            <Face
              post={post}
              badge={<Svg type="caogaoxiang" name="草稿" size={24} color={theme.color_text_caption} />}
            />
          </Pressable>
        ) : (
          <Pressable
            name={status ? `${status}，${cardName(post)}` : cardName(post)}
            namedByContent
            link={linkTo('PostDetail', { id })}
          >
            <Face post={post} badge={<StatusStamp status={post.status} />} />
          </Pressable>
        )}
        {isDraft || tab === REJECTED_TAB ? (
          <View style={[cardStyles.bar, styles.buttons]}>
            <Button size="small" onClick={askToDelete}>
              删除
            </Button>
            <Button size="small" type="ghost" onClick={gotoEdit}>
              重新编辑
            </Button>
          </View>
        ) : (
          <View style={[cardStyles.bar, !status && styles.bar]}>
            {!status && (
              <>
                <Pressable name={`评论，${post.remarkNum ?? 0}`} link={linkTo('CommentList', { id })}>
                  <CommentCount text={countText(post.remarkNum, '0')} />
                </Pressable>
                <PostLike post={post} update={update} />
              </>
            )}
          </View>
        )}
      </View>
    </SwipeAction>
  );
}

const styles = createStyles({
  apart: { marginTop: theme.space_sm },
  bar: { height: 40, gap: theme.space_xl },
  buttons: { height: 48, gap: theme.space_sm },
  count: { flexDirection: 'row', alignItems: 'center', gap: 10 },
});
