import type { Id } from '../app/http/endpoints';
import { Pending, useEffectState } from '../app/hub';
import type { EffectType } from '../app/store/model';
import { ActivityIndicator, RetryButton, createStyles, theme } from '../kit';

export interface PendingProps {
  effect: EffectType;
  /** The key of the effect's run. */
  id?: Id;
  retry(): unknown;
}

/** Stands for a record that an effect brings. */
export function EffectPending({ effect, id, retry }: PendingProps) {
  const { failure } = useEffectState(effect, id);
  return <Pending failure={failure} retry={retry} />;
}

/** The same inside a block of a page that is there. */
export function PendingBlock({ effect, id, retry }: PendingProps) {
  const { failure } = useEffectState(effect, id);
  if (!failure) return <ActivityIndicator style={styles.block} />;
  return <RetryButton retry={retry} />;
}

const styles = createStyles({ block: { alignSelf: 'center', marginVertical: theme.space_lg } });
