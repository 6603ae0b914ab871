import { useEffect } from 'react';
import type { SearchType } from '../../app/common/records';
import { useDispatch, useShop } from '../../app/hub';
import SearchPopIndex, { type SearchPopIndexProps } from './SearchPopIndex';

interface SearchPopModalProps extends Pick<
  SearchPopIndexProps,
  'visible' | 'q' | 'onClose' | 'onSearchInputSubmit'
> {
  /** The channel whose hot words are shown. Defaults to the home page. */
  searchType?: SearchType;
}

/** The search for goods: the pop-up with a channel's hot words and the server's suggestions. */
export default function SearchPopModal({ searchType = 'home', ...props }: SearchPopModalProps) {
  const { visible } = props;
  const dispatch = useDispatch();
  const { hot, searchTips } = useShop(({ common }) => ({
    hot: common.hotSearch[searchType],
    searchTips: common.searchTips,
  }));
  const hasHotWords = !!hot?.hotWords?.length;
  useEffect(() => {
    if (visible && !hasHotWords) void dispatch({ type: 'common/getHotSearch', payload: { searchType } });
  }, [dispatch, visible, hasHotWords, searchType]);
  // Clears the suggestions on close, so that the next pop-up doesn't start with them.
  useEffect(
    () => (visible ? () => void dispatch({ type: 'common/clearSearchTips' }) : undefined),
    [dispatch, visible],
  );
  return (
    <SearchPopIndex
      {...props}
      defaultWord={hot?.defaultWord}
      hotWordsObjs={hot?.hotWordsObjs}
      searchTips={searchTips}
      getSearchTips={(keyword) => void dispatch({ type: 'common/getSearchTip', payload: { keyword } })}
    />
  );
}
