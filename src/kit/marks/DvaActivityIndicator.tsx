import { useEffectState } from '../shell';
import { ActivityIndicator } from './ActivityIndicator';

interface DvaActivityIndicatorProps {
  /** `namespace/effect`. */
  effectName?: string;
  /** Any of them; then `effectName` doesn't count. */
  effectNames?: readonly string[];
}

const none: readonly string[] = [];

/** A loading indicator that shows while an effect runs. */
export function DvaActivityIndicator({
  effectName,
  effectNames = effectName ? [effectName] : none,
}: DvaActivityIndicatorProps) {
  const { loading } = useEffectState(effectNames);
  return <ActivityIndicator toast animating={loading} />;
}
