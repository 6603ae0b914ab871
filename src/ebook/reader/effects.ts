import { defineEffects } from '../../app/hub';
import { native } from '../../platform/native';
import { CSSConfig } from './css-config';

const engine = native('Reader');

/** An unknown font falls back to the first. */
const findFont = (by: 'className' | 'describeName', name: string) =>
  CSSConfig.fontFamily.find((font) => font[by] === name) ?? CSSConfig.fontFamily[0]!;

export const effects = defineEffects('reader', {
  async setReaderConfig({ payload: { config } }, { put }) {
    put({ ...config, fontClass: findFont('className', config.fontClass).describeName });
  },
  async setNightMode({ payload: { nightMode } }, { put }) {
    await engine.call('setNightMode', nightMode);
    put({ nightMode });
  },
  async setFontSize({ payload: { fontSizeClass } }, { put }) {
    await engine.call('setFontSize', fontSizeClass);
    put({ fontSizeClass });
  },
  async setBackground({ payload: { backgroundClass } }, { put }) {
    await engine.call('setBackgroundColor', backgroundClass);
    put({ backgroundClass, nightMode: false });
  },
  async setDirection({ payload: { direction } }, { put }) {
    await engine.call('changeDirection', direction);
    put({ direction });
  },
  async setFontFamily({ payload: { fontClass } }, { put }) {
    const { className, describeName } = findFont('describeName', fontClass);
    await engine.call('setFontFamily', className);
    put({ fontClass: describeName });
  },
  async setLineHeightStyle({ payload: { lineHeight } }, { put }) {
    await engine.call('setLineHeight', lineHeight);
    put({ lineHeight });
  },
  async setHorizontalPadding({ payload: { padding } }, { put }) {
    await engine.call('setHorizontalPadding', padding);
    put({ horizontalPadding: padding });
  },
});
