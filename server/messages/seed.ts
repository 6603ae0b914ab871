/*
 * Provides the sample messages that the message routes turn into stored ones, by adding ids, type
 * names and send times. Ages are given in hours, so the samples look recent whenever the server
 * starts its list. Pictures and links that depend on a book look it up in the catalogue by name.
 */
import type { UserMessage } from '../../src/accounts/user-data/records';
import type { InteractiveMessageContent } from '../../src/usercenter/messages/interaction';
import { itemNamed } from '../catalogue';

type Seed = Omit<UserMessage, 'messageId' | 'messageType' | 'sendTime'> & {
  /**
   * Must be one of the ids in the routes' `types`, or looking up its name fails.
   */
  typeId: number;
  /**
   * Must rise within a type, as 2, 26 and 98 do for type 10, because the list is stored in this
   * order and its first entry counts as the latest.
   */
  hoursAgo: number;
};

/**
 * Interactive messages carry a whole object in the text field `messageContent`, so it is stored as
 * JSON. The parameter's type checks the fields before they become a string.
 */
const interaction = (content: InteractiveMessageContent) => JSON.stringify(content);

/** The first shopper's messages: one for each layout, the latest of each type first. */
export function messageSeed(): Seed[] {
  const book = itemNamed('红楼梦');
  const imageUrl = `/picture/item/${book.id}.png`;
  // Shared by the comment and the like, so both show the same title and lead to the same page.
  const post = { title: '读《浮生六记》：把日子过成值得记的样子', address: '/ugc/my-post' };
  return [
    {
      typeId: 1,
      hoursAgo: 5,
      messageTitle: '您的包裹已发出',
      messageContent: '《红楼梦》等2件商品已由仓库发出，点击查看物流。',
      imageUrl,
      redirectUrl: '/buyer/order',
      unread: true,
    },
    {
      typeId: 1,
      hoursAgo: 29,
      messageTitle: '订单支付成功',
      messageContent: '我们正在为您备货，发货后会第一时间通知您。',
    },
    {
      typeId: 2,
      hoursAgo: 75,
      messageTitle: '退款已原路退回',
      messageContent: '您的售后申请已处理完毕，退款预计1至3个工作日到账。',
      redirectUrl: '/aftersalelist?tabIndex=1',
    },
    {
      typeId: 3,
      hoursAgo: 30,
      messageTitle: '您有一张优惠券待使用',
      messageContent: '图书满100减20，别错过。',
      redirectUrl: '/user/coupons',
      unread: true,
    },
    {
      typeId: 3,
      hoursAgo: 52,
      messageTitle: '民国书房专题上线',
      messageContent: '听雨夜，读旧小说：《雨巷》《背影》《茶馆》新近到货。',
      imageUrl: '/picture/banner/topic-shanghai.png',
      imageSize: 1,
      redirectUrl: `/items/${itemNamed('雨巷').id}`,
      unread: true,
    },
    {
      typeId: 10,
      hoursAgo: 2,
      messageContent: interaction({
        messageType: 4,
        nickName: '灯下客',
        avatar: '/picture/avatar/7.png',
        title: '评论了你的帖子',
        messageContent: '读到芸娘藏粥那一段，放下书笑了很久。',
        evaluatedContent: post.title,
      }),
      redirectUrl: post.address,
      unread: true,
    },
    {
      typeId: 10,
      hoursAgo: 26,
      messageContent: interaction({
        messageType: 1,
        mobile: '13912345678',
        title: '赞了你的帖子',
        evaluatedContent: post.title,
        size: 12,
      }),
      redirectUrl: post.address,
    },
    {
      typeId: 10,
      hoursAgo: 98,
      messageContent: interaction({
        messageType: 6,
        title: '审核通知',
        messageContent: '您的帖子已通过审核，感谢分享。',
      }),
    },
  ];
}
