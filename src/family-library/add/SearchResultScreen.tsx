/*
 * Pages through the books that match the route's keyword and lets the user search again from the
 * bar. The keyword lives in the route's parameters and not in local state, so a new search means a
 * new route. From there it reaches the list, the bar and the search modal.
 */
import { useState } from 'react';
import { useNavigation, useRoute } from '../../app/hub';
import { BasePage, PaginationFlatList, SearchBar, createStyles, theme, usePagedList } from '../../kit';
import { NothingFound, drawFound, keyOfFound } from './FoundBooks';
import { FamilyLibrarySearchModal } from './SearchModal';
import { searchBooks } from './sources';

export default function FamilyLibrarySearchResultScreen() {
  // A route without a keyword searches for the empty string.
  const { keyword = '' } = useRoute('FamilyLibrarySearchResult').params;
  const { goBack, replace } = useNavigation();
  // Pressing the bar's keyword opens the modal with that keyword handed over as `q`. The bar's
  // back icon and its cancel text both leave the screen.
  const [searchModalShow, setSearchModalShow] = useState(false);
  const list = usePagedList(searchBooks, { keyword });
  return (
    <BasePage
      heading="搜索书籍"
      handleRefresh={list.reload}
      header={
        <SearchBar
          bgColor={theme.white}
          searchBarBgColor={theme.fill_grey}
          leftSvg="fanhui"
          leftStyle={styles.back}
          leftExecutionFunction={goBack}
          hotword={keyword}
          hotwordStyle={styles.words}
          centerExecutionFunction={() => setSearchModalShow(true)}
          rightSvgTxt="取消"
          rightStyle={styles.cancel}
          rightExecutionFunction={goBack}
        />
      }
    >
      <PaginationFlatList
        list={list}
        label="搜索结果"
        keyOf={keyOfFound}
        renderRow={drawFound}
        emptyComponent={<NothingFound />}
      />
      <FamilyLibrarySearchModal
        visible={searchModalShow}
        q={keyword}
        onClose={() => setSearchModalShow(false)}
        onSearchInputSubmit={(words) => {
          setSearchModalShow(false);
          // `replace` keeps one result screen in the history: after searching A and then B, going
          // back leaves the search instead of showing A again.
          replace('FamilyLibrarySearchResult', { keyword: words });
        }}
      />
    </BasePage>
  );
}

const styles = createStyles({
  back: { color: theme.brand_primary },
  words: { fontSize: theme.font_size_base, color: theme.color_text_base },
  cancel: { paddingLeft: 0, fontSize: theme.font_size_heading, color: theme.color_text_base },
});
