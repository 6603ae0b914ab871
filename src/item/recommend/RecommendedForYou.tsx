import { trackEvent, useShop } from '../../app/hub';
import { createStyles, theme } from '../../kit';
import RecommendHeader from './RecommendHeader';
import RecommendWrap from './RecommendWrap';

interface RecommendedForYouProps {
  /** The recommendation service's name for this position in the app. */
  place: string;
  /** The source that the item's page reports to analytics. */
  source: string;
  /** The analytics event for a tap on an item. */
  event: { eventId: string; category: string; action?: string; labels?: Record<string, string> };
  itemSize?: number;
  /** Reloads the page on return from an item. */
  reloadBack?: boolean;
  hiddenAuthor?: boolean;
}

/** Recommendations at the end of a page, for shoppers who have them turned on. */
export default function RecommendedForYou({
  place,
  source,
  event: { eventId, category, action = '点击Norvel推荐', labels },
  itemSize = 40,
  reloadBack,
  hiddenAuthor,
}: RecommendedForYouProps) {
  const isWanted = useShop(({ user }) => user.recommendedSettings !== false);
  if (!isWanted) return null;
  return (
    <RecommendWrap
      type="targetType"
      hiddenAuthor={hiddenAuthor}
      params={{
        id: place,
        itemSize,
        ...(reloadBack && { reloadBack }),
        recommendReportItem: { recommendSource: source },
      }}
      header={<RecommendHeader style={styles.header} />}
      clickCallback={({ itemId }) =>
        trackEvent({
          eventId,
          category,
          action,
          labels: { source: category, itemID: String(itemId), ...labels },
        })
      }
    />
  );
}

const styles = createStyles({
  header: { height: 47, marginTop: theme.space_xs, paddingHorizontal: theme.space_lg },
});
