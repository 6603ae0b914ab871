/*
 * Turns a book into the data for the share dialog, with a link that marks the item as an ebook and
 * the visit as shared.
 */
import type { ShareData } from '../../accounts/parts';
import { defaultShareContent, getMallAppDomain, isWeb, scheme } from '../../app/hub';
import type { ItemDTO } from '../../item/records';
import { page } from '../../platform/page';

/**
 * An empty `advertise` falls through to the default text, just as a missing one does.
 */
export const formatShareData = ({ id, name, mainImage = '', advertise }: ItemDTO): ShareData => ({
  title: name,
  link: `${scheme}://${isWeb ? page.host : getMallAppDomain()}/items/${id}?itemType=ebook&isShare=true`,
  imgUrl: mainImage,
  desc: advertise || defaultShareContent.desc || '亲爱的，快来看看这件正品好物吧!',
});
