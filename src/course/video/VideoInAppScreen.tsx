import { useEffect } from 'react';
import { awakeApp } from '../../app/hub';
import { BasePage, Button, Notice } from '../../kit';
import { offerVideoInApp } from '../messages';

/** What the mobile site shows at the address of a video lesson. */
export default function VideoInAppScreen() {
  useEffect(offerVideoInApp, []);
  return (
    <BasePage title="视频课程">
      <Notice picture="missing" text="视频仅支持App播放">
        <Button type="primary" size="large" onClick={() => awakeApp()}>
          打开App观看
        </Button>
      </Notice>
    </BasePage>
  );
}
