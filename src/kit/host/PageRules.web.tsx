import { useEffect } from 'react';
import { forwardScrolling } from './forward-scrolling.web';
import { pageCss } from './page-css';

/** React puts the sheet into the page's head, once. Wheel and keys are passed on to the screen's list. */
export const PageRules = () => {
  useEffect(forwardScrolling, []);
  return (
    <style href="kit" precedence="kit">
      {pageCss}
    </style>
  );
};
