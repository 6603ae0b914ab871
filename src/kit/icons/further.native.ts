import shop from './shop.json';
import study from './study.json';
import { addIcons } from './table';

addIcons(shop);
addIcons(study);

/** A phone has all tables from the start. */
export const loadFurtherIcons = async (_name: string) => {};
