/*
 * Draws a book's rows of links from its basic attributes and its related editions. Each attribute
 * that names a publisher, author or translator links to more works, and one more row may lead to
 * the related books. Without either, nothing is drawn, not even the gap.
 */
import { memo } from 'react';
import { linkTo } from '../../app/hub';
import { NavLine, Text, createStyles, theme } from '../../kit';
import type { FullItem } from '../records';
import { Gap } from './Gap';
import { basicAttributesOf, worksLink } from './works';

const linkedAttributes = ['出版社', '作者', '译者'];

/** Links to more works of the author, translator and publisher, and to the book's other editions. */
export const AuthorRows = memo(function AuthorRows({ item }: { item: FullItem }) {
  const { relationItemId, relationCount } = item;
  const { id, extra } = item.fullItemDTO.item;
  const people = basicAttributesOf(item.fullItemDTO.item).filter(({ attrKey }) =>
    linkedAttributes.includes(attrKey),
  );

  // With several related books the list opens for this item's own id; with one, or no count, that
  // book opens directly.
  const relatedLink = (itemId: number) =>
    (relationCount ?? 0) > 1
      ? linkTo('EbookRelationList', { itemId: id, type: 'ebook' })
      : linkTo('Item', { itemId });
  // Returns before `Gap`, which would otherwise leave an empty grey strip.
  if (!people.length && !relationItemId) return null;
  return (
    <Gap>
      {people.map((attribute, at) => (
        <NavLine
          // oxlint-disable-next-line react/no-array-index-key -- a name may repeat, as with two translators
          key={at}
          last={at === people.length - 1 && !relationItemId}
          link={worksLink(attribute, extra?.publisherId)}
          extra="更多作品"
          navLineLeftStyle={styles.left}
        >
          <Text numberOfLines={1}>
            <Text style={styles.key}>{attribute.attrKey}</Text>
            {`\u2003${attribute.attrVal}`}
          </Text>
        </NavLine>
      ))}
      {relationItemId ? (
        <NavLine last link={relatedLink(relationItemId)} extra="点击查看">
          相关书籍
        </NavLine>
      ) : null}
    </Gap>
  );
});

const styles = createStyles({
  left: { flexGrow: 72 },
  key: { color: theme.color_text_secondary },
});
