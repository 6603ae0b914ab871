import { createStyles } from '../styles';
import { theme } from '../theme';
import { Button } from './Button';

/** In place of a block whose load has failed, on a page that is there. */
export const RetryButton = ({ retry }: { retry(): unknown }) => (
  <Button size="small" onClick={() => void retry()} style={styles.button}>
    加载失败，点击重试
  </Button>
);

const styles = createStyles({ button: { alignSelf: 'center', marginVertical: theme.space_lg } });
