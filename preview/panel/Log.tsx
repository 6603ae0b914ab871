/*
 * Shows the device's log with a filter by kind and a button to clear it. The filter and the opened
 * entry are local to this view, while the entries are read from the device on each render.
 */
import { useState } from 'react';
import type { Device, LogEntry } from '../device';
import { useDevice } from '../use-device';

const kinds: Record<LogEntry['kind'], string> = { call: '原生调用', event: '事件', report: '埋点' };

/** The device's log, with the newest entry on top. */
export function Log({ device }: { device: Device }) {
  useDevice(device);
  // `undefined` means no filter and matches the first button, whose key is `all`.
  const [kind, setKind] = useState<LogEntry['kind']>();
  // A single id, so opening one entry closes the one opened before.
  const [opened, setOpened] = useState<number>();
  // `filter` and `toReversed` both return new arrays, so the device's own log keeps its order.
  const entries = device.log.filter((entry) => !kind || entry.kind === kind).toReversed();
  return (
    <section className="log">
      <header>
        <div className="choices one-of">
          {[undefined, 'call' as const, 'event' as const, 'report' as const].map((one) => (
            <button key={one ?? 'all'} type="button" aria-pressed={one === kind} onClick={() => setKind(one)}>
              {one ? kinds[one] : '全部'}
            </button>
          ))}
        </div>
        <button type="button" onClick={() => device.clearLog()}>
          清空
        </button>
      </header>
      <ol>
        {entries.map(({ id, time, name, input, kind: of }) => (
          <li key={id} className={of}>
            <button
              type="button"
              aria-expanded={id === opened}
              onClick={() => setOpened(id === opened ? undefined : id)}
            >
              <time>{new Date(time).toLocaleTimeString('zh-CN', { hour12: false })}</time>
              <span>{name}</span>
              <code>{input}</code>
            </button>
          </li>
        ))}
      </ol>
    </section>
  );
}
