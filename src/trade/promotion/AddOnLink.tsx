/*
 * Renders a small text link that opens Search for one promotion's goods. The promotion's id and
 * code form the query, while its label and the optional description travel along as extras.
 */
import { linkTo } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import type { CartPromotion } from '../records';

interface AddOnLinkProps {
  promotion: Pick<CartPromotion, 'activityId' | 'activityCode' | 'activityLabel'>;
  /**
   * Only changes the wording; the link's target is the same either way. Left out, it counts as not
   * yet satisfied, so the text is 去凑单.
   */
  satisfied?: boolean;
  desc?: string;
}

/** A link to a promotion's goods: to add more until it is satisfied, or to browse afterwards. */
export function AddOnLink({ promotion, satisfied, desc }: AddOnLinkProps) {
  const { activityId, activityCode, activityLabel: label } = promotion;
  const text = satisfied ? '去逛逛' : '去凑单';
  const link = linkTo('Search', {
    reloadBack: true,
    type: 'activity',
    query: { activityId, activityCode },
    extra: { label, desc },
    buyJoined: true,
  });
  return (
    <Pressable name={text} link={link} style={styles.link}>
      <Text style={styles.text}>{text}</Text>
      <Svg type="loucenggengduo" size={10} color={theme.color_primary} />
    </Pressable>
  );
}

const styles = createStyles({
  link: { flexDirection: 'row', alignItems: 'center', gap: 2, paddingLeft: 4 },
  text: { fontSize: theme.font_size_caption, lineHeight: 18, color: theme.color_primary },
});
