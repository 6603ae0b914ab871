import { defaultShareContent, getMallAppDomain, safeJsonParse, scheme } from '../../app/hub';
import type { PageSettings, ShareSettings } from '../records';

/** A page's share settings. Defaults to those of the shop. */
export function shareSettingsOf({ ext, path = '' }: PageSettings): ShareSettings {
  if (!ext) {
    const { title, desc, imgUrl, link } = defaultShareContent;
    return { shareTitle: title, shareSubTitle: desc, shareImg: imgUrl, link };
  }
  const settings = typeof ext === 'string' ? safeJsonParse<ShareSettings>(ext) : ext;
  return { ...settings, link: `${scheme}://${getMallAppDomain()}${path}` };
}

/** The share settings in the share button's format. */
export function shareDataOf(page: PageSettings) {
  const { shareTitle, shareSubTitle, shareImg, link } = shareSettingsOf(page);
  return { title: shareTitle, desc: shareSubTitle, imgUrl: shareImg, link };
}
