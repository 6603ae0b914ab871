import { createContext, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { ReactNode, Ref } from 'react';
import type { VideoTipViewProps, VideoViewProps } from '../../src/platform/contracts';
import type { NativeViewHandle } from '../../src/platform/native-view-type';
import type { Library } from './library';
import { IconButton, Timeline, useCommands } from './parts';
import { createVideoPlayer, type Listeners } from './video-player';

const ListenersContext = createContext<Listeners>({});

export function VideoTipView({ children, ...props }: VideoTipViewProps & { children?: ReactNode }) {
  const listeners = use(ListenersContext);
  useLayoutEffect(() => void Object.assign(listeners, { tips: props }));
  return props.floatVisible ? <div className="tips">{children}</div> : null;
}

type Props = VideoViewProps & { children?: ReactNode; ref?: Ref<NativeViewHandle<'AliyunVideoView'>> };

export const createVideoView = (library: Library) =>
  function VideoView({ children, ref, ...props }: Props) {
    const video = useRef<HTMLVideoElement>(null);
    const engine = useRef<ReturnType<typeof createVideoPlayer>>(undefined);
    const [listeners] = useState<Listeners>({});
    const [isFull, setFull] = useState(false);
    const [isLocked, setLocked] = useState(false);
    useLayoutEffect(() => {
      Object.assign(listeners, { view: props });
      engine.current ??= createVideoPlayer(video.current!, library, listeners);
    });
    useEffect(() => () => engine.current?.release(), []);

    const lock = (isScreenLock: boolean) => {
      setLocked(isScreenLock);
      props.onScreenLock?.({ nativeEvent: { isScreenLock } });
    };
    const setVideoViewFullScreen = (next: boolean) => {
      if (next === isFull) return;
      if (isLocked) lock(false);
      setFull(next);
      props.onFullScreenChanged?.({ nativeEvent: { isFull: next } });
    };
    const exitFullScreen = () => setVideoViewFullScreen(false);
    useCommands(ref, () => ({
      ...engine.current!,
      setVideoViewFullScreen,
      exitFullScreen,
    }));

    return (
      <div className={isFull ? 'player full' : 'player'}>
        <div className="stage">
          {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- the recordings have none */}
          <video ref={video} playsInline />
          {isFull && !isLocked && (
            <div className="bar top">
              <IconButton icon="back" name="返回小窗" onClick={exitFullScreen} />
              <span>{props.videoTitle}</span>
            </div>
          )}
          {isFull && (
            <IconButton
              icon={isLocked ? 'locked' : 'unlocked'}
              name={isLocked ? '解锁屏幕' : '锁定屏幕'}
              onClick={() => lock(!isLocked)}
            />
          )}
          {!isLocked && (
            <div className="bar bottom">
              <Timeline video={video} play={() => engine.current?.startPlay()} />
              <IconButton
                icon={isFull ? 'shrink' : 'expand'}
                name={isFull ? '退出全屏' : '全屏'}
                onClick={() => setVideoViewFullScreen(!isFull)}
              />
            </div>
          )}
          <ListenersContext value={listeners}>{children}</ListenersContext>
        </div>
      </div>
    );
  };
