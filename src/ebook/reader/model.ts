import { defineModel } from '../../app/hub';

/**
 * The engine owns the settings: each change goes to it first, and the reader re-reads them on every opening.
 */
export const readerModel = defineModel<'reader'>({
  namespace: 'reader',
  impersonal: true,
  state: {
    nightMode: false,
    fontSizeClass: 'm',
    fontClass: '系统字体',
    backgroundClass: 'white',
    lineHeight: 'lineHeightNormal',
    horizontalPadding: 20,
    direction: 1,
  },
  effects: () => import('./effects').then((module) => module.effects),
});
