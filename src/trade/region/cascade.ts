import type { RegionOption } from '../../app/common/records';

/** One wheel per level: its options and the selected id. */
export interface Cascade {
  lists: readonly (readonly RegionOption[])[];
  /** Empty where a region has no subdivisions at that level. */
  ids: readonly string[];
}
type Fetch = (id: string) => Promise<readonly RegionOption[]>;

/** The provinces' parent is the country, whose id is 1. */
const country = '1';

/** Loads all wheels for a region given by its ids. */
export async function openCascade(ids: readonly string[], fetch: Fetch): Promise<Cascade> {
  const parents = [country, ...ids.slice(0, -1)];
  return { ids, lists: await Promise.all(parents.map((id) => (id ? fetch(id) : []))) };
}

/** Selects a value on one wheel, and clears the levels below it until their new options load. */
export const turnWheel = ({ lists, ids }: Cascade, level: number, id: string): Cascade => ({
  lists: lists.map((list, at) => (at > level ? [] : list)),
  ids: ids.map((old, at) => (at < level ? old : at === level ? id : '')),
});

/** Loads the levels below one by one, selecting the first region of each. */
export async function fillCascade({ lists, ids }: Cascade, level: number, fetch: Fetch): Promise<Cascade> {
  const filled = { lists: [...lists], ids: [...ids] };
  for (let at = level + 1; at < lists.length; at++) {
    const list = await fetch(filled.ids[at - 1]!);
    if (!list.length) break;
    filled.lists[at] = list;
    filled.ids[at] = list[0]!.value;
  }
  return filled;
}

export const namesIn = ({ lists, ids }: Cascade) =>
  ids.map((id, at) => lists[at]!.find(({ value }) => Number(value) === Number(id))?.label ?? '');
