import { expect, test } from 'vitest';
import { seededCourses } from '../server/courses/seeds';
import { startPhone } from './phone';

test.each(['android', 'ios'] as const)(
  'on %s a video lesson and a live room stand on the shell’s views',
  async (platform) => {
    const phone = await startPhone(platform, {
      openedBy: `daverezoda:///lessonvideoplay?itemId=${seededCourses.video}`,
    });
    const shellView = (name: string) =>
      phone.until(name, () => phone.views().find(({ viewName }) => viewName.endsWith(name)));
    await phone.logIn();
    await shellView('AliyunVideoView');
    for (const hint of ['全屏观看', '切换章节', '离线学习']) {
      await phone.see(hint);
      await phone.tap(hint === '离线学习' ? '完成' : '下一步');
    }
    await phone.see('立即播放');

    phone.device.controls.openLink.run('daverezoda:///LiveDetail/3002');
    await shellView('PLVCorePlayerView');
    expect(phone.errors).toEqual([]);
  },
);
