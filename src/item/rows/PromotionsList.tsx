/*
 * Lists promotions in a popup, each row leading to a search for the goods that take part. It keeps
 * no state: the parent decides when it is visible, and hears of a row tap through
 * gotoActivitySearchHandle, which it can use to close the sheet.
 */
import { View } from 'react-native';
import { formatPeriod, linkTo } from '../../app/hub';
import type { OfferedActivity } from '../records';
import { PopupModal, Pressable, ScrollView, Svg, Text, createStyles, getBorderStyle, theme } from '../../kit';

interface PromotionsListProps {
  promotions: readonly OfferedActivity[];
  visible: boolean;
  onClose(): void;
  title?: string;
  hideBottomButton?: boolean;
  closeSize?: number;
  /** Called when a row is tapped, before its goods are opened. */
  gotoActivitySearchHandle?(): void;
}

/** The sheet with an item's promotions. Each links to its participating goods. */
export default function PromotionsList(props: PromotionsListProps) {
  // What remains in sheet goes to PopupModal as it is, including visible and onClose, so a new
  // popup option only needs declaring in the props.
  const { promotions, gotoActivitySearchHandle, title = '促销活动', ...sheet } = props;
  return (
    <PopupModal {...sheet} title={title}>
      <ScrollView>
        {promotions.map(({ activity: { id, code, label, desc, startAt, expiredAt } }) => {
          const period = formatPeriod(startAt, expiredAt, ' ~ ');
          // The search is keyed by the activity's id and code; label and desc travel along as
          // extra.
          const link = linkTo('Search', {
            reloadBack: true,
            type: 'activity',
            byItem: true,
            query: { activityId: id, activityCode: code },
            extra: { label, desc },
            buyJoined: true,
          });
          // Empty pieces are left out, so a row without a desc is named 'label，period' rather than
          // having two commas in a row.
          const name = [label, desc, period].filter(Boolean).join('，');
          return (
            <Pressable
              key={id}
              name={name}
              link={link}
              onPress={gotoActivitySearchHandle}
              tight
              style={styles.row}
            >
              <View style={styles.texts}>
                <Text kind="price">{label}</Text>
                <Text>{desc}</Text>
                <Text kind="note">{period}</Text>
              </View>
              <Svg type="rightx" size={15} color={theme.gray} />
            </Pressable>
          );
        })}
      </ScrollView>
    </PopupModal>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: theme.space_md, ...getBorderStyle() },
  texts: { flex: 1, gap: 2 },
});
