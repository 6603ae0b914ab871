/*
 * Draws the scrolling rows for both the picker sheet and the coupon page. It keeps no selection:
 * `isChosen` compares each entry with the caller's `choice`, and a tap hands the entry to
 * `onToggle`.
 */
import { ScrollView, createStyles, theme } from '../../kit';
import { NoCoupons } from '../coupons/NoCoupons';
import { choiceOf, isChosen, type Choice, type PickerEntry } from './choice';
import PromotionItem from './PromotionItem';

interface PickerRowsProps {
  entries: readonly PickerEntry[] | null | undefined;
  choice: Choice;
  onToggle(entry: PickerEntry): void;
  isCouponSelect?: boolean;
}

/**
 * The row keys join both ids, because two copies of a coupon share an activity id: 7-1 and 7-2.
 */
export function PickerRows({ entries, choice, onToggle, isCouponSelect }: PickerRowsProps) {
  // A missing list counts as empty.
  const rows = entries ?? [];
  return (
    <ScrollView style={styles.list} contentContainerStyle={styles.rows} keyboardShouldPersistTaps="handled">
      {isCouponSelect && !rows.length && <NoCoupons />}
      {rows.map((entry, index) => (
        <PromotionItem
          key={choiceOf(entry).join('-')}
          promotion={entry}
          checked={isChosen(entry, choice)}
          onChange={() => onToggle(entry)}
          isCouponSelect={isCouponSelect}
          isLast={index === rows.length - 1}
        />
      ))}
    </ScrollView>
  );
}

const styles = createStyles({ list: { flex: 1 }, rows: { paddingVertical: theme.space_xs } });
