/*
 * Turns the reader's settings into pixel sizes and colours, and these into the style sheet laid
 * over a book's page. `lookOf` needs only the settings and the style table, while `pageCss` also
 * needs the current page size, so it must run again after a resize even if the look is unchanged.
 */
import type { ReaderSettings, ReaderStyleTable } from '../../src/platform/contracts';

/** The reader's settings, resolved to pixels and colours. */
export interface Look {
  isPaged: boolean;
  fontSize: number;
  lineHeight: number;
  /**
   * In pixels on each side, and not scaled by `unit`.
   */
  padding: number;
  background: string;
  color: string;
}

export const defaultSettings: ReaderSettings = {
  nightMode: false,
  fontSizeClass: 'm',
  fontClass: '',
  backgroundClass: 'padding_xs',
  direction: 1,
  lineHeight: 'lineHeightNormal',
  horizontalPadding: 20,
};

/**
 * Without a matching size entry, text is 18px with 34px lines. A size of 36 with a unit of 0.5
 * also gives 18px. Night mode ignores the chosen paper.
 */
export function lookOf(settings: ReaderSettings, table: ReaderStyleTable | undefined, unit: number): Look {
  const sizes = table?.fontSize.find(({ className }) => className === settings.fontSizeClass);
  const paper = table?.background.find(({ className }) => className === settings.backgroundClass);
  return {
    isPaged: settings.direction === 1,
    fontSize: sizes ? sizes.size * unit : 18,
    lineHeight: sizes ? Math.round(sizes[settings.lineHeight] * unit) : 34,
    padding: settings.horizontalPadding,
    background: settings.nightMode ? '#1C1C1E' : (paper?.color ?? '#F7F7F7'),
    color: settings.nightMode ? '#A8A8AD' : '#262421',
  };
}

/** Overrides the book's own styles. The width limits keep a wide table from running into the next page. */
export function pageCss(look: Look, width: number, height: number) {
  // Column and gap must add up to the page width, because paging scrolls by whole widths. With a
  // width of 390 and padding of 20, that is 350 + 40 = 390.
  const columns = `height: ${height}px !important; column-width: ${width - 2 * look.padding}px !important;
    column-gap: ${2 * look.padding}px !important; column-fill: auto !important;`;
  // The font size on `html` sets what 1rem means for the text below. The `:where` rule has no
  // specificity, so a book's own font on `html` wins over it.
  return `
    html { box-sizing: border-box !important; width: ${width}px !important; margin: 0 !important;
      padding: 0 ${look.padding}px !important; overflow: hidden !important; background: transparent !important;
      font-size: ${look.fontSize}px !important; overflow-wrap: anywhere;
      ${look.isPaged ? columns : 'height: auto !important;'} }
    :where(html) { font-family: system-ui, sans-serif; orphans: 1; widows: 1 }
    html, body { writing-mode: horizontal-tb !important; direction: ltr !important }
    body { margin: 0 !important; padding: 0 !important; width: auto !important; height: auto !important }
    body, p, li, dd, dt, td, blockquote { font-size: 1rem !important; line-height: ${look.lineHeight}px !important }
    body, body * { color: ${look.color} !important; background-color: transparent !important;
      max-width: 100% !important; min-width: 0 !important; overflow: visible !important }
    pre { white-space: pre-wrap !important }
    span, code, a { white-space: inherit !important }
    table { table-layout: fixed; width: 100% !important }
    img, svg { max-height: ${height - 8}px !important; object-fit: contain; break-inside: avoid }`;
}
