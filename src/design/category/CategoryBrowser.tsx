/*
 * Draws category names on the left and the contents of the picked category on the right. Browser
 * joins the service's tree with the designer's settings through categoriesOf and holds the picked
 * index, the one piece of state here: Names sets it, and Contents shows the category it points at.
 * The two exported components differ in the flags they pass, for scrolling columns and for the
 * designer's own links. Contents shows pictures first, then those links, then the service's
 * groups, the last two through the same Group and Cell.
 */
import { use, useState, type ReactNode } from 'react';
import { ScrollView, View, type ViewProps } from 'react-native';
import { linkToUrl } from '../../app/hub';
import {
  Image,
  InListContext,
  Pressable,
  Text,
  cellWidth,
  createStyles,
  rem,
  theme,
  useWindowWidth,
  type Link,
} from '../../kit';
import { Carousel } from '../blocks/Carousel';
import { DesignPicture } from '../blocks/DesignPicture';
import { listOf, type DesignProps } from '../page/contract';
import {
  categoriesOf,
  unwrapped,
  type Category,
  type CategoryNode,
  type CategorySettings,
} from './categories';

interface Settings {
  /**
   * Matched to the service's categories by id; it also influences their order.
   */
  categorySorted: CategorySettings[];
  /** The height of the pictures above the categories. */
  height: number | string;
}
type BrowserProps = DesignProps<Settings, CategoryNode[]>;

/** `design/category`: fills its page, and both columns scroll. Inside a scrolling page it scrolls with that. */
export default function CategoryBrowser(props: BrowserProps) {
  // Inside a list the columns are plain Views, as a vertical scroller within another one would
  // compete with it for the same gesture.
  return <Browser {...props} scrolls={!use(InListContext)} />;
}

/** `design/categorywu`: always scrolls with its page, and shows the designer's own links first. */
export const CategoryWu = (props: BrowserProps) => <Browser {...props} scrolls={false} hasOwnLinks />;

function Browser(props: BrowserProps & { scrolls: boolean; hasOwnLinks?: boolean }) {
  const { designContext, serviceDatas, gotoPage, scrolls, hasOwnLinks } = props;
  // Worked out on each render, so `index` points into the current list. If that list is empty or
  // has become too short, `category` is undefined and the right column is left out.
  const categories = categoriesOf(listOf(serviceDatas), designContext.categorySorted);
  const [index, setIndex] = useState(0);
  const category = categories[index];
  // The key on the right column makes React mount a new one when another category is picked, so
  // its scroll position starts at the top and is not carried over.
  return (
    <View style={[styles.columns, scrolls && styles.page]}>
      <Column scrolls={scrolls} style={styles.left}>
        <Names categories={categories} index={index} onPick={setIndex} />
      </Column>
      {category && (
        <Column key={category.id} scrolls={scrolls} style={styles.right}>
          <Contents
            category={category}
            height={designContext.height}
            gotoPage={gotoPage}
            hasOwnLinks={hasOwnLinks}
          />
        </Column>
      )}
    </View>
  );
}

/**
 * Takes `scrolls` out of the props, so that the remaining ones fit either container.
 */
const Column = ({ scrolls, ...props }: ViewProps & { scrolls: boolean }) =>
  scrolls ? <ScrollView {...props} showsVerticalScrollIndicator={false} /> : <View {...props} />;

interface NamesProps {
  categories: readonly Category[];
  index: number;
  onPick: (index: number) => void;
}

/**
 * Only the first five characters of a name are drawn, while the Pressable gets the full name.
 */
const Names = ({ categories, index, onPick }: NamesProps) => (
  <View role="tablist">
    {categories.map(({ id, name }, at) => (
      <Pressable
        key={id}
        role="tab"
        name={name}
        selected={at === index}
        feedback="none"
        onPress={() => onPick(at)}
        style={[styles.name, at === index && styles.picked]}
      >
        {at === index && <View style={styles.mark} />}
        <Text numberOfLines={1} style={[styles.nameText, at === index && styles.pickedText]}>
          {name.slice(0, 5)}
        </Text>
      </Pressable>
    ))}
  </View>
);

interface ContentsProps {
  category: Category;
  height: Settings['height'] | undefined;
  gotoPage: BrowserProps['gotoPage'];
  hasOwnLinks?: boolean;
}

/**
 * The default of 90 replaces a missing height. A height given as a string is converted for the
 * single picture but handed to the Carousel as it is.
 */
