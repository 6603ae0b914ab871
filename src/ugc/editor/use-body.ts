import { useEffect, useRef, useState } from 'react';
import { isIOS } from '../../app/hub';
import { lastOf } from '../../base/arrays';
import type { PickedImage } from '../../kit';
import { uuid } from '../../platform/uuid';
import type { InputHandle } from '../common/GrowingInput';
import type { Selection } from '../common/text-field-type';
import { joinedToPrevious, withPictures, type BodyChange } from './blocks';
import type { Block } from './form';

/** On iOS a field can be focused only after the picker has closed. */
const FOCUS_DELAY_MS = isIOS ? 100 : 0;

export type Body = ReturnType<typeof useBody>;

/** The editor's blocks and caret. */
export function useBody(initial: readonly Block[]) {
  const [blocks, setBlocks] = useState(initial);
  const [focus, setFocus] = useState<BodyChange['focus']>();
  const inputs = useRef(new Map<string, InputHandle | null>());
  const selections = useRef(new Map<string, Selection>());
  const editingId = useRef(lastOf(initial)!.id);

  useEffect(() => {
    if (!focus) return undefined;
    const timer = setTimeout(() => inputs.current.get(focus.id)?.focus(focus.caret), FOCUS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [focus]);

  /** Defaults to the end of the text if the block has had no selection yet. */
  function selectionOf(id: string): Selection {
    const end = blocks.find((block) => block.id === id)?.data.length ?? 0;
    const reported = selections.current.get(id);
    return reported ? (inputs.current.get(id)?.selection() ?? reported) : { start: end, end };
  }
  function apply(change: BodyChange) {
    const { id, caret } = change.focus;
    editingId.current = id;
    selections.current.set(id, { start: caret, end: caret });
    setBlocks(change.content);
    setFocus(change.focus);
  }
  const changeBlock = (id: string, fields: Partial<Block>) =>
    setBlocks((all) => all.map((block) => (block.id === id ? { ...block, ...fields } : block)));

  return {
    blocks,
    changeBlock,
    remove: (id: string) => setBlocks((all) => all.filter((block) => block.id !== id)),
    attach: (id: string, input: InputHandle | null) => void inputs.current.set(id, input),
    focusEditing: () => inputs.current.get(editingId.current)?.focus(),
    noteFocus(id: string) {
      editingId.current = id;
      selections.current.set(id, selectionOf(id));
    },
    noteSelection(id: string, selection: Selection) {
      // Deferred: phones may report the new caret position before the Backspace key event that caused it.
      setTimeout(() => selections.current.set(id, selection));
    },
    insertPictures(picked: readonly PickedImage[]) {
      const pictures = picked.map(({ uri, file }): Block => ({ id: uuid(), type: 'image', data: uri, file }));
      apply(withPictures(blocks, editingId.current, selectionOf(editingId.current), pictures));
    },
    /** Returns whether two text blocks were merged. */
    backspace(id: string) {
      const change = selectionOf(id).end === 0 && joinedToPrevious(blocks, id);
      if (change) apply(change);
      return !!change;
    },
  };
}
