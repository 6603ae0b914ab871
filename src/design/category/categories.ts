/*
 * Turns the raw three-level category tree and the designer's settings into the flat, ordered list
 * of `Category` values. `categoriesOf` joins each first-level node to its settings by id, turns
 * its children into named groups and sorts the result, while `unwrapped` evens out the two shapes
 * a third-level entry can have.
 */
import { rowsOf } from '../../base/arrays';
import type { PictureRecord } from '../blocks/DesignPicture';

interface Named {
  id: string | number;
  name: string;
  logo?: string;
}
/** The third level may come without its wrapper. */
type Leaf = { current: Named | null } | Named;
export interface CategoryNode {
  current?: Named | null;
  children?: { current?: Named | null; children?: Leaf[] }[];
}

/** The page designer's settings for a first-level category. */
export interface CategorySettings {
  id: string | number;
  order?: number;
  carousel?: { carouselItems?: (PictureRecord & { url?: string })[] };
  /** The designer's custom links, shown before the categories. */
  EditCategory?: { secondName?: string; items?: (EditedLink | { current: EditedLink })[] };
}
interface EditedLink {
  src?: string;
  name: string;
  link?: string;
}

export interface Category {
  id: string | number;
  name: string;
  settings: CategorySettings | undefined;
  groups: { name: string; items: Named[] }[];
}

/**
 * A present `current` key decides, even when its value is null, so a wrapped null comes out as
 * null and not as the wrapper.
 */
export const unwrapped = <T extends object, Wrapped extends T | null>(entry: T | { current: Wrapped }) =>
  'current' in entry ? entry.current : entry;

/** The non-empty categories in the designer's order; those without an order come last. */
export function categoriesOf(
  nodes: readonly CategoryNode[],
  sorted: readonly CategorySettings[] = [],
): Category[] {
  // Ids can be numbers on one side and strings on the other, so both are compared as strings: 7
  // finds "7". If an id occurs twice, the later settings win.
  const settings = new Map(sorted.map((entry) => [String(entry.id), entry]));
  // `??` keeps an order of 0 in front: orders 2, none and 0 come out as 0, 2, none. Ties keep the
  // order of `nodes`, because the sort is stable.
  const place = (category: Category) => category.settings?.order ?? Number.MAX_SAFE_INTEGER;
  return nodes
    .flatMap(({ current, children }) =>
      current && children?.length
        ? {
            id: current.id,
            name: current.name ?? '',
            settings: settings.get(String(current.id)),
            groups: children
              .filter((group) => group.children?.length)
              .map((group) => ({
                name: group.current?.name ?? '',
                items: rowsOf(group.children!.map((leaf) => unwrapped(leaf))),
              })),
          }
        : [],
    )
    .sort((a, b) => place(a) - place(b));
}
