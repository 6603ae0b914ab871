/*
 * Renders a post's article and, if it has goods, a panel of them below. The content is parsed into
 * blocks, which are drawn in order; a tap on a picture opens the viewer with the pictures of the
 * whole post, starting at the tapped one. `memo` skips rendering while the parent passes the same
 * `post` object, so a changed post has to arrive as a new object.
 */
import { memo, type ReactNode } from 'react';
import { View } from 'react-native';
import { formatCdn, linkTo, navigate } from '../../app/hub';
import { Avatar, Boundary, Image, Pressable, Text, createStyles, getWindowWidth, theme } from '../../kit';
import { AuthorLink, postAuthorName } from '../common/AuthorLink';
import { PostTags } from '../common/PostTags';
import { PostGoodsCard } from '../goods/PostGoodsCard';
import type { PostContentBlock, PostDetail } from '../records';
import { blocksOf } from '../text';

/** A post's title, author, text, pictures and goods. */
export const PostBody = memo(function PostBody({ post }: { post: PostDetail }) {
  const blocks = blocksOf(post.content);
  // A post without `itemInfo` gets an empty list and therefore no panel.
  const goods = post.itemInfo ?? [];
  // Numbers the pictures separately from the text. In text, image, text, image, the last block has
  // key 3 but index 1 here, and is announced as picture 2. `indexOf` compares references, so these
  // must stay the same objects as in `blocks`; a picture used twice then still gets two places.
  const pictures = blocks.filter(({ type }) => type === 'image');
  // The viewer gets the whole set, each picture requested at twice the window's width: 750 for a
  // window of 375. `active_index` counts from 0, unlike the spoken label.
  const view = (block: PostContentBlock) =>
    navigate('ImageView', {
      images: pictures.map(({ data }) => ({ url: formatCdn(data, 2 * getWindowWidth()) })),
      active_index: pictures.indexOf(block),
    });
  return (
    <>
      <View style={styles.article}>
        <PostTags userTag={post.userTag} featured={post.highlight} pinned={post.top} />
        <Text role="heading" style={styles.title}>
          {post.title}
        </Text>
        <AuthorLink author={post} style={styles.author}>
          <Avatar uri={post.avatar} size={36} />
          <View style={styles.who}>
            <Text numberOfLines={2}>{postAuthorName(post)}</Text>
            <Text kind="tiny">{post.createdAtStr}</Text>
          </View>
        </AuthorLink>
        {/* oxlint-disable react/no-array-index-key -- blocks have no id */}
        {blocks.map((block, place) =>
          block.type === 'text' ? (
            <Text key={place} selectable style={styles.text}>
              {block.data}
            </Text>
          ) : (
            <Pressable
              key={place}
              role="button"
              name={`查看第${pictures.indexOf(block) + 1}张图片`}
              onPress={() => view(block)}
            >
              <Image source={{ uri: block.data }} dynamic style={styles.picture} />
            </Pressable>
          ),
        )}
      </View>
      {goods.length > 0 && (
        <Boundary resetKey={post}>
          <Panel title="相关商品">
            {goods.map((item) => (
              <PostGoodsCard
                key={item.itemId}
                item={item}
                link={linkTo('Item', { itemId: item.itemId })}
                style={styles.goods}
              />
            ))}
          </Panel>
        </Boundary>
      )}
    </>
  );
});

/**
 * Adds no side padding around the children, so callers bring their own, as `goods` does.
 */
export const Panel = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.panel}>
    <Text role="heading" kind="section" style={styles.panelTitle}>
      {title}
    </Text>
    {children}
  </View>
);

/**
 * `author` is only as wide as its content, so the link doesn't stretch across the row. `maxWidth`
 * and the shrinking `who` make a long name wrap instead of overflowing.
 */
const styles = createStyles({
  article: { padding: theme.space_lg, gap: theme.space_md },
  title: { fontSize: 20, lineHeight: 28, fontWeight: '600' },
  author: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_sm,
  },
  who: { flexShrink: 1 },
  text: { fontSize: theme.font_size_subtitle, lineHeight: 26 },
  picture: { width: 343, height: 229, borderRadius: theme.radius_sm },
  panel: { paddingBottom: theme.space_sm, borderTopWidth: 8, borderColor: theme.fill_body },
  panelTitle: {
    paddingTop: theme.space_md,
    paddingBottom: theme.space_xs,
    paddingHorizontal: theme.space_lg,
  },
  goods: { paddingVertical: theme.space_sm, paddingHorizontal: theme.space_lg },
});
