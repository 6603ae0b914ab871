import { expect, test } from 'vitest';
import { dayHeading } from './collections/days';
import { headerName } from './me/texts';
import { latestLine } from './messages/interaction';
import { isEmail, isNickname } from './profile/rules';

test.each([
  ['书虫_01', true],
  ['_', true],
  ['书'.repeat(25), true],
  ['书'.repeat(26), false],
  ['13800138000', false],
  ['夏 天', false],
  ['lin@example.com', false],
])('nickname %s: %s', (text, isValid) => expect(isNickname(text)).toBe(isValid));

test.each([
  ['lin..xia@my-shop.com.cn', true],
  ['lin@example.c', false],
  ['lin+1@example.com', false],
  ['-lin@example.com', false],
  ['lin@example.com.', false],
  ['lin@example', false],
])('e-mail address %s: %s', (text, isValid) => expect(isEmail(text)).toBe(isValid));

test.each([
  [{}, '未登录'],
  [{ id: 1, username: '林知夏', nickName: '夏天的书' }, '林知夏'],
  [{ id: 1, username: '', mobile: '13800138000', imei: 'device' }, '游客13800138000'],
])('the header of %o reads %s', (user, name) => expect(headerName(user)).toBe(name));

test.each([
  ['互动消息', '{"messageType":1,"mobile":"13800138000","title":"赞了你"}', '138****8000赞了你'],
  ['互动消息', '{"messageType":6,"title":"通知","messageContent":"已通过"}', '已通过'],
  ['互动消息', '不是 JSON', '不是 JSON'],
  ['互动消息', 'null', 'null'],
  ['互动消息', undefined, ''],
  ['交易物流', '{"title":"原样"}', '{"title":"原样"}'],
])('the latest of %s, %s, reads %s', (messageType, latestMessageContent, line) =>
  expect(latestLine({ messageTypeId: 1, unreadCount: 0, messageType, latestMessageContent })).toBe(line),
);

test.each([
  ['2026-03-10T00:01', '今天'],
  ['2026-03-09T23:59', '昨天'],
  ['2026-03-08T23:59', '3月8日'],
])('a visit at %s stands under %s just after midnight', (time, heading) => {
  const visit = { visitAt: Date.parse(time), visitAtFormat: '3月8日' };
  expect(dayHeading(visit, Date.parse('2026-03-10T00:05'))).toBe(heading);
});
