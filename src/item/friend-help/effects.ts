import { getMallAppDomain, scheme } from '../../app/hub';
import type { EffectsWith } from '../../app/store/model';
import type { ItemState } from '../records';
import * as services from '../services';
import type { FriendHelpEffects } from './records';

export const friendHelpEffects: EffectsWith<ItemState, FriendHelpEffects> = {
  async getFriendHelpData({ payload: { itemId, activityId, ...starter } }, { dispatch }) {
    const userId = Number.parseInt(String(starter.userId), 10);
    const [{ fullItem }, help] = await Promise.all([
      dispatch({ type: 'item/getFullItemStatus', payload: { itemId } }),
      services.getFriendHelpData({ userId, activityId }),
    ]);
    const { sponsorInfo, activityInfo, helpRecordInfoList, effective } = help;
    const { mainImage: itemImg = '', name: itemName = '' } = fullItem?.fullItemDTO.item ?? {};
    const { activityName = '', helpRule = null, helpSponsorList, helpAssistant = '' } = activityInfo;
    const helpers = helpRecordInfoList ?? [];
    dispatch({
      type: 'item/updateFriendHelpData',
      payload: {
        authorImg: sponsorInfo.avatarUrl ?? '',
        authorName: sponsorInfo.nickname ?? '',
        activityId,
        activityName,
        helpRule,
        helpSponsorList: helpSponsorList ?? [],
        helpAssistant,
        helperList: { total: helpers.length, data: helpers, empty: true },
        currentNum: sponsorInfo.alreadyHelpNum,
        getRewards: sponsorInfo.alreadyHelpNum >= (helpSponsorList?.[0]?.helpNum ?? 0),
        timeOut: !effective,
        itemImg,
        itemName,
        shareData: {
          title: activityName,
          imgUrl: itemImg,
          desc: itemName,
          link: `${scheme}://${getMallAppDomain()}/friendHelp/${itemId}/${userId}/${activityId}?isShare=true&itemType=ebook&app_name=mall`,
        },
      },
    });
    const user = await dispatch({ type: 'user/getUserInfo', payload: { needLogin: false } });
    if (user?.id && user.id !== userId)
      await dispatch({
        type: 'item/getFriendHelpStatus',
        payload: { userId, helpUserId: user.id, activityId },
      });
  },

  async helpFriend({ payload: { itemId, ...help } }, { dispatch }) {
    const helped = await services.helpFriend({ ...help, userId: Number(help.userId) });
    const { userId, activityId } = help;
    void dispatch({ type: 'item/getFriendHelpData', payload: { userId, itemId, activityId } });
    return helped;
  },

  async getFriendHelpStatus({ payload }, { dispatch }) {
    const alreadyHelp = await services.friendIsAlreadyHelp(payload);
    dispatch({ type: 'item/updateFriendHelpData', payload: { alreadyHelp } });
  },
};
