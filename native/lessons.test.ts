/*
 * Plays and downloads lessons under bad conditions: moved or deleted files, a dead line, an
 * expired login, an oversized table, mobile data. Most tests write what earlier runs would have
 * left into the phone's storage before the start, and put the files in place by hand. What the
 * video view is told to play then shows the outcome: `localPath` names the file on the phone, and
 * is empty if the lesson streams. Items, lessons and progress come from the server's own data, so
 * both sides use the same ids.
 */
import { expect, test, vi } from 'vitest';
import { progressOf } from '../server/courses/lessons';
import { seededCourses } from '../server/courses/seeds';
import { SHOPPER } from '../server/stand-in/shoppers';
import type { LivePlayerConfig, MusicModule } from '../src/platform/contracts';
import { startPhone, type PhoneOptions } from './phone';
import type { Phone } from './seen';
import { settle } from './settle';

const itemId = seededCourses.video;
/**
 * Lessons are numbered within their item: the first one of item 7 would be 7001.
 */
const lessonId = itemId * 1000 + 1;
const firstLesson = '第1讲 开篇：我们为什么要学它';
const seen = '{"data":true}';

/**
 * A row of the phone's table for a lesson that has been downloaded completely. Its id begins with
 * 1001, the user whom the tests below store as the last one.
 */
const downloaded = (savePath: string, lessonInfo = '{}') => ({
  id: `1001:v${lessonId}`,
  itemId,
  itemName: '课',
  type: 'video',
  lessonId,
  lessonName: '第一讲',
  vid: `v${lessonId}`,
  quality: 'SD',
  format: 'mp4',
  progress: 100,
  status: 10,
  savePath,
  lessonInfo,
});

async function openLesson(
  platform: 'android' | 'ios',
  rows: object[],
  files: string[],
  options?: PhoneOptions,
) {
  // The options come last and win. A `stored` among them replaces the whole record here, guide
  // mark and rows included.
  const phone = await startPhone(platform, {
    signedIn: true,
    openedBy: `daverezoda:///lessonvideoplay?itemId=${itemId}&lessonId=${lessonId}`,
    stored: {
      isVideoPageGuideViewed: seen,
      'quiranMobile/DownloadRecords': JSON.stringify({ version: 22, rows }),
    },
    ...options,
  });
  // The device exists only after the start, so the files are added now, before the wait for the
  // player's source.
  for (const path of files) phone.device.host.files.set(path, new File(['film'], path));
  const [source] = await phone.command('AliyunVideoView', 'setSource');
  return { phone, source };
}

async function downloadAll(phone: Phone) {
  // Keeps the downloads running long enough for the tests to see them in progress.
  phone.device.controls.downloadSpeed.run('slow');
  phone.open(`/lessondownloader?itemId=${itemId}`);
  await phone.tap('全选');
  await phone.tap('确认下载');
}

const formerPath = '/var/mobile/Containers/Data/Application/1F0A/Documents/lessons/a/v.mp4';

// On iOS only the part after Documents still holds, and is looked up in the present folder. The
// path on Android isn't inside such a folder and must be used unchanged.
test.each([
  ['ios', 'an update of the app has moved its folder', formerPath, '/documents/lessons/a/v.mp4'],
  [
    'android',
    'its file lies outside of the documents folder',
    '/storage/lessons/v.mp4',
    '/storage/lessons/v.mp4',
  ],
] as const)('on %s a downloaded lesson plays though %s', async (platform, _, savePath, path) => {
  const { source } = await openLesson(platform, [downloaded(savePath)], [path]);
  expect(source).toMatchObject({ localPath: path });
});

test('a downloaded lesson begins at once after a start on a line that is connected, but dead', async () => {
  const phone = await startPhone('android', {
    signedIn: true,
    trouble: { trouble: 'slow=40000', times: 100 },
    stored: {
      lastUser: '{"data":{"id":1001}}',
      'quiranMobile/DownloadRecords': JSON.stringify({ version: 22, rows: [downloaded('/storage/v.mp4')] }),
    },
  });
  phone.device.host.files.set('/storage/v.mp4', new File(['film'], 'v.mp4'));
  await phone.see('首页');
  // The clock starts once the home page is there, so only the opening of the lesson is timed.
  const start = Date.now();
  phone.open(`/lessonvideoplay?itemId=${itemId}&lessonId=${lessonId}`);
  expect(await phone.command('AliyunVideoView', 'setSource')).toMatchObject([
    { localPath: '/storage/v.mp4' },
  ]);
  // The limit is half of the delay set above; a lesson that waited for even one answer would miss
  // it.
  expect(Date.now() - start).toBeLessThan(20_000);
});

test('a login that has expired is asked for though the lessons have opened before the slow answer', async () => {
  // The phone remembers a user but has no valid login. The slow answer leaves time to open the
  // lessons before the app finds out.
  const phone = await startPhone('ios', {
    trouble: { trouble: 'slow=4000', path: '/api/user', times: 3 },
    stored: { lastUser: '{"data":{"id":1001}}' },
  });
  await phone.see('首页');
  phone.open(`/lessondownloader?itemId=${itemId}`);
  await phone.see('请加入学习或购买商品后下载');
  await phone.logIn();
  // The list has to appear after the login without the page being opened again.
  await phone.see('全选');
});

