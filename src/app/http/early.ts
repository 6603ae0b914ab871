// The mobile site's page asks for its first data before the app is there (src/landing). The app takes the
// answers over here.

declare global {
  var earlyAnswers: Map<string, Promise<Response>> | undefined;
}

/** What the app hasn't asked for by then is too old to show. */
const EARLY_ANSWER_LIFE_MS = 30_000;

/** `_` is the time that keeps caches from answering. */
const keyOf = (url: string, { method, body }: RequestInit) =>
  `${method} ${url.replace(/[?&]_=\d+/, '')} ${body as string}`;

/** Sends a read, and leaves its answer for the app. */
export function fetchEarly(url: string, init: RequestInit) {
  const answers = (globalThis.earlyAnswers ??= new Map());
  const answer = fetch(url, init);
  const copy = answer.then((response) => response.clone());
  copy.catch(() => {});
  answers.set(keyOf(url, init), copy);
  setTimeout(() => answers.clear(), EARLY_ANSWER_LIFE_MS);
  return answer;
}

/** The answer that was left for this request, once; else the request is sent. */
export function fetchOrTakeEarly(url: string, init: RequestInit) {
  const early = globalThis.earlyAnswers?.get(keyOf(url, init));
  globalThis.earlyAnswers?.delete(keyOf(url, init));
  return early ?? fetch(url, init);
}
