import { Modal } from '../../kit';

/** Asks before something is deleted. */
export const confirm = (title: string | null, question: string, remove: () => unknown) =>
  void Modal.alert(title, question, [{ text: '取消' }, { text: '确定', type: 'warning', onPress: remove }]);
