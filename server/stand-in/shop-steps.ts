import { Refusal } from '../core/answer';
import type { Call } from '../core/call';

/**
 * Creates handlers for `POST /api/_stand-in/shop/<step>`, which simulate the shop's staff. A handler acts on
 * the record with the body's `id`, or else on the first record that `isReady`, and responds with the one it
 * chose.
 */
export const shopSteps =
  <Row extends { id: number }>(name: string, rowsOf: (call: Call<never>) => Row[]) =>
  (isReady: (row: Row) => unknown, take: (row: Row) => unknown) =>
  (call: Call<never>) => {
    const { id } = call.body<{ id: number }>();
    const row = rowsOf(call).find((one) => (!id || one.id === Number(id)) && isReady(one));
    if (!row) throw new Refusal(404, `没有可以这样处理的${name}`);
    take(row);
    return `${name} ${row.id}`;
  };
