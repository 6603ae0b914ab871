/*
 * Shows a book's whole description as one rich text. The sections of the item on sale are turned
 * into HTML, joined and handed to the ItemRichText part.
 */
import { MainPart, Pending, useReload, useRoute, useShop } from '../../app/hub';
import { attribute } from '../../base/html';
import { itemOnSale } from '../../item';
import type { DetailSection } from '../../item/records';
import { BasePage, Notice, PageScroll, createStyles, safeBottom, theme } from '../../kit';
import { PARAGRAPH_STYLE, sectionsOf } from './sections';

const HEADING_STYLE = 'font-family:PingFang-SC-Medium;font-size:16px;text-align:center';

/**
 * The title is text going into markup, so its < is written as &lt; and a title like A<B stays
 * readable. The content is HTML already and is joined unchanged. Either may be missing and then
 * adds nothing.
 */
const htmlOf = ({ title, content }: DetailSection) =>
  (title ? `<h1 style="${HEADING_STYLE}">${attribute(title).replaceAll('<', '&lt;')}</h1>` : '') +
  (content ?? '');

/** A book's full description, without its table of contents. */
export default function DetailMoreScreen() {
  const { itemId } = useRoute('EbookItemDetailMore').params;
  const item = useShop((state) => state.item?.items[itemId]);
  const reload = useReload();
  const held = itemOnSale(item);
  // The table of contents is dropped because CatalogScreen shows it. When nothing is left to show,
  // the notice appears, but only if the item is in the store; before that, Pending has no
  // children.
  const sections = held ? sectionsOf(held).filter(({ title }) => title !== '目录') : [];
  const html = sections.map(htmlOf).join('');
  return (
    <BasePage title="内容简介" handleRefresh={reload} style={styles.page}>
      <Pending effect="item/getFullItem" id={itemId} text="加载中,请稍候">
        {html ? (
          <PageScroll contentStyle={[styles.text, { paddingBottom: safeBottom }]}>
            <MainPart name="ItemRichText" html={html} paragraphStyle={PARAGRAPH_STYLE} />
          </PageScroll>
        ) : (
          item && <Notice picture="missing" text="该图书没有图书详情" />
        )}
      </Pending>
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  text: { paddingHorizontal: theme.space_sm },
});
