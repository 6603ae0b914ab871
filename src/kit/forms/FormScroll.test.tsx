/*
 * Checks that a loading button in the footer locks the fields above it, without `isSending` being
 * passed, and that they unlock when loading ends.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Button } from '../controls/Button';
import { ControlledTextInput } from './ControlledTextInput';
import { FormScroll } from './FormScroll';

test('a form keeps what it has sent until the button below it is ready again', () => {
  const draw = (loading: boolean) => (
    <FormScroll
      footer={
        <Button loading={loading} onClick={() => {}}>
          提交
        </Button>
      }
    >
      <ControlledTextInput name="评价" defaultValue="好书" />
    </FormScroll>
  );
  const view = render(draw(false));
  // `inert` is set on a wrapper around the fields, so the ancestors are searched.
  const isLocked = () => !!screen.getByLabelText('评价').closest('[inert]');
  expect(isLocked()).toBe(false);
  view.rerender(draw(true));
  expect(isLocked()).toBe(true);
  view.rerender(draw(false));
  expect(isLocked()).toBe(false);
});
