/*
 * Draws the top row of the search pop-up: the text box, an icon slot at its end, and the cancel
 * button. It keeps no text of its own. Each edit leaves through onChange and comes back as the
 * text prop, so the parent must store it for the box to follow the typing.
 */
import { useRef } from 'react';
import { View, type TextInput } from 'react-native';
import { ControlledTextInput, Pressable, Svg, Text, createStyles, statusBar, theme } from '../../kit';

interface SearchFieldProps {
  text: string;
  placeholder: string;
  onChange(text: string): void;
  onSubmit(): void;
  onCancel(): void;
}

export function SearchField({ text, placeholder, onChange, onSubmit, onCancel }: SearchFieldProps) {
  const input = useRef<TextInput>(null);
  // Empties the text through the parent, then puts the focus back in the box, because pressing the
  // button can take it away and the shopper would have to tap again before typing.
  const clear = () => {
    onChange('');
    input.current?.focus();
  };
  // Text made only of spaces counts as empty here: it shows the magnifier and offers no clear
  // button. Both icons use the same fixed width, so the input doesn't resize when they swap.
  return (
    <View role={'search' as 'form'} style={[styles.bar, { marginTop: statusBar }]}>
      <View style={styles.box}>
        <ControlledTextInput
          ref={input}
          name="搜索词"
          focused
          value={text}
          placeholder={placeholder}
          inputMode="search"
          enterKeyHint="search"
          onChange={onChange}
          onSubmitEditing={onSubmit}
          style={styles.input}
        />
        {text.trim() ? (
          <Pressable role="button" name="清空搜索词" onPress={clear} style={styles.icon}>
            <Svg type="sousuowenzishanchu" size={16} />
          </Pressable>
        ) : (
          <View style={styles.icon}>
            <Svg type="search" size={16} color={theme.color_text_caption} />
          </View>
        )}
      </View>
      <Pressable role="button" name="取消" onPress={onCancel} style={styles.cancel}>
        <Text style={styles.cancelText}>取消</Text>
      </Pressable>
    </View>
  );
}

const styles = createStyles({
  bar: { height: 48, flexDirection: 'row', alignItems: 'center', paddingLeft: theme.space_md },
  box: { flex: 1, height: 34, flexDirection: 'row', borderRadius: 17, backgroundColor: theme.fill_grey },
  input: { flex: 1, minWidth: 0, marginLeft: 14, fontSize: theme.font_size_base },
  icon: { width: 40, alignItems: 'center', justifyContent: 'center' },
  cancel: { height: theme.touch_height, justifyContent: 'center', paddingHorizontal: 14 },
  cancelText: { fontSize: theme.font_size_heading },
});
