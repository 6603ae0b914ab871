import { countdownText } from '../../kit';

/** The digits are cut, not rounded. */
export function formatViewers(count: number) {
  const [size, unit] = count >= 1e8 ? [1e8, '亿'] : [1e4, '万'];
  return count < size ? String(count) : `${(Math.floor(count / (size / 10)) / 10).toFixed(1)}${unit}`;
}

export const countdownOf = (remainingMs: number) => countdownText(remainingMs / 1000, true);
