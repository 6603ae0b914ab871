/*
 * Turns one `popup` value and the applied filter into the controls around a result list. Presses
 * on the sort bar and the quick filter change `popup` through the parent's `setPopup`, and the
 * matching panel is drawn from it: the sort choices, the values of one attribute group, or the
 * full filter panel. Choices leave as partial changes through `onFilterChange`. They aren't stored
 * here, so the controls show a new choice only once the parent passes a new `filter`.
 */
import { useCallback, useMemo, type Dispatch, type ReactNode, type SetStateAction } from 'react';
import { Dropdown } from '../../kit';
import type { SearchFacets, SearchFilterValues, SearchSortCode } from '../records';
import { SearchAttrFilter } from './SearchAttrFilter';
import {
  SearchConditionsFilter,
  SearchConditionsFilterOptions,
  type ColumnSwitchProps,
} from './SearchConditionsFilter';
import { SearchQuickFilter, SearchQuickFilterOptions } from './SearchQuickFilter';
import { readAttributes, writeAttributes, type OnFilterChange } from './values';

/** The open popup. A single value, so that opening one closes any other. */
export type Popup = 'words' | 'sort' | 'panel' | `group:${string}` | undefined;

const QUICK_GROUP_COUNT = 3;

interface SearchFilterProps extends ColumnSwitchProps {
  filter: SearchFilterValues;
  facets: SearchFacets;
  /** The rows to show: 1 the sort bar, 2 the quick filter. Defaults to both. */
  displayFilters?: readonly (1 | 2)[];
  isVirtualItem: boolean;
  popup: Popup;
  setPopup: Dispatch<SetStateAction<Popup>>;
  /** The parent must also close the popup. Must be referentially stable. */
  onFilterChange: OnFilterChange;
  /** The list. */
  children: ReactNode;
}

const bothRows = [1, 2] as const;

/** The sort bar and the quick filter above a list of results, with their popups. */
export function SearchFilter({
  filter,
  facets,
  displayFilters = bothRows,
  isVirtualItem,
  popup,
  setPopup,
  onFilterChange,
  children,
  ...columnSwitch
}: SearchFilterProps) {
  const { sort, showInStock } = filter;
  // Parsing builds a new object and slicing a new array, so both are memoized: otherwise the
  // memoized quick filter would render again whenever a popup opens or closes.
  const attributes = useMemo(() => readAttributes(filter.attributes), [filter.attributes]);
  const attrs = useMemo(() => facets.attributes?.slice(0, QUICK_GROUP_COUNT) ?? [], [facets]);
  // Undefined if another popup is open, or if the named group isn't among the first groups of the
  // current facets. No value panel is drawn then.
  const open = attrs.find(({ group }) => popup === `group:${group}`);

  // The updater compares with the latest popup, so `toggle` needn't depend on `popup` and keeps
  // its identity as long as `setPopup` does.
  const toggle = useCallback(
    (next: Popup) => setPopup((now) => (now === next ? undefined : next)),
    [setPopup],
  );
  const toggleMenu = useCallback(() => toggle('sort'), [toggle]);
  const showFilterPop = useCallback(() => toggle('panel'), [toggle]);
  const toggleGroup = useCallback((group: string) => toggle(`group:${group}`), [toggle]);
  const onSortChange = useCallback(
    (code: SearchSortCode) => onFilterChange({ sort: code }),
    [onFilterChange],
  );
  const hideAll = () => setPopup(undefined);

  // Confirming replaces one group and keeps the others, because the change carries the text of all
  // groups. With 作者:鲁迅 applied, confirming 松烟书局 for 出版社 sends "作者:鲁迅,出版社:松烟书局". An empty selection
  // removes the group from the text.
  const options = open && (
    <SearchQuickFilterOptions
      attribute={open}
      selected={attributes[open.group]}
      onConfirm={(values) =>
        onFilterChange({ attributes: writeAttributes({ ...attributes, [open.group]: values }) })
      }
    />
  );
  return (
    <>
      {displayFilters.includes(1) && (
        <SearchConditionsFilter
          {...{ sort, onSortChange, toggleMenu, showFilterPop }}
          {...columnSwitch}
          isMenuOpen={popup === 'sort'}
        />
      )}
      <Dropdown
        name="排序方式"
        panel={popup === 'sort' && <SearchConditionsFilterOptions {...{ sort, onSortChange }} />}
        onClose={hideAll}
      >
        {displayFilters.includes(2) && (
          <SearchQuickFilter
            {...{ attrs, attributes, showInStock, isVirtualItem, toggleGroup, onFilterChange }}
            openGroup={open?.group}
          />
        )}
        <Dropdown name={`选择${open?.group ?? ''}`} panel={options} onClose={hideAll}>
          {children}
        </Dropdown>
      </Dropdown>
      <SearchAttrFilter
        visible={popup === 'panel'}
        onClose={hideAll}
        {...{ filter, facets, onFilterChange }}
      />
    </>
  );
}
