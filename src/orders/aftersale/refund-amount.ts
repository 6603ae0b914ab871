/** A typed amount in fen, at most `maxFen`; nothing for what is no amount. */
export function refundFen(typed: string, maxFen = Infinity) {
  const text = typed.trim();
  if (!/^(\d+\.?\d*|\.\d+)$/.test(text)) return undefined;
  // Shifted as text: 1.005 times 100 would fall just below its half.
  return Math.min(Math.round(Number(`${text}e2`)), maxFen);
}
