/*
 * Takes scanned codes from the album, the camera and WeChat's own scanner to the book, page or
 * store cart they name. Codes are drawn as pictures or handed to scan, and links of the shop are
 * built by linkTo from the origin of the open page. Store carts are followed through choosing a
 * store, adding books and paying, and are kept apart from each other and from the mall's cart.
 * Further journeys refuse permissions, move the device or make calls fail, and check that foreign
 * addresses are not opened.
 */
import { expect } from 'vitest';
import { itemNamed } from '../server/catalogue';
import { drawingOf, pickFromAlbum, scan } from './harness/scanning';
import type { Shopper } from './harness/shopper';
import { journey } from './journey';

const camel = itemNamed('骆驼祥子', 2);
const songs = itemNamed('楚辞', 2);
const ios = { flavour: 'ios', limit: 120 } as const;
const android = { flavour: 'android', limit: 120 } as const;

/**
 * Needs a page of the shop to be open already, because the origin of a blank page is the string
 * "null".
 */
const linkTo = ({ page }: Shopper, path: string) => new URL(page.url()).origin + path;
/**
 * Asks the server and not the page, so the mall's cart can be counted while a store's cart is on
 * the screen.
 */
const mallCount = async ({ ask }: Shopper) =>
  (await ask<{ quantity: number }>('GET /api/trade/cart/query/count?cartType=cart.type.mix')).quantity;

journey(
  'Codes in album pictures lead to their book or page; foreign ones open nothing',
  async (shopper) => {
    const { page, open, see, tap, back, device } = shopper;
    await open();
    await tap('扫一扫');
    await pickFromAlbum(shopper, drawingOf(camel.code));
    await see('扫描结果');
    await see(camel.name);
    await back();
    // Besides a foreign address and a script address there is the name of a property that plain
    // objects inherit, which a careless lookup by key would find. Each must end as an unknown
    // item.
    for (const foreign of ['https://evil.example/items/1', 'javascript:alert(1)', '__proto__']) {
      await pickFromAlbum(shopper, drawingOf(foreign));
      await see('没有查询到此商品');
      await back();
    }
    // The device's log proves that none of these texts was passed on to be opened outside the app.
    expect((await device.log()).filter(({ name }) => name.includes('openURL'))).toEqual([]);
    // A picture without a code, and after it a link of the shop to an unknown path, give messages
    // of their own. Neither leaves the scanner, so no step back is needed before the next pick.
    await pickFromAlbum(shopper, '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>');
    await see('无法识别当前图片');
    await pickFromAlbum(shopper, drawingOf(linkTo(shopper, '/nowhere')));
    await see('当前码系统无法识别');
    await pickFromAlbum(shopper, drawingOf(linkTo(shopper, `/items/${songs.id}?chtk=fair`)));
    await see('立即购买');
    expect(await page.context().cookies()).toContainEqual(
      expect.objectContaining({ name: 'chtk', value: 'fair' }),
    );
  },
  ios,
);

journey(
  'The camera reads what lies in the square, also after a cancelled pick, and is let go afterwards',
  async ({ page, open, see, tap, pickFile }) => {
    await open();
    await see('首页');
    // The handle keeps the stream and the function alive in the page for later steps. The camera
    // must be replaced before the scanner opens, as it asks for the stream then.
    const camera = await page.evaluateHandle(() => {
      const canvas = Object.assign(document.createElement('canvas'), { width: 1170, height: 2100 });
      const pen = canvas.getContext('2d')!;
      const stream = canvas.captureStream();
      navigator.mediaDevices.getUserMedia = async () => stream;
      const film = async (drawings: string[]) => {
        const pictures = drawings.map((svg) =>
          Object.assign(new Image(), { src: `data:image/svg+xml,${encodeURIComponent(svg)}` }),
        );
        // An image that has not loaded yet would be drawn as nothing, so the filming waits for all
        // of them.
        await Promise.all(pictures.map((picture) => picture.decode()));
        // A canvas stream gives a new frame only when the canvas is painted, so the still scene is
        // repainted ten times a second.
        setInterval(() => {
          pen.fillStyle = 'white';
          pen.fillRect(0, 0, canvas.width, canvas.height);
          // The first code is drawn at height 450 and the second at 1450. Both are in the frame,
          // but only the first may be read.
          pictures.forEach((picture, at) => pen.drawImage(picture, 335, 450 + at * 1000));
        }, 100);
      };
      return { stream, film };
    });
    await tap('扫一扫');
    await tap('轻触照亮');
    await see('轻触关闭');
    // An empty choice stands for a cancelled pick. Filming starts only after it, so the code is
    // found only if the camera is still being read.
    await pickFile('相册', []);
    await camera.evaluate(
      ({ film }, drawings) => film(drawings),
      [drawingOf(camel.code), drawingOf(songs.code)],
    );
    await see(camel.name);
    // A stream turns inactive once all its tracks have stopped, which is how the release of the
    // camera shows.
    await page.waitForFunction(({ stream }) => !stream.active, camera);
  },
  ios,
);

