import { useEffect, useState, useSyncExternalStore } from 'react';
import { createWatchers } from '../../platform/watchers';

/** A validation rule. Its `message` overrides the validator's. */
export interface Rule<T = string> {
  required?: boolean;
  /** Checked only when the field is filled; null means no pattern. */
  pattern?: RegExp | null;
  /** Transforms the value for validation only; the form keeps it as typed. */
  transform?(value: T): T;
  /** Calls back with an error message, or with nothing when the value is valid. */
  validator?(rule: Rule<T>, value: T | undefined, callback: (error?: string) => void): void;
  message?: string;
}

interface FieldOptions<T> {
  /** Shown until the user edits the field, even if it is only set in a later render. */
  initialValue?: T;
  rules?: readonly Rule<T>[];
  onChange?(value: T): void;
}

interface Focusable {
  focus?(): void;
}

/** The props that bind a control to its field. */
interface FieldProps<T> {
  value: T | undefined;
  onChange(value?: T): void;
  onBlur(): void;
  ref(control: Focusable | null): void;
}

export interface FieldFailure<V> {
  name: keyof V & string;
  /** The messages of the failed rules, in order; empty for a rule without one. */
  messages: string[];
}

interface Field {
  options: FieldOptions<unknown>;
  changed: boolean;
  value?: unknown;
  /** Set once the field has been validated; from then on every edit validates it again. */
  checked: boolean;
  gone: boolean;
  control?: Focusable | null;
  handlers: Omit<FieldProps<unknown>, 'value'>;
}

const isEmptyValue = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && value.length === 0);

/** The messages of the rules that `value` breaks. */
export function checkRules<T>(value: T | undefined, rules: readonly Rule<T>[] = []): string[] {
  const messages: string[] = [];
  for (const rule of rules) {
    const { required, pattern, transform, validator, message } = rule;
    const shaped = transform && !isEmptyValue(value) ? transform(value as T) : value;
    const empty = isEmptyValue(shaped);
    let error: string | undefined;
    validator?.(rule, shaped, (text) => {
      error = text;
    });
    const misshapen = pattern && !empty && String(shaped).search(pattern) < 0;
    if ((required && empty) || misshapen || error) messages.push(message ?? error ?? '');
  }
  return messages;
}

/** Holds the values, rules and errors of named fields. Components use `useForm`. */
export function createForm<V extends object = Record<string, string>>() {
  type Name = keyof V & string;
  const fields = new Map<string, Field>();
  const { notify, watch } = createWatchers();
  function changed() {
    latest = { ...latest };
    notify();
  }
  const present = () => [...fields].filter(([, field]) => !field.gone);
  const valueOf = (field: Field | undefined) => (field?.changed ? field.value : field?.options.initialValue);
  const failuresOf = (field: Field) => checkRules(valueOf(field), field.options.rules);

  function addField(name: string): Field {
    const field: Field = {
      options: {},
      changed: false,
      checked: false,
      gone: false,
      handlers: {
        onChange(value) {
          field.changed = true;
          field.value = value;
          field.options.onChange?.(value);
          changed();
        },
        onBlur() {
          // Leaving a field empty shows no error before the submit.
          if (field.checked || isEmptyValue(valueOf(field))) return;
          field.checked = true;
          changed();
        },
        ref(control) {
          field.control = control;
        },
      },
    };
    fields.set(name, field);
    return field;
  }

  const methods = {
    subscribe: watch,

    /** Registers the field with its latest options and returns the props that bind a control to it. */
    getFieldProps<K extends Name>(name: K, options: FieldOptions<V[K]> = {}): FieldProps<V[K]> {
      const known = fields.get(name);
      const field = known && !known.gone ? known : addField(name);
      field.options = options as FieldOptions<unknown>;
      return { value: valueOf(field), ...field.handlers } as FieldProps<V[K]>;
    },
    /** A field is validated while its control is mounted; returns the cleanup function. */
    keepField(name: Name) {
      const field = fields.get(name);
      if (field) field.gone = false;
      return () => {
        if (field) field.gone = true;
      };
    },

    getFieldValue: <K extends Name>(name: K) => valueOf(fields.get(name)) as V[K] | undefined,
    getFieldsValue: () => Object.fromEntries(present().map(([name, field]) => [name, valueOf(field)])) as V,
    /** The field's errors; none until it has been validated. */
    getFieldError(name: Name): string[] {
      const field = fields.get(name);
      return field?.checked ? failuresOf(field) : [];
    },

    /** Validates every field and returns the failures in form order. */
    validateFields(): FieldFailure<V>[] {
      const failures: FieldFailure<V>[] = [];
      for (const [name, field] of present()) {
        field.checked = true;
        const messages = failuresOf(field);
        if (messages.length > 0) failures.push({ name: name as Name, messages });
      }
      changed();
      return failures;
    },
    focusField: (name: Name) => fields.get(name)?.control?.focus?.(),
    /** Resets the named fields, or all, to their initial values. */
    resetFields(names: readonly Name[] = [...fields.keys()] as Name[]) {
      for (const name of names) {
        const field = fields.get(name);
        if (field) Object.assign(field, { changed: false, checked: false, value: undefined });
      }
      changed();
    },
  };
  type Form = typeof methods & { getLatest(): Form };
  /** A new object after each change: whatever was read from the former one is read again. */
  let latest: Form = { ...methods, getLatest: () => latest };
  return latest;
}

export type FormObject<V extends object = Record<string, string>> = ReturnType<typeof createForm<V>>;

/** The component's own form; the component re-renders on every change of a field. */
export function useForm<V extends object = Record<string, string>>() {
  const [form] = useState(() => createForm<V>());
  return useSyncExternalStore(form.subscribe, form.getLatest, form.getLatest);
}

/** Binds a control that receives the form as a prop. The field is unregistered when the control unmounts. */
export function useField<V extends object, K extends keyof V & string>(
  form: FormObject<V>,
  name: K,
  options: FieldOptions<V[K]>,
) {
  const { keepField, getFieldProps } = useSyncExternalStore(form.subscribe, form.getLatest, form.getLatest);
  useEffect(() => keepField(name), [keepField, name]);
  return getFieldProps(name, options);
}
