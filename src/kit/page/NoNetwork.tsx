import { useState } from 'react';
import { Button } from '../controls/Button';
import { Notice } from './Notice';

/** In place of a page that can't load without a network. `refresh` loads it again. */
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
