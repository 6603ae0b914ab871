/*
 * Draws what the search pop-up lists below its text box: titled groups of word buttons, and rows
 * of suggestions. The recent searches are such a word group, filled from storage and given a
 * button that erases them. A pressed word reaches the parent as its whole record, since it may
 * carry a link to open, whereas a suggestion is passed as plain text.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import type { HotWord, SearchTip } from '../../app/common/records';
import { clearStore } from '../../app/hub';
import { IconButton, Pressable, Svg, Text, Toast, createStyles, getBorderStyle, theme } from '../../kit';
import { readHistory } from './history';

interface WordSectionProps {
  title: string;
  words: readonly HotWord[] | undefined;
  action?: ReactNode;
  onChoose(word: HotWord): void;
}

export function WordSection({ title, words, action, onChoose }: WordSectionProps) {
  // An empty or absent list draws nothing, not even the title or the action. This is also what
  // hides the recent searches, with their delete button, until they have been read and once they
  // have been cleared.
  if (!words?.length) return null;
  return (
    <View role="group" aria-label={title} style={styles.section}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {action}
      </View>
      <View style={styles.words}>
        {words.map((word, at) => (
          <Pressable
            // oxlint-disable-next-line react/no-array-index-key -- the designer may show a word twice
            key={at}
            role="button"
            name={word.key}
            tight
            onPress={() => onChoose(word)}
            style={styles.word}
          >
            <Text numberOfLines={1} style={styles.wordText}>
              {word.key}
            </Text>
          </Pressable>
        ))}
      </View>
    </View>
  );
}

export function RecentSearches({
  historyKey,
  onChoose,
}: {
  historyKey: string;
  onChoose(word: HotWord): void;
}) {
  const [history, setHistory] = useState<readonly HotWord[]>([]);
  // Storage is read asynchronously, so the first render has no words. The list is a snapshot: a
  // search saved while this component is mounted appears only after it mounts again or the key
  // changes.
  useEffect(() => void readHistory(historyKey).then(setHistory), [historyKey]);
  // The order matters: the list is emptied and the success message shown only after the store has
  // been cleared. If clearStore rejects, the words stay on the screen and no success is reported.
  const clearSearchHistory = async () => {
    await clearStore(historyKey);
    setHistory([]);
    Toast._info('清除成功', 1, undefined, false);
  };
  return (
    <WordSection
      title="最近搜索"
      words={history}
      onChoose={onChoose}
      action={
        <IconButton
          icon="delete"
          name="清除最近搜索"
          onPress={() => void clearSearchHistory()}
          size={16}
          color={theme.color_text_caption}
          style={styles.clear}
        />
      }
    />
  );
}

export function Suggestions({
  tips,
  onChoose,
}: {
  tips: readonly SearchTip[];
  onChoose(words: string): void;
}) {
  // Names are trimmed before the set drops repeats, so "tea", " tea " and a tip without a name
  // leave just "tea". The result has no duplicates or blanks, which lets a name serve as the React
  // key. The blanks must go before the rows are drawn, since the last row is found by its index
  // and goes without the border style.
  const names = [...new Set(tips.map((tip) => tip.displayName?.trim() ?? ''))].filter(Boolean);
  return (
    <View role="group" aria-label="搜索建议">
      {names.map((name, index) => (
        <Pressable
          key={name}
          role="button"
          name={name}
          feedback="shade"
          tight
          onPress={() => onChoose(name)}
          style={styles.tip}
        >
          <View style={[styles.tipLine, index < names.length - 1 && getBorderStyle()]}>
            <Svg type="search" size={14} color={theme.color_text_caption} />
            <Text numberOfLines={1} style={styles.tipText}>
              {name}
            </Text>
          </View>
        </Pressable>
      ))}
    </View>
  );
}

const styles = createStyles({
  section: { paddingHorizontal: theme.space_md, paddingBottom: theme.space_md },
  head: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: theme.font_size_heading, fontWeight: '600' },
  clear: { marginRight: -12 },
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  word: {
    maxWidth: '100%',
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 14,
    backgroundColor: theme.fill_grey,
  },
  wordText: { fontSize: theme.font_size_subhead },
  tip: { paddingHorizontal: theme.space_lg },
  tipLine: { height: 46, flexDirection: 'row', alignItems: 'center', gap: 10 },
  tipText: { flex: 1, fontSize: theme.font_size_base },
});
