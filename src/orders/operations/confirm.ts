import { alreadyReported } from '../../app/hub';
import { Toast, type useDialogs } from '../../kit';

/** Runs `step` if the call succeeds. A failure has already been shown. */
export const afterwards = <Answer>(call: Promise<Answer>, step: (answer: Answer) => unknown) =>
  call.then((answer) => void step(answer), alreadyReported);

export interface Question {
  title?: string;
  question: string;
  button?: string;
}

type Dialogs = Pick<ReturnType<typeof useDialogs>, 'confirm'>;

export const ask = (dialogs: Dialogs, { title = '', question, button }: Question, onYes: () => unknown) =>
  void dialogs.confirm(title, question, button).then((hasAgreed) => hasAgreed && onYes());

/** Asks for confirmation, then calls `write`. After a success, says so and reloads. */
export const showConfirm = (
  dialogs: Dialogs,
  texts: Question & { success: string },
  write: () => Promise<unknown>,
  reload: () => unknown,
) =>
  ask(dialogs, texts, () =>
    afterwards(write(), (isDone) => {
      // A write may succeed with an empty answer.
      if (isDone !== false) Toast.info(texts.success);
      reload();
    }),
  );
