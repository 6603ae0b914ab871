import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Pressable, Svg, Text, createStyles, theme, type IconName } from '../../kit';

/** The row shared by the three sort bars: search results, a shop, and search within a shop. */
export const SortBar = ({ children }: { children: ReactNode }) => (
  <View role="group" aria-label="排序" style={styles.bar}>
    {children}
  </View>
);

interface SortCellProps {
  label: string;
  /** The accessible name, if it differs from the label. */
  name?: string;
  active?: boolean;
  expanded?: boolean;
  onPress(): void;
  /** An icon after the label. */
  children?: ReactNode;
}

export const SortCell = ({ label, name = label, active, expanded, onPress, children }: SortCellProps) => (
  <Pressable
    role="button"
    name={name}
    selected={active}
    expanded={expanded}
    tight
    onPress={onPress}
    style={styles.cell}
  >
    <Text style={[styles.label, active && styles.active]}>{label}</Text>
    {children}
  </Pressable>
);

export const Arrow = ({ type, active }: { type: IconName; active: boolean }) => (
  <Svg type={type} width={8} height={6} color={active ? theme.brand_primary : theme.color_text_disabled} />
);

const sortArrows = ['shang', 'xia'] as const;

interface TwoWayCellProps<Code> {
  label: string;
  /** The first press sorts by the first code, the next press by its reverse. */
  codes: readonly [first: Code, reverse: Code];
  sort: Code;
  arrows?: readonly [up: IconName, down: IconName];
  onSort(code: Code): void;
}

export function TwoWayCell<Code>({
  label,
  codes: [first, reverse],
  sort,
  arrows: [up, down] = sortArrows,
  onSort,
}: TwoWayCellProps<Code>) {
  const direction = sort === first ? '顺序' : sort === reverse ? '逆序' : '';
  return (
    <SortCell
      label={label}
      name={label + direction}
      active={!!direction}
      onPress={() => onSort(sort === first ? reverse : first)}
    >
      <View style={styles.arrows}>
        <Arrow type={up} active={sort === first} />
        <Arrow type={down} active={sort === reverse} />
      </View>
    </SortCell>
  );
}

/** The switch's icon and name describe the layout that it switches to. */
export const columnSwitchOf = (isTwoCol: boolean) =>
  isTwoCol
    ? ({ icon: 'oneRow', name: '单列显示' } as const)
    : ({ icon: 'twoCol', name: '双列显示' } as const);

interface ColumnCellProps {
  isTwoCol: boolean;
  /** Overrides the default icon of the target layout. */
  icon?: IconName;
  onPress(): void;
}

export function ColumnCell({ isTwoCol, icon = columnSwitchOf(isTwoCol).icon, onPress }: ColumnCellProps) {
  const { name } = columnSwitchOf(isTwoCol);
  return (
    <Pressable role="button" name={name} tight onPress={onPress} style={styles.cell}>
      <Svg type={icon} size={18} color={theme.brand_primary} />
    </Pressable>
  );
}

const styles = createStyles({
  bar: { height: 40, flexDirection: 'row', backgroundColor: theme.smoke },
  cell: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  label: { fontSize: theme.font_size_base, color: theme.color_text_secondary },
  active: { fontWeight: '500', color: theme.brand_primary },
  arrows: { height: 14, justifyContent: 'space-between' },
});
