import { Part, useDispatch, useEffectState, useRoute, useShop } from '../../app/hub';
import { attribute } from '../../base/html';
import { itemOnSale } from '../../item';
import type { DetailSection } from '../../item/records';
import { Notice, PageScroll, createStyles, safeBottom, theme } from '../../kit';
import { Loaded } from './Loaded';
import { PARAGRAPH_STYLE, sectionsOf } from './sections';

const HEADING_STYLE = 'font-family:PingFang-SC-Medium;font-size:16px;text-align:center';

const htmlOf = ({ title, content }: DetailSection) =>
  (title ? `<h1 style="${HEADING_STYLE}">${attribute(title).replaceAll('<', '&lt;')}</h1>` : '') +
  (content ?? '');

/** A book's full description, without its table of contents. */
export default function DetailMoreScreen() {
  const dispatch = useDispatch();
  const { itemId } = useRoute('EbookItemDetailMore').params;
  const item = useShop((state) => state.item?.items[itemId]);
  const { failure } = useEffectState('item/getFullItem', itemId);
  const held = itemOnSale(item);
  const sections = held ? sectionsOf(held).filter(({ title }) => title !== '目录') : [];
  const html = sections.map(htmlOf).join('');
  return (
    <Loaded
      title="内容简介"
      failure={failure}
      reload={() => dispatch({ type: 'item/getFullItem', payload: { itemId } })}
    >
      {html ? (
        <PageScroll contentStyle={[styles.text, { paddingBottom: safeBottom }]}>
          <Part name="ItemRichText" html={html} paragraphStyle={PARAGRAPH_STYLE} />
        </PageScroll>
      ) : (
        item && <Notice picture="missing" text="该图书没有图书详情" />
      )}
    </Loaded>
  );
}

const styles = createStyles({ text: { paddingHorizontal: theme.space_sm } });