test.each([
  ['start', true],
  ['login, if the last one has expired', false],
])(
  'places heard without a network reach the server with the next %s, unless it has later ones',
  async (_, signedIn) => {
    const heard = [itemId * 1000 + 5, itemId * 1000 + 6] as const;
    // Looks the places up anew at each call, as the server may have changed them. A lesson without
    // a place yields undefined.
    const onServer = () =>
      heard.map((id) => progressOf(SHOPPER.owner).find((one) => one.lessonId === id)?.viewAt);
    // The server already has 90 for the second lesson, later than the 30 on the phone, and has
    // nothing for the first.
    progressOf(SHOPPER.owner).push({ lessonId: heard[1], viewAt: 90 });
    const rows = heard.map((id) => ({
      ...downloaded('v.mp4'),
      id: `1001:v${id}`,
      vid: `v${id}`,
      lessonId: id,
    }));
    const places = heard.map((id) => ({ id: `1001:${id}`, itemId, viewAt: 30, serverViewAt: 0 }));
    const phone = await startPhone('ios', {
      signedIn,
      trouble: { trouble: 'slow=2000', path: '/api/user' },
      stored: {
        lastUser: '{"data":{"id":1001}}',
        'quiranMobile/DownloadRecords': JSON.stringify({ version: 22, rows }),
        'quiranMobile/LessonPlaces': JSON.stringify({ version: 22, rows: places }),
      },
    });
    phone.device.host.files.set('/documents/v.mp4', new File(['film'], 'v.mp4'));
    if (!signedIn) {
      await phone.see('首页');
      phone.open('/mylearning');
      await phone.logIn();
    }
    await phone.until('the place on the server', () => onServer()[0]);
    // The first place has arrived; this gives a wrong one for the second the time to arrive as
    // well, so that the check would notice it.
    await settle(phone);
    // 30 comes from the phone, and 90 has not been overwritten by the phone's 30.
    expect(onServer()).toEqual([30, 90]);
  },
);

test('a lesson whose file the system has deleted streams, and can be downloaded again', async () => {
  const { phone, source } = await openLesson('ios', [downloaded(formerPath)], []);
  expect(source).toMatchObject({ localPath: '' });
  phone.open(`/lessondownloader?itemId=${itemId}`);
  const { text } = await settle(phone);
  expect(text).toContain(firstLesson);
  // The stored row still says 100 percent, but without its file the lesson mustn't count as
  // complete.
  expect(text).not.toContain('已完成');
});

test('back on a course’s page, its first lesson is marked as downloaded', async () => {
  const phone = await startPhone('ios', { signedIn: true, openedBy: `daverezoda:///items/${itemId}` });
  await phone.see(firstLesson);
  phone.open(`/lessondownloader?itemId=${itemId}`);
  await phone.tap(firstLesson);
  await phone.tap('确认下载');
  // The first step back leads to the downloader, where the lesson must be complete, the second to
  // the course's page, which has to show the new state.
  await phone.tap('返回');
  await phone.see('已完成');
  await phone.tap('返回');
  await phone.see(`章节1 ${firstLesson}，已下载`);
});

test('on android a table that is too large to be read costs nothing but itself', async () => {
  // This row alone takes more than 3 MiB in UTF-8, at three bytes for each character.
  const rows = [downloaded('/storage/v.mp4', '文'.repeat(1024 * 1024))];
  const { phone } = await openLesson('android', rows, []);
  await downloadAll(phone);
  await phone.see(`暂停下载${firstLesson}`);
  expect(phone.errors).toEqual([]);
});

test('downloads that began on Wi-Fi wait on mobile data, and go on for good once the user has agreed', async () => {
  const { phone } = await openLesson('ios', [], []);
  const { network } = phone.device.controls;
  await downloadAll(phone);
  await phone.see(`暂停下载${firstLesson}`);
  network.run('cellular');
  await phone.see('当前为非WIFI环境，将暂停加载');
  // Starting again on mobile data asks first; the download goes on only after the consent below.
  await phone.tap(`开始下载${firstLesson}`);
  await phone.see('流量提醒');
  await phone.tap('下载');
  await phone.see(`暂停下载${firstLesson}`);
  // Wi-Fi comes and goes once more. The second change to mobile data must neither pause the
  // download nor ask again.
  for (const type of ['wifi', 'cellular'] as const) network.run(type);
  await settle(phone);
  // Looks once, after all has settled. Waiting for the label could succeed before the change of
  // network has had its effect.
  expect(phone.views().map(({ props }) => props.accessibilityLabel)).toContain(`暂停下载${firstLesson}`);
});

test('the shell’s players get pictures with complete addresses', async () => {
  const phone = await startPhone('android', {
    signedIn: true,
    openedBy: `daverezoda:///lessonaudioplay?itemId=${seededCourses.audio}`,
  });
  // The spy still calls the real method, so playback starts and 暂停 can appear.
  const setSource = vi.spyOn(phone.device.modules.MusicManager as Required<MusicModule>, 'setSource');
  await phone.until('an audio lesson', () => setSource.mock.calls.length);
  await phone.see('暂停');
  phone.open('/LiveDetail/3002');
  const [config] = await phone.command('PLVCorePlayerView', 'loadPlayerConfig');
  const { item } = config as LivePlayerConfig;
  const pictures = [setSource.mock.calls[0]![0].coverUrl, item.coverPic, item.brandLogo];
  // Demands a scheme and a host; a bare path such as /picture/a.png would fail.
  for (const picture of pictures) expect(picture).toMatch(/^https?:\/\/\w/);
});
