/*
 * Serves the chat plugin's script and answers the session request that its panel posts. Without a
 * web token the visitor gets the guest greeting; otherwise the signature must match and the nonce
 * must be new.
 */
import { createHash } from 'node:crypto';
import { settings } from '../../src/base/settings';
import { Refusal, Reply } from '../core/answer';
import { defineRoutes } from '../core/router';
import { state } from '../core/state';
import { pluginScript } from './plugin';

const usedNonces = () => state('chat nonces', () => new Set<string>());
const greeting = (name: string) => `${name}，您好！请问有什么可以帮您？`;

/** The chat service's endpoints that the mobile site uses. */
export const routes = defineRoutes({
  'GET /chat/plugin.js': () => new Reply('text/javascript; charset=utf-8', pluginScript),
  'POST /chat/session': (call) => {
    const { c_name, web_token, nonce, timestamp, signature } = call.body();
    if (!web_token) return greeting('访客');
    const signed = `nonce=${nonce}&timestamp=${timestamp}&web_token=${web_token}&${settings.chat.userKey}`;
    const expected = createHash('md5').update(signed).digest('hex').toUpperCase();
    if (signature !== expected || usedNonces().has(String(nonce))) throw new Refusal(403, '身份验证失败');
    // Recorded only once both checks have passed, so a refused request doesn't use up its nonce.
    usedNonces().add(String(nonce));
    return greeting(String(c_name || web_token));
  },
});
