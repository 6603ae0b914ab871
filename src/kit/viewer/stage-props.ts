export interface StageProps {
  urls: readonly string[];
  first: number;
  /** The current picture. Its neighbours are rendered too. */
  index: number;
  onTurn(index: number): void;
}

/** A picture's accessible name. */
export const pictureName = (index: number, count: number) => `第${index + 1}张图片，共${count}张`;
