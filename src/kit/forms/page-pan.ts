/** Phones' windows stay in place under the keyboard. */
export const undoPagePan = () => {};
