/** Records a click by its path: page, block, label. */
export const collect = (_path: readonly [page: string, block: string, label: string]): void => {};
