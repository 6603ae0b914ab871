import type { RegionOption } from '../../app/common/records';

/** One wheel a level: its regions, and the chosen one. */
export interface Cascade {
  lists: readonly (readonly RegionOption[])[];
  /** Empty where a region has no parts of that level. */
  ids: readonly string[];
}
type Fetch = (id: string) => Promise<readonly RegionOption[]>;

/** The regions are the parts of the country, whose id is 1. */
const country = '1';

/** All wheels for a region that is known by its ids. */
export async function openCascade(ids: readonly string[], fetch: Fetch): Promise<Cascade> {
  const parents = [country, ...ids.slice(0, -1)];
  return { ids, lists: await Promise.all(parents.map((id) => (id ? fetch(id) : []))) };
}

/** The levels below a turned wheel belong to the region before: they are empty until the new ones are there. */
export const turnWheel = ({ lists, ids }: Cascade, level: number, id: string): Cascade => ({
  lists: lists.map((list, at) => (at > level ? [] : list)),
  ids: ids.map((old, at) => (at < level ? old : at === level ? id : '')),
});

/** Fills the levels below, one after the other, each with its first region. */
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
