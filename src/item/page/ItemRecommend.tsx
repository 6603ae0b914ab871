import { useState } from 'react';
import { TabBar } from '../../kit';
import RecommendWrap from '../recommend/RecommendWrap';
import type { RecommendEntry } from '../recommend/records';
import { Gap } from './Gap';

interface ItemRecommendProps {
  /** Lists of recommended courses with their tab titles. An empty list gets no tab. */
  sets: readonly { title: string; entries: readonly RecommendEntry[] }[];
}

const perPage = 4;

/** A pager of recommended courses, with a tab for each list. */
export function ItemRecommend({ sets }: ItemRecommendProps) {
  const [index, setIndex] = useState(0);
  const filled = sets.filter(({ entries }) => entries.length > 0);
  const shown = filled[index] ?? filled[0];
  if (!shown) return null;
  return (
    <Gap>
      <TabBar
        tabs={filled.map(({ title }) => ({ title }))}
        activeTab={filled.indexOf(shown)}
        goToPage={setIndex}
        isAutoSize={false}
      />
      <RecommendWrap
        key={shown.title}
        datas={shown.entries}
        chunkSize={Math.min(perPage, filled[0]!.entries.length)}
        imgType="course"
      />
    </Gap>
  );
}
