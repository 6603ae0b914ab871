import { useRetryOnReconnect } from '../shell';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Button } from './Button';

/** Shown in place of one block of a page when that block failed to load. */
export function RetryButton({ retry }: { retry(): unknown }) {
  useRetryOnReconnect(retry);
  return (
    <Button size="small" onClick={() => void retry()} style={styles.button}>
      加载失败，点击重试
    </Button>
  );
}

const styles = createStyles({ button: { alignSelf: 'center', marginVertical: theme.space_lg } });
