import { ApiError, linkTo } from '../app/hub';
import { Button, FailedView, Notice, createStyles } from '../kit';
import { isPaidAlready, reasonOf } from './refusals';

interface LoadFailureProps {
  failure: unknown;
  retry(): void;
  /** Where the shopper can go after a refusal; home unless given. */
  wayOn?: { text: string; onClick(): void };
}

const isFinal = (failure: unknown) =>
  failure instanceof ApiError && (failure.status === 400 || failure.status === 404 || isPaidAlready(failure));

/** A refusal, as of an order that is paid or closed, is told in the server's words: no retry would change it. */
export function LoadFailure({ failure, retry, wayOn }: LoadFailureProps) {
  const reason = isFinal(failure) && reasonOf(failure);
  if (!reason) return <FailedView retry={retry} />;
  return (
    <Notice picture="missing" text={reason} style={styles.refusal}>
      <Button
        type="primary"
        size="large"
        {...(wayOn ? { onClick: wayOn.onClick } : { link: linkTo('Index') })}
      >
        {wayOn?.text ?? '随便逛逛'}
      </Button>
    </Notice>
  );
}

const styles = createStyles({
  refusal: { justifyContent: 'flex-start', paddingTop: 104, backgroundColor: 'transparent' },
});
