/*
 * Draws a comment thread as a card: buyer, stars, text, pictures and bought attributes, then the
 * thread's children in the order given. A child's userType decides whether it is drawn as the
 * shop's answer or as a follow-up, whose default title followUpLabel works out from the two dates.
 * The comment and both kinds of children show their pictures through CommentPictures, which leads
 * to the viewer.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { DAY_MS, formatDate, parseTime, useNavigation } from '../../app/hub';
import {
  Avatar,
  Image,
  Pressable,
  Rate,
  ScrollView,
  SpreadText,
  Svg,
  Text,
  createStyles,
  theme,
} from '../../kit';
import type { CommentReply, CommentThread } from './records';

/**
 * The userType of a shop's reply. A child without a userType is drawn as a follow-up.
 */
const SHOP = 1;

/**
 * Extends the thread so that callers can spread one into the props. The children prop is therefore
 * the list of replies, not React nodes.
 */
export interface ItemEvaluationChildProps extends CommentThread {
  /** The purchased item, shown above the text on pages that don't otherwise name it. */
  goods?: ReactNode;
  /** Replaces the default follow-up title, which gives the number of days. */
  followUpTitle?: string;
  /** The colour of the full stars. */
  startFullColor?: string;
}

/** One buyer's comment with their follow-ups and the shop's replies. */
export function ItemEvaluationChild(props: ItemEvaluationChildProps) {
  const { parent, children, goods, followUpTitle, startFullColor } = props;
  const { userAvatar, avatar, userName, quality, createdAt, context, images, skuAttributes } = parent;
  // Attributes without a value are dropped: { 颜色: '蓝', 尺码: '' } gives "颜色:蓝". If none are left,
  // the line isn't drawn.
  const bought = Object.entries(skuAttributes ?? {})
    .filter(([, value]) => value)
    .map(([name, value]) => `${name}:${value}`);
  // A missing or zero quality shows as five stars. Replies without an id take their position as
  // key.
  return (
    <View style={styles.card}>
      <View style={styles.user}>
        <Avatar uri={userAvatar || avatar} size={36} />
        <View style={styles.who}>
          <Text numberOfLines={1}>{userName}</Text>
          <Rate
            activedStars={quality || 5}
            starSize={12}
            margin={3}
            disabled
            fullStarColor={startFullColor}
          />
        </View>
        <Text kind="tiny">{formatDate(createdAt, 'Y-M-D')}</Text>
      </View>
      {goods}
      <SpreadText>{context ?? ''}</SpreadText>
      <CommentPictures images={images} context={context} size={96} />
      {bought.length > 0 && (
        <Text kind="tiny" style={styles.bought}>
          {bought.join(' ')}
        </Text>
      )}
      {children?.map((reply, at) =>
        reply.userType === SHOP ? (
          <ShopAnswer key={reply.id ?? at} {...reply} />
        ) : (
          <FollowUp
            key={reply.id ?? at}
            {...reply}
            title={followUpTitle ?? followUpLabel(createdAt, reply.createdAt)}
          />
        ),
      )}
    </View>
  );
}

/**
 * The pointer has the colour of the box and overlaps it by 1, so that the two look like one speech
 * bubble without a gap.
 */
const ShopAnswer = ({ context, images }: CommentReply) => (
  <View style={styles.answer}>
    <Svg type="triangleTop" size={14} color={theme.evaluation_arrow_svg_color} style={styles.pointer} />
    <View style={styles.answerBox}>
      <Text>商家回复: </Text>
      <SpreadText>{context ?? ''}</SpreadText>
      <CommentPictures images={images} context={context} size={48} />
    </View>
  </View>
);

/**
 * The title comes from the caller, because a reply doesn't know when the first comment was
 * written.
 */
const FollowUp = ({ title, context, createdAt, images }: CommentReply & { title: string }) => (
  <View style={styles.followUp}>
    <View style={styles.followUpHead}>
      <Text style={styles.followUpTime}>{title}</Text>
      <Text kind="tiny">{formatDate(createdAt, 'Y-M-D')}</Text>
    </View>
    <SpreadText>{context ?? ''}</SpreadText>
    <CommentPictures images={images} context={context} size={48} />
  </View>
);

/** Counts calendar days, not 24-hour periods. */
export function followUpLabel(since: number | string, createdAt: number | string) {
  // Formatting a time as a date and parsing it again drops the time of day. Without this, 23:59 to
  // 00:01 would be two minutes and round to 0 days instead of 1.
  const [firstDay, day] = [since, createdAt].map((time) => parseTime(formatDate(time, 'Y-M-D')));
  // If either date can't be read, the title names no number of days.
  if (!firstDay || !day) return '追评';
  // Rounded, because a daylight-saving day is an hour longer or shorter.
  const days = Math.round((day - firstDay) / DAY_MS);
  return days === 0 ? '购买当天追评' : `用户${days}天后追评`;
}

export interface CommentPicturesProps {
  images?: readonly string[] | null;
  /** The comment's text. */
  context?: string | null;
  /**
   * The side of a picture: 96 for the comment itself, 48 for replies and follow-ups.
   */
  size: 48 | 96;
}

/** A row of pictures. A tap opens them in the viewer, with the comment's text below. */
export function CommentPictures({ images, context, size }: CommentPicturesProps) {
  const { navigate } = useNavigation();
  // Must stay below the hook call, which has to run on each render, even without pictures.
  if (!images?.length) return null;
  // The viewer gets the whole row and the zero-based position of the tapped picture; the button's
  // name counts from 1.
  const open = (at: number) =>
    navigate('ImageView', { images: images.map((url) => ({ url })), active_index: at, context });
  const picture = size === 96 ? styles.picture : styles.smallPicture;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.pictures}>
      {images.map((url, at) => (
        // oxlint-disable-next-line react/no-array-index-key -- a picture may appear twice
        <Pressable key={at} role="button" name={`查看大图，第${at + 1}张`} onPress={() => open(at)} tight>
          <Image source={{ uri: url }} resizeMode="cover" style={picture} />
        </Pressable>
      ))}
    </ScrollView>
  );
}

/**
 * The sides of picture and smallPicture must agree with the two values of the size prop.
 */
const styles = createStyles({
  card: { paddingHorizontal: 12, paddingBottom: 12, backgroundColor: theme.white },
  user: { height: 60, flexDirection: 'row', alignItems: 'center', gap: 8 },
  who: { flex: 1, gap: 4 },
  pictures: { gap: 8, paddingTop: 10 },
  picture: { width: 96, height: 96, borderRadius: theme.radius_sm },
  smallPicture: { width: 48, height: 48, borderRadius: theme.radius_sm },
  bought: { marginTop: 8 },
  answer: { marginTop: 12 },
  pointer: { marginLeft: 12, marginBottom: -1 },
  answerBox: {
    padding: 12,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.evaluation_arrow_svg_color,
  },
  followUp: { marginTop: 12, paddingTop: 12, borderTopWidth: 1, borderColor: theme.color_border },
  followUpHead: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 8,
  },
  followUpTime: { color: theme.order_status_color },
});
