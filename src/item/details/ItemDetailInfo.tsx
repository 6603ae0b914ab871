/*
 * Shows an item's details under tabs, with one set of tabs for courses and another for goods. The
 * item determines the tabs, the stored index picks one, and its key decides which body is drawn.
 * No body is mounted until the block is near the viewport; a waiting text stands in until then.
 */
import { memo, useState } from 'react';
import { View } from 'react-native';
import { SegmentedControl, Text, createStyles, getWindowHeight, theme } from '../../kit';
import { SegmentSelect } from '../course/SegmentSelect';
import { useIsNear, type Sections } from '../page/sections';
import type { FullItem } from '../records';
import { AttributeTable } from './AttributeTable';
import { Description } from './Description';
import { Policy } from './Policy';
import { RichText } from './RichText';

type Segment = { key: 'description' | 'attributes' | 'material' | 'policy'; name: string };

/**
 * The material tab exists only for a paid course, where it moves the policy tab from index 1 to 2.
 * Number() lets the category id match as a number or as text.
 */
const segmentsOf = ({ isCourse, isPaid, rootCategoryId }: FullItem): Segment[] =>
  isCourse
    ? [
        { key: 'description', name: '介绍' },
        ...(isPaid ? [{ key: 'material', name: '资料' } as const] : []),
        { key: 'policy', name: '购买须知' },
      ]
    : [
        { key: 'description', name: '图文详情' },
        { key: 'attributes', name: Number(rootCategoryId) === 1 ? '出版信息' : '规格属性' },
        { key: 'policy', name: '售后政策' },
      ];

interface ItemDetailInfoProps {
  item: FullItem;
  /**
   * Called page inside the component, where sections means the parts of the description.
   */
  sections: Sections;
}

/** The long description, the attribute tables and the after-sale policy. */
export const ItemDetailInfo = memo(function ItemDetailInfo({ item, sections: page }: ItemDetailInfoProps) {
  // The details load only when they are scrolled near the viewport.
  const shouldShowDetail = useIsNear(page, 'detail');
  const { item: dto, itemDetail } = item.fullItemDTO;
  const [index, setIndex] = useState(0);
  const segments = segmentsOf(item);
  // The tabs can become fewer while the index stays. If a course with index 2 is no longer paid,
  // only 0 and 1 exist, and the first tab is shown.
  const { key } = segments[index] ?? segments[0]!;
  // The pcDetail sections are used when wapDetail is missing or empty. If both are missing, the
  // empty list makes Description say that there are no details.
  const sections = itemDetail?.wapDetail?.length ? itemDetail.wapDetail : (itemDetail?.pcDetail ?? []);
  // The minimum height keeps the block from collapsing when the chosen tab has little content or
  // is still waiting.
  return (
    <View style={[styles.block, { minHeight: getWindowHeight() - 113 }]}>
      {item.isCourse ? (
        <SegmentSelect
          data={segments}
          selectedKey={key}
          onItemPress={(chosen) => setIndex(segments.findIndex((one) => one.key === chosen))}
        />
      ) : (
        <SegmentedControl
          values={segments.map(({ name }) => name)}
          selectedIndex={index}
          onChange={setIndex}
          style={styles.segments}
        />
      )}
      {!shouldShowDetail && <Text style={styles.waiting}>加载中,请稍候</Text>}
      {shouldShowDetail && key === 'description' && <Description sections={sections} />}
      {shouldShowDetail && key === 'attributes' && <AttributeTable groups={dto.otherAttributes ?? []} />}
      {shouldShowDetail && key === 'policy' && <Policy itemId={dto.id} />}
      {shouldShowDetail && key === 'material' && <RichText html={dto.extra?.reminder ?? ''} />}
    </View>
  );
});

const styles = createStyles({
  block: { marginTop: 8, backgroundColor: theme.white },
  segments: { margin: 12 },
  waiting: { padding: 24, color: theme.color_text_secondary, textAlign: 'center' },
});
