import { randomUUID } from 'node:crypto';
import { bare, image, Refusal, text } from '../core/answer';
import { defineRoutes } from '../core/router';
import { state } from '../core/state';

const MAX_UPLOADS = 200;
const uploads = () => state('uploads', () => new Map<string, { type: string; bytes: Buffer }>());

/** Detected from the first bytes, since the caller's content type can't be trusted. */
function pictureType(bytes: Buffer): string | undefined {
  if (bytes.subarray(0, 4).equals(Buffer.from([0x89, 0x50, 0x4e, 0x47]))) return 'png';
  if (bytes.subarray(0, 3).equals(Buffer.from([0xff, 0xd8, 0xff]))) return 'jpeg';
  if (bytes.subarray(0, 4).toString('latin1') === 'GIF8') return 'gif';
  const riff = bytes.subarray(0, 4).toString('latin1') + bytes.subarray(8, 12).toString('latin1');
  return riff === 'RIFFWEBP' ? 'webp' : undefined;
}

/** Stores an uploaded picture and returns its URL. */
function keepPicture(bytes: Buffer): string {
  const type = pictureType(bytes);
  if (!type) throw new Refusal(400, '请上传图片');
  const name = `${randomUUID()}.${type}`;
  uploads().set(name, { type: `image/${type}`, bytes });
  for (const old of [...uploads().keys()].slice(0, -MAX_UPLOADS)) uploads().delete(old);
  return `/picture/upload/${name}`;
}

export const routes = defineRoutes({
  // The response is the URL as plain text, without an envelope.
  'POST /api/upload/base64': (call) => {
    const { data } = call.body();
    if (typeof data !== 'string') throw new Refusal(400, '请上传图片');
    return text(keepPicture(Buffer.from(data.replace(/^data:[^,]*,/, ''), 'base64')));
  },
  'POST /api/user/files/upload': (call) => {
    call.needUser();
    const [file] = call.files;
    if (!file) throw new Refusal(400, '请上传图片');
    return bare({ name: file.name, image: keepPicture(file.bytes) });
  },
  'GET /picture/upload/:name': (call) => {
    const picture = uploads().get(call.params.name);
    if (!picture) throw new Refusal(404, '图片不存在');
    return image(picture.type, picture.bytes);
  },
});
