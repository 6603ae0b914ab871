const MB = 1024 ** 2;

/** Formats progress as "1M/3M". */
export const sizeText = (size: number, progress: number) =>
  `${Math.floor((size * progress) / 100 / MB)}M/${Math.floor(size / MB)}M`;

export const freeSpaceText = (bytes = 0) => `${Number((bytes / MB / 1024).toFixed(1))}G`;
