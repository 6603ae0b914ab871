/*
 * Fills a page that has no content to show: a notice with a picture, a spinner during loading, or
 * a view with a retry after a failure.
 */
import { ActivityIndicator, FailedView, Notice, createStyles } from '../../kit';
import postEmpty from './post-empty.png';

export const UgcEmptyView = ({ text }: { text?: string }) => <Notice picture={postEmpty} text={text} />;

/** In place of a page's content that hasn't come. */
export const Pending = ({ failed, retry }: { failed: boolean; retry(): Promise<void> }) =>
  failed ? <FailedView retry={retry} /> : <ActivityIndicator size="large" style={styles.middle} />;

const styles = createStyles({ middle: { flex: 1, justifyContent: 'center' } });
