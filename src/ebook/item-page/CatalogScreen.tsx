/*
 * Lists a book's table of contents with free and locked entries marked. The item comes from the
 * store under the route's itemId, its nested directory is flattened into rows, and Pending stands
 * in for the list while the item is being fetched.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { Pending, useReload, useRoute, useShop } from '../../app/hub';
import { itemOnSale } from '../../item';
import type { DirectoryEntry } from '../../item/records';
import { BasePage, ListView, Notice, Svg, Text, createStyles, rem, safeBottom, theme } from '../../kit';

const INDENT = 15;

/**
 * Puts each entry before its children, which keeps reading order: chapter 1 with 1.1 and 1.2, then
 * chapter 2, gives 1, 1.1, 1.2, 2. Null or absent items end the recursion.
 */
const flatten = (entries: readonly DirectoryEntry[] | null | undefined): DirectoryEntry[] =>
  (entries ?? []).flatMap((entry) => [entry, ...flatten(entry.items)]);

/**
 * The indent comes from the entry's own level and not from its depth in the tree: level 2 gives 2
 * * 15 = 30 before rem, and a missing level gives 0.
 */
const drawEntry = ({ title, level, include }: DirectoryEntry) => (
  <View style={[styles.row, { paddingLeft: rem(INDENT * (level ?? 0)) }]}>
    <Text numberOfLines={1} style={styles.title}>
      {title}
    </Text>
    {include ? (
      <Text style={styles.free}>免费</Text>
    ) : (
      <View role="img" aria-label="未解锁">
        <Svg type="suodingx" size={16} color={theme.gray} />
      </View>
    )}
  </View>
);

export default function CatalogScreen() {
  const { itemId } = useRoute('EbookCatalog').params;
  const item = useShop((state) => state.item?.items[itemId]);
  const reload = useReload();
  // Flattened again only when the store's item changes. Without a directory this is an empty
  // array, which makes the list show its notice.
  const rows = useMemo(() => flatten(itemOnSale(item)?.directory), [item]);
  return (
    <BasePage title="目录" handleRefresh={reload} style={styles.page}>
      <Pending effect="item/getItemDetail" id={itemId} text="加载中,请稍候">
        {item && (
          <ListView
            rows={rows}
            renderRow={drawEntry}
            initialRows={20}
            empty={<Notice picture="missing" text="暂无目录" />}
            contentStyle={{ paddingBottom: safeBottom }}
          />
        )}
      </Pending>
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  row: {
    height: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_md,
    marginHorizontal: 20,
    borderBottomWidth: 1,
    borderColor: theme.color_border,
  },
  title: { flex: 1 },
  free: { fontSize: theme.font_size_subhead, color: theme.color_primary },
});
