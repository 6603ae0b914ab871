/*
 * Draws the rows under the price: author and publisher, promotions, the advertising line, and two
 * links. It works from the item alone and keeps no state. A row whose data is missing is left out,
 * but the two links stay in place and are disabled instead.
 */
import { View } from 'react-native';
import { Part, linkTo } from '../../app/hub';
import { basicAttributesOf, worksLink } from '../../item';
import type { FullItem } from '../../item/records';
import { NavLine, Pressable, Svg, Text, createStyles, theme, type IconName } from '../../kit';

/** The book's authors and promotions, and links to its table of contents and other editions. */
export function Facts({ item }: { item: FullItem }) {
  const { directory, relationItemId, relationCount } = item;
  // The prop is the full item, while book is the basic record inside it, whose id the links below
  // use.
  const { item: book } = item.fullItemDTO;
  // Only author and publisher are kept, in the order basicAttributesOf gives them. The attrKey
  // serves as React key, so each should occur once.
  const makers = basicAttributesOf(book).filter(({ attrKey }) => attrKey === '作者' || attrKey === '出版社');
  // With more than one related edition the link opens the list for this book's id; with a count of
  // 1, or none given, it opens the related item directly. It is called only when relationItemId is
  // set, so a count alone doesn't enable the link.
  const relatedLink = (itemId: number) =>
    (relationCount ?? 0) > 1
      ? linkTo('EbookRelationList', { itemId: book.id, type: 'paperBook' })
      : linkTo('Item', { itemId });
  return (
    <>
      {makers.map((attribute) => (
        <NavLine
          key={attribute.attrKey}
          link={worksLink(attribute, book.extra?.publisherId)}
          style={styles.row}
          navLineStyle={styles.row}
          navLineRightStyle={styles.nothing}
        >
          <Text numberOfLines={1}>{`${attribute.attrKey}: ${attribute.attrVal}`}</Text>
        </NavLine>
      ))}
      <View style={styles.promotions}>
        <Part name="ItemPromotions" item={item} />
      </View>
      {!!book.advertise && (
        <View style={styles.advertise}>
          <Text numberOfLines={3} style={styles.advertiseText}>
            {book.advertise}
          </Text>
        </View>
      )}
      <View style={styles.links}>
        <Half
          icon="chakanmulux"
          text="查看目录"
          link={directory?.length ? linkTo('EbookCatalog', { itemId: book.id }) : undefined}
        />
        <Half
          icon="duiyingzhishux"
          text="相关书籍"
          link={relationItemId ? relatedLink(relationItemId) : undefined}
        />
      </View>
    </>
  );
}

/**
 * One of the two links side by side. An undefined link is the only sign of missing data: it
 * disables the press and greys both icon and text.
 */
function Half({
  icon,
  text,
  link,
}: {
  icon: IconName;
  text: string;
  link: ReturnType<typeof linkTo> | undefined;
}) {
  const color = link ? theme.color_text_base : theme.color_text_disabled;
  return (
    <Pressable name={text} link={link} disabled={!link} style={styles.half}>
      <Svg type={icon} size={20} color={color} />
      <Text style={{ color }}>{text}</Text>
    </Pressable>
  );
}

/**
 * The rows drop their side padding because the block that holds them on the page already has its
 * own.
 */
const styles = createStyles({
  row: { paddingLeft: 0, paddingRight: 0 },
  // The promotion rows have their own padding.
  promotions: { marginHorizontal: -theme.space_md },
  nothing: { flexGrow: 0 },
  advertise: {
    marginTop: theme.space_lg,
    padding: 10,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.book_paper,
  },
  advertiseText: { fontSize: theme.font_size_subhead, color: theme.color_text_secondary },
  links: { flexDirection: 'row' },
  half: { flex: 1, height: 52, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
});
