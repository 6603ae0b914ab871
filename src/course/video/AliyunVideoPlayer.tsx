import { useImperativeHandle, useRef, type ReactNode, type Ref } from 'react';
import { StyleSheet } from 'react-native';
import type { VideoFailure, VideoViewCommands } from '../../platform/contracts';
import { nativeView, type NativeViewHandle } from '../../platform/native-view';

const AliyunVideoView = nativeView('AliyunVideoView');
const AliyunVideoTipView = nativeView('AliyunVideoTipView');

const MS_OF_SYNC_INTERVAL = 10_000;

/** The player's error codes that the app tells apart. */
export const ALIYUN_ErrorCode = {
  ALIVC_ERR_INVALID_INPUTFILE: 4003,
  ALIVC_ERR_NO_INPUTFILE: 4004,
  ALIVC_ERR_LOADING_TIMEOUT: 4008,
  ALIVC_ERR_NO_NETWORK: 4014,
} as const;

export interface VideoPlayerHandle extends VideoViewCommands {
  /** True before the first source, and again after a refused play authorisation. */
  isPlayerSourceEmpty(): boolean;
}

export interface VideoPlayerEvents {
  onBackClick(): void;
  onError(failure: VideoFailure): void;
  /** Whatever held the video up is over, or a new try begins. */
  onReset(): void;
  onBuffer(isBuffering: boolean): void;
  onProgress(positionMs: number): void;
  onCompleted(): void;
  onScreenLock(isScreenLock: boolean): void;
  onFullScreenChanged(isFull: boolean): void;
}

interface Props extends VideoPlayerEvents {
  videoTitle?: string;
  /** What lies over the picture. */
  children?: ReactNode;
  ref: Ref<VideoPlayerHandle>;
}

/** The shell's video view, filling its parent. A source loads without starting. */
export function AliyunVideoPlayer({ ref, videoTitle, children, ...events }: Props) {
  // Kept while the screen is covered and its refs are let go: the video must still be stopped then.
  const view = useRef<NativeViewHandle<'AliyunVideoView'>>(null);
  const isEmpty = useRef(true);
  useImperativeHandle(
    ref,
    () => ({
      isPlayerSourceEmpty: () => isEmpty.current,
      setSource(source) {
        isEmpty.current = false;
        view.current?.command('setSource', source);
      },
      startPlay: () => view.current?.command('startPlay'),
      stopPlay: () => view.current?.command('stopPlay'),
      replay: () => view.current?.command('replay'),
      continuePlay: () => view.current?.command('continuePlay'),
      exitFullScreen: () => view.current?.command('exitFullScreen'),
      setVideoViewFullScreen: (isFull) => view.current?.command('setVideoViewFullScreen', isFull),
    }),
    [],
  );
  return (
    <AliyunVideoView
      ref={(handle) => void (view.current = handle ?? view.current)}
      style={StyleSheet.absoluteFill}
      autoPlay={false}
      msOfProgressInterval={MS_OF_SYNC_INTERVAL}
      videoTitle={videoTitle}
      onBackClick={events.onBackClick}
      onCompletion={events.onCompleted}
      onPlayProgress={({ nativeEvent }) => events.onProgress(nativeEvent.currentPosition)}
      onAuthFetchError={({ nativeEvent }) => {
        isEmpty.current = true;
        events.onError(nativeEvent);
      }}
      onScreenLock={({ nativeEvent }) => events.onScreenLock(nativeEvent.isScreenLock)}
      onFullScreenChanged={({ nativeEvent }) => events.onFullScreenChanged(nativeEvent.isFull)}
    >
      <AliyunVideoTipView
        style={StyleSheet.absoluteFill}
        floatVisible={!!children}
        onErrorTip={({ nativeEvent }) => nativeEvent.isOnError && events.onError(nativeEvent)}
        onBufferTip={({ nativeEvent }) => events.onBuffer(nativeEvent.isBufferLoading)}
        onPrepareTip={({ nativeEvent }) => nativeEvent.isOnPrepare && events.onReset()}
        onHideAllTips={events.onReset}
      >
        {children}
      </AliyunVideoTipView>
    </AliyunVideoView>
  );
}
