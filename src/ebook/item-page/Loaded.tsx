import type { ReactNode } from 'react';
import { ActivityIndicator, BasePage, FailedView, createStyles, theme } from '../../kit';

interface LoadedProps {
  title: string;
  hasFailed: boolean;
  reload(): Promise<unknown>;
  /** Nothing while it is still to come. */
  children: ReactNode;
}

/** The frame of the pages that hang off an ebook's: their content, or why it isn't there. */
export function Loaded({ title, hasFailed, reload, children }: LoadedProps) {
  const retry = async () => void reload();
  const instead = hasFailed ? <FailedView retry={retry} /> : <ActivityIndicator text="加载中,请稍候" />;
  return (
    <BasePage title={title} handleRefresh={retry} style={[styles.page, !children && styles.waiting]}>
      {children || instead}
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  waiting: { paddingTop: theme.space_xl },
});
