import { Modal, Toast } from '../../kit';

/** The next step after a call that has succeeded. The shopper has been told of a failure already. */
export const afterwards = <Answer>(call: Promise<Answer>, step: (answer: Answer) => unknown) =>
  call.then(
    (answer) => void step(answer),
    () => {},
  );

export interface Question {
  title?: string;
  question: string;
  button?: string;
}

export const ask = ({ title = '', question, button = '确定' }: Question, onYes: () => unknown) =>
  void Modal.confirm(title, question, onYes, button);

/** Asks and writes. When the server answers a true value, it says so and reloads. */
export const showConfirm = (
  texts: Question & { success: string },
  write: () => Promise<unknown>,
  freshDatas: () => unknown,
) =>
  ask(texts, () =>
    afterwards(write(), (isDone) => {
      if (!isDone) return;
      Toast.info(texts.success);
      freshDatas();
    }),
  );
