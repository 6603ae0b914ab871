import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { Keyboard } from 'react-native';
import type { HotWord, SearchTip } from '../../app/common/records';
import { isWeb, openLink, trackEvent, useNavigation } from '../../app/hub';
import { plainIsbn } from '../../base/isbn';
import { Modal, ScrollView, createStyles } from '../../kit';
import { checkChtk } from './check-chtk';
import { saveHistory } from './history';
import { SearchField } from './SearchField';
import { RecentSearches, Suggestions, WordSection } from './Words';

export interface SearchPopIndexProps {
  visible: boolean;
  /** The initial text. */
  q?: string;
  /** The placeholder, which is also the query if the box is submitted empty. */
  defaultWord?: string;
  /** A placeholder that is never used as a query. */
  placeholder?: string;
  /** The storage key of the recent searches. Defaults to that of goods searches. */
  searchHistoryKey?: string;
  hotWordsObjs?: readonly HotWord[];
  searchTips?: readonly SearchTip[];
  /** Called with the trimmed text after every change, even when it is empty. */
  getSearchTips?(text: string): void;
  onClose(): void;
  /** The parent must close the pop-up. */
  onSearchInputSubmit(words: string): void;
  /** Replaces the recent searches and hot words, and turns off the search history. */
  children?: ReactNode;
}

/** In browsers, the keyboard must close before the next page measures the window. */
const KEYBOARD_EXIT_MS = 300;
const SHEET_EXIT_MS = 200;

/** The full-screen sheet for typing a search. */
export default function SearchPopIndex({ visible, ...props }: SearchPopIndexProps) {
  return (
    <Modal
      popup
      visible={visible}
      name="搜索"
      onClose={props.onClose}
      style={styles.sheet}
      bodyStyle={styles.body}
    >
      <SearchForm {...props} />
    </Modal>
  );
}

/** The text is local state, so that a keystroke doesn't re-render the page below the sheet. */
function SearchForm({
  q = '',
  defaultWord = '',
  placeholder,
  searchHistoryKey = 'searchHistoryObjs',
  hotWordsObjs,
  searchTips,
  getSearchTips,
  onClose,
  onSearchInputSubmit,
  children,
}: Omit<SearchPopIndexProps, 'visible'>) {
  const { dispatch } = useNavigation();
  const [text, setText] = useState(q === defaultWord ? '' : q);
  const searchText = text.trim();
  const hasTips = !!searchText && !!searchTips?.length;
  const suggestAtStart = useEffectEvent(() => searchText && getSearchTips?.(searchText));
  useEffect(() => void suggestAtStart(), []);

  const submitTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(submitTimer.current), []);

  const search = (words: string) => {
    if (!words) return;
    if (!children) void saveHistory(searchHistoryKey, words);
    Keyboard.dismiss();
    clearTimeout(submitTimer.current);
    if (isWeb) submitTimer.current = setTimeout(onSearchInputSubmit, KEYBOARD_EXIT_MS, words);
    else onSearchInputSubmit(words);
  };
  const close = () => {
    clearTimeout(submitTimer.current);
    Keyboard.dismiss();
    onClose();
  };
  const chooseWord = ({ key, linkUrl }: HotWord) => {
    trackEvent({
      eventId: 'Search',
      category: '搜索页',
      action: '搜索热词',
      labels: { source: '搜索页', keyword: key, ...(linkUrl && { url: linkUrl }) },
    });
    if (!linkUrl) return search(key);
    void saveHistory(searchHistoryKey, key, linkUrl);
    void checkChtk(linkUrl);
    const webPageOption = { title: ' ', uri: linkUrl, useRules: ['oauth'] };
    setTimeout(() => void openLink(linkUrl, dispatch, { webPageOption }), SHEET_EXIT_MS);
    return close();
  };

  return (
    <>
      <SearchField
        text={text}
        placeholder={placeholder || defaultWord || '搜索'}
        onChange={(next) => {
          setText(next);
          getSearchTips?.(next.trim());
        }}
        onSubmit={() => search(plainIsbn(text) || defaultWord)}
        onCancel={close}
      />
      {(!hasTips && children) || (
        <ScrollView keyboardShouldPersistTaps="handled" keyboardDismissMode={isWeb ? 'none' : 'on-drag'}>
          {hasTips ? (
            <Suggestions tips={searchTips} onChoose={search} />
          ) : (
            <>
              <RecentSearches historyKey={searchHistoryKey} onChoose={chooseWord} />
              <WordSection title="热门搜索" words={hotWordsObjs} onChoose={chooseWord} />
            </>
          )}
        </ScrollView>
      )}
    </>
  );
}

const styles = createStyles({
  sheet: { height: '100%', marginTop: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  body: { flex: 1, minHeight: 0 },
});
