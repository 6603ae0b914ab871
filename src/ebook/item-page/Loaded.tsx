import type { ReactNode } from 'react';
import { Pending } from '../../app/hub';
import { BasePage, createStyles, theme } from '../../kit';

interface LoadedProps {
  title: string;
  failure: unknown;
  reload(): Promise<unknown>;
  /** Empty while loading. */
  children: ReactNode;
}

/** The frame of the pages that hang off an ebook's: their content, or why it isn't there. */
export function Loaded({ title, failure, reload, children }: LoadedProps) {
  const retry = () => void reload();
  return (
    <BasePage title={title} handleRefresh={retry} style={styles.page}>
      {children || <Pending failure={failure} retry={retry} text="加载中,请稍候" />}
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
});
