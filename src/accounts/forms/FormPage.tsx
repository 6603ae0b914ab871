import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles, Header, Text, theme } from '../../kit';
import { PackForm } from '../../kit/forms';

type FormPageProps<Name extends string> = ComponentProps<typeof PackForm<Name>> & {
  title: string;
  /** A quiet line above the form. */
  note?: string;
  /** Below the button. */
  children?: ReactNode;
};

/** A screen that is one form. A step that asks for other fields gives the page another `key`. */
export function FormPage<Name extends string>({ title, note, children, ...form }: FormPageProps<Name>) {
  return (
    <View style={styles.page}>
      <Header title={title} />
      <Text style={styles.note}>{note}</Text>
      <PackForm<Name> submitText="完成" {...form} />
      {children}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_body },
  note: {
    minHeight: theme.space_md,
    paddingHorizontal: theme.space_lg,
    paddingVertical: theme.space_sm,
    fontSize: theme.font_size_subhead,
    color: theme.color_text_secondary,
  },
});
