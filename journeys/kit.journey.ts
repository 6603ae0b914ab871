/*
 * Checks the kit's controls in the app's gallery: against the accessibility rules, with keys
 * alone, and in very long lists. A last journey checks the Android back key on real item pages.
 * The gallery journeys move from chapter to chapter in one page, so each step relies on the tab
 * and the focus that the step before it left behind.
 */
import { expect } from 'vitest';
import { faults } from './harness/standards';
import { journey } from './journey';

const dialog = '[role=dialog], [role=alertdialog], [role=menu]';

/**
 * With 120 seconds for the journey, a single step may take 42 seconds (120 × 350 ms) before it
 * times out.
 */
const gallery = { flavour: 'android', limit: 120 } as const;

journey(
  'Every control can be used without seeing or touching it, by the standards',
  async ({ open, tap, see, page }) => {
    await open('/?gallery');
    await see('控件一览');
    // The chapters are read from the page, so a new one is checked without a change here.
    const chapters = await page.getByRole('tablist').first().getByRole('tab').allInnerTexts();
    for (const chapter of chapters) {
      await tap(chapter);
      await page.getByRole('heading', { level: 2 }).first().waitFor();
      // The chapter's name stands on both sides, so that a failure says which chapter it was in.
      expect([chapter, await faults(page)]).toEqual([chapter, []]);
    }
    for (const [chapter, opener] of [
      ['弹层', '询问'],
      ['弹层', '对话框'],
      ['弹层', '说明'],
      ['弹层', '选择操作'],
      ['弹层', '写评论'],
      ['弹层', '更多页面'],
      ['滚轮', '日期'],
      ['滚轮', '性别'],
      ['滚轮', '原因'],
    ] as const) {
      await tap(chapter);
      await tap(opener);
      await page.locator(dialog).waitFor();
      // Wait for the fade-in before checking contrast.
      await page.waitForTimeout(400);
      expect([opener, await faults(page, dialog)]).toEqual([opener, []]);
      await page.keyboard.press('Escape');
      // Wait until it is out of the document, or the next pass could check the dialog that is just
      // closing.
      await page.locator(dialog).waitFor({ state: 'detached' });
    }
  },
  gallery,
);

