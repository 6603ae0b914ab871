import { createContext, use } from 'react';
import type { Context } from 'react';

export interface ShellScreen {
  routeName: string;
  params: Record<string, unknown>;
  /** 0 on the home tabs, n on the n-th screen above them. */
  step: number;
}

/** A picked picture, as the upload endpoint takes it. */
export interface PictureRecord {
  /** Base64, without the `data:` prefix. */
  data: string;
  [attribute: string]: unknown;
}

/** All that the kit needs of the shell. The object stays the same for the app's life; what changes comes by hook. */
export interface Shell {
  goBack(): void;
  /** Back to the home tabs, with the first one in front. */
  goHome(): void;
  navigate(routeName: string, params?: Record<string, unknown>): void;
  /** The same link classification and safety check as every other link of the app. */
  openLink(url: string): void;
  /** Answers the stored picture's address; rejects with the agent's failure. */
  upload(picture: PictureRecord): Promise<string>;
  useCurrentScreen(): ShellScreen;
  /** Tells the shopper of a failed request that no effect made, as the store does for effects. */
  reportFailure(failure: unknown): void;
  /** The server's reason for a failure that no retry would change. */
  refusalOf(failure: unknown): string | undefined;
  useIsFocused(): boolean;
  /** How often somebody has signed in or out, and how often out. */
  useLoginCounts(): { changes: number; logouts: number };
  useOnline(): boolean;
  useEffectState(effect: string | readonly string[]): { loading: boolean; failure: unknown };
  /** Contexts of the screen that its sheets and dialogs must still find, though they are drawn above it. */
  screenContexts: readonly Context<unknown>[];
}

/** Stands in where no app is around: tests and the gallery. */
export const fallbackShell: Shell = {
  goBack() {},
  goHome() {},
  navigate() {},
  openLink() {},
  upload: () => Promise.reject(new Error('no shell to upload through')),
  useCurrentScreen: () => fallbackScreen,
  reportFailure() {},
  refusalOf: () => undefined,
  useIsFocused: () => true,
  useLoginCounts: () => ({ changes: 0, logouts: 0 }),
  useOnline: () => true,
  useEffectState: () => idle,
  screenContexts: [],
};
const fallbackScreen: ShellScreen = { routeName: '', params: {}, step: 0 };
const idle = { loading: false, failure: undefined };

export const ShellContext = createContext<Shell>(fallbackShell);
export const useShell = () => use(ShellContext);

// The shell object is one for the app's life, and so are its hooks.
// oxlint-disable react/hooks
export const useCurrentScreen = () => useShell().useCurrentScreen();
export const useOnline = () => useShell().useOnline();
export const useEffectState = (effect: string | readonly string[]) => useShell().useEffectState(effect);
