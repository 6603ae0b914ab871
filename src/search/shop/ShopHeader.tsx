/*
 * Puts a search bar at the top of a page and opens a search popup from it. A submitted keyword
 * closes the popup, is remembered for it, and leads to the `Search` page with the publisher's id.
 */
import { useState, type ReactNode } from 'react';
import { useNavigation, type Navigation } from '../../app/hub';
import type { SearchBarProps } from '../../kit';
import SearchPopModal from '../pop/SearchPopModal';
import { SearchTopBar } from '../results/SearchTopBar';

interface ShopHeaderProps {
  /** Limits the search to this publisher's goods. */
  shopId?: string;
  rightComponent?: ReactNode;
  /** Replaces the default back action. */
  onGoBack?(navigation: Navigation): void;
  /** Overrides the search bar's props. */
  searchBarProps?: SearchBarProps;
}

export function ShopHeader({ shopId, rightComponent, onGoBack, searchBarProps }: ShopHeaderProps) {
  // `searchBarProps` is spread last below, so it can replace even `onSearch`, and the popup would
  // then stay closed.
  const navigation = useNavigation();
  const [showSearchPop, setShowSearchPop] = useState(false);
  const [q, setQ] = useState('');
  return (
    <>
      <SearchTopBar
        hint={shopId && '在出版社内搜索'}
        onSearch={() => setShowSearchPop(true)}
        rightComponent={rightComponent}
        {...(onGoBack && { leftExecutionFunction: () => onGoBack(navigation) })}
        {...searchBarProps}
      />
      <SearchPopModal
        visible={showSearchPop}
        q={q}
        onClose={() => setShowSearchPop(false)}
        onSearchInputSubmit={(keyword) => {
          // Closed before navigating, so that the popup isn't still open when the shopper comes
          // back.
          setShowSearchPop(false);
          setQ(keyword);
          navigation.navigate('Search', { query: { publisherId: shopId, keyword } });
        }}
      />
    </>
  );
}
