/*
 * Opens a video lesson and then a live room by link, and checks the commands that reach the native
 * player views. Sign-in comes first, then the hints over the player, then playback.
 */
import { expect, test } from 'vitest';
import { seededCourses } from '../server/courses/seeds';
import { startPhone } from './phone';

test.each(['android', 'ios'] as const)(
  'on %s a video lesson and a live room send their commands to the shell’s views',
  async (platform) => {
    const phone = await startPhone(platform, {
      openedBy: `daverezoda:///lessonvideoplay?itemId=${seededCourses.video}`,
    });
    await phone.logIn();
    // The hints come one after the other. 下一步 leads from each of the first two to the next, and 完成
    // closes the last.
    for (const hint of ['全屏观看', '切换章节', '离线学习']) {
      await phone.see(hint);
      await phone.tap(hint === '离线学习' ? '完成' : '下一步');
    }
    await phone.tap('立即播放');
    expect(await phone.command('AliyunVideoView', 'setSource')).toMatchObject([
      { videoId: expect.any(String) },
    ]);

    phone.device.controls.openLink.run('daverezoda:///LiveDetail/3002');
    expect(await phone.command('PLVCorePlayerView', 'loadPlayerConfig')).toMatchObject([
      { channelId: '3002' },
    ]);
    // The app sends this command while the view unmounts.
    phone.send(await phone.shellView('PLVCorePlayerView'), 'topNotificationPost', { action: 'back' });
    await phone.command('PLVCorePlayerView', 'deallocPlayer');
    expect(phone.errors).toEqual([]);
  },
);
