/*
 * Simulates the native video view and the tips laid over it. `VideoView` owns the video element
 * and one player engine, and passes a mutable listeners object to the tip view through a context.
 * Both views write their latest props into that object after each commit, so the engine and the
 * connection watcher call current callbacks without being rebuilt.
 */
import { createContext, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { NativeViewProps } from '../../src/platform/native-view-type';
import { connection } from '../connection';
import type { Device } from '../device';
import type { Library } from './library';
import { IconButton, Timeline, useCommands } from './parts';
import { createVideoPlayer, type Listeners } from './video-player';

const ListenersContext = createContext<Listeners>({});

export const createVideoTipView = (device: Device) =>
  function VideoTipView({ children, ref, ...props }: NativeViewProps<'AliyunVideoTipView'>) {
    const listeners = use(ListenersContext);
    useLayoutEffect(() => void Object.assign(listeners, { tips: props }));
    useEffect(() => {
      // Remembers the last connection, so device changes that leave it alone are ignored. Losing
      // the network isn't reported but is remembered: going from cellular to none and back reports
      // cellular again.
      let known = connection(device).get();
      return device.watch(() => {
        const now = connection(device).get();
        if (now === known) return;
        known = now;
        if (now !== 'none') listeners.tips?.onNetChange?.({ nativeEvent: { is4GNet: now === 'cellular' } });
      });
    }, [listeners]);
    const hideAllTips = () => props.onHideAllTips?.({ nativeEvent: {} });
    useCommands(ref, () => ({
      stopPlay: () => props.onBufferTip?.({ nativeEvent: { isBufferLoading: false } }),
      replay: hideAllTips,
      continuePlay: hideAllTips,
      retryPlay: hideAllTips,
    }));
    // Hiding removes the children only. The component stays mounted, so its effects keep running.
    return props.floatVisible ? <div className="tips">{children}</div> : null;
  };

export const createVideoView = (library: Library) =>
  function VideoView({ children, ref, ...props }: NativeViewProps<'AliyunVideoView'>) {
    const video = useRef<HTMLVideoElement>(null);
    const engine = useRef<ReturnType<typeof createVideoPlayer>>(undefined);
    // One object for the life of the view. It is mutated in place and never replaced, so updating
    // it causes no render.
    const [listeners] = useState<Listeners>({});
    const [isFull, setFull] = useState(false);
    const [isLocked, setLocked] = useState(false);
    const [hasBar, setHasBar] = useState(true);
    useLayoutEffect(() => {
      Object.assign(listeners, { view: props });
      // Created once, and only here, because the engine needs the mounted element.
      engine.current ??= createVideoPlayer(video.current!, library, listeners);
    });
    // Frees a downloaded file's object URL and makes the engine ignore a load that is still
    // pending.
    useEffect(() => () => engine.current?.release(), []);

    const lock = (isScreenLock: boolean) => {
      setLocked(isScreenLock);
      props.onScreenLock?.({ nativeEvent: { isScreenLock } });
    };
    const setVideoViewFullScreen = (next: boolean) => {
      // Keeps the event to real changes, whoever asks: the app, the back button or the bar.
      if (next === isFull) return;
      // The lock button is drawn only in full screen, and a locked view has no bar. Leaving while
      // locked would strand the small view without controls.
      if (isLocked) lock(false);
      setFull(next);
      props.onFullScreenChanged?.({ nativeEvent: { isFull: next } });
    };
    const exitFullScreen = () => setVideoViewFullScreen(false);
    useCommands(ref, () => ({
      ...engine.current!,
      setVideoViewFullScreen,
      exitFullScreen,
      // The bar comes back when the video is tapped.
      hideControlBar: () => setHasBar(false),
    }));

    return (
      <div className={isFull ? 'player full' : 'player'}>
        <div className="stage">
          {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- the recordings have none */}
          <video ref={video} playsInline onClick={() => setHasBar(true)} />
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
          {!isLocked && hasBar && (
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
