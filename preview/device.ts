import type { SystemModules } from '../src/platform/browser/system';
import type { NativeContracts } from '../src/platform/contracts';
import type { StandInViews } from '../src/platform/native-view-type';

type Modules = Partial<NativeContracts & SystemModules>;

/** What the panel and the tests do with the device: name → what it takes. Simulations add theirs. */
// oxlint-disable-next-line typescript/no-empty-interface, typescript/no-empty-object-type
export interface Controls {}

export interface Control<Value> {
  /** The panel's row; controls that share one stand side by side. Without a row only tests reach the control. */
  row?: string;
  label?: string;
  run(value: Value): unknown;
  /** One of these is chosen ... */
  choices?(): readonly (readonly [value: Value, label: string])[];
  chosen?(): Value;
  /** ... or the value is typed, with this to start from. Else the control is a plain button. */
  text?: string;
  /** What the last run came to; the panel shows it under the control. */
  result?(): string | undefined;
}

interface Simulation {
  modules?: Modules;
  /** What stands in for the shell's own views. */
  views?: StandInViews;
  controls?: { [Name in keyof Controls]?: Control<Controls[Name]> };
  /** Its modules only receive tracking reports; the log lists them separately. */
  reports?: boolean;
  /** Runs when the app listens. */
  started?(): void;
}

/** A file in modules/ exports one of these: a family of native modules and what can be done to them. */
export type Simulate = (device: Device) => Simulation;

/** The environment that the simulated device runs in: a browser page or a test process. */
export interface Host {
  platform: 'android' | 'ios';
  /** Hands an event to the app. */
  send(event: string, payload?: unknown): void;
  /** Outlives a restart of the app. */
  storage: Pick<Storage, 'getItem' | 'setItem'>;
  files: Map<string, File>;
  /** The cookies of the app's HTTP client, read and written like `document.cookie`. */
  cookies: { read(): string; write(text: string): void };
  /** Scheme and host of the shop, and how the app's HTTP client reaches it. */
  origin: string;
  fetch: typeof fetch;
  /** The link that started the app. */
  startedBy?: string;
  /** Starts the app anew; `wiped` as if it had just been installed. */
  restart(wiped?: boolean): void;
}

export interface Question {
  title: string;
  text?: string;
  answers: string[];
}

/** What the phone itself draws over the app. */
export interface SystemScreen {
  /** The launch picture hides the app until it is ready. */
  launching: boolean;
  statusBar: { light: boolean; hidden: boolean };
  question?: Question & { answer(text: string): void };
  toast?: string;
  /** What the user sees instead of the app: the home screen, or a program that the app has opened. */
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
/** Pictures and long texts are cut, or the log would hold the app's whole traffic. */
const readable = (input: readonly unknown[]) =>
  input
    .map((value) => (typeof value === 'function' ? 'ƒ' : (JSON.stringify(value) ?? 'undefined')))
    .join(', ')
    .slice(0, MAX_LOG_LENGTH);

/** A simulated phone: its modules, what is done to it from outside, and what it draws itself. */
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

  /** The app's code has loaded and listens. */
  started() {
    for (const start of this.atStart) start();
  }

  send(event: string, payload?: unknown) {
    this.record('event', event, payload === undefined ? [] : [payload]);
    this.host.send(event, payload);
  }

  /** A call of the device itself to the stand-in back end. */
  post(path: string, body: object = {}) {
    const headers = { 'content-type': 'application/json' };
    return this.host.fetch(path, { method: 'POST', headers, body: JSON.stringify(body) });
  }

  /** A value that outlives a restart of the app. */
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

  /** Lays something over the app, or takes it away. */
  show(change: Partial<SystemScreen>) {
    Object.assign(this.screen, change);
    this.changed();
  }

  /** The home screen, or another program that the app opened, takes the app's place. */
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

  /** A dialog of the system; resolves with the answer that was tapped. */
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
