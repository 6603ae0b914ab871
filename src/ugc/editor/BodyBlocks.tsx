/*
 * Draws the body of a post as a column of growing text fields and pressable pictures, in block
 * order. It keeps no state of its own: edits, focus, selections and Backspace go by block id to
 * the `Body` from `useBody`, and its changed blocks come back with the next render. The parent
 * hears of focus changes and picture presses.
 */
import { View } from 'react-native';
import { Image, Pressable, createStyles, theme } from '../../kit';
import { GrowingInput } from '../common/GrowingInput';
import { contentMaxLength } from '../tables';
import { textOf } from '../text';
import type { Body } from './use-body';

interface BodyBlocksProps {
  body: Body;
  onFocusChange(inputFocus: boolean): void;
  onPicturePress(id: string): void;
}

export function BodyBlocks({ body, onFocusChange, onPicturePress }: BodyBlocksProps) {
  const { blocks } = body;
  // Characters left for the body as a whole, negative if it is already too long. A field may hold
  // its own text plus this: at a limit of 2000, texts of 1200 and 500 leave 300, so the first
  // accepts 1500.
  const room = contentMaxLength - textOf(blocks).length;
  return (
    <View style={styles.body}>
      {blocks.map(({ id, type, data }, place) => {
        // Counted per type for the accessible name: in text, picture, text, the last is paragraph
        // 2.
        const number = blocks.slice(0, place + 1).filter((block) => block.type === type).length;
        if (type === 'image')
          return (
            <Pressable key={id} role="button" name={`第${number}张图片`} onPress={() => onPicturePress(id)}>
              <Image source={{ uri: data }} dynamic style={styles.picture} />
            </Pressable>
          );
        return (
          <GrowingInput
            key={id}
            ref={(input) => body.attach(id, input)}
            name={`正文第${number}段`}
            placeholder={blocks.length === 1 ? `写下你的想法（${contentMaxLength}字以内）` : undefined}
            value={data}
            maxLength={Math.max(data.length + room, 0)}
            scrollEnabled={false}
            onChange={(text) => body.changeBlock(id, { data: text })}
            onFocus={() => {
              // Remembered after a blur too, so that pictures and the keyboard button find this
              // block.
              body.noteFocus(id);
              onFocusChange(true);
            }}
            onBlur={() => onFocusChange(false)}
            onSelectionChange={({ nativeEvent }) => body.noteSelection(id, nativeEvent.selection)}
            onKeyPress={(event) => {
              // The key keeps its normal effect unless blocks were merged; the merge has then
              // already done its work.
              if (event.nativeEvent.key === 'Backspace' && body.backspace(id)) event.preventDefault();
            }}
            style={[styles.text, place === blocks.length - 1 && styles.last]}
          />
        );
      })}
    </View>
  );
}

const styles = createStyles({
  body: { paddingTop: theme.space_md, paddingHorizontal: theme.space_lg, gap: theme.space_md },
  text: { fontSize: theme.font_size_subtitle, lineHeight: 26 },
  last: { minHeight: 72 },
  picture: { width: 343, height: 229, borderRadius: theme.radius_sm },
});
