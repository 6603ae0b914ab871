/*
 * Lets users edit their profile, set their recommendation preference, send feedback and delete
 * their account. Profile changes are written straight to the record that `needPerson` finds in the
 * shared list of people. Deletion has two paths: an account with a phone number first requests an
 * SMS code and then sends it back, and one without a number uses a separate route. Both paths end
 * in `remove`.
 */
import { Refusal } from '../core/answer';
import { malformed } from '../core/body';
import { defineRoutes } from '../core/router';
import { owned, state } from '../core/state';
import { checkCode, sendCode } from './codes';
import { needPerson, people, toUser, type Person } from './people';
import type { Call } from '../core/call';

const MAX_NICKNAME_LENGTH = 25;

const settings = owned('user settings', () => ({ recommended: true }));

/**
 * One list for all senders; `from` in each entry tells them apart.
 */
const feedbacks = () => state('feedback', (): object[] => []);
const feedbackGroups = ['功能异常', '商品与价格', '订单与物流', '阅读与课程', '其他建议'];

function remove(call: Call<never>, person: Person) {
  // `indexOf` compares by identity, so `person` must be the stored record itself. A copy would
  // give -1, and `splice` would then remove the last account.
  people().splice(people().indexOf(person), 1);
  // Two calls are needed: this one ends the user's other sessions, and `logout` ends the current
  // one.
  call.logoutElsewhere(person.id);
  call.logout();
  return true;
}

export const profileRoutes = defineRoutes({
  'PUT /api/user/self/profile': (call) => {
    const person = needPerson(call);
    const changes = call.body<Person & { nickName: string }>();
    // The name is accepted under either spelling, and `nickName` wins if both are sent.
    const nickname = changes.nickName ?? changes.nickname;
    if (nickname !== undefined && !String(nickname).trim()) throw new Refusal(400, '昵称不能为空');
    // A missing nickname passes, because `String(undefined)` is only 9 characters long.
    if (String(nickname).length > MAX_NICKNAME_LENGTH)
      throw new Refusal(400, `昵称不能超过${MAX_NICKNAME_LENGTH}个字`);
    // The 0 stands in for a missing gender in this check alone and isn't stored. A gender sent as
    // the text '1' passes and is stored as the number 1.
    if (![0, 1, 2].includes(Number(changes.gender ?? 0))) throw malformed();
    // The checks are all done by now, so a refused request leaves the record unchanged. From here
    // on, a field that wasn't sent keeps its value.
    if (nickname !== undefined) person.nickname = String(nickname);
    if (changes.avatarUrl !== undefined) person.avatarUrl = String(changes.avatarUrl);
    if (changes.birthday !== undefined) person.birthday = String(changes.birthday);
    if (changes.gender !== undefined) person.gender = Number(changes.gender);
    return true;
  },
  'PUT /api/user/account/update-introduction': (call) => {
    // A longer text is cut to 200 characters without an error, and a missing one clears the
    // introduction.
    needPerson(call).introduction = String(call.body().introduction ?? '').slice(0, 200);
    return true;
  },
  'POST /api/user/update/info': (call) => toUser(needPerson(call)),
  'GET /api/misc/privacy/send': (call) => {
    needPerson(call);
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(call.query.email ?? ''))
      throw new Refusal(400, '请输入正确的邮箱地址');
    return true;
  },

  // Guests have this setting too; theirs is stored per browser.
  'GET /api/misc/app/user/settings/getRecommendedSettings': (call) => settings(call.owner).recommended,
  'POST /api/misc/app/user/settings/setRecommendedSettings': (call) => {
    // Any value other than '1', including a missing one, turns recommendations off.
    settings(call.owner).recommended = call.query.setting === '1';
    return true;
  },

  'GET /api/quiran/web/ugc/feedback/group/list': () => ({
    data: feedbackGroups.map((name, at) => ({ id: at + 1, name })),
    total: feedbackGroups.length,
    empty: false,
  }),
  'POST /api/quiran/web/ugc/feedback/create': (call) => {
    const { feedbackGroup, feedbackDesc, contact, imageUrl = [] } = call.body();
    // The request carries the group's name, not the `id` that the group list also returns.
    if (!feedbackGroups.includes(String(feedbackGroup))) throw new Refusal(400, '请选择反馈问题类型');
    if (!feedbackDesc || !contact) throw new Refusal(400, '请填写反馈描述和联系方式');
    // A missing `imageUrl` counts as no images. Five are accepted and six are refused.
    if (!Array.isArray(imageUrl) || imageUrl.length > 5) throw new Refusal(400, '最多上传5张图片');
    feedbacks().push({ from: call.owner, feedbackGroup, feedbackDesc, contact, imageUrl });
    return true;
  },

  'GET /api/user/account/destroy-check': (call) => !!needPerson(call),
  'GET /api/user/account/destroy-verify-code': (call) => {
    const { mobile } = needPerson(call);
    if (!mobile) throw new Refusal(400, '账号未绑定手机号');
    // The scenario must stay the same as the one that the `destroy` route passes to `checkCode`.
    sendCode(call, mobile, 'destroy');
    return true;
  },
  'PUT /api/user/account/destroy': (call) => {
    const person = needPerson(call);
    checkCode(call, person.mobile ?? '', ['destroy'], call.body().captcha);
    return remove(call, person);
  },
  'PUT /api/user/account/no-phone-destroy': (call) => {
    const person = needPerson(call);
    // Keeps an account that has a number from skipping the SMS code that `destroy` asks for.
    if (person.mobile) throw new Refusal(403, '请先验证手机号');
    return remove(call, person);
  },
  'POST /api/user/afterDestroyAccount': (call) => {
    // Doesn't look up the account, which may already have been removed.
    call.logout();
    return true;
  },
});
