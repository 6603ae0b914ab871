/*
 * Drives the reader of the shop through a browser, first with a free book and then with EPUB
 * archives built here in memory. The journeys share readFreeBook, which goes from the book's page
 * into the text, and they compare positions by the text that shownText gives. Journeys with a book
 * of their own call serveBook before the book is opened, since a route catches only requests made
 * after it is set. The built book plants addresses containing "leak" and scripts that set hasRun,
 * and the last journey checks that neither left a trace.
 */
import { strToU8, zipSync } from 'fflate';
import { expect } from 'vitest';
import { SECOND_SHOPPER } from '../server/stand-in/shoppers';
import { ebookPath, openPanel, shownText, startReading, tapPage, turn } from './harness/reading';
import type { Shopper } from './harness/shopper';
import { journey } from './journey';

const FREE_BOOK = '菜根谭';

/**
 * The flag goes straight to startReading. It is false for each later opening within a journey,
 * even for the second shopper's first one, so it follows the browser and not the account.
 */
async function readFreeBook(shopper: Shopper, isFirstTime = true) {
  await shopper.open(ebookPath(FREE_BOOK));
  await shopper.tap('免费阅读');
  await startReading(shopper, isFirstTime);
}

journey(
  'The place in a book outlives new settings and a restart, and belongs to its reader',
  async (shopper) => {
    const { tap, signIn, page } = shopper;
    // Each call starts a new poll, because the text changes some time after a tap and a single
    // reading could still see the old page.
    const shown = () => expect.poll(() => shownText(shopper));
    await signIn();
    await readFreeBook(shopper);
    await openPanel(shopper, '目录');
    await tap('第三章 半个月亮');
    await shown().toMatch(/^第三章/);
    await tap('收起菜单');
    await turn(shopper);
    // Four characters are enough to find the place again after the larger type has moved the line
    // and page breaks. The checks below look in the first 20 characters, so the new page may begin
    // up to 16 characters before the place.
    const place = (await turn(shopper)).slice(0, 4);

    await openPanel(shopper, '设置');
    for (const setting of ['放大字号', '宽边距', '黑色', '上下']) await tap(setting);
    await shown().toSatisfy((text: string) => text.slice(0, 20).includes(place));
    await readFreeBook(shopper, false);
    await shown().toSatisfy((text: string) => text.slice(0, 20).includes(place));
    await openPanel(shopper, '设置');
    await page.getByRole('radio', { name: '黑色', checked: true }).waitFor();

    // The second account must begin at chapter one although the same browser has just shown a
    // later page. Signing in again as the first one must bring the old place back.
    await signIn(SECOND_SHOPPER.mobile);
    await readFreeBook(shopper, false);
    await shown().toMatch(/^第一章/);
    await signIn();
    await readFreeBook(shopper, false);
    await shown().toContain(place);
  },
  { flavour: 'ios' },
);

journey(
  'Chapter buttons, slider and keys lead through a book to the page at its end',
  async (shopper) => {
    const { tap, see, back, signIn, page } = shopper;
    const shown = () => expect.poll(() => shownText(shopper));
    await signIn();
    await readFreeBook(shopper);
    await openPanel(shopper, '进度');
    await tap('下一章');
    await shown().toMatch(/^第二章/);
    await tap('上一章');
    await shown().toMatch(/^第一章/);
    // The slider's end is still a page of the book, at 100.00%. One more key press turns past it
    // to the closing page, and going back returns to the last chapter.
    await page.getByRole('slider', { name: '阅读进度' }).press('End');
    await see('100.00%');
    await tap('收起菜单');
    await page.keyboard.press('ArrowRight');
    await see('恭喜您成功读完了整本书！');
    await see('为您推荐');
    await back();
    await see('第八章 朝西的窗');
  },
  { flavour: 'android' },
);

/**
 * The refresh in the head would request a "leak" address if the reader kept it.
 */
const chapter = (body: string) =>
  `<html xmlns="http://www.w3.org/1999/xhtml"><head><title/>
  <link rel="stylesheet" href="../look.css"/><meta http-equiv="refresh" content="0;url=/leak/refresh"/></head>
  <body>${body}</body></html>`;
const point = (title: string, src: string, below = '') =>
  `<navPoint><navLabel><text>${title}</text></navLabel><content src="${src}"/>${below}</navPoint>`;
/**
 * The sentence has 20 characters, so 1500 copies make 30,000 characters in one paragraph-filled
 * file.
 */
