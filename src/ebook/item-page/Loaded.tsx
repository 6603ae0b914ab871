import type { ReactNode } from 'react';
import { ActivityIndicator, BasePage, Button, Notice, createStyles, theme } from '../../kit';

interface LoadedProps {
  title: string;
  hasFailed: boolean;
  reload(): Promise<unknown>;
  /** Nothing while it is still to come. */
  children: ReactNode;
}

/** The frame of the pages that hang off an ebook's: their content, or why it isn't there. */
export function Loaded({ title, hasFailed, reload, children }: LoadedProps) {
  const retry = () => void reload();
  const instead = hasFailed ? (
    <Notice picture="offline" text="加载失败，请检查网络后重试">
      <Button type="primary" size="large" onClick={retry}>
        重新加载
      </Button>
    </Notice>
  ) : (
    <ActivityIndicator text="加载中,请稍候" />
  );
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
