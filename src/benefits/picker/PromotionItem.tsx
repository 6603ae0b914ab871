/*
 * Draws one entry of a picker, either as a coupon ticket or as the lines of a promotion. The
 * content is built first and then wrapped, in a plain view if the entry can't be used and in a
 * pressable checkbox row otherwise. The tick belongs to the caller, which learns of a tap through
 * `onChange`.
 */
import { View } from 'react-native';
import { formatDate } from '../../app/hub';
import { Checkbox, Pressable, PromotionTag, Text, createStyles, getBorderStyle, theme } from '../../kit';
import CouponItem from '../coupons/CouponItem';
import { ticketName } from '../coupons/ticket';
import type { PickerEntry } from './choice';

interface PromotionItemProps {
  promotion: PickerEntry;
  checked: boolean;
  onChange(): void;
  isCouponSelect?: boolean;
  /**
   * Has an effect on promotions only: the last one goes without a line.
   */
  isLast?: boolean;
}

/** A picker row: a checkbox beside a coupon or a promotion. */
export default function PromotionItem({
  promotion,
  checked,
  onChange,
  isCouponSelect,
  isLast,
}: PromotionItemProps) {
  const { activity, display, canNotUse, errorMsg, tag, displayName, desc, startAt, expiredAt } = promotion;
  // Later styles win, so a promotion's vertical padding replaces the 5 of `row`.
  const style = [styles.row, !isCouponSelect && [styles.promotion, !isLast && styles.line]];
  // A promotion's period needs both of its times; if either is missing or 0, no dates are shown.
  const content = (
    <View style={styles.content}>
      {isCouponSelect ? (
        <CouponItem
          {...{ activity, display, errorMsg, startAt, expiredAt }}
          canSelected={!canNotUse}
          isFirst
        />
      ) : (
        <>
          {!!tag && <PromotionTag>{tag}</PromotionTag>}
          {!!displayName && <Text kind="price">{displayName}</Text>}
          <Text>{desc}</Text>
          {!!startAt && !!expiredAt && (
            <Text kind="note">{`${formatDate(startAt, 'Y-M-D')} - ${formatDate(expiredAt, 'Y-M-D')}`}</Text>
          )}
        </>
      )}
    </View>
  );
  // Leaves out the checkbox and the press handler, so the entry can be read but not ticked.
  if (canNotUse) return <View style={style}>{content}</View>;
  // Empty pieces drop out, so a promotion without a tag gets no leading comma in its name.
  const name = isCouponSelect ? ticketName(promotion) : [tag, displayName, desc].filter(Boolean).join('，');
  return (
    <Pressable
      role="checkbox"
      name={name}
      checked={checked}
      onPress={onChange}
      feedback="none"
      tight
      style={style}
    >
      <Checkbox checked={checked} />
      {content}
    </Pressable>
  );
}

const styles = createStyles({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_sm,
    paddingVertical: 5,
    paddingHorizontal: 1,
  },
  promotion: { paddingVertical: theme.space_md },
  line: getBorderStyle(),
  content: { flex: 1, gap: theme.space_xs },
});
