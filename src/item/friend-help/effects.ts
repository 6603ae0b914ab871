/*
 * Loads a friend-help campaign and submits a friend's help. `getFriendHelpData` combines item
 * status, campaign record and the shopper's own help status into one `FriendHelpState`, stored
 * under `helpKey`. `helpFriend` triggers that load again, so the page picks up the new count from
 * the state.
 */
import { getMallAppDomain, scheme } from '../../app/hub';
import type { EffectsWith } from '../../app/store/model';
import type { ItemState } from '../records';
import * as services from '../services';
import { helpKey } from './key';
import type { FriendHelpEffects, FriendHelpState } from './records';

export const friendHelpEffects: EffectsWith<ItemState, FriendHelpEffects> = {
  async getFriendHelpData({ payload }, { dispatch, put, state }) {
    const { itemId, activityId } = payload;
    // The address may carry the id as text; the service and the comparison with `user.id` below
    // need a number.
    const userId = Number.parseInt(String(payload.userId), 10);
    const [{ fullItem }, answer, alreadyHelp] = await Promise.all([
      dispatch({ type: 'item/getFullItemStatus', payload: { itemId } }),
      services.getFriendHelpData({ userId, activityId }),
      // The page works without this check: the server refuses a second help anyway.
      dispatch({ type: 'item/getFriendHelpStatus', payload: { userId, activityId } }).catch(
        () => !!state().friendHelpData[helpKey(payload)]?.alreadyHelp,
      ),
    ]);
    const { sponsorInfo, activityInfo, helpRecordInfoList, effective } = answer;
    const { mainImage = '', name: itemName = '' } = fullItem?.fullItemDTO.item ?? {};
    // Levels that need no helpers are dropped and the server's order is kept, so the first
    // remaining level decides `getRewards`: with a first level of 3, the third helper unlocks it.
    const helpSponsorList = (activityInfo?.helpSponsorList ?? [])
      .filter(({ helpNum }) => helpNum > 0)
      .map(({ helpNum, helpAward }) => ({ helpNum, helpAward: helpAward ?? '' }));
    const currentNum = sponsorInfo?.alreadyHelpNum ?? 0;
    const help: FriendHelpState = {
      authorImg: sponsorInfo?.avatarUrl ?? '',
      authorName: sponsorInfo?.nickname ?? '',
      helpRule: activityInfo?.helpRule ?? null,
      helpSponsorList,
      helperList: helpRecordInfoList ?? [],
      currentNum,
      getRewards: currentNum >= (helpSponsorList[0]?.helpNum ?? 0),
      timeOut: !effective,
      alreadyHelp,
      itemName,
      shareData: {
        title: activityInfo?.activityName ?? '',
        imgUrl: mainImage,
        desc: itemName,
        link: `${scheme}://${getMallAppDomain()}/friendHelp/${itemId}/${userId}/${activityId}?isShare=true&itemType=ebook&app_name=mall`,
      },
    };
    put({ friendHelpData: { ...state().friendHelpData, [helpKey(payload)]: help } });
  },

  async getFriendHelpStatus({ payload }, { dispatch }) {
    const user = await dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
    // Visitors without a login and initiators on their own campaign get false without a request.
    if (!user?.id || user.id === payload.userId) return false;
    return !!(await services.friendIsAlreadyHelp({ ...payload, helpUserId: user.id }));
  },

  async helpFriend({ payload: { helpUserId, ...address } }, { dispatch }) {
    const { userId, activityId } = address;
    const helped = await services.helpFriend({ userId: Number(userId), activityId, helpUserId });
    // Not awaited, so the caller gets its answer without waiting for the reload. If the help
    // request rejects, this line isn't reached.
    void dispatch({ type: 'item/getFriendHelpData', payload: address });
    return helped;
  },
};
