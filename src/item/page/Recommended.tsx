/*
 * Shows the recommendation cards once the user has scrolled near them. The header and the outer
 * block are always rendered, because the block's onLayout reports the height that the section
 * tracking works with. Nearness is never taken back, so the cards stay mounted after scrolling
 * away.
 */
import { View } from 'react-native';
import { createStyles } from '../../kit';
import RecommendHeader from '../recommend/RecommendHeader';
import RecommendWrap from '../recommend/RecommendWrap';
import type { RecommendEntry } from '../recommend/records';
import { countRecommendation, fromItemPage } from './recommendation';
import { useIsNear, type Sections } from './sections';

interface RecommendedProps {
  itemId: number;
  entries: readonly RecommendEntry[];
  sections: Sections;
}

const params = { reloadBack: true, ...fromItemPage };

/** The recommendations at the end of the page. */
export function Recommended({ itemId, entries, sections }: RecommendedProps) {
  const isNear = useIsNear(sections, 'recommend');
  return (
    <View style={styles.block} onLayout={sections.laidOut.recommend}>
      <RecommendHeader />
      {isNear && (
        <RecommendWrap
          datas={entries}
          params={params}
          hiddenAuthor
          clickCallback={(card) => countRecommendation('Norvel推荐', itemId, card)}
        />
      )}
    </View>
  );
}

/**
 * The minimum height gives the block a size to report before its cards exist.
 */
const styles = createStyles({
  block: { marginTop: 8, minHeight: 320 },
});
