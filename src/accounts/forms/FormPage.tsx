import type { ComponentProps } from 'react';
import { BasePage, PackForm, SearchBar, Text, createStyles, theme } from '../../kit';

type FormPageProps<Name extends string> = ComponentProps<typeof PackForm<Name>> & {
  title: string;
  /** The form must be completed: the header has no back button. */
  mustFinish?: boolean;
  /** A muted note above the form. */
  note?: string;
};

/** A screen with a single form. A step with different fields must give the page a different `key`. */
export function FormPage<Name extends string>({ title, mustFinish, note, ...form }: FormPageProps<Name>) {
  return (
    <BasePage
      title={title}
      header={mustFinish ? <SearchBar bgColor={theme.header_bg_color} centerText={title} /> : undefined}
    >
      {note ? <Text style={styles.note}>{note}</Text> : null}
      <PackForm<Name> submitText="完成" {...form} />
    </BasePage>
  );
}

const styles = createStyles({
  note: {
    paddingHorizontal: theme.space_lg,
    paddingVertical: theme.space_sm,
    fontSize: theme.font_size_subhead,
    color: theme.color_text_secondary,
  },
});
