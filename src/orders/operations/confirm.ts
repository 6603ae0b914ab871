import { Modal, Toast } from '../../kit';

/** The next step after a write that the server has agreed to. The shopper has been told of a failure already. */
export const afterwards = <Answer>(write: Promise<Answer>, step: (answer: NonNullable<Answer>) => unknown) =>
  write.then(
    (answer) => void (answer && step(answer)),
    () => {},
  );

export interface Question {
  title?: string;
  question: string;
  button?: string;
}

export const ask = ({ title = '', question, button = '确定' }: Question, onYes: () => unknown) =>
  void Modal.alert(title, question, [{ text: '取消' }, { text: button, type: 'primary', onPress: onYes }]);

/** Asks, writes, and on success says so and reloads. */
export const showConfirm = (
  texts: Question & { success: string },
  write: () => Promise<unknown>,
  freshDatas: () => unknown,
) =>
  ask(texts, () =>
    afterwards(write(), () => {
      Toast.info(texts.success);
      freshDatas();
    }),
  );
