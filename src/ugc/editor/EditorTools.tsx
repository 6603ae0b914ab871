/*
 * Draws the editor's bottom bar: a keyboard toggle on the left, and buttons for adding pictures
 * and goods on the right. It keeps no state; `inputFocus` decides the toggle's icon and name, and
 * the callbacks pass the work to the editor screen. Adding goods is a link to another screen.
 */
import { View } from 'react-native';
import { isWeb, linkTo } from '../../app/hub';
import { ImagePicker, Pressable, Svg, Text, createStyles, theme, type PickedImage } from '../../kit';
import { InputBarFrame } from '../comments/InputParts';

interface EditorToolsProps {
  inputFocus: boolean;
  onKeyboard(): void;
  /**
   * The pictures arrive not yet uploaded, since the picker has `upload={false}`; they are uploaded
   * when the post is sent.
   */
  onPictures(pictures: PickedImage[]): void;
}

const color = theme.color_text_base;

export function EditorTools({ inputFocus, onKeyboard, onPictures }: EditorToolsProps) {
  const keyboard = <Svg type={inputFocus ? 'jianpanshouqi' : 'jianpanhuanqi'} color={color} />;
  return (
    <InputBarFrame>
      {/* Not a button on the web: the tap itself blurs the field, and a button would refocus it. */}
      {isWeb && inputFocus ? (
        <View style={styles.tool}>{keyboard}</View>
      ) : (
        <Pressable
          role="button"
          name={inputFocus ? '收起键盘' : '打开键盘'}
          onPress={onKeyboard}
          style={styles.tool}
        >
          {keyboard}
        </Pressable>
      )}
      <View style={styles.gap} />
      <ImagePicker name="添加图片" multiple upload={false} onPick={onPictures} style={styles.tool}>
        <Svg type="tianjiatupian" color={color} />
        <Text>添加图片</Text>
      </ImagePicker>
      <Pressable name="添加商品" link={linkTo('PostChooseItem')} style={styles.tool}>
        <Svg type="tianjiashangpin" color={color} />
        <Text>添加商品</Text>
      </Pressable>
    </InputBarFrame>
  );
}

/**
 * `gap` takes up the free width, which pushes the two adding buttons to the right edge.
 */
const styles = createStyles({
  tool: { height: 40, flexDirection: 'row', alignItems: 'center', gap: theme.space_xs, paddingHorizontal: 6 },
  gap: { flex: 1 },
});
