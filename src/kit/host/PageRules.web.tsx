import { pageCss } from './page-css';

/** React puts the sheet into the page's head, once. */
export const PageRules = () => (
  <style href="kit" precedence="kit">
    {pageCss}
  </style>
);
