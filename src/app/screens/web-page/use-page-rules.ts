import { useEffect, useRef } from 'react';
import { delay } from '../../../base/text';
import { matchRules, type RuleName, type UseRules } from './rules';

/** Pages report a URL several times, and some URLs are only redirects. */
const RULE_DEBOUNCE_MS = 500;

/** Returns what to call with each URL that the page reaches: it runs the `steps` of the rules that match. */
export function usePageRules(
  useRules: UseRules | undefined,
  steps: Record<RuleName, (url: string) => unknown>,
) {
  const waiting = useRef(new Set<RuleName>());
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return (url: string) => {
    for (const rule of matchRules(url, useRules)) {
      if (waiting.current.has(rule)) continue;
      waiting.current.add(rule);
      void delay(rule === 'AliPay' ? 0 : RULE_DEBOUNCE_MS).then(() => {
        waiting.current.delete(rule);
        if (isOpen.current) steps[rule](url);
      });
    }
  };
}
