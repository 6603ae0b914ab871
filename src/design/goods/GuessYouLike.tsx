/*
 * Shows recommended items through the shared `RecommendWrap` part, in two variants: one framed
 * with a heading, one with course pictures and no heading. Both get their items from `cardsOf` and
 * differ in the spacing and picture type they pass on. Neither lays out cards itself.
 */
import { View } from 'react-native';
import { Part } from '../../app/hub';
import type { RecommendedItem } from '../../app/common/records';
import { createStyles } from '../../kit';
import type { HeaderSettings } from '../blocks/FloorHeader';
import { dataOf, type DesignProps } from '../page/contract';
import { GoodsSection } from './GoodsSection';

interface Recommended {
  data?: unknown;
  itemRecommendDetails?: RecommendedItem[];
}
type Settings = HeaderSettings & { isShowTag: string };

/**
 * Reduces the section's answer to a list that can be passed on as it is. No answer, a null `data`
 * or missing details all give an empty list.
 */
const cardsOf = (serviceDatas: DesignProps<Settings, Recommended>['serviceDatas']) => {
  const given = dataOf(serviceDatas);
  // The test is for null exactly: an answer that lacks `data` altogether still yields its details,
  // while `data: null` discards them.
  return (given && given.data !== null && given.itemRecommendDetails) || [];
};

/** `design/sectionsguess` */
export default function GuessYouLike({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<Settings, Recommended>) {
  return (
    <GoodsSection settings={designContext} gotoPage={gotoPage}>
      <Part
        name="RecommendWrap"
        datas={cardsOf(serviceDatas)}
        designContext={designContext}
        hasAuthor
        spaceSize={4}
        middleSize={10}
        paddingSize={8}
      />
    </GoodsSection>
  );
}

/** `design/recommendcourses`: the same cards with the wide pictures of courses, without a heading. */
export const RecommendedCourses = ({ designContext, serviceDatas }: DesignProps<Settings, Recommended>) => (
  <View style={styles.section}>
    <Part
      name="RecommendWrap"
      datas={cardsOf(serviceDatas)}
      designContext={designContext}
      imgType="course"
      hasAuthor
      spaceSize={8}
      middleSize={0}
      paddingSize={4}
    />
  </View>
);

/**
 * Stands in for the spacing that `GoodsSection` gives the variant with a heading.
 */
const styles = createStyles({ section: { paddingTop: 12 } });
