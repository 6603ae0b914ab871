/*
 * Draws a gift card in two layers. `CardFace` supplies the frame, the background and the top band,
 * and `BaseShoppingCard` fills it with the balance, the validity, the scope and an optional stamp.
 * Each band can be replaced through a render prop, so a screen changes one region without copying
 * the card. The shared `cardStyles` let other card rows use the same bands and margins.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { formatYuan, linkTo } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, gradient, theme } from '../../kit';
import { Stamp } from '../Stamp';
import { faceValueOf, validityOf } from './cards';
import type { GiftCard } from './records';

interface CardFaceProps {
  cardNum: string;
  /** The face value, in fen. */
  total: number | string;
  /**
   * Swaps the red background for gray; the texts stay the same.
   */
  isGray?: boolean;
  /** Replaces the band with number and face value. */
  renderTop?(): ReactNode;
  /**
   * Drawn below the top band. The card is a column of fixed height, so children share what is left
   * through their `flex`.
   */
  children: ReactNode;
}

/** The background of every gift card, with its number and face value at the top. */
export const CardFace = ({ cardNum, total, isGray, renderTop, children }: CardFaceProps) => (
  <View role="group" aria-label={`礼品卡${cardNum}`} style={[styles.card, isGray ? styles.gray : styles.red]}>
    <View style={[styles.ring, styles.largeRing]} />
    <View style={[styles.ring, styles.smallRing]} />
    {renderTop ? (
      renderTop()
    ) : (
      <View style={[cardStyles.band, styles.top]}>
        <Text style={cardStyles.text}>卡号 {cardNum}</Text>
        <Text style={cardStyles.text}>面值 {formatYuan(total)}</Text>
      </View>
    )}
    {children}
  </View>
);

/**
 * Only these two props reach `CardFace` through the rest spread. The number and face value come
 * from the card itself.
 */
interface BaseShoppingCardProps extends Pick<CardFaceProps, 'isGray' | 'renderTop'> {
  card: GiftCard;
  /**
   * Without a text, no stamp is drawn.
   */
  stamp?: string;
  /** Replaces the band with the balance. */
  renderCenter?(): ReactNode;
  /** Replaces the link to the card's usage history. */
  renderCenterRight?(): ReactNode;
  /** Replaces the lines with validity and scope. */
  renderBottom?(): ReactNode;
  /** Replaces the default action of opening the card's usage history. */
  onCenterRightPress?(cardId: number): void;
}

/** One of the user's cards, with its balance. */
export function BaseShoppingCard({
  card,
  stamp,
  renderCenter,
  renderCenterRight,
  renderBottom,
  onCenterRightPress,
  ...face
}: BaseShoppingCardProps) {
  // Without `onCenterRightPress` the control is a link to the card's history and its press handler
  // does nothing. With the callback, the link is dropped, the role becomes button, and the
  // callback gets the card's id. Keep role and link in step, since both depend on the same prop.
  const center = (
    <View style={[cardStyles.band, cardStyles.strip, styles.center]}>
      <Text style={[cardStyles.text, styles.balanceLine]}>
        余额 <Text style={styles.balance}>{formatYuan(card.balance)}</Text>
      </Text>
      {renderCenterRight ? (
        renderCenterRight()
      ) : (
        <Pressable
          name="查看使用详情"
          role={onCenterRightPress ? 'button' : 'link'}
          link={onCenterRightPress ? undefined : linkTo('ShoppingCardHistory', { id: card.id })}
          onPress={() => onCenterRightPress?.(card.id)}
          style={styles.link}
        >
          <Text style={cardStyles.text}>查看使用详情</Text>
          <Svg type="arrowright" size={10} color={theme.white} />
        </Pressable>
      )}
    </View>
  );
  // The full-width space stretches 适用 to the width of the three characters in 有效期, so the two
  // labels line up. A missing remark leaves the text after the colon empty instead of reading
  // "undefined".
  const bottom = (
    <View style={styles.bottom}>
      <Text style={cardStyles.text}>有效期：{validityOf(card)}</Text>
      <Text numberOfLines={1} style={cardStyles.text}>
        {`适\u3000用：${String(card.activity?.extra?.useRemark ?? '')}`}
      </Text>
    </View>
  );
  // The stamp comes last so that it lies over the bands; its absolute position keeps it from
  // taking space from them.
  return (
    <CardFace cardNum={card.resourceId} total={faceValueOf(card)} {...face}>
      {renderCenter ? renderCenter() : center}
      {renderBottom ? renderBottom() : bottom}
      {stamp && (
        <Stamp color={theme.white} size={54} style={styles.stamp}>
          {stamp}
        </Stamp>
      )}
    </CardFace>
  );
}

/**
 * `band` sets no height: each user adds its own `flex` to claim a share of the card.
 */
export const cardStyles = createStyles({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: theme.space_md,
  },
  strip: { backgroundColor: 'rgba(0, 0, 0, 0.24)' },
  text: { fontSize: theme.font_size_caption, color: theme.white },
  row: { marginHorizontal: theme.space_md, marginBottom: theme.space_md },
});

/**
 * The bands divide the height of 164 by 2:3:3, which gives 41, 61.5 and 61.5. A replacement for a
 * band needs a matching `flex` to keep these proportions. The rings reach past the edges on
 * purpose, and `overflow: 'hidden'` on the card cuts them off.
 */
const styles = createStyles({
  card: { height: 164, borderRadius: theme.radius_md, overflow: 'hidden' },
  red: { backgroundColor: theme.red, ...gradient(`linear-gradient(120deg, ${theme.darkred}, #CF4232)`) },
  gray: { backgroundColor: theme.gray },
  ring: {
    position: 'absolute',
    borderRadius: 120,
    borderWidth: 18,
    borderColor: 'rgba(255, 255, 255, 0.06)',
  },
  largeRing: { top: -70, right: -40, width: 200, height: 200 },
  smallRing: { bottom: -60, right: 90, width: 120, height: 120 },
  top: { flex: 2 },
  center: { flex: 3 },
  balanceLine: { lineHeight: 36 },
  balance: { fontSize: 24, fontWeight: '600', color: theme.white },
  link: {
    height: 24,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: theme.space_sm,
    borderWidth: 1,
    borderColor: theme.white,
    borderRadius: 12,
  },
  bottom: { flex: 3, justifyContent: 'center', gap: 2, paddingHorizontal: theme.space_md },
  stamp: { position: 'absolute', right: theme.space_lg, bottom: 4, opacity: 0.8 },
});
