import { Dimensions } from 'react-native';
import { expect, test } from 'vitest';
import {
  calcRectSize,
  conversion,
  createStyles,
  getBorderStyle,
  getWindowWidth,
  multiClass,
  rem,
} from './styles';
import { theme } from './theme';

const openWindow = (width: number) => {
  const size = { width, height: 800, scale: 2, fontScale: 1 };
  Dimensions.set({ window: size, screen: size });
};

test.each([
  { window: 375, column: 375, ten: 10 },
  { window: 300, column: 300, ten: 8 },
  { window: 1280, column: 440, ten: 440 / 37.5 },
])('a window $window wide shows a column of $column', ({ window, column, ten }) => {
  openWindow(window);
  expect(getWindowWidth()).toBe(column);
  expect(rem(10)).toBeCloseTo(ten);
});

test('a sheet is scaled where its values are lengths, and anew when the window changes', () => {
  openWindow(375);
  const styles = createStyles(
    () => ({
      card: { width: getWindowWidth() / 2, padding: 12, borderWidth: 1, opacity: 0.5, color: 'red' },
      parts: { title: { fontSize: 20 } },
      empty: {},
    }),
    { card: { padding: 4, margin: 8 }, foot: { height: 10 } },
  );
  expect(styles).toEqual({
    card: { width: 187.5, padding: 12, margin: 8, borderWidth: 1, opacity: 0.5, color: 'red' },
    foot: { height: 10 },
    parts: { title: { fontSize: 20 } },
    empty: {},
  });
  const { card } = styles;
  expect(styles.card).toBe(card);
  openWindow(300);
  expect(styles.card).toMatchObject({ width: 120, padding: 9.6, borderWidth: 1 });
  expect(styles.parts.title).toEqual({ fontSize: 16 });
});

test('overrides win only over what they name', () => {
  const base = { row: [{ height: 1, width: 2 }, { width: 3 }] as object, left: { top: 1 } };
  expect(conversion({ row: { height: 9 }, own: { top: 2 } }, base)).toEqual({
    row: { height: 9, width: 3 },
    left: { top: 1 },
    own: { top: 2 },
  });
});

const solid = { borderStyle: 'solid', borderColor: theme.border_color_base };
test.each([
  [getBorderStyle(), { ...solid, borderBottomWidth: 1 }],
  [getBorderStyle(''), { ...solid, borderWidth: 1 }],
  [
    getBorderStyle(['top', 'bottom'], '#eee', 2),
    { borderStyle: 'solid', borderColor: '#eee', borderTopWidth: 2, borderBottomWidth: 2 },
  ],
])('border %#', (style, expected) => expect(style).toEqual(expected));

test('a grid cell takes its share of the window', () => {
  openWindow(375);
  expect(calcRectSize(31, 2)).toEqual({ width: 172, height: 172 });
  expect(calcRectSize(31, 2, 1.5)).toEqual({ width: 172, height: 258 });
});

test('conditions leave nothing behind in joined styles', () => {
  expect(multiClass({ top: 1 }, '', false, undefined, [{ left: 2 }])).toEqual([{ top: 1 }, [{ left: 2 }]]);
});
