/*
 * Renders one foldable group of filter choices as checkboxes. The selection belongs to the caller:
 * `chosen` comes in, and a tap passes a new list to `onChange`. Only the folding is kept here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import type { FacetChoice } from '../records';
import { toggled } from './values';

/**
 * Six choices fit without a "更多" button; with seven, the first six show and the button reveals the
 * last.
 */
const FOLDED_COUNT = 6;

interface FacetSectionProps {
  title: string;
  choices: readonly FacetChoice[];
  /** The selected keys, as strings. */
  chosen: readonly string[];
  /** The selection as text. Defaults to the selected entries' names. */
  summary?: string;
  /**
   * Receives the whole new selection, not just the key that was tapped.
   */
  onChange(chosen: readonly string[]): void;
}

/** Brands, categories or one attribute group in the filter panel. */
export function FacetSection({ title, choices, chosen, summary, onChange }: FacetSectionProps) {
  // Local state, so remounting the section folds it again.
  const [isUnfolded, setUnfolded] = useState(false);
  // Comes after the hook, since hooks must run in the same order on every render, even when
  // `choices` becomes empty.
  if (!choices.length) return null;
  // Keys may be numbers while `chosen` holds strings, hence the conversion. Ids without a matching
  // choice are dropped: `['3', '9']` with only a choice of key 3 gives one name. A chosen entry
  // that is folded away is still named in the summary.
  const names = chosen.flatMap((id) => choices.find(({ key }) => String(key) === id)?.name ?? []);
  return (
    <View role="group" aria-label={title}>
      <View style={styles.head}>
        <SectionTitle>{title}</SectionTitle>
        <Text numberOfLines={1} style={styles.summary}>
          {summary ?? names.join()}
        </Text>
        {choices.length > FOLDED_COUNT && (
          <Pressable
            role="button"
            name={`更多${title}`}
            expanded={isUnfolded}
            onPress={() => setUnfolded(!isUnfolded)}
            style={styles.more}
          >
            <Text kind="note">更多</Text>
            <Svg type={isUnfolded ? 'arrowTop' : 'arrowDown'} size={12} color={theme.color_text_caption} />
          </Pressable>
        )}
      </View>
      <View style={styles.labels}>
        {choices.slice(0, isUnfolded ? undefined : FOLDED_COUNT).map(({ key, name }) => {
          // Compares as text: a key of 3 matches `'3'`.
          const checked = chosen.includes(String(key));
          return (
            <Pressable
              key={key}
              role="checkbox"
              name={name}
              checked={checked}
              tight
              onPress={() => onChange(toggled(chosen, String(key)))}
              style={[styles.label, checked && styles.chosenLabel]}
            >
              {checked && <Svg type="checked" size={12} color={theme.brand_primary} />}
              <Text numberOfLines={1} style={[styles.name, checked && styles.chosenName]}>
                {name}
              </Text>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

/**
 * Exported so that the panel's price range gets the same heading as the facet groups.
 */
export const SectionTitle = ({ children }: { children: string }) => (
  <Text role="heading" style={styles.title}>
    {children}
  </Text>
);

const styles = createStyles({
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space_sm, marginTop: theme.space_sm },
  title: { paddingVertical: theme.space_md, fontSize: theme.font_size_heading, fontWeight: '600' },
  summary: { flex: 1, fontSize: theme.font_size_caption, textAlign: 'right', color: theme.brand_primary },
  more: { height: 32, flexDirection: 'row', alignItems: 'center', gap: 2 },
  labels: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space_sm },
  label: {
    width: 96,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderColor: theme.fill_grey,
    borderRadius: 16,
    backgroundColor: theme.fill_grey,
  },
  chosenLabel: { borderColor: theme.brand_primary, backgroundColor: theme.white },
  name: { flexShrink: 1, fontSize: theme.font_size_caption },
  chosenName: { color: theme.brand_primary },
});
