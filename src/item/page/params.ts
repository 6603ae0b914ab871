/** What the item routes are opened with. What came by an address is text. */
export interface ItemParams {
  itemId: number | string;
  /** The live room that led here: the order will name it. */
  liveRoomId?: number | string | null;
  /** The recommendation that led here. */
  recommendReportItem?: { recommendSource?: string } | null;
  itemType?: string;
}
