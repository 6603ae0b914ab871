import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { FileSystemModule, TransferProgress } from '../src/platform/contracts';
import { Device, type Host } from './device';
import files from './modules/files';
import { simulations } from './simulations';

const bytes = 'abcdefghij';

/** A fake server that supports ranges and streams two characters at a time. */
const shop = async (_: unknown, { headers, signal }: RequestInit = {}) => {
  const from = Number(/\d+/.exec((headers as Record<string, string>).Range ?? '0')?.[0]);
  if (from >= bytes.length) return new Response('', { status: 416 });
  const rest = bytes.slice(from);
  const parts = new ReadableStream({
    async start(stream) {
      for (const part of rest.match(/../g)!) {
        stream.enqueue(new TextEncoder().encode(part));
        await new Promise((next) => setTimeout(next, 5));
        if (signal?.aborted) return stream.error(signal.reason);
      }
      stream.close();
    },
  });
  return new Response(parts, {
    status: from ? 206 : 200,
    headers: { 'content-length': String(rest.length) },
  });
};

test('a stopped download keeps what has arrived, and goes on from there', async () => {
  const shelf = new Map<string, File>();
  const host = {
    platform: 'android',
    storage: { getItem: () => null },
    files: shelf,
    fetch: shop,
    send(_event: string, { jobId, bytesWritten }: TransferProgress) {
      if (jobId === 1 && bytesWritten === 4) disk.stopDownload(1);
    },
  } as unknown as Host;
  const disk = new Device(host, [files]).modules.FileSystem as FileSystemModule;
  const request = { fromUrl: 'http://shop/book.epub', toFile: '/documents/book.tmp', headers: {} };

  await expect(disk.download({ ...request, jobId: 1 })).rejects.toMatchObject({ code: 'ABORTED' });
  expect(await disk.stat(request.toFile)).toMatchObject({ size: 4 });

  const rest = { ...request, headers: { Range: 'bytes=4-' } };
  expect(await disk.download({ ...rest, jobId: 2 })).toMatchObject({ statusCode: 206 });
  expect(await shelf.get(request.toFile)?.text()).toBe(bytes);
  await expect(disk.download({ ...rest, headers: { Range: 'bytes=10-' }, jobId: 3 })).rejects.toMatchObject({
    code: 'E416',
  });

  expect(await disk.download({ ...request, jobId: 4 })).toMatchObject({ statusCode: 200, bytesWritten: 10 });
  expect(await shelf.get(request.toFile)?.text()).toBe(bytes);
});

test('every module that the shell may have is simulated', () => {
  const contracts = readFileSync(new URL('../src/platform/contracts.ts', import.meta.url), 'utf8');
  const [table] = /^export interface NativeContracts \{[^]*?^\}/m.exec(contracts)!;
  const names = [...table.matchAll(/^ {2}(\w+):/gm)].map(([, name]) => name!);
  const host = {
    platform: 'ios',
    storage: { getItem: () => null, setItem() {} },
    files: new Map(),
  } as unknown as Host;
  const { modules } = new Device(host, simulations);
  expect(names).toContain('Clipboard');
  expect(names.filter((name) => !(name in modules))).toEqual([]);
});
