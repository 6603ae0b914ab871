import { alreadyReported } from '../../app/hub';
import { Modal, Toast } from '../../kit';

/** Runs `step` if the call succeeds. A failure has already been shown. */
export const afterwards = <Answer>(call: Promise<Answer>, step: (answer: Answer) => unknown) =>
  call.then((answer) => void step(answer), alreadyReported);

export interface Question {
  title?: string;
  question: string;
  button?: string;
}

export const ask = ({ title = '', question, button = '确定' }: Question, onYes: () => unknown) =>
  void Modal.confirm(title, question, onYes, button);

/** Asks for confirmation, then calls `write`. After a success, says so and reloads. */
export const showConfirm = (
  texts: Question & { success: string },
  write: () => Promise<unknown>,
  reload: () => unknown,
) =>
  ask(texts, () =>
    afterwards(write(), (isDone) => {
      // A write may succeed with an empty answer.
      if (isDone !== false) Toast.info(texts.success);
      reload();
    }),
  );
