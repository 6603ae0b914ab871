import { ActivityIndicator, FailedView, NoNetwork, Notice, createStyles, useOnline } from '../../kit';

interface CoursePendingProps {
  loading: boolean;
  failure: unknown;
  retry(): unknown;
  /** Shown when the load succeeds but returns nothing. */
  missingText?: string;
}

/** In place of what hasn't come: it is on its way, it has failed, or it doesn't exist. */
export function CoursePending({
  loading,
  failure,
  retry,
  missingText = '抱歉，没有找到该课程',
}: CoursePendingProps) {
  const isOnline = useOnline();
  if (loading) return <ActivityIndicator size="large" style={styles.spinner} />;
  if (!isOnline) return <NoNetwork refresh={retry} />;
  if (!failure || (failure as { status?: number }).status === 404)
    return <Notice picture="missing" text={missingText} />;
  return <FailedView retry={retry} failure={failure} />;
}

const styles = createStyles({ spinner: { flex: 1, justifyContent: 'center' } });
