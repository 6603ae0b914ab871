import { readFileSync } from 'node:fs';
import vm from 'node:vm';
import { createEngine } from './engine';
import type { createViews } from './views';

interface Task {
  run: ((late: boolean) => unknown) | null;
}

/** Without this scheduler React runs only in microtasks, which starves the timers. */
function createScheduler() {
  const later = (task: Task) =>
    setImmediate(() => {
      const rest = task.run?.(false);
      if (typeof rest !== 'function') return;
      task.run = rest as Task['run'];
      later(task);
    });
  return {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_scheduleCallback(_priority: number, run: Task['run']) {
      const task: Task = { run };
      later(task);
      return task;
    },
    unstable_cancelCallback(task: Task) {
      task.run = null;
    },
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: () => performance.now(),
  };
}

export interface RuntimeOptions {
  bundle: string;
  views: ReturnType<typeof createViews>['manager'];
  /** Describes the shell's own views to React Native. */
  shellViews: object;
  /** The modules of React Native itself and of packages. */
  systemModule: (name: string) => object | null;
  /** The modules of the app's own shell. */
  appModules: Record<string, object>;
  onLog: (level: string, text: string) => void;
}

type Callable = Record<string, (...input: unknown[]) => unknown>;

/** Loads a phone's bundle with the globals that the native shell would provide. */
export function startRuntime({ bundle, views, shellViews, systemModule, appModules, onLog }: RuntimeOptions) {
  const callable: Record<string, () => Callable> = {};
  const log =
    (level: string) =>
    (...args: unknown[]) =>
      onLog(level, args.map((one) => String((one as Error)?.stack ?? one)).join(' '));

  const context = createEngine({
    console: Object.fromEntries(
      ['log', 'info', 'debug', 'warn', 'error', 'trace', 'group', 'groupEnd', 'table', 'assert'].map(
        (level) => [level, log(level)],
      ),
    ),
    setTimeout,
    clearTimeout,
    setInterval,
    clearInterval,
    setImmediate,
    clearImmediate,
    queueMicrotask,
    requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(performance.now()), 8),
    cancelAnimationFrame: clearTimeout,
    performance: { now: () => performance.now() },

    RN$Bridgeless: true,
    RN$hasHandledFatalException: () => false,
    RN$notifyOfFatalException() {},
    RN$registerCallableModule(name: string, load: () => Callable) {
      callable[name] = load;
    },
    __turboModuleProxy: systemModule,
    nativeModuleProxy: appModules,
    nativeFabricUIManager: views,
    RN$LegacyInterop_UIManager_getConstants: () => shellViews,
    nativeRuntimeScheduler: createScheduler(),
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook: (text: string, level: number) =>
      onLog(['debug', 'log', 'warn', 'error'][level]!, text),
  });
  vm.runInContext('globalThis.global = globalThis', context);
  vm.runInContext(readFileSync(bundle, 'utf8'), context, { filename: bundle });

  return {
    /** Calls a JS module from the native side, such as `AppRegistry`. */
    call: (module: string, operation: string, ...input: unknown[]) =>
      callable[module]!()[operation]!(...input),
    /** Ends what `runApplication` has started with this root tag. */
    stop: (rootTag: number) => (context.RN$stopSurface as (rootTag: number) => void)(rootTag),
  };
}
