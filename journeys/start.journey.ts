/*
 * Opens the app in each flavour, waits until its five tabs are shown, and presses the second.
 */
import { flavours } from './harness/shopper';
import { journey } from './journey';

for (const flavour of flavours) {
  journey(
    `The app opens with its home tabs (${flavour})`,
    async ({ open, see, tap }) => {
      await open();
      for (const tab of ['首页', '分类', '消息', '购物车', '我']) await see(tab);
      await tap('分类');
    },
    { flavour },
  );
}
