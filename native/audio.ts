/** As much of a browser's audio element as the simulated player uses. It is silent, and its time stands still. */
class SilentAudio extends EventTarget {
  src = '';
  currentTime = 0;
  readonly duration = 160;
  readonly readyState = 4;
  readonly ended = false;
  readonly buffered = { length: 0 };
  paused = true;

  async play() {
    this.paused = false;
    this.dispatchEvent(new Event('play'));
  }
  pause() {
    this.paused = true;
    this.dispatchEvent(new Event('pause'));
  }
  load() {}
  removeAttribute() {}
}

/** Gives Node what the simulated player expects of a browser. Newer versions of Node have a `navigator`. */
export function installAudio() {
  Object.assign(globalThis, { Audio: SilentAudio });
  if (!('navigator' in globalThis)) Object.assign(globalThis, { navigator: {} });
}