journey(
  'From a store’s code to the pickup code, with the mall’s cart untouched',
  async (shopper) => {
    const { page, open, see, tap, type, gone, signIn } = shopper;
    await signIn();
    await open();
    await tap('扫一扫');
    await tap('允许');
    // Counted before the first store scan and compared at the end, when the store's cart has been
    // filled, paid and emptied.
    const before = await mallCount(shopper);
    await scan(shopper, linkTo(shopper, '/scancart?storeId=9001'));
    await see('学院路店');
    await see('购物车没有商品喔');
    await see('如需继续添加请用此按钮喔～');
    await tap('扫图书');
    await see('手动输入条码');
    await scan(shopper, camel.code);
    await see('加入购物车');
    await tap('加入购物车');
    await see('去结算(1)');
    await tap('扫图书');
    await tap('手动输入条码');
    // Confirmed with the field still empty, to see that it is refused before a real code is typed.
    await tap('确认');
    await see('商品编码不能为空');
    await type('请输入商品下方的编码', songs.code);
    await tap('确认');
    await tap('加入购物车');
    await see('去结算(2)');
    // Counting does not wait, so it comes after the button has shown two items and the list is
    // there.
    expect(await page.getByRole('checkbox').count()).toBe(0);
    await tap('去结算(2)');
    await see('学院路38号');
    await see('提交订单');
    await tap('提交订单');
    await tap('模拟支付');
    await see('支付成功');
    await see(/^核销码\d{6}$/);
    await tap('返回');
    await see('购物车没有商品喔');
    await gone(camel.name);
    expect(await mallCount(shopper)).toBe(before);
  },
  android,
);

journey(
  'Each store has its own cart; locating passes over a closed store',
  async (shopper) => {
    const { open, see, tap, gone, trouble, back, device } = shopper;
    await open('/scancart?storeId=9002');
    await see('购物车没有商品喔');
    await tap('扫图书');
    await scan(shopper, camel.code);
    // Only the reading of the cart fails, not the adding. After the reload the count must be 1,
    // which shows that the book was not added again.
    await trouble('fail', '/api/trade/cart/query/render');
    await tap('加入购物车');
    await tap('重新加载');
    await see('去结算(1)');
    await tap(/五道口店/);
    await tap('允许');
    await see('北京市北京市海淀区');
    await tap(/学院路店，/);
    await see('购物车没有商品喔');
    // Looking at the stores keeps this one, although another is nearer.
    await tap(/学院路店/);
    await see('成府路12号');
    await back();
    await see('学院路店');

    await device.place('shanghai');
    // The list fails while the device is elsewhere. The page must offer a reload and still show
    // the present store, and locating again then brings the stores near the new place.
    await trouble('fail', '/api/item/shop/quiran');
    await tap(/学院路店/);
    await see('重新加载');
    await see('学院路店');
    await device.place('beijing');
    await tap('重新定位');
    await see('成府路12号');
    await gone('万柳店');
    // The closed store is the nearest; the next one has the book.
    await tap('确认');
    await see(camel.name);

    // When the lookup of a book fails, a retry is offered and the button for adding must not
    // appear, since there is no item to add.
    await trouble('fail', '/api/quiran/item/scan-for-buy');
    await tap('扫图书');
    await scan(shopper, songs.code);
    await see('重新加载');
    await gone('加入购物车');
    await back();
    await see('手动输入条码');
    await back();
    await tap('编辑');
    await see(`删除${camel.name}`);
    await tap('全部删除');
    await tap('确定');
    await see('购物车没有商品喔');
  },
  ios,
);

journey(
  'Without a place the default district is listed; without the camera Android leads back',
  async ({ open, see, tap, device }) => {
    await open();
    // Set before the permission is given further down, so that the store list gets no position and
    // has to fall back to its default district.
    await device.place('unknown');
    await tap('扫一扫');
    await tap('拒绝');
    await see('请在设置中开启相机权限');
    await tap('确定');
    await see('首页');
    await open('/storeselect');
    await tap('允许');
    await see('朝阳公园店');
    await tap('确认');
    await see('请选择店铺');
  },
  android,
);

journey(
  'A place without a district code asks for a choice; a city without districts lists all its stores',
  async (shopper) => {
    const { page, open, see, tap, device } = shopper;
    // An empty answer makes this city one without districts, and confirming it must then list the
    // stores of the whole city.
    await page.route('**/api/address/110100/children*', (route) => route.fulfill({ json: [] }));
    await open('/scanpage');
    await device.place('abroad');
    await scan(shopper, '/scancart');
    await tap('允许');
    await see('本地区暂未开通门店，敬请期待');
    await tap('获取位置失败，请手动选择');
    await see('北京市');
    await tap('确定');
    await see('学院路店');
    // A double tap selects once, and goes back only one screen.
    await (await see(/望京店，/)).dblclick();
    await see('手动输入条码');
    await scan(shopper, camel.code);
    // A double tap on the button must add one copy, as the count of 1 below shows.
    await page.getByRole('button', { name: '加入购物车' }).dblclick();
    await see('望京店');
    await see('去结算(1)');
  },
  ios,
);

