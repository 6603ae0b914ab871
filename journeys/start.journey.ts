import { journey } from './journey';

for (const flavour of ['web', 'android', 'ios'] as const) {
  journey(
    `The app starts (${flavour})`,
    async ({ open, see }) => {
      await open();
      await see('Norvel书店');
    },
    { flavour },
  );
}
