import { onAppActivity } from '../../platform/app-state';
import { isNetworkConnected, watchNetwork } from '../../platform/network';

/**
 * Runs a load that nothing else repeats. Unless the server answers, it runs again as soon as there may be a network. An
 * iPhone sold in mainland China blocks every request until its question about wireless data is answered, and may report
 * only the return to the app. Returns a function that ends this.
 */
export function untilAnswered(load: () => Promise<unknown>): () => void {
  let isRunning = false;
  let isDue = false;
  const stop = () => stops.forEach((one) => one());
  const run = () => {
    isDue = isRunning;
    if (isRunning) return;
    isRunning = true;
    load().then(stop, (failure: { status?: number } | undefined) => {
      isRunning = false;
      if (failure?.status) stop();
      else if (isDue) run();
    });
  };
  const runIfConnected = () => isNetworkConnected() && run();
  const stops = [
    watchNetwork(runIfConnected),
    onAppActivity((activity) => activity === 'active' && runIfConnected()),
  ];
  run();
  return stop;
}
