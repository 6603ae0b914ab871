import { Refusal } from '../core/answer';
import type { Call } from '../core/call';

/**
 * The handlers of `POST /api/_stand-in/shop/<step>`, which play the shop's staff. A step is taken with the record
 * that the body's `id` names, or else with the first of `rowsOf` that is ready for it; it answers which one that was.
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
