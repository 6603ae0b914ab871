/*
 * Turns one field's configuration into a form row. `FormField` works out the props that all
 * controls share, then picks the control by type. The kit's text inputs receive the form itself,
 * while the date and cover rows connect to it through `useField`; either way the value is held in
 * the form under the field's key. Whether `book` is given separates editing from adding.
 */
import { View } from 'react-native';
import {
  ControlledDatePicker,
  ControlledInput,
  ControlledTextArea,
  PickerBtn,
  Svg,
  Text,
  createStyles,
  getBorderStyle,
  theme,
  useField,
  type FormObject,
  type Rule,
} from '../../kit';
import { COVER_SIZE, Cover } from '../Cover';
import type { FavoriteBook } from '../records';
import { isStatic, rulesOf, type FieldConfig, type FieldKey } from './fields';

/** `publishAt` can also hold the loaded timestamp, which the date row passes through unchanged. */
export type FormValues = Record<FieldKey, string>;

/**
 * One set of props fits every control, so `FormField` can spread it into whichever it picks.
 * `children` is the label and must be a plain string, since the date row also uses it as the
 * picker's `name`.
 */
interface ControlProps {
  form: FormObject<FormValues>;
  id: FieldKey;
  rules: readonly Rule[];
  initialValue: string | undefined;
  staticItem: boolean;
  showRequiredFlag: boolean;
  placeholder: string;
  children: string;
}

interface FormFieldProps {
  form: FormObject<FormValues>;
  config: FieldConfig;
  /** Undefined for a new book. */
  book?: FavoriteBook;
}

export function FormField({ form, config, book }: FormFieldProps) {
  const { key, name, type, requiredMsg, maxLength, content } = config;
  const staticItem = isStatic(key, book);
  // A null in the book becomes undefined, so it counts as no initial value. The required mark is
  // meant for new books only. Without its own placeholder, a field with a `requiredMsg` shows "必填"
  // and any other "选填".
  const props: ControlProps = {
    form,
    id: key,
    rules: rulesOf(config, book),
    initialValue: (book?.[key] ?? undefined) as string | undefined,
    staticItem,
    showRequiredFlag: !book,
    placeholder: config.placeholder ?? (requiredMsg ? '必填' : '选填'),
    children: name,
  };
  // Called as a plain function, not rendered as a component. A component defined here would be a
  // new type on each render, so React would remount the input and the user would lose focus while
  // typing.
  const control = () => {
    if (type === 'flPostPicker') return <FLPostPicker {...props} />;
    if (type === 'date') return <FLDatePicker {...props} />;
    if (type === 'textArea')
      return (
        <ControlledTextArea
          {...props}
          rows={5}
          maxLength={maxLength}
          labelStyle={styles.label}
          inputWrapStyle={styles.area}
        />
      );
    // Any other type, or none, ends up as a single-line input.
    return <ControlledInput {...props} content={content} labelStyle={styles.label} />;
  };
  return <View style={[styles.field, staticItem && styles.readOnly]}>{control()}</View>;
}

function FLDatePicker({ form, id, initialValue, staticItem, placeholder, children }: ControlProps) {
  // A picked date goes straight into the form, where saving reads it under `id`.
  const { value, onChange } = useField(form, id, { initialValue });
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{children}</Text>
      <View style={styles.rest}>
        <ControlledDatePicker
          name={children}
          value={value}
          onChange={onChange}
          placeholder={placeholder}
          readOnly={staticItem}
        />
      </View>
    </View>
  );
}

/**
 * Each name is also a key in `styles`, so the two must be renamed together.
 */
const corners = ['topLeft', 'topRight', 'bottomLeft', 'bottomRight'] as const;

function FLPostPicker({
  form,
  id,
  initialValue,
  rules,
  staticItem,
  showRequiredFlag,
  children,
}: ControlProps) {
  // The rules are registered here, so the form's validation covers the cover as well. The value
  // changes only through `onUploaded`; until there is one, the default cover is drawn with a plus
  // sign over it.
  const { value, onChange } = useField(form, id, { initialValue, rules });
  return (
    <View style={styles.picker}>
      <Text style={styles.label}>
        {showRequiredFlag && <Text style={styles.required}>*</Text>}
        {children}:
      </Text>
      <PickerBtn
        name={value ? '更换封面' : '选择封面'}
        readOnly={staticItem}
        onUploaded={onChange}
        style={styles.tile}
      >
        <Cover uri={value} size={COVER_SIZE} />
        {!value && (
          <View style={styles.plus}>
            <Svg type="plus" size={20} color={theme.dark} />
          </View>
        )}
        {!staticItem &&
          corners.map((corner) => <View key={corner} style={[styles.corner, styles[corner]]} />)}
      </PickerBtn>
      {!staticItem && (
        <Text kind="tiny" style={styles.hint}>
          请让封面位于如图所示虚线位置，四周留白，显示最佳
        </Text>
      )}
    </View>
  );
}

/**
 * All rows share the label width of 80, which keeps the controls aligned. The corner marks are set
 * for a cover of 172: 24 from each side and 5 from top and bottom leave an upright frame of 124 by
 * 162. Another `COVER_SIZE` needs other offsets.
 */
const styles = createStyles({
  field: { backgroundColor: theme.white, ...getBorderStyle() },
  readOnly: { backgroundColor: theme.fill_grey },
  row: { flexDirection: 'row', alignItems: 'center' },
  rest: { flex: 1 },
  label: { width: 80, marginRight: theme.space_md, fontSize: theme.font_size_heading, textAlign: 'right' },
  required: { color: theme.red },
  area: { marginHorizontal: theme.space_lg },
  picker: { flexDirection: 'row', paddingVertical: theme.space_md },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: theme.radius_sm,
    ...getBorderStyle(''),
  },
  plus: { position: 'absolute' },
  corner: { position: 'absolute', width: 15, height: 15, borderColor: theme.brand_primary },
  topLeft: { top: 5, left: 24, borderTopWidth: 1, borderLeftWidth: 1 },
  topRight: { top: 5, right: 24, borderTopWidth: 1, borderRightWidth: 1 },
  bottomLeft: { bottom: 5, left: 24, borderBottomWidth: 1, borderLeftWidth: 1 },
  bottomRight: { bottom: 5, right: 24, borderBottomWidth: 1, borderRightWidth: 1 },
  hint: { flex: 1, alignSelf: 'flex-end', marginHorizontal: theme.space_md },
});
