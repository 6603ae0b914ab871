/*
 * Joins a native video view and the native tip view inside it into one component. Commands go down
 * through the imperative handle, and native events come back up to the optional callbacks. Events
 * about tips also change `floatState`, from which `renderFloatView` draws the overlay. Commands
 * that start playback are dropped while the screen is covered, but stopping still works there.
 */
import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, type ViewProps } from 'react-native';
import { useIsFocused } from '../../app/hub';
import type { VideoTipViewCommands, VideoViewCommands, VideoViewProps } from '../../platform/contracts';
import { nativeView, type NativeViewHandle } from '../../platform/native-view';

const AliyunVideoView = nativeView('AliyunVideoView');
const AliyunVideoTipView = nativeView('AliyunVideoTipView');

/**
 * The state without any tip: it is the initial value, and what `onHideAllTips` restores.
 * `FloatState` is derived from it, so a new flag is added here.
 */
const noTips = {
  is4GNet: false,
  isOnError: false,
  isCompleted: false,
  isBufferLoading: false,
  isOnPrepare: false,
};
export type FloatState = typeof noTips;

export interface VideoPlayerHandle extends VideoViewCommands {
  /** True before the first source, and again after a refused play authorisation. */
  isPlayerSourceEmpty(): boolean;
}

export interface VideoPlayerEvents {
  onBackClick?(): void;
  onFirstFrame?(): void;
  /**
   * The last argument can only be true, because an error tip that is being withdrawn doesn't call
   * this.
   */
  onError?(errorCode: number, errorMsg: string | undefined, isOnError: true): void;
  onAuthFetchError?(errorCode: number, errorMsg: string | undefined): void;
  on4GNet?(): void;
  onWifi?(): void;
  /** Called when the state that blocked playback has cleared. */
  onReset?(): void;
  onPrepareStart?(): void;
  onPrepareEnd?(): void;
  onBufferStart?(): void;
  onBufferEnd?(): void;
  /** Milliseconds. */
  onProgress?(currentPosition: number, totalPosition: number): void;
  onCompleted?(): void;
  onScreenLock?(isScreenLock: boolean): void;
  onFullScreenChanged?(isFull: boolean): void;
}

interface Props
  extends
    VideoPlayerEvents,
    Pick<VideoViewProps, 'autoPlay' | 'msOfProgressInterval' | 'videoTitle' | 'pageState'>,
    Pick<ViewProps, 'onLayout'> {
  floatVisible?: boolean;
  /** Renders the overlay on top of the video. */
  renderFloatView?(state: FloatState): ReactNode;
  ref: Ref<VideoPlayerHandle>;
}

