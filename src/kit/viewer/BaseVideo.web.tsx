import { mediaAddress } from '../../base/api-address';

const fill = { position: 'absolute', width: '100%', height: '100%', background: 'black' } as const;

/** A video that fills its parent and autoplays, with the browser's own controls. */
export const BaseVideo = ({ uri, poster }: { uri?: string; poster?: string }) => (
  // oxlint-disable-next-line jsx-a11y/media-has-caption -- the shop's videos have none
  <video
    src={mediaAddress(uri)}
    poster={mediaAddress(poster)}
    aria-label="视频"
    autoPlay
    controls
    playsInline
    style={fill}
  />
);
