import { render } from '@testing-library/react';
import type { ReactElement } from 'react';
import { expect, test } from 'vitest';
import {
  ControlledDatePicker,
  ControlledImagePicker,
  Icon,
  ImageViewer,
  KitHost,
  Modal,
  NavBar,
  Rate,
} from '.';

const html = (element: ReactElement) => render(element, { wrapper: KitHost }).container.innerHTML;
const outline = /\sd="[^"]+"/;

test.each([
  ['a filled star', <Rate key="" maxStars={1} fullStarType="search" />],
  ['an empty star', <Rate key="" activedStars={0} emptyStarType="search" />],
  ["a bar's left button", <NavBar key="" iconName="search" />],
  ['the tile that adds a picture', <ControlledImagePicker key="" addIcon="search" />],
  ["a picture's delete button", <ControlledImagePicker key="" value="/1.jpg" trashIcon="search" />],
])('%s takes another icon', (_name, element) => {
  expect(html(element)).toContain(outline.exec(html(<Icon type="search" />))![0]);
});

const viewer = { imageUrls: [{ url: '/1.jpg' }, { url: '/2.jpg' }], onCancel() {} };
const date = { name: '日期', onChange() {} };

test.each([
  ['>1/2<', <ImageViewer key="" {...viewer} />, <ImageViewer key="" {...viewer} disablePageNum />],
  ['data-appear="slide-down"', <Modal key="" visible animationType="slide-down" />, <Modal key="" visible />],
  [
    'data-appear="slide-up"',
    <Modal key="" visible popup />,
    <Modal key="" visible popup animationType="none" />,
  ],
  [
    '1, 2, 3',
    <ControlledDatePicker key="" {...date} placeholderTextColor="#010203" />,
    <ControlledDatePicker key="" {...date} placeholderTextColor="#010203" value="2024-03-05" />,
  ],
])('%s is drawn only where the inputs ask for it', (part, shown, hidden) => {
  expect(html(hidden)).not.toContain(part);
  expect(html(shown)).toContain(part);
});
