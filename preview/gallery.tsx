/*
 * Mounts a gallery of the kit's controls, extended with four chapters of app features, in the
 * page's root element. `startGallery` first installs the fake share module and mouse swiping, then
 * renders, so both are in place before a component mounts. The share panel is the one exhibit
 * defined here; the other chapters are imported.
 */
import { createRoot } from 'react-dom/client';
import { SharePanel } from '../src/accounts/sharing/SharePanel';
import { KitHost, Toast } from '../src/kit';
import { Chapter, Exhibit } from '../src/kit/gallery/Exhibit';
import Gallery from '../src/kit/gallery/Gallery';
import { NativeModules } from '../src/platform/browser/modules';
import type { ShareModule } from '../src/platform/contracts';
import { SocialChannel } from '../src/platform/social';
import { Collections, Courses, Posts } from './gallery-features';
import { swipeWithMouse } from './phone/mouse-swipes';

/** The gallery runs without the simulated device, so this fake reports every share channel as installed. */
const everyChannel: ShareModule = {
  getChannelInfo: async () =>
    Object.values(SocialChannel).map((channel) => ({
      channel,
      isChannelAppInstall: true,
      isChannelSupport: true,
      isSupportShare: true,
    })),
  // Resolves with success whatever it is given, and nothing leaves the page.
  share: async () => ({ success: true }),
};

const Sharing = () => (
  <Chapter>
    <Exhibit name="SharePanel" title="分享面板" wide>
      <SharePanel onShareResult={() => Toast.info('分享成功')} />
    </Exhibit>
  </Chapter>
);

export function startGallery() {
  // Replaces the module for the whole page, so it must come before the render.
  NativeModules.SocialShareModule = everyChannel;
  swipeWithMouse();
  createRoot(document.getElementById('root')!).render(
    <KitHost>
      <Gallery
        more={[
          { title: '分享', Chapter: Sharing },
          { title: '课程', Chapter: Courses },
          { title: '社区', Chapter: Posts },
          { title: '收藏', Chapter: Collections },
        ]}
      />
    </KitHost>,
  );
}
