import shop from './shop.json';
import spare from './spare.json';
import study from './study.json';
import { reloadResource } from './table';

reloadResource(shop);
reloadResource(study);
reloadResource(spare);

/** On phones all icon tables are in the bundle. */
export const loadFurtherIcons = async (_name: string) => {};
