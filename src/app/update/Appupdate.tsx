/*
 * Shows the update dialog from the version and the cancel flag in the store's `common` state.
 * Declining dispatches `common/cancelAppupdate`, while accepting hands the version to `install`.
 */
import { Modal, Text, createStyles, theme } from '../../kit';
import { useDispatch, useShop } from '../store/hooks';
import { install } from './install';

/** Offers a new version on top of the current screen. A forced update can't be dismissed. */
export default function Appupdate() {
  const dispatch = useDispatch();
  const { version, isCancel } = useShop(({ common }) => ({
    version: common.version,
    isCancel: common.appupdate.isCancel,
  }));
  if (!version) return null;

  const dismiss = () => void dispatch({ type: 'common/cancelAppupdate' });
  const update = {
    text: '现在更新',
    // `install` returns false if neither URL is usable. The offer is then cancelled even when
    // forced, because the forced dialog has no other way out.
    onPress: () => {
      if (!install(version)) dismiss();
    },
  };
  return (
    <Modal
      visible={!isCancel}
      title="版本更新"
      maskClosable={!version.forcedUpdate}
      onClose={version.forcedUpdate ? undefined : dismiss}
      footer={version.forcedUpdate ? [update] : [{ text: '取消', onPress: dismiss }, update]}
    >
      <Text style={styles.text}>{version.desc}</Text>
    </Modal>
  );
}

const styles = createStyles({
  text: { fontSize: theme.font_size_heading, lineHeight: 24, color: theme.color_text_secondary },
});
