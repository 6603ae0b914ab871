/*
 * Checks that the older and the newer share configuration carry the same card, with a relative
 * picture path turned into an absolute address for an 80 by 80 picture.
 */
import { expect, test, vi } from 'vitest';
import { packageNewWechatShareConfig, packageWechatShareConfig } from './wechat-menu';

test("both forms of WeChat's menu get the card with a small picture at a full address", () => {
  const card = { title: '红楼梦', link: 'https://shop.example/items/7', desc: '曹雪芹' };
  const shareData = { ...card, imgUrl: '/picture/item/7.png' };
  const onComplete = vi.fn();
  const older = packageWechatShareConfig(shareData, 7, onComplete);
  for (const config of [older, packageNewWechatShareConfig(shareData)])
    expect(config).toMatchObject({ ...card, imgUrl: expect.stringMatching(/^http.+7\.png.+w_80,h_80/) });
  older.complete();
  expect(onComplete).toHaveBeenCalledOnce();
});
