/*
 * Opens a book in the shell's reader view and steers it from the app's own menu. The test plays
 * the native reader: it sends the reader's events and checks the command that comes back.
 */
import { expect, test } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { startPhone } from './phone';

test.each(['android', 'ios'] as const)(
  'on %s the reader gets a book from the app’s folder, and its commands',
  async (platform) => {
    const openedBy = `daverezoda:///items/${itemNamed('菜根谭', 3).id}`;
    const phone = await startPhone(platform, { openedBy, signedIn: true });
    await phone.tap('免费阅读');
    const reader = await phone.shellView('RCTReaderView');
    expect(reader.props.source).toMatchObject({
      filepath: expect.stringMatching(/^\/(documents|external)\//),
    });

    // The second title has index 1, so tapping it must ask for `1.xhtml`, from the chapter's
    // start.
    const catalog = ['一', '二'].map((title, index) => ({ href: `${index}.xhtml`, title, readAble: true }));
    phone.send(reader, 'topChange', { eventType: 'onBookLoadSuccess', catalog, complete: true });
    phone.send(reader, 'topChange', { eventType: 'onScreenTopTouch' });
    await phone.tap('目录');
    await phone.tap('二');
    expect(await phone.command('RCTReaderView', 'setChapterProgress')).toEqual([
      { chapterHref: '1.xhtml', chapterProgress: 0 },
    ]);
    expect(phone.errors).toEqual([]);
  },
);
