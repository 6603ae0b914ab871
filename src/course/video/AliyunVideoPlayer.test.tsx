/*
 * Tests `AliyunVideoPlayer` against fakes of its two native views. `show` renders the player,
 * records the commands that reach the fakes, and fires native events through the props that the
 * fakes were given. The first table checks which commands the handle sends on a focused and on a
 * covered screen. The second checks which callback and which overlay flag follow from each event.
 */
import { act, render } from '@testing-library/react';
import { createRef, useImperativeHandle, type ReactNode, type Ref } from 'react';
import { afterEach, expect, test } from 'vitest';
import { FocusContext } from '../../app/navigation/hooks';
import { standInViews } from '../../platform/browser/views';
import { AliyunVideoPlayer, type FloatState, type VideoPlayerHandle } from './AliyunVideoPlayer';

/**
 * The short names prefix the recorded commands, so that one list shows both the receiver and the
 * order.
 */
const views = { video: 'AliyunVideoView', tips: 'AliyunVideoTipView' } as const;
// `standInViews` is shared module state, so the fakes are removed after each test.
afterEach(() => Object.values(views).forEach((name) => delete standInViews[name]));

function show(events: object = {}, isFocused = true) {
  const commands: string[] = [];
  const listeners: Record<string, (event: object) => void> = {};
  for (const [short, name] of Object.entries(views))
    standInViews[name] = function Fake({
      ref,
      children,
      ...props
    }: {
      ref: Ref<object>;
      children: ReactNode;
    }) {
      // Without a dependency list this runs after every render of the fake, so `listeners` holds
      // the handlers of the latest render. Both fakes write to the same object, which works
      // because their event names differ.
      useImperativeHandle(ref, () => {
        Object.assign(listeners, props);
        return { command: (...input: unknown[]) => commands.push([short, ...input].join(' ')) };
      });
      return children;
    } as never;
  const player = createRef<VideoPlayerHandle>();
  // Renders the names of the set flags as text, so that `textContent` shows the overlay state:
  // empty when no flag is set.
  const setFlags = (state: FloatState) =>
    Object.entries(state).flatMap(([name, isSet]) => (isSet ? name : []));
  const { container } = render(
    <FocusContext value={isFocused}>
      <AliyunVideoPlayer ref={player} renderFloatView={setFlags} {...events} />
    </FocusContext>,
  );
  // `act` applies the state updates before the test reads the container.
  const send = (event: string, nativeEvent: object) => act(() => listeners[event]!({ nativeEvent }));
  return { player: player.current!, commands, send, container };
}

test.each([
  ['stopPlay', ['tips stopPlay', 'video stopPlay'], true],
  ['replay', ['tips replay', 'video replay'], false],
  ['continuePlay', ['tips continuePlay', 'video continuePlay'], false],
  ['retryPlay', ['tips retryPlay', 'video retryPlay'], false],
  ['startPlay', ['video startPlay'], false],
  ['seekTo', ['video seekTo 5000'], true],
  ['hideControlBar', ['video hideControlBar'], true],
] as const)('%s sends %j; on a covered screen too: %s', (operation, sent, actsWhenCovered) => {
  for (const isFocused of [true, false]) {
    const { player, commands } = show({}, isFocused);
    // Every operation gets the position, but only `seekTo` may pass it on: the other expected
    // commands have no argument.
    player[operation](5000);
    expect(commands).toEqual(isFocused || actsWhenCovered ? sent : []);
  }
});

const failure = { errorCode: 4014, errorMsg: '断网' };

test.each([
  ['onNetChange', { is4GNet: true }, 'on4GNet', [], 'is4GNet'],
  ['onNetChange', { is4GNet: false }, 'onWifi', [], ''],
  ['onErrorTip', { ...failure, isOnError: true }, 'onError', [4014, '断网', true], 'isOnError'],
  ['onAuthFetchError', failure, 'onAuthFetchError', [4014, '断网'], ''],
  ['onBufferTip', { isBufferLoading: true }, 'onBufferStart', [], 'isBufferLoading'],
  ['onBufferTip', { isBufferLoading: false }, 'onBufferEnd', [], ''],
  ['onPrepareTip', { isOnPrepare: true }, 'onPrepareStart', [], 'isOnPrepare'],
  ['onPrepareTip', { isOnPrepare: false }, 'onPrepareEnd', [], ''],
  ['onCompletion', {}, 'onCompleted', [], 'isCompleted'],
  ['onPlayProgress', { currentPosition: 1, totalPosition: 2 }, 'onProgress', [1, 2], ''],
])('%s with %j calls %s', (event, fields, callback, input, floatFlag) => {
  const calls: unknown[][] = [];
  const { send, container } = show({ [callback]: (...given: unknown[]) => calls.push(given) });
  send(event, fields);
  expect([calls, container.textContent]).toEqual([[input], floatFlag]);
  send('onHideAllTips', {});
  expect(container.textContent).toBe('');
});