journey(
  'Keys alone lead through tabs, menus, choices, wheels, dialogs and forms',
  async ({ open, see, page }) => {
    const press = async (...keys: string[]) => {
      for (const key of keys) await page.keyboard.press(key);
    };
    const focused = () =>
      page.evaluate(() => {
        const { ariaLabel, textContent } = document.activeElement!;
        return ariaLabel ?? textContent;
      });
    // Focuses without a tap, so that opening is left to the keys.
    const goTo = (name: string) => page.getByRole('button', { name, exact: true }).focus();

    await open('/?gallery');
    await page.getByRole('tab', { name: '基础', exact: true }).focus();
    await press('ArrowRight', 'Enter');
    await page.getByRole('radio', { name: '精装' }).focus();
    // A disabled option is skipped.
    await press('ArrowRight', 'ArrowRight', 'ArrowLeft');
    // Two steps to the right and one back end here, and moving the focus has also made the choice.
    expect(await page.getByRole('radio', { name: '平装' }).isChecked()).toBe(true);

    const slider = page.getByRole('slider', { name: '阅读进度' });
    await slider.focus();
    // End goes to the last page, and ArrowLeft one page back from it.
    await press('End', 'ArrowLeft');
    expect(await slider.getAttribute('aria-valuetext')).toBe('第319页');
    // A drag continues outside the slider, and stops at the slider's end.
    await slider.hover();
    await page.mouse.down();
    // The corner of the page is far above and to the left of the slider, so the value must stop at
    // the first page.
    await page.mouse.move(0, 0);
    await page.mouse.up();
    expect(await slider.getAttribute('aria-valuetext')).toBe('第1页');

    await page.getByRole('tab', { name: '控件', exact: true }).focus();
    await press(...Array<string>(6).fill('ArrowRight'), 'Enter');
    expect(await focused()).toBe('弹层');
    await goTo('更多页面');
    await press('Enter');
    // Opening the menu moves the focus to its first entry a little later, hence the poll. One
    // ArrowDown then reaches 购物车.
    await expect.poll(focused).toBe('首页');
    await press('ArrowDown', 'Enter');
    await see('购物车');
    await expect.poll(focused).toBe('更多页面');

    await goTo('对话框');
    await press(' ');
    const dialog = page.getByRole('dialog', { name: '绑定礼品卡' });
    await dialog.waitFor();
    for (let step = 0; step < 6; step++) {
      await press('Tab');
      const outside = await page.evaluate(
        () => document.activeElement !== document.body && !document.activeElement!.closest('[role=dialog]'),
      );
      // Focus on the body is allowed, as when Tab runs past the last control. Focus on anything
      // else outside the dialog is not.
      expect(outside).toBe(false);
    }
    await dialog.getByLabel('卡号').focus();
    await press('Escape');
    await expect.poll(focused).toBe('对话框');

    await page.getByRole('tab', { name: '弹层', exact: true }).focus();
    await press('ArrowRight', 'Enter');
    await page.getByRole('spinbutton', { name: '日期' }).focus();
    await press('ArrowDown');
    const shown = page.getByRole('spinbutton', { name: '日期' });
    // The wheel may need a moment to settle, so its value is polled.
    await expect.poll(() => shown.getAttribute('aria-valuetext')).toBe('后天');

    await page.getByRole('tab', { name: '滚轮', exact: true }).focus();
    await press('ArrowRight', 'Enter');
    await page.getByLabel('手机号').fill('138');
    await press('Enter', 'Enter', 'Enter', 'Enter');
    await see('请输入正确格式的手机号');
    // The refused form puts the focus back in the field that is wrong; 138 is too short for a
    // mobile number.
    expect(await focused()).toBe('手机号');
  },
  gallery,
);

journey(
  'Of three thousand rows only those near the window are drawn, also in two columns',
  async ({ open, tap, page }) => {
    await open('/?gallery');
    await tap('列表');
    for (const name of ['三千本书', '两列']) {
      const list = page.getByRole('list', { name });
      const drawn = () => list.getByRole('listitem').count();
      await list.scrollIntoViewIfNeeded();
      await list.evaluate(async (element) => {
        const scroller = element.parentElement!.parentElement!;
        for (let step = 0; step < 120; step++) {
          // 120 steps of 150 pixels scroll 18,000 pixels, one step a frame, so rows must be drawn
          // as fast as they come into view.
          scroller.scrollTop += 150;
          await new Promise(requestAnimationFrame);
          // The point lies 20 pixels from the left edge because the centre could fall between the
          // two columns.
          const { left, top, height } = scroller.getBoundingClientRect();
          // The middle of the window must always show a row, never a gap.
          const middle = document.elementFromPoint(left + 20, top + height / 2);
          if (middle && !middle.closest('li')) throw new Error(`a gap at ${scroller.scrollTop}`);
        }
      });
      expect(await drawn()).toBeLessThan(80);
      // Though fewer than 80 rows exist in the document, each must tell a screen reader the full
      // length of the list.
      expect(await list.getByRole('listitem').first().getAttribute('aria-setsize')).toBe('3000');
    }
  },
  gallery,
);

journey(
  'The Android key is for the screen in front; the sheet below it is still open afterwards',
  async ({ open, see, tap, back, page, device }) => {
    const sheet = page.getByRole('dialog');
    await open('/items/111101');
    await tap(/^已选/);
    await sheet.waitFor();
    // The link opens a second screen over the first, whose sheet is then hidden but not closed.
    await device.openLink('/items/111102');
    await see('三国演义（全二册）');
    await sheet.waitFor({ state: 'hidden' });
    // The first press takes away the screen in front and must leave the sheet alone. The second
    // one closes the sheet, and the item under it stays.
    await back();
    await sheet.waitFor();
    await back();
    await sheet.waitFor({ state: 'hidden' });
    await see('红楼梦（全二册）');
  },
  { flavour: 'android' },
);
