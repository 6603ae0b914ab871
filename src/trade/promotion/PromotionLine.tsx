/*
 * Lays out a promotion's row: a tag, its progress text and an optional control on the right. The
 * props left after the layout ones are taken out form the promotion, which goes whole to
 * `lineText` for the wording and to `AddOnLink` for the target.
 */
import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { PromotionTag, Text, createStyles, theme } from '../../kit';
import type { CartPromotion } from '../records';
import { AddOnLink } from './AddOnLink';
import { lineText, type PromotionProgress } from './texts';

interface PromotionLineProps
  extends
    PromotionProgress,
    Pick<CartPromotion, 'activityId' | 'activityCode' | 'activityLabel' | 'activityDescribe'> {
  /** `primary`: a filled tag. */
  type?: 'default' | 'primary';
  /** Shows the link to more of the promotion's goods. */
  canAddOn?: boolean;
  /** Replaces that link. */
  rightButton?: ReactNode;
  activityWrapStyle?: StyleProp<ViewStyle>;
}

/** A promotion's header above its lines, with the progress towards its threshold. */
export function PromotionLine({
  type = 'default',
  canAddOn,
  rightButton,
  activityWrapStyle,
  ...promotion
}: PromotionLineProps) {
  const { activityLabel, activityDescribe, display, quickBuy, satisfied } = promotion;
  // A gift promotion in a "buy now" order shows neither tag nor text. The row's view still
  // renders, and so does the add-on link if `canAddOn` is set without a `rightButton`. A
  // `rightButton` takes the link's place even when `quickBuy` hides it, so such a row has no
  // control at all.
  const isHidden = quickBuy && display?.key === 'emit.free.gift';
  return (
    <View style={[styles.line, activityWrapStyle]}>
      {!isHidden && (
        <>
          <PromotionTag
            tagStyle={[styles.tag, type === 'primary' && styles.filled]}
            tagTextStyle={[styles.tagText, type === 'primary' && styles.filledText]}
          >
            {activityLabel}
          </PromotionTag>
          <Text numberOfLines={2} style={styles.text}>
            {lineText(promotion)}
          </Text>
        </>
      )}
      {rightButton
        ? !quickBuy && rightButton
        : canAddOn && <AddOnLink promotion={promotion} satisfied={satisfied} desc={activityDescribe} />}
    </View>
  );
}

const styles = createStyles({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  tag: { maxWidth: '50%', alignSelf: 'center' },
  filled: { backgroundColor: theme.color_primary },
  filledText: { color: theme.white },
  tagText: { fontSize: theme.font_size_caption_sm },
  text: { flex: 1, fontSize: theme.font_size_caption, lineHeight: 16, color: theme.color_primary },
});
