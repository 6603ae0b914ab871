import { useEffectState } from '../shell';
import { ActivityIndicator } from './ActivityIndicator';

interface DvaActivityIndicatorProps {
  /** `namespace/effect`. */
  effectName?: string;
  /** Any of them; then `effectName` doesn't count. */
  effectNames?: readonly string[];
  /** A further condition. */
  loadingCond?: boolean;
  toast?: boolean;
  text?: string;
}

const none: readonly string[] = [];

/** A loading indicator that shows while an effect runs. */
export function DvaActivityIndicator({
  effectName,
  effectNames = effectName ? [effectName] : none,
  loadingCond = true,
  toast = true,
  text,
}: DvaActivityIndicatorProps) {
  const { loading } = useEffectState(effectNames);
  return <ActivityIndicator toast={toast} text={text} animating={loading && loadingCond} />;
}
