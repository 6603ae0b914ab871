import type { RequestHooks } from './agent';

export type RequestObserver = Partial<RequestHooks>;

const observers: RequestObserver[] = [];
/** For what follows all requests: the monitor, and who has to know that the shop answers. */
export const observeRequests = (observer: RequestObserver) => void observers.push(observer);

export const requestStart: RequestHooks['requestStart'] = (request) => {
  for (const observer of observers) observer.requestStart?.(request);
};
export const requestEnd: RequestHooks['requestEnd'] = (response, request) => {
  for (const observer of observers) observer.requestEnd?.(response, request);
};
