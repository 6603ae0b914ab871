import { expect, test } from 'vitest';
import { startPhone } from './phone';

test('on a phone a post is commented on, but not with an emoji', async () => {
  const phone = await startPhone('android', { openedBy: 'daverezoda:///ugc/post-detail/5003' });
  await phone.tap('写评论...');
  await phone.logIn();
  await phone.tap('写评论...');
  await phone.type('写评论', '好雪⛄');
  await phone.tap('发表');
  await phone.see('评论暂不支持表情符号');
  await phone.type('写评论', '第1场雪');
  await phone.tap('发表');
  await phone.see('评论成功');
  expect(phone.errors).toEqual([]);
});

test.each([
  // Android's height leaves out the 16 of the system's bar, which the keyboard covers too.
  ['android', 'keyboardDidShow', 'keyboardDidHide', 300, 316],
  ['ios', 'keyboardWillShow', 'keyboardWillHide', 336, 336],
] as const)('on %s a form stays above the keyboard', async (platform, shown, hidden, height, room) => {
  const phone = await startPhone(platform, { openedBy: 'daverezoda:///login' });
  const isAbove = () => phone.views().some(({ props }) => props.paddingBottom === room);
  await phone.see('手机号');
  await phone.until('form above the keyboard', () => {
    phone.device.host.send(shown, { endCoordinates: { height } });
    return isAbove();
  });
  phone.device.host.send(hidden, { endCoordinates: { height: 0 } });
  await phone.until('form at the bottom', () => !isAbove());
});

test.each(['android', 'ios'] as const)(
  'on %s a picture splits the text, and the post is published',
  async (platform) => {
    const phone = await startPhone(platform, { openedBy: 'daverezoda:///ugc/post?type=1' });
    Object.assign(phone.device.modules.ImagePickerManager!, {
      showImagePicker: (_: unknown, answer: (pictures: object[]) => void) =>
        answer([
          {
            uri: 'file:///snow.png',
            fileName: 'snow.png',
            type: 'image/png',
            fileSize: 3,
            data: 'iVBORw0KGgo=',
          },
        ]),
    });
    const paragraph = (number: number, text: string) =>
      phone.until(`paragraph "${text}"`, () =>
        phone
          .views()
          .find(({ props }) => props.accessibilityLabel === `正文第${number}段` && props.text === text),
      );
    await phone.logIn();
    await phone.type('标题', '雪夜');
    await phone.type('正文第1段', '闭门读书');
    phone.send(await paragraph(1, '闭门读书'), 'topSelectionChange', { selection: { start: 2, end: 2 } });
    await phone.tap('添加图片');
    await phone.see('第1张图片');
    await paragraph(1, '闭门');
    await paragraph(2, '读书');
    await phone.tap('发布');
    await phone.see('发布成功，需后台审核通过后才能显示或再次编辑');
    expect(phone.errors).toEqual([]);
  },
);
