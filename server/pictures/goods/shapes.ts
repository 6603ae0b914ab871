/** The colours for a drawing of goods. This file's shapes are drawn on a canvas of 800 by 800. */
export interface Tones {
  /** The item's main colour, followed by its shadow and highlight. */
  main: string;
  dark: string;
  light: string;
  accent: string;
  /**
   * Used within these drawings mostly for lettering on the main colour, and for the hole in the
   * bookmark.
   */
  ground: string;
}
/**
 * Returns bare markup without an svg element. A drawing that does not need the name, or even the
 * tones, may simply leave the parameter out.
 */
export type Drawing = (tones: Tones, name: string) => string;

/**
 * In all these helpers the extra text is appended directly after the last attribute, so it has to
 * begin with a space and must not repeat an attribute already written. A corner radius of 0 is
 * left out of the markup.
 */
export const r = (x: number, y: number, w: number, h: number, fill: string, rx = 0, more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}"${rx ? ` rx="${rx}"` : ''} fill="${fill}"${more}/>`;
export const o = (x: number, y: number, radius: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"${more}/>`;
export const e = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"${more}/>`;
export const d = (path: string, fill: string, more = '') => `<path d="${path}" fill="${fill}"${more}/>`;
export const s = (path: string, stroke: string, width: number, more = '') =>
  `<path d="${path}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${more}/>`;
/**
 * Turns about the centre of the canvas, clockwise for positive degrees.
 */
export const turn = (degrees: number, content: string) =>
  `<g transform="rotate(${degrees} 400 400)">${content}</g>`;
/**
 * The width is a radius, so floor(190) makes a shadow from x 210 to 590. Call it first, or the
 * shadow covers the goods.
 */
export const floor = (width: number, y = 640, x = 400) => e(x, y, width, 16, '#3b2a1a', ' opacity=".13"');

export const brass = { main: '#c39a4e', dark: '#94702f', light: '#e6c887' };
export const wood = { main: '#b98556', dark: '#8f6038', light: '#d8ac7e' };
export const paper = '#fffdf7';
