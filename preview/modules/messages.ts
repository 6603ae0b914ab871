/*
 * Fetches the phone's text messages from the server on request, then shows one as the control's
 * result and records it as an event.
 */
import type { TextMessage } from '../../server/accounts/codes';
import type { Simulate } from '../device';

declare module '../device' {
  interface Controls {
    /** Shows the SMS messages sent to this phone, such as login codes. */
    readMessages: void;
  }
}

const messages: Simulate = (device) => {
  let result: string | undefined;
  return {
    controls: {
      readMessages: {
        row: '短信',
        label: '查看最新短信',
        result: () => result,
        async run() {
          const answer = await device.host.fetch('/api/_stand-in/messages');
          const { data } = (await answer.json()) as { data: TextMessage[] };
          // Takes the first entry as the latest, so it relies on the server's order. An empty list
          // leaves it undefined, which gives 没有短信.
          const [latest] = data;
          result = latest ? `${latest.to}：${latest.text}` : '没有短信';
          device.record('event', latest ? `短信 ${latest.to}` : '没有短信', latest ? [latest.text] : []);
        },
      },
    },
  };
};
export default messages;
