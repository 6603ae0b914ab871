/*
 * Shows recommended items through the main `RecommendWrap` part, once with a heading and once as
 * course cards without one. `useCards` takes the items from the service data and spreads their
 * rendering over two passes, and the frame's width is handed on so that the part can size its
 * cards to it.
 */
import { useDeferredValue } from 'react';
import { View } from 'react-native';
import { MainPart } from '../../app/hub';
import type { RecommendedItem } from '../../app/common/records';
import { createStyles } from '../../kit';
import type { HeaderSettings } from '../blocks/FloorHeader';
import { dataOf, type DesignProps } from '../page/contract';
import { useFrameWidth } from '../page/frame-style';
import { GoodsSection } from './GoodsSection';

interface Recommended {
  data?: unknown;
  itemRecommendDetails?: RecommendedItem[];
}
type Settings = HeaderSettings & { isShowTag: string };

/**
 * One shared empty list, because `useDeferredValue` compares by identity: a new `[]` on each
 * render would count as a change and cause another deferred render.
 */
const none: RecommendedItem[] = [];

/** The first cards render at once; the rest are deferred. */
function useCards(serviceDatas: DesignProps<Settings, Recommended>['serviceDatas']) {
  const given = dataOf(serviceDatas);
  // A null `data` discards the details, while a missing `data` lets them through.
  const cards = (given && given.data !== null && given.itemRecommendDetails) || none;
  // The slice serves as the initial value, so it matters on the first render alone: of 20 cards, 6
  // are drawn first and all 20 in the deferred pass. Later changes show the previous list until
  // the new one is ready.
  return useDeferredValue(cards, cards.slice(0, 6));
}

/** `design/sectionsguess` */
export default function SectionsGuess({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<Settings, Recommended>) {
  return (
    <GoodsSection settings={designContext} gotoPage={gotoPage} isOpen>
      <MainPart
        name="RecommendWrap"
        datas={useCards(serviceDatas)}
        designContext={designContext}
        frameWidth={useFrameWidth(designContext)}
        hasAuthor
        spaceSize={12}
        middleSize={8}
        paddingSize={8}
      />
    </GoodsSection>
  );
}

/** `design/recommendcourses`: the same cards with the wide pictures of courses, without a heading. */
export const RecommendedCourses = ({ designContext, serviceDatas }: DesignProps<Settings, Recommended>) => (
  <View style={styles.section}>
    <MainPart
      name="RecommendWrap"
      datas={useCards(serviceDatas)}
      designContext={designContext}
      frameWidth={useFrameWidth(designContext)}
      imgType="course"
      hasAuthor
      spaceSize={12}
      middleSize={8}
      paddingSize={8}
    />
  </View>
);

const styles = createStyles({ section: { paddingTop: 12 } });
