import { Button, Notice } from '../../kit';
import { ScreenFrame } from './ScreenFrame';

/** Shown when a screen's chunk fails to load or the screen throws. */
export const ScreenFailure = ({ onRetry }: { onRetry: () => void }) => (
  <ScreenFrame>
    <Notice picture="offline" text="页面加载失败，请重试">
      <Button type="primary" size="large" onClick={onRetry}>
        重试
      </Button>
    </Notice>
  </ScreenFrame>
);
