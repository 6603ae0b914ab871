import { beforeAll, expect, test } from 'vitest';
import { getApiDomain } from '../../base/environment';
import { features } from '../../shop';
import { stepOfLink } from './deep-links';
import { registerRoutes } from './routes';

beforeAll(() => {
  registerRoutes(features.flatMap(({ routes }) => (routes ? [routes] : [])));
});

const here = `daverezoda://${getApiDomain()}/`;
test.each([
  [`${here}items/42?from=push#top`, 'Item', { itemId: '42', from: 'push' }],
  [`${here}items/42?itemId=9`, 'Item', { itemId: '42' }],
  ['daverezoda:///LessonAudioPlay', 'LessonAudioPlay', {}],
  [`${here}?chtk=abc`, 'Index', { chtk: 'abc' }],
  // The tab would never show the mall's cart again.
  [`${here}indexCart?isCardList=true`, 'IndexCart', {}],
])('%s opens %s', (link, routeName, params) => {
  expect(stepOfLink(link)).toEqual({ type: 'Navigation/NAVIGATE', routeName, params });
});

test.each([here, `${here}nowhere`, 'daverezoda://other.example/items/42', 'https://x.example/items/42', ''])(
  '%s opens nothing',
  (link) => expect(stepOfLink(link)).toBeUndefined(),
);
