/*
 * Shows the levels as a strip of tabs on the member card and the selected level's privileges as an
 * accordion below. Privileges loads the profile, the levels and the amount spent into the store,
 * and derives the selected level from a tap or else from the profile. LevelStrip reports taps
 * through onChoose and scrolls itself to whichever level it is given. Levels are matched by number
 * throughout, not by their place in the list.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { WithUser } from '../../accounts';
import { Pending, formatPrice, isNumber, useDispatch, useLoad, useRoute, useShop } from '../../app/hub';
import { Accordion, BasePage, Image, PageScroll, Pressable, Text, createStyles, rem, theme } from '../../kit';
import { MemberCard } from './MemberCard';
import type { MemberLevel } from './records';

/** All member levels, and the privileges of the selected one. */
export default function MemberPrivilegeScreen() {
  return (
    <BasePage title="等级特权">
      <WithUser>
        <Privileges />
      </WithUser>
    </BasePage>
  );
}

function Privileges() {
  const dispatch = useDispatch();
  // The position of the privilege tapped on the previous page. It matches the panels' keys, which
  // are positions, too.
  const { activeKey } = useRoute('MemberPrivilege').params;
  const { memberProfile, levelPrivilegeList: levels, tradeMount } = useShop(({ member }) => member);
  // Stays undefined until a tab is tapped, so that the member's own level decides first and can
  // still arrive after the first render.
  const [chosenLevel, setChosenLevel] = useState<number>();
  // The requests run side by side, and one failure fails the load as a whole; the others may still
  // have filled their part of the store.
  const load = useLoad(() =>
    Promise.all([
      dispatch({ type: 'member/getMemberProfile' }),
      dispatch({ type: 'member/getLevelPrivilegeList' }),
      dispatch({ type: 'member/stageTradeMount' }),
    ]),
  );
  // The amount spent is not awaited here, since the line that shows it can do without it. If a
  // profile and levels are already stored, the page appears without waiting for the load.
  if (!memberProfile || !levels) return <Pending {...load} text="加载中" />;
  // Number() makes a level of "3" equal to 3, as entryOf compares strictly. A member without a
  // level starts at 1.
  const currentLevel = Number(chosenLevel ?? memberProfile.memberLevel?.level ?? 1);
  const entryOf = (number: number) => levels.find(({ level }) => Number(level) === number);
  // The amount spent appears only if a level follows the selected one. With levels 1 to 4,
  // selecting 3 finds an entry for 4 and shows it; selecting 4 finds none for 5. The non-breaking
  // space then keeps the line's height, so the centred content of the card does not jump.
  return (
    <PageScroll>
      <MemberCard>
        <LevelStrip levels={levels} currentLevel={currentLevel} onChoose={setChosenLevel} />
        <Text style={styles.spent}>
          {entryOf(currentLevel + 1) && isNumber(tradeMount)
            ? `当前累积消费金额￥${formatPrice(tradeMount)}`
            : '\u00A0'}
        </Text>
      </MemberCard>
      <Accordion accordion defaultActiveKey={activeKey} style={styles.list}>
        {entryOf(currentLevel)?.equityList?.map(({ name, logo, description }, position) => (
          <Accordion.Panel
            // oxlint-disable-next-line react/no-array-index-key -- the route names a privilege by its position
            key={position}
            header={
              <View style={styles.header}>
                <Image source={{ uri: logo }} style={styles.icon} />
                <Text style={styles.name}>{name}</Text>
              </View>
            }
          >
            <Text style={styles.description}>{description}</Text>
          </Accordion.Panel>
        ))}
      </Accordion>
    </PageScroll>
  );
}

interface LevelStripProps {
  levels: readonly MemberLevel[];
  currentLevel: number;
  onChoose(level: number): void;
}

const BOXES_IN_VIEW = 3;
/**
 * The width of a box in the styles and, through rem, the unit of the scroll offset. Both must use
 * the same number, or the strip stops between boxes.
 */
const BOX_WIDTH = 109;

/** Centres the selected level; the first and last levels stay at the edge. */
function LevelStrip({ levels, currentLevel, onChoose }: LevelStripProps) {
  const strip = useRef<ScrollView>(null);
  const position = levels.findIndex(({ level }) => Number(level) === currentLevel);
  // Scrolling to the box before the selected one puts the latter in the middle of three. With six
  // levels, position 3 scrolls by 2 boxes; position 0 gives -1, raised to 0; position 5 gives 4,
  // capped at 3, so the last three show. With fewer than three levels, or no match, the offset is
  // 0.
  const x = rem(BOX_WIDTH) * Math.max(0, Math.min(position - 1, levels.length - BOXES_IN_VIEW));
  // Scrolling has to wait until the content has a size, as before that there is nothing to scroll
  // along.
  const [isLaidOut, setLaidOut] = useState(false);
  // Makes the first move a jump and later ones animated. It is a ref because changing it needs no
  // new render.
  const hasMoved = useRef(false);
  useEffect(() => {
    if (!isLaidOut) return;
    strip.current?.scrollTo({ x, animated: hasMoved.current });
    // position is a dependency besides x because neighbours at an edge share an offset: positions
    // 0 and 1 both give 0. Choosing between them still brings back a strip that was scrolled by
    // hand.
    hasMoved.current = true;
  }, [x, position, isLaidOut]);
  return (
    <ScrollView
      ref={strip}
      role="tablist"
      horizontal
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={() => setLaidOut(true)}
      style={styles.strip}
    >
      {levels.map(({ level, name, logo }, at) => (
        <Pressable
          key={level}
          role="tab"
          name={name}
          selected={at === position}
          onPress={() => onChoose(level)}
          tight
          style={styles.box}
        >
          <Image
            source={{ uri: logo }}
            width={124}
            height={124}
            style={at === position ? styles.largeLogo : styles.logo}
          />
          <Text kind={at === position ? 'heading' : 'note'} style={styles.levelName}>
            {name}
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

/**
 * A box keeps its width whether it holds the large or the small logo, so a new selection leaves
 * the offsets computed in LevelStrip valid.
 */
const styles = createStyles({
  strip: { flexGrow: 0, marginHorizontal: theme.space_md },
  box: { width: BOX_WIDTH, height: 156, alignItems: 'center', justifyContent: 'center', gap: 6 },
  largeLogo: { width: BOX_WIDTH, height: BOX_WIDTH },
  logo: { width: 60, height: 60 },
  levelName: { color: theme.white },
  spent: {
    marginTop: theme.space_md,
    fontSize: theme.font_size_caption,
    color: theme.gold,
    textAlign: 'center',
  },
  list: {
    marginHorizontal: theme.space_md,
    marginBottom: theme.space_md,
    borderRadius: theme.radius_md,
    overflow: 'hidden',
  },
  header: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space_md },
  icon: { width: 22, height: 22 },
  name: { flexShrink: 1 },
  description: {
    paddingVertical: 18,
    paddingHorizontal: theme.space_xl,
    color: theme.color_text_secondary,
    backgroundColor: theme.primary_background,
  },
});
