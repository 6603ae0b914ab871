import { useState } from 'react';
import { Button } from '../controls/Button';
import { Notice } from './Notice';

/** Shown in place of a page while offline. `refresh` reloads that page. */
export function NoNetwork({ refresh }: { refresh?: (force: boolean) => unknown }) {
  const [isBusy, setBusy] = useState(false);
  const load = async () => {
    if (!refresh) return;
    setBusy(true);
    // Offline, the retry fails at once; the button stays busy briefly so that the press is seen.
    await Promise.allSettled([refresh(true), new Promise<void>((done) => setTimeout(done, 500))]);
    setBusy(false);
  };
  return (
    <Notice picture="offline" text="无法连接到网络">
      <Button type="primary" size="large" loading={isBusy} onClick={() => void load()}>
        刷新试试
      </Button>
    </Notice>
  );
}