const longText = '<p>一行很长的文字，用来把这一章撑到很多页。</p>'.repeat(1500);

/**
 * A third-party EPUB 2: entities, a space in a file name, a missing file, one long file, and malicious
 * content.
 */
const foreignBook = {
  'META-INF/container.xml': '<container><rootfiles><rootfile full-path="book.opf"/></rootfiles></container>',
  'book.opf': `<package><manifest><item id="a" href="text/one%20a.html"/><item id="b" href="text/two.html"/>
    <item id="lost" href="text/lost.html"/>
    <item id="n" href="toc.ncx" media-type="application/x-dtbncx+xml"/></manifest>
    <spine toc="n"><itemref idref="a"/><itemref idref="lost"/><itemref idref="b"/></spine></package>`,
  'toc.ncx': `<ncx><navMap>${point('开篇', 'text/one%20a.html')}
    ${point('失页', 'text/gone.html')}
    ${point('长章', 'text/two.html', point('末节', 'text/two.html#last'))}</navMap></ncx>`,
  'look.css': `@import "/leak/import"; h1::after { content: url(https://example.com/leak/css) }
    p { cursor: url(${' '.repeat(500_000)}never closed }`,
  'dot.svg': '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>',
  'text/one a.html': chapter(`<h1>开篇&nbsp;</h1><img src="../dot.svg" onload="top.hasRun = true"/>
    <script>top.hasRun = true</script><img src="/leak/picture" srcset="/leak/set 2x"/><iframe src="/leak/frame"/>
    <input form="circle" name="nextSibling"/><form id="circle"></form>`),
  'text/two.html': chapter(`<div>${longText}<h2 id="last">末节</h2><p>完</p></div>`),
};

/**
 * The keys become the paths inside the archive, and the zipped bytes answer whatever address ends
 * in whole.epub.
 */
function serveBook({ page }: Shopper, texts: Record<string, string>) {
  const files = Object.entries(texts).map(([path, text]) => [path, strToU8(text)]);
  const body = Buffer.from(zipSync(Object.fromEntries(files)));
  return page.route('**/whole.epub', (route) => route.fulfill({ body }));
}

journey(
  'A small file that would unpack to a huge book is refused',
  async (shopper) => {
    // The markup repeated here is 8 bytes long, so the chapter unpacks to 40,000,000 bytes, while
    // such repetition deflates to a small fraction of that.
    await serveBook(shopper, { ...foreignBook, 'text/two.html': chapter('<i>a</i>'.repeat(5_000_000)) });
    await shopper.openSignedIn(ebookPath(FREE_BOOK));
    await shopper.tap('免费阅读');
    await shopper.see('资源解析失败，请重新获取');
  },
  { flavour: 'android' },
);

journey(
  'A book from elsewhere opens with its pictures and sections, runs nothing and fetches nothing',
  async (shopper) => {
    const { tap, signIn, page } = shopper;
    await serveBook(shopper, foreignBook);
    const leaks: string[] = [];
    // Listening starts before the book is opened, so that a request made while it loads is caught
    // too.
    page.on('request', (request) => request.url().includes('leak') && leaks.push(request.url()));
    await signIn();
    await readFreeBook(shopper);
    expect(await shownText(shopper)).toContain('开篇');
    // The picture is 9 wide in its own file, so this width proves that it was found through its
    // relative path and decoded, not merely left in the markup.
    const pictureWidth = (frame: HTMLIFrameElement) => frame.contentDocument!.images[0]!.naturalWidth;
    expect(await page.getByTitle('正文').evaluate(pictureWidth)).toBe(9);
    // One turn leads from the first file straight to the long one, although the spine names a
    // missing file between them.
    expect(await turn(shopper)).toMatch(/^一行很长的文字/);

    // A file that only the contents name makes no trial of the book.
    await openPanel(shopper, '目录');
    await tap(/^失页/);
    await shopper.see('本章暂无内容');
    await tap('末节');
    await expect.poll(() => shownText(shopper)).toContain('末节完');
    await tap('收起菜单');
    // The last section starts inside the long file, so one page back must show the title of the
    // chapter around it.
    await tapPage(shopper, 'left');
    await shopper.see('长章');
    // The planted scripts write to the top window, which is where this looks for the mark.
    expect([leaks, await page.evaluate(() => 'hasRun' in window)]).toEqual([[], false]);
  },
  { flavour: 'android' },
);
