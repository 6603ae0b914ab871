/*
 * Draws the two kinds of feed row: a post with its author, goods and counts, and an advertisement.
 * Both take their data from the row given and keep no state. A like goes to the store as an
 * effect, and the card changes when the updated row comes back.
 */
import { View } from 'react-native';
import { linkTo, openUrlSafely, useDispatch } from '../../app/hub';
import { Image, Pressable, createStyles, theme } from '../../kit';
import { AuthorLink } from '../common/AuthorLink';
import { CountButton, LikeButton } from '../common/CountButton';
import { CardAuthor, CardBody, CardGoods, StatusStamp, cardName, cardStyles } from '../common/PostCard';
import type { PostAdvert, PostListItem } from '../records';
import { isUnapproved } from '../tables';

export function FeedCard({ post }: { post: PostListItem }) {
  const dispatch = useDispatch();
  // The like button sends the opposite of voted as the state wanted; with voted undefined that is
  // true.
  const { id, voted } = post;
  // Only the first item is shown, and none if skus is missing or empty.
  const sku = post.skus?.[0];
  return (
    <View style={[cardStyles.card, styles.inset]}>
      <View style={cardStyles.head}>
        <AuthorLink author={post} style={styles.author}>
          <CardAuthor post={post} />
        </AuthorLink>
        {isUnapproved(post.status) && <StatusStamp status={post.status} />}
      </View>
      <Pressable name={cardName(post)} link={linkTo('PostDetail', { id })} tight>
        <CardBody post={post} />
      </Pressable>
      {sku && <CardGoods sku={sku} link={linkTo('Item', { itemId: sku.itemId })} />}
      <View style={cardStyles.bar}>
        <CountButton
          icon="tiezipinglunxiao"
          word="评论"
          count={post.remarkNum}
          link={linkTo('CommentList', { id })}
        />
        <LikeButton
          icon={voted ? 'pinglunyizan' : 'pinglunweidianzan'}
          voted={voted}
          count={post.voteNum}
          onLike={() => void dispatch({ type: 'ugc/toggleThumbs', payload: { id, voted: !voted } })}
        />
      </View>
    </View>
  );
}

export function AdvertCard({ advert: { advertImage, link } }: { advert: PostAdvert }) {
  const open = () => {
    if (link) void openUrlSafely(/^(https?:)?\/\//.test(link) ? link : `http://${link}`);
  };
  return (
    <Pressable role="link" name="广告" onPress={open} style={styles.advert}>
      <Image
        source={{ uri: advertImage }}
        resizeMode="stretch"
        extraOptions={{ resizeM: 'fixed' }}
        style={styles.picture}
      />
    </Pressable>
  );
}

/**
 * The advertisement picture has a fixed size, so its row keeps the same height while the image
 * loads.
 */
const styles = createStyles({
  inset: { marginTop: 10, marginHorizontal: theme.space_md, borderRadius: theme.radius_md },
  author: { flexShrink: 1 },
  advert: { marginTop: 10, marginHorizontal: theme.space_md },
  picture: { width: 351, height: 175, borderRadius: theme.radius_md },
});