function Contents({ category: { settings, groups }, height = 90, gotoPage, hasOwnLinks }: ContentsProps) {
  // 114 is the left column's 90 plus the contents' padding of 12 on both sides. Whoever changes
  // one of those styles must change this number too.
  const width = useWindowWidth() - rem(114);
  // An item may keep its address in `url`; it moves to `src` unless that is already filled. One
  // picture is drawn directly, several go into the Carousel, and none leaves no gap.
  const pictures = (settings?.carousel?.carouselItems ?? []).map(({ url, ...picture }) => ({
    ...picture,
    src: picture.src || url,
  }));
  // Without the flag this stays undefined even if the settings contain such links, which skips
  // their group below.
  const own = hasOwnLinks ? settings?.EditCategory : undefined;
  // In the search path below, `%5B` and `%5D` are encoded square brackets, so the parameter is
  // `query[frontCategoryId]`.
  return (
    <View style={styles.contents}>
      {pictures.length === 1 && (
        <View style={styles.picture}>
          <DesignPicture
            picture={pictures[0]!}
            width={width}
            height={rem(Number(height))}
            link={linkToUrl(pictures[0]!.link, gotoPage)}
          />
        </View>
      )}
      {pictures.length > 1 && (
        <View style={styles.picture}>
          <Carousel
            designContext={{ carousel: { carouselItems: pictures }, height, time: 1.5 }}
            gotoPage={gotoPage}
            width={width}
          />
        </View>
      )}
      {!!own?.items?.length && (
        <Group name={own.secondName}>
          {own.items.map((entry) => {
            const { name, src, link } = unwrapped(entry);
            // The name is the key here, so it has to be unique among these links.
            return <Cell key={name} name={name} picture={src} link={linkToUrl(link, gotoPage)} />;
          })}
        </Group>
      )}
      {groups.map((group) => (
        <Group key={group.name} name={group.name}>
          {group.items.map(({ id, name, logo }) => (
            <Cell
              key={id}
              name={name}
              picture={logo}
              link={linkToUrl(`/Search?query%5BfrontCategoryId%5D=${encodeURIComponent(id)}`, gotoPage)}
            />
          ))}
        </Group>
      ))}
    </View>
  );
}

const Group = ({ name, children }: { name: string | undefined; children: ReactNode }) => (
  <View>
    <Text role="heading" style={styles.groupName}>
      {name}
    </Text>
    <View style={styles.cells}>{children}</View>
  </View>
);

interface CellProps {
  name: string;
  picture: string | undefined;
  link: Link | undefined;
}

const Cell = ({ name, picture, link }: CellProps) => (
  <Pressable name={name} tight link={link} style={styles.cell}>
    <Image source={{ uri: picture }} style={styles.logo} />
    <Text numberOfLines={1} style={styles.cellName}>
      {name}
    </Text>
  </Pressable>
);

/**
 * `minHeight: 0` lets the row stay within the page's height, without which its columns could grow
 * with their content and not scroll. In `name`, the mark is centred by its numbers: 16 above, 18
 * high and 16 left below make 50.
 */
const styles = createStyles({
  columns: { flexDirection: 'row' },
  page: { flex: 1, minHeight: 0 },
  left: { width: 90, flexGrow: 0, flexShrink: 0, backgroundColor: theme.fill_grey },
  right: { flex: 1, minWidth: 0, backgroundColor: theme.white },
  name: { height: 50, alignItems: 'center', justifyContent: 'center' },
  picked: { backgroundColor: theme.white },
  mark: {
    position: 'absolute',
    left: 0,
    top: 16,
    width: 3,
    height: 18,
    borderTopRightRadius: 2,
    borderBottomRightRadius: 2,
    backgroundColor: theme.brand_primary,
  },
  nameText: { fontSize: theme.font_size_subhead, color: theme.color_text_secondary },
  pickedText: { color: theme.brand_primary, fontWeight: '600' },
  contents: { padding: 12, gap: 16 },
  picture: { borderRadius: theme.radius_sm, overflow: 'hidden' },
  groupName: { marginBottom: 12, textAlign: 'center', fontSize: theme.font_size_subhead, fontWeight: '600' },
  cells: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  cell: { width: cellWidth(3), alignItems: 'center', gap: 4 },
  logo: { width: 70, height: 70 },
  cellName: { fontSize: theme.font_size_caption, lineHeight: 16, paddingHorizontal: 2 },
});
