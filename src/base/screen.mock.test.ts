/*
 * Checks the sizes that the screen module computes once, while it is being imported, by loading it
 * afresh under faked platform modules for each row.
 */
import { expect, test, vi } from 'vitest';

// 812 is more than 1.8 × 375 = 675, so Android adds the bar's 24 to give 836; 1334 is below 1.8 ×
// 1000, so nothing is added.
test.each([
  { isAndroid: true, width: 375, height: 812, zoomScale: 1, deviceHeight: 836 },
  { isAndroid: false, width: 375, height: 812, zoomScale: 1, deviceHeight: 812 },
  { isAndroid: true, width: 1000, height: 1334, zoomScale: 2, deviceHeight: 1334 },
])(
  'a window of $width by $height, Android: $isAndroid',
  async ({ isAndroid, width, height, ...measures }) => {
    // Without the reset, later rows would get the module already measured for the first one. The
    // mocks must be registered before the import below.
    vi.resetModules();
    vi.doMock('../platform/flags', () => ({ isAndroid }));
    vi.doMock('react-native', () => ({
      Dimensions: { get: () => ({ width, height }) },
      StatusBar: { currentHeight: 24 },
    }));
    expect({ ...(await import('./screen')) }).toEqual(measures);
  },
);
