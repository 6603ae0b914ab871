import { digestOf, PASSWORD, SHOPPER } from '../server/stand-in/shoppers';
import { callsOf } from './http';

/**
 * A call to the back end that `startBackEnd` has started: "PUT /api/…", or a bare path, which is a POST where there
 * is a body. A refusal throws its text.
 */
export async function ask<Answer = Record<string, unknown>>(call: string, body?: object) {
  const method = call.startsWith('/') ? (body ? 'POST ' : 'GET ') : '';
  const { data, error } = await callsOf(fetch)(method + call, body);
  if (error) throw new Error(error);
  return data as Answer;
}

export const signInAs = (loginBy: string) =>
  ask('/api/user/login', { loginBy, password: digestOf(PASSWORD) });
export const signIn = () => signInAs(SHOPPER.mobile);
