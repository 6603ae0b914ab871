/*
 * Takes a barcode typed by hand and opens `ScanShoppingResult` with it, the same screen that a
 * barcode scanned in store mode leads to. The link under the form goes back, which is the scanner
 * when the shopper came from there.
 */
import { Keyboard } from 'react-native';
import { useNavigation } from '../../app/hub';
import { BasePage, PackForm, Pressable, Text, createStyles, theme, type PackInputField } from '../../kit';

/**
 * `name` is the key under which `lookUp` receives the entry, so the two must change together.
 */
const barcodeField: PackInputField<'barcode'> = {
  name: 'barcode',
  text: '请输入商品下方的编码',
  content: 'digits',
  rules: [{ required: true }],
  errorTip: '商品编码不能为空',
};

/** Manual entry, for a barcode that doesn't scan. */
export default function ManualInputScreen() {
  const { navigate, goBack } = useNavigation();
  const lookUp = ({ barcode }: { barcode: string }) => {
    Keyboard.dismiss();
    navigate('ScanShoppingResult', { barcode });
  };
  return (
    <BasePage title="手动输入">
      <PackForm packInputArray={[barcodeField]} submitText="确认" onSubmit={lookUp}>
        <Pressable role="button" name="切换为扫码" onPress={goBack} style={styles.switch}>
          <Text style={styles.switchText}>切换为扫码&gt;</Text>
        </Pressable>
      </PackForm>
    </BasePage>
  );
}

const styles = createStyles({
  switch: {
    alignSelf: 'center',
    justifyContent: 'center',
    height: theme.touch_height,
    marginTop: theme.space_sm,
  },
  switchText: { color: theme.color_primary },
});
