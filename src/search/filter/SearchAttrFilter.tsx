/*
 * Edits a draft of the search filter in a side panel. Price fields and facet sections write to the
 * draft through `edit`, and only the confirm button turns it into a change for `onFilterChange`.
 * Resetting also touches just the draft, so the results stay as they are until the user confirms.
 */
import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { ControlledTextInput, Modal, ScrollView, createStyles, theme } from '../../kit';
import type { SearchFacets, SearchFilterValues } from '../records';
import { FacetSection, SectionTitle } from './FacetSection';
import { FilterButtons } from './FilterButtons';
import { changeOf, defaultFilter, draftOf, tidyPrice, type Draft, type OnFilterChange } from './values';

interface PanelProps {
  filter: SearchFilterValues;
  facets: SearchFacets;
  onFilterChange: OnFilterChange;
}

/** The full filter panel, sliding in from the right. Closing it discards unconfirmed changes. */
export function SearchAttrFilter({
  visible,
  onClose,
  ...panel
}: PanelProps & { visible: boolean; onClose(): void }) {
  // Hides the keyboard first, as a price field may still have the focus.
  const close = () => {
    Keyboard.dismiss();
    onClose();
  };
  return (
    <Modal side visible={visible} name="筛选" maskClosable onClose={close}>
      <Panel {...panel} />
    </Modal>
  );
}

function Panel({ filter, facets, onFilterChange }: PanelProps) {
  // Read from `filter` on mount only; a later change of the prop doesn't overwrite what the user
  // is editing.
  const [draft, setDraft] = useState(() => draftOf(filter));
  const [resets, setResets] = useState(0);
  // Builds on the current draft, so two edits in a row, such as a price tidied on blur and a
  // tapped brand, both survive.
  const edit = (change: Partial<Draft>) => setDraft((current) => ({ ...current, ...change }));

  // The text is stored as typed and tidied only on blur, so the field doesn't change it in the
  // middle of typing.
  const priceField = (field: 'lowPrice' | 'highPrice', name: string) => (
    <ControlledTextInput
      name={name}
      placeholder={name}
      content="amount"
      value={draft[field]}
      onChange={(text) => edit({ [field]: text })}
      onBlur={() => edit({ [field]: tidyPrice(draft[field]) })}
      style={styles.price}
    />
  );
  // Without facets for the field the list is empty, and the section renders nothing.
  const listSection = (field: 'brands' | 'backCategories', title: string) => (
    <FacetSection
      title={title}
      choices={facets[field] ?? []}
      chosen={draft[field]}
      onChange={(chosen) => edit({ [field]: chosen })}
    />
  );
  // Attribute choices use their name as key, so the draft's list doubles as the summary, and a
  // change to one group copies the others.
  return (
    <>
      {/* The key remounts the sections on reset, which collapses them. */}
      <ScrollView key={resets} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <SectionTitle>价格区间</SectionTitle>
        <View style={styles.prices}>
          {priceField('lowPrice', '最低价')}
          <View style={styles.dash} />
          {priceField('highPrice', '最高价')}
        </View>
        {listSection('brands', '品牌')}
        {listSection('backCategories', '类别')}
        {facets.attributes?.map(({ group, nameAndCounts }) => (
          <FacetSection
            key={group}
            title={group}
            choices={nameAndCounts?.map(({ name }) => ({ key: name, name })) ?? []}
            chosen={draft.attributes[group] ?? []}
            summary={draft.attributes[group]?.join()}
            onChange={(chosen) => edit({ attributes: { ...draft.attributes, [group]: chosen } })}
          />
        ))}
      </ScrollView>
      <FilterButtons
        onReset={() => {
          // Starts from the default filter, not from `filter`, so conditions that were already
          // applied are cleared too.
          setDraft(draftOf(defaultFilter));
          setResets(resets + 1);
        }}
        onConfirm={() => {
          Keyboard.dismiss();
          // `onClose` isn't called here, so the parent has to hide the panel itself.
          onFilterChange(changeOf(draft));
        }}
      />
    </>
  );
}

const styles = createStyles({
  content: { padding: theme.space_md, paddingTop: theme.space_sm },
  prices: { flexDirection: 'row', alignItems: 'center', gap: theme.space_sm },
  price: {
    flex: 1,
    minWidth: 0,
    height: 32,
    borderRadius: 16,
    textAlign: 'center',
    backgroundColor: theme.fill_grey,
  },
  dash: { width: 12, height: 1, backgroundColor: theme.color_text_disabled },
});
