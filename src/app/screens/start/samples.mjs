// Writes samples.json, the shelf that can be seen without consent and without a network: names and prices from the
// catalogue, covers as small pictures of its own. Run it beside a running shop:
//   node src/app/screens/start/samples.mjs http://localhost:8080
import { writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { runnerImport } from 'vite';
import { findChromium } from '../../../../build/chromium.mjs';

const names = [
  ['红楼梦', '朝花夕拾', '傲慢与偏见', '福尔摩斯冒险史', '唐诗三百首', '安徒生童话全集'],
  ['瓦尔登湖', '山海经（手绘彩图本）', '骆驼祥子', '海底两万里', '浮生六记', '人类群星闪耀时'],
  ['史记精选本', '秘密花园', '罗生门', '论语译注', '简·爱', '随园食单'],
].flat();
const shop = process.argv[2];
/** Pixels; the card shows it at less than half of that. */
const size = 240;

const { itemNamed } = (await runnerImport('./server/catalogue/index.ts')).module;
const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
await page.goto(shop);
const cover = (id) =>
  page.evaluate(
    async ([address, size]) => {
      const picture = new Image(size, size);
      picture.src = address;
      await picture.decode();
      const canvas = Object.assign(document.createElement('canvas'), { width: size, height: size });
      canvas.getContext('2d').drawImage(picture, 0, 0, size, size);
      return canvas.toDataURL('image/webp', 0.7);
    },
    [`/picture/item/${id}.png`, size],
  );

const samples = [];
for (const name of names) {
  const { id, name: itemName, listPrice, price } = itemNamed(name);
  if (price >= listPrice) throw new Error(`${name} has no discount to show`);
  samples.push({
    itemId: id,
    itemName,
    lowPrice: listPrice,
    discountPrice: price,
    mainImage: await cover(id),
  });
}
await browser.close();
writeFileSync(new URL('samples.json', import.meta.url), `${JSON.stringify(samples, null, 2)}\n`);
