import { expect } from 'vitest';
import { journey } from './journey';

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
          scroller.scrollTop += 150;
          await new Promise(requestAnimationFrame);
          const { left, top, height } = scroller.getBoundingClientRect();
          // What stands in the middle of the window is a row at every moment.
          const middle = document.elementFromPoint(left + 20, top + height / 2);
          if (middle && !middle.closest('li')) throw new Error(`a gap at ${scroller.scrollTop}`);
        }
      });
      expect(await drawn()).toBeLessThan(80);
      expect(await list.getByRole('listitem').first().getAttribute('aria-setsize')).toBe('3000');
    }
  },
  // One of the gallery's pictures is missing on purpose.
  { flavour: 'android', expected: /nowhere\.invalid/ },
);
