export interface StageProps {
  urls: readonly string[];
  first: number;
  /** The picture now shown. Its neighbours are drawn too. */
  index: number;
  onTurn(index: number): void;
}

/** What assistive tech says of a picture. */
export const pictureName = (index: number, count: number) => `第${index + 1}张图片，共${count}张`;
