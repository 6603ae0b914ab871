import { ApiError } from '../app/hub';
import { Empty, createStyles } from '../kit';
import { reasonOf } from './cashier/models';

/** The server's own words where it has refused, as with an order that is paid or closed. */
function textOf(failure: unknown) {
  const isRefusal = failure instanceof ApiError && (failure.status ?? 500) < 500;
  return (isRefusal && reasonOf(failure)) || '加载失败，请稍后再试';
}

export const LoadFailure = ({ failure, retry }: { failure?: unknown; retry(): void }) => (
  <Empty
    uri="offline"
    iconStyle={styles.picture}
    text={textOf(failure)}
    button={{ text: '重新加载', onClick: retry }}
  />
);

const styles = createStyles({ picture: { width: 140, height: 140 } });
