import { act, render } from '@testing-library/react';
import { useDeferredValue, useEffect, useState, useTransition } from 'react';
import { expect, test, vi } from 'vitest';
import { Freeze } from './Freeze';

const draws = vi.fn();
function Below({ value }: { value: number }) {
  draws(value);
  const [typed] = useState('typed text');
  return <p>{typed}</p>;
}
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
  expect(draws).toHaveBeenLastCalledWith(1);
  view.rerender(page(false, 3));
  expect(view.getByText('typed text')).toBeTruthy();
  expect(draws).toHaveBeenLastCalledWith(3);
});
