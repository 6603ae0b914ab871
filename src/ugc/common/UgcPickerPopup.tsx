/*
 * Shows picker wheels in a popup and keeps the choice as a draft until it is confirmed. The draft
 * lives in the inner component, apart from the caller's value.
 */
import { useState } from 'react';
import { Modal, PickerBar, PickerView, type PickerOption } from '../../kit';

interface WheelsProps<Value extends string | number> {
  /** `data`, `value` and `names` each have one entry per wheel. */
  data: readonly (readonly PickerOption<Value>[])[];
  value: readonly Value[];
  names: readonly string[];
  onConfirm?(values: readonly Value[]): void;
  onCancel?(): void;
}

/** A sheet of picker wheels. Closing it discards an unconfirmed choice. */
export function UgcPickerPopup<Value extends string | number>({
  visible = false,
  ...wheels
}: WheelsProps<Value> & { visible?: boolean }) {
  return (
    <Modal popup visible={visible} name={wheels.names.join('、')} maskClosable onClose={wheels.onCancel}>
      <Wheels {...wheels} />
    </Modal>
  );
}

function Wheels<Value extends string | number>({
  data,
  value,
  names,
  onConfirm,
  onCancel,
}: WheelsProps<Value>) {
  // Reads `value` only on mounting: a later change doesn't reach wheels already shown.
  const [values, setValues] = useState(value);
  const confirm = () => {
    // `onCancel` also runs after a confirmation, as the way to close, so callers can't take it to
    // mean that nothing was chosen.
    onConfirm?.(values);
    onCancel?.();
  };
  return (
    <>
      <PickerBar onCancel={() => onCancel?.()} onConfirm={confirm} />
      <PickerView data={data} value={values} names={names} onChange={setValues} />
    </>
  );
}
