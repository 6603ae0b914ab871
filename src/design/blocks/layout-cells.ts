import type { PictureRecord } from './DesignPicture';

export interface LayoutData {
  /** "2:1:1" */
  proportion?: string | number;
  children?: { proportion?: string | number; images?: PictureRecord[] }[];
}
export interface Cell {
  picture: PictureRecord;
  left: number;
  top: number;
  width: number;
  height: number;
}

const partsOf = (proportion: string | number = '') =>
  String(proportion)
    .split(':')
    .map((part) => parseInt(part, 10));

/** Splits a length proportionally by `parts`. An entry without a part uses `missing`. */
function cut(length: number, count: number, parts: number[], missing: number) {
  const shares = Array.from({ length: count }, (_, at) => parts[at] || missing);
  const sum = Math.max(
    shares.reduce((total, share) => total + share, 0),
    1,
  );
  let start = 0;
  return shares.map((share) => {
    const size = (length * share) / sum;
    start += size;
    return { start: start - size, size };
  });
}

/**
 * The positions of a layout's pictures. Structure "x" stacks rows, each with its pictures side by side. Any
 * other value puts columns side by side, each with its pictures stacked.
 */
export function cellsOf(
  { proportion, children = [] }: LayoutData,
  structure: string,
  width: number,
  height: number,
) {
  const rows = structure === 'x';
  const lines = cut(rows ? height : width, children.length, partsOf(proportion), rows ? 0 : 1);
  return children.flatMap(({ proportion: inner, images = [] }, at): Cell[] => {
    const line = lines[at]!;
    return cut(rows ? width : height, images.length, partsOf(inner), 1).map(({ start, size }, index) =>
      rows
        ? { picture: images[index]!, left: start, top: line.start, width: size, height: line.size }
        : { picture: images[index]!, left: line.start, top: start, width: line.size, height: size },
    );
  });
}
