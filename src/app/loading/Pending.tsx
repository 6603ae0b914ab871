import { ActivityIndicator, Button, FailedView, Notice } from '../../kit';
import { isRefusal, reasonOf } from '../http/answer';
import { linkTo } from '../navigation/link-to';

export interface LoadFailureProps {
  failure: unknown;
  retry(): unknown;
  /** Where the shopper can go after a refusal; home unless given. */
  action?: { text: string; onClick(): void };
  /** For a refusal that comes with another status than 400 or 404. */
  isFinal?: boolean;
}

/** A refusal, as of an order that is paid or closed, is told in the server's words: no retry would change it. */
export function LoadFailure({ failure, retry, action, isFinal }: LoadFailureProps) {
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

interface PendingProps extends LoadFailureProps {
  /** Unless given, whatever hasn't failed is on its way. */
  loading?: boolean;
  /** Under the indicator. */
  text?: string;
}

/** In place of a page's record that isn't there: it is on its way, or its load has failed. */
export const Pending = ({ failure, loading = !failure, text, ...rest }: PendingProps) =>
  loading ? <ActivityIndicator toast text={text} /> : <LoadFailure failure={failure} {...rest} />;
