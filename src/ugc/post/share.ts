/*
 * Builds what is shared for a post. The picture is that of the first linked goods, else the post's
 * first, else the default from the settings.
 */
import type { ShareData } from '../../accounts/parts';
import { getApiDomain, isWeb, scheme } from '../../app/hub';
import { settings } from '../../base/settings';
import { page } from '../../platform/page';
import type { PostDetail } from '../records';

export const shareDataOf = ({ id, title, brief, imageUrl, itemInfo }: PostDetail): ShareData => ({
  title: title ?? '',
  desc: brief?.replace(/\s/g, '') || '暂无简介',
  imgUrl: itemInfo?.[0]?.imageUrl || imageUrl?.split(',')[0] || settings.sharePicture,
  link: `${scheme}://${isWeb ? page.host : getApiDomain()}/ugc/post-detail/${id}?isShare=true`,
});
