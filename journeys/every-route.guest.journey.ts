/*
 * Sweeps every route on the site once the login cookies are cleared.
 */
import { openEveryRoute } from './harness/every-route';

openEveryRoute('web', { asGuest: true });
