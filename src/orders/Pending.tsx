import type { Id } from '../app/http/endpoints';
import { useEffectState } from '../app/hub';
import type { EffectType } from '../app/store/model';
import { ActivityIndicator, Button, createStyles, theme } from '../kit';
import { LoadFailure } from '../trade';

interface PendingProps {
  effect: EffectType;
  /** The key of the effect's run. */
  id?: Id;
  retry(): unknown;
}

/** Stands for a record that isn't there: it is on its way, or its load has failed. */
export function Pending({ effect, id, retry }: PendingProps) {
  const { failure } = useEffectState(effect, id);
  return failure ? <LoadFailure failure={failure} retry={retry} /> : <ActivityIndicator toast />;
}

/** The same inside a block of a page that is there. */
export function PendingBlock({ effect, id, retry }: PendingProps) {
  const { failure } = useEffectState(effect, id);
  if (!failure) return <ActivityIndicator style={styles.block} />;
  return (
    <Button size="small" onClick={retry} style={styles.block}>
      加载失败，点击重试
    </Button>
  );
}

const styles = createStyles({ block: { alignSelf: 'center', marginVertical: theme.space_lg } });
