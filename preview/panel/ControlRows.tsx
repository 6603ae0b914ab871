/*
 * Draws the device's controls as a list of titled rows. Controls are grouped by their `row` and
 * sorted by a fixed order, and each one becomes a text field, a button or a set of choices,
 * depending on the fields it has. Input goes straight to the control's `run`, and current values
 * are read from the device again on each render.
 */
import { Fragment, useState } from 'react';
import type { Control, Device } from '../device';
import { useDevice } from '../use-device';

/** The rows used in the README's walkthroughs come first. Unlisted rows follow in the order of their files. */
const order = [
  '链接',
  '网络',
  '短信',
  '扫码',
  '商家·订单',
  '商家·售后',
  '商家·帖子',
  '商家·藏书',
  '直播间',
  '应用',
  '重启',
  '环境',
  '下次请求',
  '位置',
  '推送',
];
/**
 * Unlisted rows all get 15, the list's length. The sort is stable, so these ties keep the order in
 * which the controls were registered.
 */
const place = (row: string) => (order.includes(row) ? order.indexOf(row) : order.length);

/**
 * Drops each control's own value type so that all fit in one list. The value is optional because a
 * plain button passes none.
 */
type AnyControl = Omit<Control<string>, 'run'> & { run(value?: string): unknown };

export function ControlRows({ device }: { device: Device }) {
  useDevice(device);
  const controls = Object.entries(device.controls as unknown as Record<string, AnyControl>);
  // `?? []` makes `flatMap` drop controls without a row, which therefore don't appear in the
  // panel.
  const rows = new Set(controls.flatMap(([, { row }]) => row ?? []));
  return (
    <dl className="controls">
      {[...rows]
        .toSorted((a, b) => place(a) - place(b))
        .map((row) => (
          <div key={row}>
            <dt>{row}</dt>
            <dd>
              {controls
                .filter(([, control]) => control.row === row)
                .map(([name, control]) => (
                  <Fragment key={name}>
                    <ControlView control={control} />
                    {control.result && <output>{control.result()}</output>}
                  </Fragment>
                ))}
            </dd>
          </div>
        ))}
    </dl>
  );
}

function ControlView({ control }: { control: AnyControl }) {
  const { label, text, run } = control;
  // Compared with `undefined`, so that an empty text still gives a field.
  if (text !== undefined) return <TypedControl label={label} text={text} run={run} />;
  if (!control.choices) {
    return (
      <button type="button" onClick={() => run()}>
        {label}
      </button>
    );
  }
  // Without `chosen`, the choices are one-off commands and no button is marked as pressed.
  const chosen = control.chosen?.();
  return (
    <div className={control.chosen ? 'choices one-of' : 'choices'}>
      {control.choices().map(([value, label]) => (
        <button
          key={value}
          type="button"
          aria-pressed={control.chosen ? value === chosen : undefined}
          onClick={() => run(value)}
        >
          {label}
        </button>
      ))}
    </div>
  );
}

function TypedControl({ label, text, run }: { label?: string; text: string; run(value: string): unknown }) {
  // `text` is only the starting value; later edits live here until they are submitted.
  const [value, setValue] = useState(text);
  return (
    <form
      onSubmit={(event) => {
        // Otherwise the browser would submit the form itself and load a new page.
        event.preventDefault();
        run(value.trim());
      }}
    >
      <input
        aria-label={label}
        value={value}
        spellCheck={false}
        onChange={(event) => setValue(event.target.value)}
      />
      <button type="submit">{label}</button>
    </form>
  );
}
