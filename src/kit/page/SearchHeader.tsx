import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { IconButton } from '../controls/IconButton';
import { topBar } from '../edges';
import { ControlledTextInput } from '../forms/ControlledTextInput';
import { useShell } from '../shell';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface SearchHeaderProps {
  /** The field's accessible name. */
  name: string;
  placeholder: string;
  autoFocus?: boolean;
  /** Not called for a blank text. */
  onSearch(text: string): void;
  /** Called when the user leaves the field blank. */
  onCleared?(): void;
}

/** A header with a back button and a search field, for a screen that shows the results itself. */
export function SearchHeader({ onSearch, onCleared, ...field }: SearchHeaderProps) {
  const { goBack } = useShell();
  const [text, setText] = useState('');
  const search = () => {
    if (!text.trim()) return;
    Keyboard.dismiss();
    onSearch(text);
  };
  return (
    <View style={[styles.header, topBar]}>
      <IconButton icon="back" name="返回" onPress={goBack} />
      <View style={styles.field}>
        <ControlledTextInput
          {...field}
          enterKeyHint="search"
          value={text}
          onChange={setText}
          onSubmitEditing={search}
          onBlur={() => text.trim() || onCleared?.()}
          style={styles.input}
        />
        <IconButton icon="search" name="搜索" size={18} color={theme.color_text_secondary} onPress={search} />
      </View>
    </View>
  );
}

const styles = createStyles({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: theme.space_md,
    backgroundColor: theme.white,
  },
  field: {
    flex: 1,
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 14,
    borderRadius: 17,
    backgroundColor: theme.fill_grey,
  },
  input: { flex: 1, minWidth: 0, height: 34 },
});
