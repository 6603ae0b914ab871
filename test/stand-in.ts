import { createHash } from 'node:crypto';

/** A call to the back end that `startBackEnd` has started: a POST where there is a body. A refusal throws its text. */
export async function ask<Answer = Record<string, unknown>>(path: string, body?: object) {
  const answer = await fetch(path, body && { method: 'POST', body: JSON.stringify(body) });
  const { data, error } = (await answer.json()) as { data: Answer; error?: string };
  if (error) throw new Error(error);
  return data;
}

/** As the shopper that the README names. */
export const signIn = () =>
  ask('/api/user/login', {
    loginBy: '13800138000',
    password: createHash('sha1').update('Dushu#2026').digest('hex'),
  });
