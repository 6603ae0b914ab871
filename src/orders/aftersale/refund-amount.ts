/** Converts a typed amount to fen, capped at `maxFen`. Undefined for invalid input. */
export function refundFen(typed: string, maxFen = Infinity) {
  const text = typed.trim();
  if (!/^(\d+\.?\d*|\.\d+)$/.test(text)) return undefined;
  // Shifts the decimal point as text: in floating point, 1.005 * 100 would round down.
  return Math.min(Math.round(Number(`${text}e2`)), maxFen);
}
