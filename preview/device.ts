import type { SystemModules } from '../src/platform/browser/system';
import type { NativeContracts } from '../src/platform/contracts';
import type { StandInViews } from '../src/platform/native-view-type';

type Modules = Partial<NativeContracts & SystemModules>;

/** The device's controls for the panel and the tests: name → argument type. Each simulation adds its own. */
// oxlint-disable-next-line typescript/no-empty-interface, typescript/no-empty-object-type
export interface Controls {}

export interface Control<Value> {
  /** The panel row that shows the control; several can share one. A control without a row is only for tests. */
  row?: string;
  label?: string;
  run(value: Value): unknown;
  /** The options, for a control that offers a choice. */
  choices?(): readonly (readonly [value: Value, label: string])[];
  chosen?(): Value;
  /** The initial text, for a control with a text field. With neither this nor `choices` it is a plain button. */
  text?: string;
  /** The result of the last run, which the panel shows under the control. */
  result?(): string | undefined;
}

interface Simulation {
  modules?: Modules;
  /** Simulations of the shell's native views. */
  views?: StandInViews;
  controls?: { [Name in keyof Controls]?: Control<Controls[Name]> };
  /** True if its modules only receive tracking reports, which the log lists separately. */
  reports?: boolean;
  /** Called once the app has loaded and can receive events. */
  started?(): void;
}

/** Each file in modules/ exports one of these, which creates a group of native modules and their controls. */
export type Simulate = (device: Device) => Simulation;

/** The environment that the simulated device runs in: a browser page or a test process. */
export interface Host {
  platform: 'android' | 'ios';
  /** Sends a native event to the app. */
  send(event: string, payload?: unknown): void;
  /** Survives a restart of the app. */
  storage: Pick<Storage, 'getItem' | 'setItem'>;
  files: Map<string, File>;
  /** The cookies of the app's HTTP client, read and written like `document.cookie`. */
  cookies: { read(): string; write(text: string): void };
  /** The shop's origin, and the `fetch` that reaches it. */
  origin: string;
  fetch: typeof fetch;
  /** The link that started the app. */
  startedBy?: string;
  /** Restarts the app; with `wiped`, as a fresh install. */
  restart(wiped?: boolean): void;
}

export interface Question {
  title: string;
  text?: string;
  answers: string[];
}

/** The system UI that the phone shows over the app. */
export interface SystemScreen {
  /** Whether the launch screen still covers the app. */
  launching: boolean;
  statusBar: { light: boolean; hidden: boolean };
  question?: Question & { answer(text: string): void };
  toast?: string;
  /** Set while the home screen or another app is in the foreground. */
  inFront?: { name: string; address?: string };
}

export interface LogEntry {
  id: number;
  time: number;
  kind: 'call' | 'report' | 'event';
  name: string;
  input: string;
}

const MAX_LOG_LENGTH = 2000;
/** Formats arguments for the log, truncated so that pictures and long texts don't fill it. */
const readable = (input: readonly unknown[]) =>
  input
    .map((value) => (typeof value === 'function' ? 'ƒ' : (JSON.stringify(value) ?? 'undefined')))
    .join(', ')
    .slice(0, MAX_LOG_LENGTH);

/** A simulated phone: its native modules, its controls and its system UI. */
export class Device {
  readonly screen: SystemScreen = { launching: true, statusBar: { light: false, hidden: false } };
  readonly modules: Record<string, object> = {};
  readonly views: StandInViews = {};
  readonly controls = {} as { [Name in keyof Controls]: Control<Controls[Name]> };
  log: readonly LogEntry[] = [];
  online = true;
  /** A change counter, by which the device's views know when to re-render. */
  version = 0;

  private readonly watchers = new Set<() => void>();
  private readonly atStart: (() => void)[] = [];
  private entries = 0;

  constructor(
    readonly host: Host,
    simulations: readonly Simulate[],
  ) {
    for (const simulate of simulations) {
      const { modules = {}, views, controls, reports, started } = simulate(this);
      for (const [name, module] of Object.entries(modules)) {
        this.modules[name] = this.listened(name, module, reports ? 'report' : 'call');
      }
      Object.assign(this.views, views);
      Object.assign(this.controls, controls);
      if (started) this.atStart.push(started);
    }
  }

  get platform() {
    return this.host.platform;
  }

  /** Call once the app has loaded and can receive events. */
  started() {
    for (const start of this.atStart) start();
  }

  send(event: string, payload?: unknown) {
    this.record('event', event, payload === undefined ? [] : [payload]);
    this.host.send(event, payload);
  }

  /** A request from the device itself, not from the app, to the stand-in back end. */
  post(path: string, body: object = {}) {
    const headers = { 'content-type': 'application/json' };
    return this.host.fetch(path, { method: 'POST', headers, body: JSON.stringify(body) });
  }

  /** A stored value that survives a restart of the app. */
  keep<T>(name: string, initial: T) {
    const { storage, platform } = this.host;
    const key = `device:${platform}:${name}`;
    return {
      get: (): T => {
        const text = storage.getItem(key);
        return text === null ? initial : (JSON.parse(text) as T);
      },
      set: (value: T) => {
        storage.setItem(key, JSON.stringify(value));
        this.changed();
      },
    };
  }

  /** Updates the system UI. */
  show(change: Partial<SystemScreen>) {
    Object.assign(this.screen, change);
    this.changed();
  }

  /** Sends the app to the background, behind the home screen or another app. */
  leaveApp(name: string, address?: string) {
    const away = this.screen.inFront !== undefined;
    this.show({ inFront: { name, address } });
    if (!away) this.send('appStateDidChange', { app_state: 'background' });
  }

  backToApp() {
    if (!this.screen.inFront) return;
    this.show({ inFront: undefined });
    this.send('appStateDidChange', { app_state: 'active' });
  }

  /** Shows a system dialog and resolves with the answer that the user tapped. */
  async ask(question: Question): Promise<string> {
    const answer = await new Promise<string>((done) =>
      this.show({ question: { ...question, answer: done } }),
    );
    this.show({ question: undefined });
    return answer;
  }

  record(kind: LogEntry['kind'], name: string, input: readonly unknown[]) {
    const entry = { id: ++this.entries, time: Date.now(), kind, name, input: readable(input) };
    this.log = [...this.log.slice(-499), entry];
    this.changed();
  }

  clearLog() {
    this.log = [];
    this.changed();
  }

  changed() {
    this.version++;
    for (const watcher of this.watchers) watcher();
  }

  watch = (watcher: () => void) => {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  };

  private listened(name: string, module: object, kind: 'call' | 'report') {
    return new Proxy(module, {
      get: (target, operation) => {
        const value: unknown = Reflect.get(target, operation);
        if (typeof value !== 'function') return value;
        return (...input: unknown[]) => {
          this.record(kind, `${name}.${String(operation)}`, input);
          return value.apply(target, input);
        };
      },
    });
  }
}
