import shop from './shop.json';
import spare from './spare.json';
import study from './study.json';
import { reloadResource } from './table';

reloadResource(shop);
reloadResource(study);
reloadResource(spare);

/** A phone has all tables from the start. */
export const loadFurtherIcons = async (_name: string) => {};