/** The native video view, filling its parent. It starts only while its screen is focused. */
export function AliyunVideoPlayer({
  ref,
  autoPlay,
  msOfProgressInterval,
  videoTitle,
  pageState,
  onLayout,
  floatVisible = false,
  renderFloatView,
  ...events
}: Props) {
  const isFocused = useIsFocused();
  // Keeps the handle while the screen is covered and React detaches its refs: the video must still be
  // stopped.
  const view = useRef<NativeViewHandle<'AliyunVideoView'>>(null);
  const tips = useRef<NativeViewHandle<'AliyunVideoTipView'>>(null);
  // A ref, because the handle must read the current value when it is asked, and a change needs no
  // render.
  const isEmpty = useRef(true);
  const [floatState, setFloatState] = useState(noTips);
  // Merges into the latest state rather than the rendered one. If `isBufferLoading` and `is4GNet`
  // are both set before the next render, neither update loses the other.
  const updateFloat = (fields: Partial<FloatState>) => setFloatState((before) => ({ ...before, ...fields }));

  // The methods close over `isFocused`, so the handle is rebuilt when the focus changes. A caller
  // should read its ref at each use: a handle kept from a focused screen would still start the
  // video after the screen is covered.
  useImperativeHandle(ref, () => {
    // The tip view gets the command before the video view, an order that the tests check. Both
    // refs are read at the time of the call, and a view that was never mounted is skipped.
    function tellBoth(command: keyof VideoTipViewCommands) {
      tips.current?.command(command);
      view.current?.command(command);
    }
    return {
      isPlayerSourceEmpty: () => isEmpty.current,
      // Counts as filled as soon as a source is sent, without waiting for the native side.
      // `onAuthFetchError` takes that back, so the parent can tell that a new source is needed.
      setSource(source) {
        isEmpty.current = false;
        view.current?.command('setSource', source);
      },
      // On a covered screen the command is dropped, not queued. After the focus returns, the
      // parent has to send it again.
      startPlay: () => isFocused && view.current?.command('startPlay'),
      // Has no focus check, because a video must be stoppable after another screen has covered it.
      stopPlay: () => tellBoth('stopPlay'),
      replay: () => isFocused && tellBoth('replay'),
      continuePlay: () => isFocused && tellBoth('continuePlay'),
      retryPlay: () => isFocused && tellBoth('retryPlay'),
      seekTo: (position) => view.current?.command('seekTo', position),
      hideControlBar: () => view.current?.command('hideControlBar'),
      exitFullScreen: () => view.current?.command('exitFullScreen'),
      setVideoViewFullScreen: (isFull) => view.current?.command('setVideoViewFullScreen', isFull),
    };
  }, [isFocused]);

  return (
    <AliyunVideoView
      ref={(handle) => void (view.current = handle ?? view.current)}
      style={StyleSheet.absoluteFill}
      {...{ autoPlay, msOfProgressInterval, videoTitle, pageState, onLayout }}
      onBackClick={() => events.onBackClick?.()}
      onFirstFrame={() => events.onFirstFrame?.()}
      onCompletion={() => {
        // Only `onHideAllTips` clears this flag, so the overlay can go on showing the end of the
        // video until then.
        updateFloat({ isCompleted: true });
        events.onCompleted?.();
      }}
      onPlayProgress={({ nativeEvent }) =>
        events.onProgress?.(nativeEvent.currentPosition, nativeEvent.totalPosition)
      }
      onAuthFetchError={({ nativeEvent }) => {
        isEmpty.current = true;
        events.onAuthFetchError?.(nativeEvent.errorCode, nativeEvent.errorMsg);
      }}
      onScreenLock={({ nativeEvent }) => events.onScreenLock?.(nativeEvent.isScreenLock)}
      onFullScreenChanged={({ nativeEvent }) => events.onFullScreenChanged?.(nativeEvent.isFull)}
    >
      <AliyunVideoTipView
        ref={(handle) => void (tips.current = handle ?? tips.current)}
        style={StyleSheet.absoluteFill}
        floatVisible={floatVisible}
        onNetChange={({ nativeEvent: { is4GNet } }) => {
          updateFloat({ is4GNet });
          (is4GNet ? events.on4GNet : events.onWifi)?.();
        }}
        onErrorTip={({ nativeEvent: { isOnError, errorCode, errorMsg } }) => {
          // An event with `isOnError` false only clears the flag. `onError` is called for a real
          // error alone.
          updateFloat({ isOnError });
          if (isOnError) events.onError?.(errorCode, errorMsg, true);
        }}
        onBufferTip={({ nativeEvent: { isBufferLoading } }) => {
          updateFloat({ isBufferLoading });
          (isBufferLoading ? events.onBufferStart : events.onBufferEnd)?.();
        }}
        onPrepareTip={({ nativeEvent: { isOnPrepare } }) => {
          updateFloat({ isOnPrepare });
          (isOnPrepare ? events.onPrepareStart : events.onPrepareEnd)?.();
        }}
        onHideAllTips={() => {
          // Replaces the whole state instead of merging, so that no flag survives, whichever were
          // set. Only then is the parent told that playback is no longer blocked.
          setFloatState(noTips);
          events.onReset?.();
        }}
      >
        {renderFloatView?.(floatState)}
      </AliyunVideoTipView>
    </AliyunVideoView>
  );
}
