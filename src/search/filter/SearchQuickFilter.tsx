/*
 * Draws the quick filter row and the value panel that belongs to an open group. The two work
 * differently: the stock switch reports its change at once, while the panel collects presses in
 * its own state and reports them on confirmation. A press on a group only asks the parent to
 * toggle its popup. The parent then passes the open group back to the row and renders the panel
 * with that group's facet and applied values.
 */
import { memo, useState } from 'react';
import { View } from 'react-native';
import { Pressable, ScrollView, Svg, Text, createStyles, getBorderStyle, theme } from '../../kit';
import type { AttributeFacet } from '../records';
import { FilterButtons } from './FilterButtons';
import { toggled, type AttributeMap, type OnFilterChange } from './values';

interface SearchQuickFilterProps {
  attrs: readonly AttributeFacet[];
  attributes: AttributeMap;
  showInStock: boolean;
  /** Ebooks and courses are never out of stock. */
  isVirtualItem: boolean;
  openGroup: string | undefined;
  toggleGroup(group: string): void;
  onFilterChange: OnFilterChange;
}

/** The row below the sort bar: the in-stock switch and the first attribute groups. */
export const SearchQuickFilter = memo(function SearchQuickFilter({
  attrs,
  attributes,
  showInStock,
  isVirtualItem,
  openGroup,
  toggleGroup,
  onFilterChange,
}: SearchQuickFilterProps) {
  // Without the switch and without groups, the row would be an empty strip that still takes up its
  // height of 38.
  if (isVirtualItem && !attrs.length) return null;
  return (
    <View style={styles.row}>
      {!isVirtualItem && (
        <Pressable
          role="switch"
          name="仅看有货"
          checked={showInStock}
          onPress={() => onFilterChange({ showInStock: !showInStock })}
          style={[styles.option, showInStock && styles.chosenOption]}
        >
          <Text style={[styles.optionText, showInStock && styles.chosen]}>仅看有货</Text>
        </Pressable>
      )}
      {attrs.map(({ group }) => {
        // The applied values, joined with commas, replace the group's name as the label: ['鲁迅',
        // '老舍'] shows "鲁迅,老舍". A missing group gives undefined and an empty list gives '', so both
        // fall back to the group's name.
        const chosen = attributes[group]?.join();
        const isOpen = group === openGroup;
        return (
          <Pressable
            key={group}
            role="button"
            name={chosen ? `${group}，${chosen}` : group}
            expanded={isOpen}
            onPress={() => toggleGroup(group)}
            style={[styles.option, isOpen ? styles.openOption : !!chosen && styles.chosenOption]}
          >
            <Text numberOfLines={1} style={[styles.optionText, !!chosen && styles.chosen]}>
              {chosen || group}
            </Text>
            <Svg
              type={isOpen ? 'arrowTop' : 'arrowDown'}
              size={10}
              color={chosen ? theme.brand_primary : theme.search_quick_filter_title_color}
            />
          </Pressable>
        );
      })}
    </View>
  );
});

interface SearchQuickFilterOptionsProps {
  attribute: AttributeFacet;
  selected: readonly string[] | undefined;
  /**
   * Receives the group's complete new selection, not just the values that changed. It's empty
   * after a reset.
   */
  onConfirm(values: readonly string[]): void;
}

/** The values of one attribute group. Each opening starts from the applied values. */
export function SearchQuickFilterOptions({ attribute, selected, onConfirm }: SearchQuickFilterOptionsProps) {
  // `selected` is read when the panel mounts; a later change of the prop doesn't reach this state.
  // Presses and the reset button edit this copy, and the applied filter stays as it is until
  // `onConfirm`.
  const [values, setValues] = useState(selected ?? []);
  return (
    <>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.grid}>
        {attribute.nameAndCounts?.map(({ name }) => {
          // Compares by name, which is also what gets applied. An applied value that the facet no
          // longer lists has no checkbox, but stays in `values` and is confirmed with the rest
          // unless the panel is reset.
          const checked = values.includes(name);
          return (
            <Pressable
              key={name}
              role="checkbox"
              name={name}
              checked={checked}
              tight
              onPress={() => setValues(toggled(values, name))}
              style={[
                styles.value,
                getBorderStyle('bottom', checked ? theme.brand_primary : theme.color_border),
              ]}
            >
              <Text numberOfLines={1} style={[styles.valueText, checked && styles.chosen]}>
                {name}
              </Text>
              {checked && <Svg type="checked" size={12} color={theme.brand_primary} />}
            </Pressable>
          );
        })}
      </ScrollView>
      <FilterButtons onReset={() => setValues([])} onConfirm={() => onConfirm(values)} />
    </>
  );
}

/**
 * The heights depend on each other. An open option grows from 28 to 36 with 8 of padding below, so
 * its label doesn't move, and with the row's top padding of 2 it ends exactly at the row's lower
 * edge of 38.
 */
const styles = createStyles({
  row: { height: 38, flexDirection: 'row', gap: 9, paddingTop: 2, paddingHorizontal: theme.space_md },
  option: {
    width: 81,
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: theme.white,
    borderRadius: 14,
    backgroundColor: theme.white,
  },
  chosenOption: { borderColor: theme.brand_primary, backgroundColor: theme.primary_background },
  // Extends down to join its panel.
  openOption: { height: 36, paddingBottom: 8, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  optionText: { flexShrink: 1, fontSize: theme.font_size_caption, color: theme.color_text_secondary },
  chosen: { color: theme.brand_primary },
  scroll: { flexGrow: 0, flexShrink: 1, maxHeight: 400 },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingVertical: 6,
    paddingHorizontal: theme.space_xl,
  },
  value: { width: '45%', height: 40, flexDirection: 'row', alignItems: 'center' },
  valueText: { flex: 1, fontSize: theme.font_size_base },
});
