import { journey } from './journey';

for (const flavour of ['web', 'android', 'ios'] as const) {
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
