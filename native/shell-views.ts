/*
 * Describes the shell's own native views by their props, events and commands, and picks those of
 * one platform. `shellViewsOf` does the picking, and `describeShellViews` builds the view configs
 * from its result, turning a handler such as `onReadCode` into the event `topReadCode`. The
 * simulated renderer looks views and commands up in the same map, so a name left out here is
 * reported there as unknown.
 */
import type { NativeViews } from '../src/platform/contracts';
import type { Flavour } from './system';

/**
 * An object literal of this type has to name each key of the contract and can add none, so a
 * forgotten name fails to compile.
 */
type Names<Contract> = Record<keyof Contract, true>;
type ShellViews = {
  [Name in keyof NativeViews]: {
    /**
     * Without it the view belongs to both platforms: the filter's default then equals the platform
     * that was asked for.
     */
    only?: Flavour;
    props: Names<NativeViews[Name]['props']>;
    events: Names<NativeViews[Name]['events']>;
    commands: Names<NativeViews[Name]['commands']>;
  };
};

/**
 * Both filter views take this one prop. Each entry adds its own platform, so a phone knows one of
 * the two names.
 */
const grayFilter = { props: { gray: true }, events: {}, commands: {} } as const;

/** A runtime copy of the `NativeViews` type. The type check keeps the two in sync. */
const shellViews: ShellViews = {
  FilterViewManager: { ...grayFilter, only: 'android' },
  FilterIOSView: { ...grayFilter, only: 'ios' },
  CodeCamera: {
    props: { torchMode: true, rectOfInterest: true },
    events: { onReadCode: true },
    commands: {},
  },
  PlainVideoView: { props: { uri: true, poster: true }, events: {}, commands: {} },
  AliyunVideoView: {
    props: { autoPlay: true, msOfProgressInterval: true, videoTitle: true, pageState: true },
    events: {
      onBackClick: true,
      onFirstFrame: true,
      onCompletion: true,
      onPlayProgress: true,
      onAuthFetchError: true,
      onScreenLock: true,
      onFullScreenChanged: true,
    },
    commands: {
      setSource: true,
      startPlay: true,
      stopPlay: true,
      replay: true,
      continuePlay: true,
      retryPlay: true,
      seekTo: true,
      hideControlBar: true,
      exitFullScreen: true,
      setVideoViewFullScreen: true,
    },
  },
  AliyunVideoTipView: {
    props: { floatVisible: true },
    events: {
      onNetChange: true,
      onErrorTip: true,
      onBufferTip: true,
      onPrepareTip: true,
      onHideAllTips: true,
    },
    commands: { stopPlay: true, replay: true, continuePlay: true, retryPlay: true },
  },
  PLVCorePlayerView: {
    props: {},
    events: { onNotificationPost: true },
    commands: { loadPlayerConfig: true, deallocPlayer: true, actionCompletion: true },
  },
  RCTReaderView: {
    props: { source: true },
    events: { onChange: true },
    commands: { nextChapter: true, lastChapter: true, setChapterProgress: true },
  },
};

/** The views that this platform's shell provides, by name. */
export const shellViewsOf = (platform: Flavour) =>
  new Map(Object.entries(shellViews).filter(([, { only = platform }]) => only === platform));

/** The shell's views as React Native view configs. Created for each phone, because React Native mutates them. */
export const describeShellViews = (platform: Flavour) =>
  Object.fromEntries(
    [...shellViewsOf(platform)].map(([name, { props, events }]) => [
      name,
      {
        NativeProps: props,
        directEventTypes: Object.fromEntries(
          Object.keys(events).map((handler) => [
            handler.replace(/^on/, 'top'),
            { registrationName: handler },
          ]),
        ),
      },
    ]),
  );
