// Parts shared by the simulated video view and live view.
import { useEffect, useImperativeHandle, useState, type Ref, type RefObject } from 'react';
import type { NativeViews } from '../../src/platform/contracts';
import type { NativeViewHandle, NativeViewName } from '../../src/platform/native-view-type';
import './media.css';

/**
 * Path data for the 24 by 24 view box in `IconButton`.
 */
const icons = {
  back: 'M15 4l-8 8 8 8',
  play: 'M8 5v14l11-7z',
  pause: 'M8 5v14M16 5v14',
  expand: 'M4 9V4h5M20 9V4h-5M4 15v5h5M20 15v5h-5',
  shrink: 'M9 4v5H4M15 4v5h5M9 20v-5H4M15 20v-5h5',
  locked: 'M5 11h14v9H5zM8 11V8a4 4 0 018 0v3',
  unlocked: 'M5 11h14v9H5zM8 11V8a4 4 0 017.5-2',
  like: 'M12 20S4 15 4 9.5A4.3 4.3 0 0112 7a4.3 4.3 0 018 2.5C20 15 12 20 12 20z',
  shop: 'M5 8h14l-1 12H6zM9 11V7a3 3 0 016 0v4',
  share: 'M12 15V4M8 8l4-4 4 4M5 13v7h14v-7',
  more: 'M5 12h.5M12 12h.5M19 12h.5',
};

export function IconButton(props: { icon: keyof typeof icons; name: string; onClick(): void }) {
  // The explicit type matters in the chat's form, where a button without one would submit it.
  return (
    <button type="button" className={`icon ${props.icon}`} aria-label={props.name} onClick={props.onClick}>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d={icons[props.icon]} />
      </svg>
    </button>
  );
}

/**
 * A missing or NaN value becomes 00.
 */
const twoDigits = (value: number) => String(Math.floor(value || 0)).padStart(2, '0');
/**
 * 125.7 seconds gives 02:05. Minutes aren't split into hours, so 3725 seconds gives 62:05.
 */
const clock = (seconds: number) => `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}`;

/**
 * Setting the position fires `seeking`, which makes `Timeline` read it back and move its
 * controlled slider.
 */
const seek = (video: HTMLVideoElement, seconds: number) => void (video.currentTime = seconds);

/** Play, pause and seek for a video element. */
export function Timeline({ video, play }: { video: RefObject<HTMLVideoElement | null>; play(): void }) {
  // A copy of the element's state for rendering; the element itself remains the source of truth.
  const [{ paused, currentTime, duration }, setShown] = useState({
    paused: true,
    currentTime: 0,
    duration: 0,
  });
  useEffect(() => {
    const element = video.current!;
    const listening = new AbortController();
    // The duration is NaN until the metadata has loaded, and is shown as 0 until then.
    const read = () =>
      setShown({ paused: element.paused, currentTime: element.currentTime, duration: element.duration || 0 });
    // `emptied` resets the display when the source is removed.
    for (const event of ['play', 'pause', 'timeupdate', 'seeking', 'durationchange', 'emptied'])
      element.addEventListener(event, read, { signal: listening.signal });
    // Catches up with whatever happened before the listeners were added.
    read();
    // One abort removes all the listeners.
    return () => listening.abort();
  }, [video]);
  return (
    <>
      {paused ? (
        <IconButton icon="play" name="播放" onClick={play} />
      ) : (
        <IconButton icon="pause" name="暂停" onClick={() => video.current?.pause()} />
      )}
      <time>{clock(currentTime)}</time>
      <input
        type="range"
        aria-label="播放进度"
        max={Math.floor(duration)}
        value={Math.floor(currentTime)}
        onChange={({ target }) => seek(video.current!, Number(target.value))}
      />
      <time>{clock(duration)}</time>
    </>
  );
}

/** Implements a native view's `command` by calling the function of that name. */
export function useCommands<Name extends NativeViewName>(
  ref: Ref<NativeViewHandle<Name>> | undefined,
  commands: () => NativeViews[Name]['commands'],
) {
  // There is no dependency list, so the handle is renewed after each commit and its functions see
  // the latest props and state. `commands` is called when a command arrives, not during rendering,
  // so it can read refs that are filled in later.
  useImperativeHandle(ref, () => ({
    command: (name, ...input) => (commands()[name] as (...input: unknown[]) => void)(...input),
  }));
}
