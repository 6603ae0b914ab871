/*
 * Checks the browser's `Freeze` against React's own scheduling: a frozen child must keep its state
 * without drawing, must not delay its neighbours, and must not leave React working for ever.
 * `draws` counts renders in the first test, and a `Profiler` counts commits in the second.
 */
import { act, render } from '@testing-library/react';
import { Profiler, useDeferredValue, useEffect, useState, useTransition } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { Freeze } from './Freeze';

const draws = vi.fn();
function Below({ value }: { value: number }) {
  draws(value);
  const [typed] = useState('typed text');
  return <p>{typed}</p>;
}
/**
 * Both the deferred value and the transition are finished in later, low-priority renders. 'ready
 * true' therefore appears only if the suspended neighbour doesn't hold those up.
 */
function Above() {
  const deferred = useDeferredValue('ready', 'waiting');
  const [moved, setMoved] = useState(false);
  const [, startTransition] = useTransition();
  useEffect(() => startTransition(() => setMoved(true)), []);
  return <b>{`${deferred} ${moved}`}</b>;
}

test('a screen that waits keeps its state, does not draw, and holds nobody up', async () => {
  const page = (frozen: boolean, value: number) => (
    <>
      <Freeze frozen={frozen}>
        <Below value={value} />
      </Freeze>
      {frozen && <Above />}
    </>
  );
  const view = render(page(false, 1));
  view.rerender(page(true, 2));
  await act(async () => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(view.container.querySelector('b')?.textContent).toBe('ready true');
  // The value 2 arrived together with the freeze, so it was never drawn: `Freeze` suspends before
  // its children render.
  expect(draws).toHaveBeenLastCalledWith(1);
  view.rerender(page(false, 3));
  expect(view.getByText('typed text')).toBeTruthy();
  expect(draws).toHaveBeenLastCalledWith(3);
});

test('React comes to rest after several screens were opened quickly', async () => {
  const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
  const commits = vi.fn();
  // Not by the testing library, which ends React's work by force.
  const root = createRoot(document.createElement('div'));
  for (let top = 0; top < 5; top++) {
    root.render(
      <Profiler id="page" onRender={commits}>
        {Array.from({ length: top + 1 }, (_, at) => (
          <Freeze key={at} frozen={at < top}>
            <p>{at}</p>
          </Freeze>
        ))}
      </Profiler>,
    );
    // Lets React work on this round before the next screen opens. In the last round screens 0 to 3
    // are frozen and 4 is shown.
    await wait(20);
  }
  await wait(400);
  // Forgets the commits of the opening itself, so that any counted in the next 50 ms come from
  // work that hasn't come to rest.
  commits.mockClear();
  await wait(50);
  expect(commits).not.toHaveBeenCalled();
  root.unmount();
});
