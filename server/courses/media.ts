/// <reference types="vite/types/importMeta.d.ts" />
import { stableRandom } from '../catalogue';
import { Reply } from '../core/answer';

/** Every lesson is one of two recordings of this length. */
export const LESSON_SECONDS = 160;

const inlined = import.meta.glob<string>('./media/*', { query: '?inline', import: 'default', eager: true });
const bytesOf = (name: string) => Buffer.from(inlined[`./media/${name}`]!.split(',')[1]!, 'base64');

const recordings = {
  audio: { type: 'audio/mpeg', bytes: bytesOf('lesson.mp3') },
  video: { type: 'video/mp4', bytes: bytesOf('lesson.mp4') },
};
type Kind = keyof typeof recordings;

export const streamOf = (kind: Kind) => new Reply(recordings[kind].type, recordings[kind].bytes);

export const downloadSizeOf = (lessonId: number) =>
  Math.floor((2 + 2 * stableRandom(lessonId, 'size')) * 1024 ** 2);

/** The recording, padded with bytes that players skip, so that a download takes long enough to be paused. */
export function downloadOf(kind: Kind, lessonId: number) {
  const { type, bytes } = recordings[kind];
  const filler = Buffer.alloc(downloadSizeOf(lessonId) - bytes.length);
  if (kind === 'video') {
    // An MP4 "free" box: its length, then its name.
    filler.writeUInt32BE(filler.length);
    filler.write('free', 4);
    return new Reply(type, Buffer.concat([bytes, filler]));
  }
  // An empty ID3 tag: version 4, then its length in four bytes of seven bits each.
  const length = filler.length - 10;
  filler.write('ID3\u0004');
  filler.set(
    [21, 14, 7, 0].map((shift) => (length >> shift) & 0x7f),
    6,
  );
  return new Reply(type, Buffer.concat([filler, bytes]));
}
