import { expect, test, vi } from 'vitest';
import { eventually } from '../../../test/eventually';
import { fileManager } from '../../base/file-manager';
import { bookTable } from '../../platform/database';
import { isWifi, watchNetwork } from '../../platform/network';
import { DownloadStatus } from './books';
import { downloadBook } from './downloads';

vi.mock('../../base/file-manager');
vi.mock('../../platform/network');
const watchers = vi.mocked(watchNetwork).mock.calls.map(([watcher]) => watcher);

test('a download pauses when the phone leaves Wi-Fi', async () => {
  vi.mocked(fileManager.downLoadFile).mockReturnValue(new Promise(() => {}));
  void downloadBook({ userId: 5, bookId: 1, isWhole: true, info: { bookLocation: '/book' } });
  await eventually(() => expect(fileManager.downLoadFile).toHaveBeenCalled());
  const statuses = [true, false].map((onWifi) => {
    vi.mocked(isWifi).mockReturnValue(onWifi);
    for (const watcher of watchers) watcher();
    return bookTable.get('5T1')?.downloadStatus;
  });
  expect(statuses).toEqual([DownloadStatus.running, DownloadStatus.paused]);
});
