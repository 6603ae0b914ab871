/** The digits are cut, not rounded. */
export function formatViewers(count: number) {
  const [size, unit] = count >= 1e8 ? [1e8, '亿'] : [1e4, '万'];
  return count < size ? String(count) : `${(Math.floor(count / (size / 10)) / 10).toFixed(1)}${unit}`;
}

export function countdownOf(remainingMs: number) {
  const seconds = Math.floor(Math.max(remainingMs, 0) / 1000);
  const part = (value: number, unit: string) => `${String(Math.floor(value)).padStart(2, '0')}${unit}`;
  return (
    part(seconds / 86_400, '天') +
    part((seconds / 3600) % 24, '时') +
    part((seconds / 60) % 60, '分') +
    part(seconds % 60, '秒')
  );
}
