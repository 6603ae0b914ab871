/*
 * Checks what the input bar does with its text when the server accepts a comment, with and without
 * further typing during the request. A small page holds the mode, as the bar doesn't keep it
 * itself.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { expect, test } from 'vitest';
import { noLoading } from '../../app/store/loading';
import { CommentInputBar, type InputMode } from './CommentInputBar';

test.each([
  ['a comment that was accepted leaves the field', undefined, ['写评论...']],
  ['what was typed meanwhile stays, and the field stays open', '第二条', ['第二条']],
])('%s', async (_name, typedMeanwhile, left) => {
  // Replaced by the promise's resolver on submit, so the test decides when the server answers.
  let accept = (_isAccepted: boolean) => {};
  function Page() {
    const [mode, setMode] = useState<InputMode>({ inputting: true });
    const submit = () => new Promise<boolean>((resolve) => (accept = resolve));
    return <CommentInputBar mode={mode} onMode={setMode} onSubmit={submit} />;
  }
  render(
    <Provider store={createStore(() => ({ loading: noLoading }))}>
      <Page />
    </Provider>,
  );
  const type = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } });
  type('第一条');
  fireEvent.click(screen.getByText('发表'));
  // Typed after the click but before the answer, while the submit is still pending.
  if (typedMeanwhile) type(typedMeanwhile);
  await act(async () => accept(true));
  // A closed field has no textbox, so the prompt's text is compared instead.
  const field = screen.queryByRole<HTMLTextAreaElement>('textbox');
  expect([field ? field.value : screen.getByText('写评论...').textContent]).toEqual(left);
});
