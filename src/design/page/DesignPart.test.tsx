/*
 * Renders sections through `useRenderableSections` and `SectionView` with fake components that
 * throw, arrive late or fail to load. The tests steer the loaders through the module-level
 * `arrive` and `isOnline`.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { DynamicModules } from '../../app/hub';
import type { Section } from '../records';
import { SectionView } from './SectionView';
import { useRenderableSections } from './components';
import type { DesignProps, PageServices } from './contract';

const services: PageServices = { gotoPage: () => {}, renderDesignPage: () => null, pagePath: '/index' };
const section = (id: string, component: string, text = id): Section => ({
  id,
  component,
  designContext: { text },
  serviceDatas: {},
});
const Page = ({ sections }: { sections: Section[] }) =>
  useRenderableSections(sections).map((shown) => (
    <SectionView key={shown.id} section={shown} services={services} />
  ));

function Fragile({ designContext: { text } }: DesignProps<{ text: string }>) {
  if (text === 'bad') throw new Error('no');
  return <p>{text}</p>;
}
/**
 * Set only once the late loader has been called, so a test must render before it calls this.
 */
let arrive: () => void;
/**
 * Read at each call of the loader, so a retry succeeds after it turns true.
 */
let isOnline = false;
DynamicModules.registerModules({
  'design/fragile': async () => ({ default: Fragile }),
  'design/late': () =>
    new Promise((done) => {
      arrive = () => done({ default: Fragile });
    }),
  'design/lost': () => (isOnline ? Promise.resolve({ default: Fragile }) : Promise.reject(new Error('lost'))),
});
/**
 * Reads only `p` elements, which `Fragile` draws, so the retry text isn't in the list.
 */
const shown = () => screen.queryAllByText(/./, { selector: 'p' }).map((text) => text.textContent);

it('leaves the page standing when a component fails, and tries again with new data', async () => {
  // Silences the errors that React logs for the deliberate throw.
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const page = (text: string) => (
    <Page sections={[section('1', 'design/fragile', text), section('2', 'design/fragile')]} />
  );
  const { rerender } = render(page('bad'));
  // Lets the asynchronous loaders settle before the check.
  await act(async () => {});
  expect(shown()).toEqual(['2']);
  // The ids, and so the keys, stay the same; only the data is new.
  rerender(page('good'));
  expect(shown()).toEqual(['good', '2']);
  errors.mockRestore();
});

it('draws no section before those above it, and offers a retry for one whose code is lost', async () => {
  const sections = [
    section('1', 'design/fragile'),
    section('lost', 'design/lost'),
    section('2', 'design/late'),
    section('3', 'design/fragile'),
  ];
  render(<Page sections={sections} />);
  await act(async () => {});
  // Section 3 has its code but waits for section 2, which is still loading.
  expect(shown()).toEqual(['1']);
  await act(async () => arrive());
  // The lost section doesn't hold back those below it.
  expect(shown()).toEqual(['1', '2', '3']);
  isOnline = true;
  await act(async () => screen.getByText('加载失败，点击重试').click());
  expect(shown()).toEqual(['1', 'lost', '2', '3']);
});
