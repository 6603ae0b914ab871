import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { Keyboard } from 'react-native';
import type { HotWord, SearchTip } from '../../app/common/records';
import { isWeb, openLink, trackEvent, useNavigation } from '../../app/hub';
import { Modal, ScrollView, createStyles } from '../../kit';
import { checkChtk } from './check-chtk';
import { saveHistory } from './history';
import { SearchField } from './SearchField';
import { RecentSearches, Suggestions, WordSection } from './Words';

export interface SearchPopIndexProps {
  visible: boolean;
  /** The words that the box begins with. */
  q?: string;
  /** The hint of the empty box, and what is searched when it is submitted so. */
  defaultWord?: string;
  /** A hint that isn't searched. */
  placeholder?: string;
  /** Where the recent searches are stored; with those for goods unless given. */
  searchHistoryKey?: string;
  hotWordsObjs?: readonly HotWord[];
  searchTips?: readonly SearchTip[];
  /** Told the trimmed text after every change, also when it has become empty. */
  getSearchTips?(text: string): void;
  onClose(): void;
  /** The host closes the pop-up. */
  onSearchInputSubmit(words: string): void;
  /** In place of recent searches and hot words. No search is remembered then. */
  children?: ReactNode;
}

/** A browser's keyboard has to be gone before the next page measures the window. */
const KEYBOARD_EXIT_MS = 300;
const SHEET_EXIT_MS = 200;

/** The full-screen sheet in which search words are typed. */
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

/** The text is state of this component, inside the sheet: a key draws nothing of the page below. */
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
        onSubmit={() => search(text || defaultWord)}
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
  sheet: { height: '100%', borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  body: { flex: 1, minHeight: 0 },
});
