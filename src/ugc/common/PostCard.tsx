/*
 * Renders the parts of a post's card as separate components without state, which a screen arranges
 * within `cardStyles`. Status acts in two places: `statusMap` gives the icon and name of a stamp,
 * and the hidden status also greys the author's name and the title. Blank titles, briefs and
 * picture lists leave no gap in the body.
 */
import { View } from 'react-native';
import { Avatar, Image, Svg, Text, createStyles, theme, type IconName, type Link } from '../../kit';
import { PostGoodsCard } from '../goods/PostGoodsCard';
import type { PostListItem, PostSku } from '../records';
import { POST_STATUS } from '../tables';
import { postAuthorName } from './AuthorLink';
import { PostTags } from './PostTags';

// The parts of a post's card, which the feed and a user's page arrange differently.

type OfPost = { post: PostListItem };

/**
 * Blank parts are dropped before joining, so no stray comma appears: title 'A' and brief 'B' give
 * 'A，B', the title alone gives 'A', and neither gives '帖子'.
 */
export const cardName = ({ title, brief }: PostListItem) =>
  [title, brief].filter(Boolean).join('，') || '帖子';

/**
 * False for other statuses, which a style array ignores.
 */
const inkOf = ({ status }: PostListItem) => status === POST_STATUS.hidden && styles.hidden;

/**
 * The name and the column around it may shrink, so a long name is cut to make room for the tags.
 */
export const CardAuthor = ({ post }: OfPost) => (
  <View style={styles.author}>
    <Avatar uri={post.avatar} size={36} />
    <View style={styles.shrinking}>
      <View style={styles.nameLine}>
        <Text numberOfLines={1} style={[styles.shrinking, inkOf(post)]}>
          {postAuthorName(post)}
        </Text>
        <PostTags userTag={post.userTag} featured={post.highLightTag} pinned={post.topTag} />
      </View>
      <Text kind="tiny">{post.createdStrAt || post.createdAtStr}</Text>
    </View>
  </View>
);

/**
 * A status without an entry has neither a name nor a stamp.
 */
const statusMap: Record<number, [IconName, string]> = {
  [POST_STATUS.waiting]: ['daishenhe', '待审核'],
  [POST_STATUS.hidden]: ['yidongjie', '被隐藏'],
  [POST_STATUS.rejected]: ['shenheweitongguo', '未通过'],
};
export const statusName = (status = 0) => statusMap[status]?.[1];

/**
 * Looks up an undefined status as 0, as `statusName` does, so that stamp and name agree.
 */
export function StatusStamp({ status = 0 }: { status?: number }) {
  const stamp = statusMap[status];
  return stamp ? <Svg type={stamp[0]} name={stamp[1]} size={40} /> : null;
}

export function CardBody({ post }: OfPost) {
  // 'a,,b,c,d' gives a, b and c: empty entries go before the cut, or they would use up one of the
  // three places. A missing string gives no pictures and no row.
  const pictures = post.imageStr?.split(',').filter(Boolean).slice(0, 3) ?? [];
  return (
    <View style={styles.body}>
      {post.title ? (
        <Text numberOfLines={1} style={[styles.title, inkOf(post)]}>
          {post.title}
        </Text>
      ) : null}
      {post.brief ? (
        <Text numberOfLines={2} style={styles.brief}>
          {post.brief}
        </Text>
      ) : null}
      {pictures.length > 0 && (
        <View style={styles.pictures}>
          {pictures.map((uri, place) => (
            // oxlint-disable-next-line react/no-array-index-key -- a picture may appear twice
            <Image key={place} source={{ uri }} resizeMode="cover" style={styles.picture} />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Maps the sku's fields to those of the goods card. Mind the prices: `skuLinePrice` becomes
 * `price`, while `skuPrice` becomes `discountPrice`.
 */
export const CardGoods = ({ sku, link }: { sku: PostSku; link?: Link }) => (
  <PostGoodsCard
    item={{
      mainImage: sku.skuImage,
      name: sku.skuName,
      author: sku.skuAuthor,
      price: sku.skuLinePrice,
      discountPrice: sku.skuPrice,
      status: sku.skuStatus,
      businessType: sku.businessType,
    }}
    size={64}
    link={link}
    style={styles.goods}
  />
);

/**
 * The card has no bottom padding: an empty bar still keeps 12 of height, which leaves room below
 * the content.
 */
export const cardStyles = createStyles({
  card: { paddingTop: theme.space_md, paddingHorizontal: theme.space_md, backgroundColor: theme.white },
  head: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  bar: { minHeight: 12, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 16 },
});

const styles = createStyles({
  author: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space_sm },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinking: { flexShrink: 1 },
  hidden: { color: theme.color_text_disabled },
  body: { paddingTop: theme.space_sm, gap: theme.space_xs },
  title: { fontSize: theme.font_size_subtitle, fontWeight: '600' },
  brief: { color: theme.color_text_secondary },
  pictures: { flexDirection: 'row', gap: theme.space_xs, marginTop: theme.space_xs },
  picture: { width: 106, height: 106, borderRadius: theme.radius_sm },
  goods: {
    marginTop: 10,
    padding: theme.space_sm,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_picture,
  },
});
