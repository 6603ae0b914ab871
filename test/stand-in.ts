import { digestOf, PASSWORD, SHOPPER } from '../server/stand-in/shoppers';
import { callsOf } from './http';

/**
 * Calls the back end that `startBackEnd` started: "PUT /api/…", or a bare path, which is a POST if there is a
 * body and a GET otherwise. An error response throws its message.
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
