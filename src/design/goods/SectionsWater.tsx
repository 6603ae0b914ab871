import { useDeferredValue } from 'react';
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { createStyles } from '../../kit';
import type { HeaderSettings } from '../blocks/FloorHeader';
import { listOf, type DesignProps } from '../page/contract';
import { isOn } from '../page/settings';
import GoodsItemCard from './GoodsItemCard';
import { GoodsSection } from './GoodsSection';
import { itemInfoOf, itemLink, type GoodsRecord } from './records';

interface Settings extends HeaderSettings {
  showAuthor: string | boolean;
  isShowTag: string;
}
type RowsProps = DesignProps<Settings, GoodsRecord[]>;

/** `design/sectionswater`: one item per row. */
export default function SectionsWater({ designContext, serviceDatas, gotoPage }: RowsProps) {
  return <Rows {...{ designContext, serviceDatas, gotoPage }} showAuthor={isOn(designContext.showAuthor)} />;
}

/** `design/watercourses`: the same for courses, always with the lecturer. */
export const WaterCourses = (props: RowsProps) => <Rows {...props} showAuthor />;

type Used = 'designContext' | 'serviceDatas' | 'gotoPage';

function Rows({
  designContext,
  serviceDatas,
  gotoPage,
  showAuthor,
}: Pick<RowsProps, Used> & { showAuthor: boolean }) {
  const goods = listOf(serviceDatas);
  // The first rows render at once; the rest of a long list is deferred.
  const drawn = useDeferredValue(goods, goods.slice(0, 6));
  return (
    <GoodsSection settings={designContext} gotoPage={gotoPage}>
      <View style={styles.rows}>
        {drawn.map((item, index) => (
          <GoodsItemCard
            // oxlint-disable-next-line react/no-array-index-key -- the designer may show an item twice
            key={index}
            itemType="Oneline"
            itemInfo={itemInfoOf(item, showAuthor)}
            designContext={designContext}
            link={linkToUrl(itemLink(item.itemId), gotoPage)}
          />
        ))}
      </View>
    </GoodsSection>
  );
}

const styles = createStyles({ rows: { paddingHorizontal: 12, gap: 12 } });
