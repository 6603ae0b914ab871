import { useEffectState } from '../shell';
import { ActivityIndicator } from './ActivityIndicator';

interface DvaActivityIndicatorProps {
  /** `namespace/effect`. */
  effectName?: string;
  /** Shows while any of these runs. Overrides `effectName`. */
  effectNames?: readonly string[];
  /** Must also be true for the indicator to show. */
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
