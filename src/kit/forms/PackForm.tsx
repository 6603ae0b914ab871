import { Fragment, useEffect, useImperativeHandle, useState } from 'react';
import type { ReactNode, Ref } from 'react';
import { Keyboard, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { lastOf } from '../../base/arrays';
import { Button } from '../controls/Button';
import { Toast } from '../dialogs/Toast';
import { coveredProps } from '../host/focus';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { AnimatedInputItem } from './AnimatedInputItem';
import { plainContent } from './content';
import type { Content } from './content';
import { useField, useForm } from './form';
import type { FieldFailure, FormObject, Rule } from './form';
import { FormElement } from './FormElement';
import { FormScroll } from './FormScroll';

/** A custom row that isn't a field. */
export interface PackFreeRow {
  type: 'component';
  component: ReactNode;
  key?: string;
}

export interface PackInputField<Name extends string = string> {
  type?: 'input';
  name: Name;
  /** The label. */
  text: string;
  key?: string;
  /** The initial value. A later value is shown as long as the user hasn't typed. */
  value?: string;
  rules?: readonly Rule[];
  /** Shown instead of the rules' messages. */
  errorTip?: string;
  /** Replaces the default error display; receives all errors. */
  errorCallback?(failures: readonly FieldFailure<Record<Name, string>>[]): void;
  /** The kind of content, which selects the keyboard and autofill. */
  content?: Content;
  secureTextEntry?: boolean;
  editable?: boolean;
  maxLength?: number;
  hasRequiredMark?: boolean;
  hasOptionalMark?: boolean;
  /** Rendered at the end of the row, such as a "send code" button or a link. */
  operateEle?(): ReactNode;
  onchange?(value: string): void;
  onInputFocus?(): void;
  onInputBlur?(value: string): void;
}

type Values<Name extends string> = Record<Name, string>;

interface PackFormProps<Name extends string> {
  packInputArray: readonly (PackInputField<Name> | PackFreeRow)[];
  /** Called with the values as typed, but codes without spaces. If it returns a promise, the button is busy until that settles. */
  onSubmit(values: Values<Name>): unknown;
  submitText?: string;
  /** The submit button's style. */
  submitContainer?: StyleProp<ViewStyle>;
  /** Disables the button and submitting with Enter. */
  isEmptyType?: boolean;
  style?: StyleProp<ViewStyle>;
  inputWrapStyle?: StyleProp<ViewStyle>;
  /** Rendered below the button, inside the scroll view, filling the remaining height. */
  children?: ReactNode;
  /** The form object, to reset fields or read them from outside. */
  ref?: Ref<FormObject<Values<Name>>>;
}

const isInput = <Name extends string>(row: PackInputField<Name> | PackFreeRow): row is PackInputField<Name> =>
  row.type !== 'component';

const unclear = '请输入正确格式';

/** Text fields on a card with one submit button. On submit only the first invalid field's error is shown. */
export function PackForm<Name extends string>({
  packInputArray,
  onSubmit,
  submitText = '确定',
  submitContainer,
  isEmptyType,
  style,
  inputWrapStyle,
  children,
  ref,
}: PackFormProps<Name>) {
  const form = useForm<Values<Name>>();
  useImperativeHandle(ref, () => form, [form]);
  const [busy, setBusy] = useState(false);
  /** The fields keep what has been sent. */
  const [isLocked, setLocked] = useState(false);
  useEffect(() => {
    if (isLocked) Keyboard.dismiss();
  }, [isLocked]);
  const inputs = packInputArray.filter(isInput);

  const report = (failures: FieldFailure<Values<Name>>[]) => {
    const field = inputs.find(({ name }) => failures.some((failure) => failure.name === name));
    if (!field) return;
    form.focusField(field.name);
    const { messages } = failures.find(({ name }) => name === field.name)!;
    if (field.errorCallback) field.errorCallback(failures);
    else Toast.info(field.errorTip || messages[0] || unclear);
  };
  const handleSubmit = () => {
    if (busy || isEmptyType) return;
    const failures = form.validateFields();
    if (failures.length > 0) return report(failures);
    const values = inputs.map(({ name, content = 'text' }) => [
      name,
      plainContent(content, form.getFieldValue(name) ?? ''),
    ]);
    const sent = onSubmit(Object.fromEntries(values) as Values<Name>);
    if (!(sent instanceof Promise)) return;
    let isOver = false;
    const ready = () => {
      isOver = true;
      setBusy(false);
      setLocked(false);
    };
    setBusy(true);
    sent.then(ready, ready);
    // What is refused at once keeps the keyboard.
    void Promise.resolve().then(() => isOver || setLocked(true));
  };
  const goOn = (from: number) => {
    const next = inputs[from + 1];
    if (next) form.focusField(next.name);
    else handleSubmit();
  };

  return (
    <FormScroll fills={!!children} style={[styles.form, style]}>
      <FormElement>
        <View {...coveredProps(isLocked)} style={[styles.card, isLocked && styles.locked]}>
          {packInputArray.map((row, index) =>
            isInput(row) ? (
              <Fragment key={row.key ?? row.name}>
                {index > 0 ? <View style={styles.line} /> : null}
                <PackRow
                  form={form}
                  field={row}
                  style={inputWrapStyle}
                  lastField={row === lastOf(inputs)}
                  onSubmit={() => goOn(inputs.indexOf(row))}
                />
              </Fragment>
            ) : (
              <Fragment key={row.key ?? `row-${index}`}>{row.component}</Fragment>
            ),
          )}
        </View>
        <Button
          type="primary"
          size="large"
          disabled={isEmptyType}
          loading={busy}
          onClick={handleSubmit}
          style={[styles.button, submitContainer]}
        >
          {submitText}
        </Button>
      </FormElement>
      {children ? <View style={styles.rest}>{children}</View> : null}
    </FormScroll>
  );
}

interface PackRowProps<Name extends string> {
  form: FormObject<Values<Name>>;
  field: PackInputField<Name>;
  lastField: boolean;
  onSubmit(): void;
  style?: StyleProp<ViewStyle>;
}

function PackRow<Name extends string>({ form, field, lastField, onSubmit, style }: PackRowProps<Name>) {
  const { name, value: initialValue, content = 'text', onchange: onChange } = field;
  const transform = (text: string) => plainContent(content, text);
  const rules = field.rules?.map((rule) => ({ transform, ...rule }));
  const binding = useField(form, name, { initialValue, rules, onChange });
  const [message] = form.getFieldError(name);
  return (
    <AnimatedInputItem
      ref={binding.ref}
      holderText={field.text}
      value={binding.value}
      onChange={binding.onChange}
      onFocus={field.onInputFocus}
      onBlur={(text) => {
        binding.onBlur();
        field.onInputBlur?.(text);
      }}
      onSubmit={onSubmit}
      lastField={lastField}
      content={field.content}
      secureTextEntry={field.secureTextEntry}
      editable={field.editable}
      maxLength={field.maxLength}
      required={rules?.some((rule) => rule.required)}
      hasRequiredMark={field.hasRequiredMark}
      hasOptionalMark={field.hasOptionalMark}
      error={message === undefined ? undefined : field.errorTip || message || unclear}
      extra={field.operateEle?.()}
      style={style}
    />
  );
}

const styles = createStyles({
  form: { paddingTop: theme.space_md, paddingHorizontal: theme.space_md },
  card: { backgroundColor: theme.white, borderRadius: theme.radius_md, overflow: 'hidden' },
  locked: { pointerEvents: 'none' },
  line: { height: 1, marginHorizontal: theme.space_md, backgroundColor: theme.border_color_base },
  rest: { flexGrow: 1 },
  button: { marginTop: theme.space_xl, marginBottom: theme.space_md },
});
