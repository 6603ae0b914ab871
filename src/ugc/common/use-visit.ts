import { useEffect, useEffectEvent } from 'react';
import { useReturn } from '../../app/hub';

/** Calls back when the screen is opened, and whenever the shopper returns to it. */
export function useVisit(load: () => unknown) {
  const start = useEffectEvent(load);
  useEffect(() => void start(), []);
  useReturn(load);
}
