/*
 * Shows the search pop-up as a screen of its own, open from the start. Submitting replaces this
 * screen with the results, so going back from them doesn't reopen the pop-up.
 */
import { useNavigation, useRoute } from '../../app/hub';
import { BasePage } from '../../kit';
import SearchPopModal from './SearchPopModal';

/** The home page's search pop-up, when opened by URL. */
export default function SearchPopScreen() {
  const { q } = useRoute('SearchPop').params;
  const { goBack, replace } = useNavigation();
  return (
    <BasePage heading="搜索">
      <SearchPopModal
        visible
        q={q}
        onClose={goBack}
        onSearchInputSubmit={(keyword) => replace('Search', { keyword })}
      />
    </BasePage>
  );
}
