import { useMemo } from 'react';
import { View } from 'react-native';
import { useDispatch, useEffectState, useRoute, useShop } from '../../app/hub';
import { itemOnSale } from '../../item';
import type { DirectoryEntry } from '../../item/records';
import { ListView, Notice, Svg, Text, createStyles, rem, safeBottom, theme } from '../../kit';
import { Loaded } from './Loaded';

const INDENT = 15;

const flatten = (entries: readonly DirectoryEntry[] | null | undefined): DirectoryEntry[] =>
  (entries ?? []).flatMap((entry) => [entry, ...flatten(entry.items)]);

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
  const dispatch = useDispatch();
  const { itemId } = useRoute('EbookCatalog').params;
  const item = useShop((state) => state.item?.items[itemId]);
  const { failure } = useEffectState('item/getItemDetail', itemId);
  const rows = useMemo(() => flatten(itemOnSale(item)?.directory), [item]);
  return (
    <Loaded
      title="目录"
      failure={failure}
      reload={() => dispatch({ type: 'item/getItemDetail', payload: { itemId } })}
    >
      {item && (
        <ListView
          rows={rows}
          renderRow={drawEntry}
          initialRows={20}
          empty={<Notice picture="missing" text="暂无目录" />}
          contentStyle={{ paddingBottom: safeBottom }}
        />
      )}
    </Loaded>
  );
}

const styles = createStyles({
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
