/*
 * Draws a strip of item cards with an optional title picture above it and an optional "more" tile
 * at its end. The rows come from the section's service data, while the struck-through prices and
 * labels come from the settings and are matched to the rows by index alone. The price that applies
 * now comes from `pricesOf`, and the link and press handler from `itemLinkProps`.
 */
import { View } from 'react-native';
import { linkToUrl } from '../../app/hub';
import { Image, Pressable, Text, createStyles, theme } from '../../kit';
import { dataOf, useFirstView, type DesignProps } from '../page/contract';
import type { ThinItem } from '../records';
import { GoodsStrip, StripCard } from './GoodsStrip';
import { itemLinkProps } from './open-item';
import { pricesOf } from './prices';

interface Settings {
  itemIds: unknown;
  /** For each row of the data, also a null one: the struck-through price and the activity's label. */
  item: { doller?: number; activity?: string }[];
  /**
   * Only `false` or the text "false" hides the title; a missing setting shows it, provided that
   * `sectionTitle` has a `src`.
   */
  showTitle: string | boolean;
  sectionTitle: { src?: string };
  /** On with any text, "false" too. So is `showDoller`. */
  showActivity: unknown;
  showDoller: unknown;
  moreLink: string;
}

/** `design/sideslip-activitygoods` */
export default function SideslipActivityGoods({
  designContext,
  serviceDatas,
  gotoPage,
}: DesignProps<Settings, (ThinItem | null)[]>) {
  const {
    itemIds,
    item: notes = [],
    showTitle,
    sectionTitle,
    showActivity,
    showDoller,
    moreLink,
  } = designContext;
  const given = dataOf(serviceDatas);
  // Data that isn't an array counts as no rows, so that `some` and `map` below can't throw.
  const rows = Array.isArray(given) ? given : [];
  // Stays above the early return, because React needs the same hooks in the same order on every
  // render.
  const isFirst = useFirstView();
  // Rows of nothing but null hide the whole section, title and "more" tile included.
  if (!itemIds || !rows.some(Boolean)) return null;
  return (
    <View style={styles.section}>
      {String(showTitle) !== 'false' && sectionTitle?.src && (
        <Image source={{ uri: sectionTitle.src }} first={isFirst} resizeMode="contain" style={styles.title} />
      )}
      <GoodsStrip>
        {rows.map((item, index) => {
          // Null rows are skipped here and not filtered out earlier, so that `index` still fits
          // `notes`: in [null, a], the item a takes notes[1].
          if (!item) return null;
          const { doller, activity } = notes[index] ?? {};
          // Only `now` is used. An item with price 2990 and discountPrice 1990 shows 1990, and its
          // struck-through price is the setting `doller`, not 2990.
          const { now } = pricesOf(item, 'strip');
          return (
            <StripCard
              // oxlint-disable-next-line react/no-array-index-key -- the designer may show an item twice
              key={index}
              size={110}
              name={item.name}
              mainImage={item.mainImage}
              prices={{ now, before: showDoller ? doller : undefined }}
              labelText={showActivity ? activity : undefined}
              label={!!showActivity && <ActivityLabel text={activity} />}
              {...itemLinkProps(item, gotoPage)}
            />
          );
        })}
        {!!moreLink && (
          <Pressable name="查看更多 more" tight link={linkToUrl(moreLink, gotoPage)} style={styles.more}>
            <Text style={styles.moreText}>查看更多</Text>
            <Text kind="tiny">more</Text>
          </Pressable>
        )}
      </GoodsStrip>
    </View>
  );
}

/** Takes up its space even without a text, so that all cards have the same height. */
const ActivityLabel = ({ text }: { text: string | undefined }) => (
  <View style={[styles.label, !text && styles.noLabel]}>
    <Text numberOfLines={1} style={styles.labelText}>
      {text}
    </Text>
  </View>
);

const styles = createStyles({
  section: { paddingVertical: 12, gap: 12, backgroundColor: theme.white },
  title: { width: 67, height: 17, marginLeft: 12 },
  label: {
    alignSelf: 'flex-start',
    maxWidth: 90,
    height: 18,
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: 9,
    backgroundColor: theme.brand_primary,
  },
  noLabel: { opacity: 0 },
  labelText: { fontSize: theme.font_size_icontext, lineHeight: 14, color: theme.white },
  more: {
    width: 86,
    height: 110,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_grey,
  },
  moreText: { fontSize: theme.font_size_subhead },
});
