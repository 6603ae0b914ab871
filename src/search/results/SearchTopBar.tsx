import { useNavigation } from '../../app/hub';
import { SearchBar, createStyles, theme, type SearchBarProps } from '../../kit';

interface SearchTopBarProps extends SearchBarProps {
  keyword?: string;
  /** Shown while there is no keyword. */
  hint?: string;
  onSearch(): void;
}

/** The header of result and shop pages: a back button, and the box that opens the search pop-up. */
export function SearchTopBar({ keyword, hint, onSearch, ...bar }: SearchTopBarProps) {
  const { goBack } = useNavigation();
  return (
    <SearchBar
      bgColor={theme.smoke}
      searchBarBgColor={theme.fill_base}
      leftSvg="fanhui"
      leftStyle={styles.icon}
      leftExecutionFunction={goBack}
      hotword={keyword || hint}
      hotwordStyle={keyword ? styles.keyword : styles.hint}
      centerExecutionFunction={onSearch}
      {...bar}
    />
  );
}

const styles = createStyles({
  icon: { color: theme.brand_primary },
  keyword: { fontSize: theme.font_size_base, color: theme.color_text_base },
  hint: { fontSize: theme.font_size_base, color: theme.color_text_placeholder },
});