journey(
  'A code with the shop’s own address can’t smuggle a foreign page or a path in',
  async (shopper) => {
    const { page, see, back, openSignedIn } = shopper;
    const asked: string[] = [];
    page.on('request', (request) => asked.push(request.url()));
    await openSignedIn('/scanpage');
    // All three links carry the shop's own origin and hide the foreign target in a parameter. In
    // the last one the part before the @ is only a user name and password, so its host is
    // evil.example although the text starts with learning.example.
    for (const path of [
      '/webpage?uri=https://evil.example/&isChecked=true',
      '/webpage?uri=javascript:alert(1)',
      '/sollan?url=https://learning.example:1@evil.example/',
    ]) {
      await scan(shopper, linkTo(shopper, path));
      await see('找不到页面');
      await back();
    }
    // Put into a request path as they are, these ids would climb to another address. They must be
    // answered as stores that do not exist.
    for (const storeId of ['..', '../../user/logout']) {
      await scan(shopper, linkTo(shopper, `/scancart?storeId=${storeId}`));
      await see('门店不存在');
      await see('请选择店铺');
      await back();
    }
    // Compares hosts, because the shop's own addresses above contain the same word in their query.
    expect(asked.filter((url) => new URL(url).host.includes('evil'))).toEqual([]);
  },
  ios,
);

journey(
  'In WeChat its own camera scans, and what a guest has scanned outlasts its login',
  async (shopper) => {
    const { page, open, see, tap, type, back } = shopper;
    await page.addInitScript(() => {
      Object.defineProperty(navigator, 'userAgent', {
        value: 'Mozilla/5.0 (Linux; Android 14) MicroMessenger/8.0',
      });
    });
    // The scanner used here asks for its result through a browser prompt. The handler is set
    // before the tap and serves one prompt, so each scan has to register its own.
    const wxScan = (result: string) => {
      page.once('dialog', (prompt) => void prompt.accept(result));
      return tap('扫一扫');
    };
    await open();
    await shopper.trouble('fail', '/api/item/channel/verify');
    // Waiting for the answer to the stale link makes sure that the fault is spent on it and does
    // not hit the fair link scanned next.
    const refusal = page.waitForResponse(/chtk=stale/);
    await wxScan(linkTo(shopper, `/items/${songs.id}?chtk=stale`));
    await refusal;
    await wxScan(linkTo(shopper, `/items/${songs.id}?chtk=fair`));
    await see('立即购买');
    expect(await page.context().cookies()).toContainEqual(
      expect.objectContaining({ name: 'chtk', value: 'fair' }),
    );
    await back();
    // The result of a bar code comes with its type and a comma in front, and the number after the
    // comma must be used.
    await wxScan(`EAN_13,${camel.code}`);
    await see('扫描结果');
    await see(camel.name);
    await back();
    // This link has a comma of its own and spells the parameter in small letters. It must neither
    // be cut at the comma nor lose its store.
    await wxScan(linkTo(shopper, '/scancart?from=door,window&storeid=9004'));
    await see('朝阳公园店');
    await tap('扫图书');
    await see('手动输入条码');
    await tap('手动输入条码');
    await type('请输入商品下方的编码', songs.code);
    await tap('确认');
    await tap('加入购物车');
    await see('去结算(1)');
    await tap(/朝阳公园店/);
    await tap(/望京店，/);
    await see('购物车没有商品喔');
    // The choice of store has to reach the address, since the reload that follows has to come back
    // to the same store.
    await page.waitForURL(/storeId=9005/);
    await page.reload();
    await see('望京店');

    await open('/indexcart');
    await tap(/登录/);
    // Waits for a book in the mall's cart as the sign that the login is complete, before the
    // store's cart is opened again with what the guest had put in.
    await see('人间词话');
    await open('/scancart?storeId=9004');
    await see(songs.name);
  },
  { limit: 120 },
);

journey(
  'A link without a store asks for one; the chosen form and its gift go into that store’s cart',
  async (shopper) => {
    const { page, open, see, tap, openSignedIn } = shopper;
    const notebook = itemNamed('旅行本');
    await openSignedIn('/scanpage');
    await scan(shopper, '/scancart');
    await tap('拒绝');
    await tap('北京市北京市朝阳区');
    await see('朝阳区');
    await tap('确定');
    await tap(/望京店，/);
    await see('手动输入条码');
    await scan(shopper, notebook.code);
    await page.getByRole('radio').last().tap();

    await tap('加入购物车');
    await see('扫码购购物车');
    // The last option was picked above, so the cart must show the values of the item's last form,
    // joined by slashes.
    await see(notebook.skus.at(-1)!.values.join('/'));
    await tap('领取赠品');
    await tap(/^黄铜书签/);
    await tap('确定');
    await see('更换赠品');
    await tap('去结算(1)');
    // The chosen gift must be carried along to the order page and not just be shown in the cart.
    await see('提交订单');
    await see('黄铜书签');

    await open('/scanpage');
    await scan(shopper, 'https://learning.example/book/1');
    // The page shows the scanned address with an empty publisherId added to its query.
    await see('https://learning.example/book/1?publisherId=');
  },
  ios,
);
