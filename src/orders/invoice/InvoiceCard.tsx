/*
 * Draws one invoice title as a card: its kind, its rows of facts, a toggle if there is more to
 * show, and whatever the caller puts below. `particularsOf` supplies a short and a full set of
 * rows, and the card switches between them. `InvoiceRows` can also be used alone, for facts that
 * are not part of a title.
 */
import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { Pressable, Text, createStyles, theme } from '../../kit';
import { OrderBox } from '../cards/OrderItemMuster';
import type { Fact } from '../config/rows';
import { MoreToggle } from './MoreToggle';
import { KIND, particularsOf, TITLE_TYPE, type Particulars } from './particulars';

/**
 * A kind outside these two gives `undefined`: the heading is then empty, and the button's name
 * leaves the kind out.
 */
const kindNames: Record<number, string> = { [KIND.electronic]: '电子普通发票', [KIND.tax]: '增值税专用发票' };

interface InvoiceCardProps {
  title: Particulars;
  /** The title can't be chosen for this order. */
  isGray?: boolean;
  /**
   * Turns the card's content into a button; without it the content is a plain view. The toggle and
   * the children lie outside the button, so pressing them doesn't select the title.
   */
  onSelect?(): void;
  /** The row of operations. */
  children?: ReactNode;
}

/**
 * The label is also the React key, so labels must be unique within one set of rows.
 */
export const InvoiceRows = ({ rows, isGray }: { rows: readonly Fact[]; isGray?: boolean }) => (
  <View style={styles.rows}>
    {rows.map(([label, value]) => (
      <View key={label} style={styles.row}>
        <Text style={[styles.words, isGray && styles.gray]}>{`${label}:\u2003`}</Text>
        <Text style={[styles.words, styles.value, isGray && styles.gray]}>{value}</Text>
      </View>
    ))}
  </View>
);

export function InvoiceCard({ title, isGray, onSelect, children }: InvoiceCardProps) {
  // Held per card, so opening one leaves the others as they are.
  const [isOpenMore, setOpenMore] = useState(false);
  const { short, all, hasMore } = particularsOf(title);
  const kind = kindNames[title.invoiceKind];
  // A personal title gets its name row here, ahead of the rows from `particularsOf`, in both the
  // short and the full state. For other types nothing is added.
  const person: Fact[] = title.invoiceType === TITLE_TYPE.person ? [['抬头', title.title]] : [];
  const content = (
    <>
      <Text kind="heading" style={[styles.kind, isGray && styles.gray]}>
        {kind}
      </Text>
      <InvoiceRows rows={[...person, ...(isOpenMore ? all : short)]} isGray={isGray} />
    </>
  );
  return (
    <OrderBox>
      {onSelect ? (
        <Pressable
          role="button"
          name={[kind, title.title].filter(Boolean).join('，')}
          disabled={isGray}
          onPress={onSelect}
          feedback="shade"
          tight
          style={styles.content}
        >
          {content}
        </Pressable>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      {hasMore && (
        <View style={styles.toggle}>
          <MoreToggle isOpen={isOpenMore} onPress={() => setOpenMore(!isOpenMore)} />
        </View>
      )}
      {children}
    </OrderBox>
  );
}

const styles = createStyles({
  content: { padding: theme.space_md, gap: theme.space_xs, alignItems: 'flex-start' },
  kind: { marginBottom: 2 },
  rows: { alignSelf: 'stretch', gap: theme.space_xs },
  row: { flexDirection: 'row' },
  words: { color: theme.color_text_secondary, textAlign: 'left' },
  value: { flex: 1 },
  gray: { color: theme.color_text_disabled },
  toggle: { position: 'absolute', top: 10, right: theme.space_md },
});
