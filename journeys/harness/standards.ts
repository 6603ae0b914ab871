import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type Axe from 'axe-core';
import type { Page } from 'playwright-core';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
const standards = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22a', 'wcag22aa'];

/** The one exemption from the contrast check: the brand's colour for the inactive home tabs. */
const idleTab = { colour: '#bbbbbb', within: '[role=tablist]' };

/** The accessibility violations in a part of the current page. */
export async function faults(page: Page, part = 'body') {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe);
  return page.evaluate(
    async ([part, runOnly, excused]) => {
      // The simulated phone's status bar is not part of the app.
      const context = { include: part, exclude: '.system .status-bar' };
      const options = { runOnly, iframes: false, resultTypes: ['violations' as const] };
      const { violations } = await (window as unknown as { axe: typeof Axe }).axe.run(context, options);
      return violations.flatMap(({ id, nodes }) =>
        nodes
          .filter(
            ({ any, target }) =>
              any[0]?.data?.fgColor !== excused.colour ||
              !document.querySelector(String(target))?.closest(excused.within),
          )
          .map(({ html, target, any, all, none }) => {
            const shortened = html
              .replaceAll(/ (class|style|tabindex|type|data-\w+)="[^"]*"/g, '')
              .slice(0, 160);
            const text = document
              .querySelector<HTMLElement>(String(target))
              ?.textContent?.replaceAll(/\s+/g, ' ');
            return `${id}: ${shortened} "${text?.slice(0, 120)}" ${[...any, ...all, ...none][0]?.message.slice(0, 130)}`;
          }),
      );
    },
    [part, standards, idleTab] as const,
  );
}
