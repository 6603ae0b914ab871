/*
 * Sweeps every route in the phone flavour, as a signed-in shopper.
 */
import { openEveryRoute } from './harness/every-route';

openEveryRoute('android');
