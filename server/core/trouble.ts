import { setTimeout as sleep } from 'node:timers/promises';
import { Refusal, text, type Reply } from './answer';
import type { Call } from './call';
import { owned } from './state';

/** The faults that can be injected. `slow` and `fail` take a number: `slow=8000` ms, `fail=503`. */
export type Trouble = 'slow' | 'fail' | 'upgrade' | 'offline' | `slow=${number}` | `fail=${number}`;
export interface PlannedTrouble {
  trouble: Trouble;
  /** Only calls whose path starts with this; all calls when absent. */
  path?: string;
  /** How many calls are affected; 1 when absent. */
  times?: number;
}

const upgradeText = '当前系统正在升级中，请稍后重试';
const planned = owned('trouble', (): PlannedTrouble[] => []);
const plansOf = (call: Call) => planned(call.guest);

export const isTrouble = (value: unknown): value is Trouble =>
  typeof value === 'string' && /^((slow|fail)(=\d{1,5})?|upgrade|offline)$/.test(value);

export function planTrouble(call: Call, plan: PlannedTrouble | undefined) {
  if (plan) plansOf(call).push({ ...plan });
  else plansOf(call).length = 0;
}

function nextTrouble(call: Call): Trouble | undefined {
  const asked = call.req.headers['x-stand-in'];
  if (isTrouble(asked)) return asked;
  const plans = plansOf(call);
  const index = plans.findIndex(({ path = '/api/' }) => call.path.startsWith(path));
  const plan = plans[index];
  if (!plan) return undefined;
  plan.times = (plan.times ?? 1) - 1;
  if (plan.times <= 0) plans.splice(index, 1);
  return plan.trouble;
}

/** Injects the planned fault into the call. A reply returned here replaces the handler's. */
export async function injectTrouble(call: Call): Promise<Reply | undefined> {
  const [kind, number] = (nextTrouble(call) ?? '').split('=');
  if (kind === 'slow') await sleep(Number(number ?? 3000));
  if (kind === 'fail') {
    const status = Math.min(Math.max(Number(number ?? 500), 400), 599);
    throw new Refusal(status, '服务器开小差了，请稍后重试');
  }
  if (kind === 'offline') call.req.socket.destroy();
  return kind === 'upgrade' ? text(upgradeText, 500) : undefined;
}
