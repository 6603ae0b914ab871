import { createContext, useState, type ReactNode } from 'react';
import { ActivityIndicator, Button, FailedView, NoNetwork, Notice, RetryButton } from '../../kit';
import { createStyles, theme, useOnline } from '../../kit';
import { isRefusal, reasonOf } from '../http/answer';
import { linkTo } from '../navigation/link-to';
import { useEffectState } from '../store/hooks';
import type { EffectType, RunKey } from '../store/model';
import { useReload } from './use-reload';

interface FailureProps {
  failure?: unknown;
  /** Defaults to running the route's row in `loads` again. */
  retry?(): unknown;
  /** The button shown after a refusal. Defaults to going home. */
  action?: { text: string; onClick(): void };
  /** Treats the failure as a refusal even if its status isn't 400 or 404. */
  isFinal?: boolean;
  /** Shown after a 404, or when the load ends without a record, instead of the server's message. */
  missingText?: string;
  /** For a block inside a page: a small spinner, and after a failure only a retry button. */
  inline?: boolean;
}

interface PendingProps extends FailureProps {
  /** The effect that loads the record. Without one, pass `failure` and `retry`, as `useLoad` returns them. */
  effect?: EffectType;
  /** The key of the effect's run. */
  id?: RunKey;
  /** Defaults to true unless there is a failure. */
  loading?: boolean;
  /** Shown below the spinner. */
  text?: string;
  /** Replaces the spinner. */
  placeholder?: ReactNode;
  /**
   * The model keeps the record between visits. Until this visit's first run of `effect` has ended, the old record
   * shows under a spinner; if that run fails, the failure replaces it. Later runs leave the record in place.
   */
  kept?: boolean;
  /**
   * The record is there, but holds nothing, as an empty list. The children say so only after a successful load: while
   * another one runs or after it has failed, that is shown instead.
   */
  isEmpty?: boolean;
  /** The rendered record, or a falsy value while there is none: `{order && <Order … />}`. */
  children?: ReactNode;
}

/** True while a `kept` record is still from an earlier visit. Buttons that act on it are disabled meanwhile. */
export const IsStaleContext = createContext(false);

/**
 * Renders its children once there are any. Until then it shows a spinner, or the failure with a retry button.
 */
export function Pending({ effect, id, loading, text, placeholder, kept, isEmpty, ...rest }: PendingProps) {
  const run = useEffectState(effect ?? [], id);
  const failure = rest.failure ?? run.failure;
  const children = isEmpty && (loading || run.loading || failure) ? undefined : rest.children;
  const [fresh, setFresh] = useState<{ id?: RunKey }>();
  const isStale = !!kept && (!fresh || fresh.id !== id);
  if (isStale && children && !run.loading && !failure) setFresh({ id });

  if (children && !kept) return children;
  if (children && !(isStale && failure))
    return (
      <IsStaleContext value={isStale}>
        {children}
        <ActivityIndicator toast animating={isStale} />
      </IsStaleContext>
    );
  if (!(loading ?? !failure)) return <Failure {...rest} failure={failure} />;
  if (rest.inline) return <ActivityIndicator style={styles.inline} />;
  return placeholder ?? <ActivityIndicator toast text={text} />;
}

function Failure({ failure, retry: ownRetry, action, isFinal, missingText, inline }: FailureProps) {
  const reload = useReload();
  const isOnline = useOnline();
  const retry = ownRetry ?? reload;
  if (inline) return <RetryButton retry={retry} />;
  if (missingText) {
    const isMissing = !failure || (failure as { status?: number }).status === 404;
    if (!isMissing) return <FailedView retry={retry} />;
    // Offline, it is unknown whether the record exists.
    return isOnline ? <Notice picture="missing" text={missingText} /> : <NoNetwork refresh={retry} />;
  }
  // A refusal, such as for a paid or closed order, shows the server's message and no retry button.
  const reason = (isFinal || isRefusal(failure)) && reasonOf(failure);
  if (!reason) return <FailedView retry={retry} failure={failure} />;
  return (
    <Notice picture="missing" text={reason}>
      <Button
        type="primary"
        size="large"
        {...(action ? { onClick: action.onClick } : { link: linkTo('Index') })}
      >
        {action?.text ?? '随便逛逛'}
      </Button>
    </Notice>
  );
}

const styles = createStyles({ inline: { alignSelf: 'center', marginVertical: theme.space_lg } });
