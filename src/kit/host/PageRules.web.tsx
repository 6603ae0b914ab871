import { useEffect } from 'react';
import { forwardScrolling } from './forward-scrolling.web';
import { pageCss } from './page-css';

/** Adds the kit's style sheet to the page's head, once, and forwards wheel and key scrolling to the screen's list. */
export const PageRules = () => {
  useEffect(forwardScrolling, []);
  return (
    <style href="kit" precedence="kit">
      {pageCss}
    </style>
  );
};
