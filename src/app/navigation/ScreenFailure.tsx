import { Button, Notice, useRetryOnReconnect } from '../../kit';
import { ScreenFrame } from './ScreenFrame';

/** Shown when a screen's chunk or its login check fails, or the screen throws. */
export function ScreenFailure({ onRetry }: { onRetry: () => void }) {
  useRetryOnReconnect(onRetry);
  return (
    <ScreenFrame>
      <Notice picture="offline" text="页面加载失败，请重试">
        <Button type="primary" size="large" onClick={onRetry}>
          重试
        </Button>
      </Notice>
    </ScreenFrame>
  );
}
