// What the tabs of My learning have in common.
import type { ReactNode } from 'react';
import { useDispatch, useShop } from '../../app/hub';
import { Button, Checkbox, Empty, SwipeAction, createStyles, theme, useDialogs } from '../../kit';
import { BottomBar, hasAll, toggled } from '../downloads/BottomBar';
import type { OfflineTab } from '../records';

/**
 * Shared by the course lists and the offline tabs.
 */
export const NoCourses = () => (
  <Empty uri="missing" text="暂无商品" button={{ text: '去首页看看' }} iconStyle={styles.picture} />
);

/**
 * Returns a function because the hook has to run during render, while the question is asked later,
 * on a tap.
 */
function useConfirmDelete() {
  const { confirm } = useDialogs();
  return async (remove: () => void) => {
    if (await confirm('删除', '确定删除么?')) remove();
  };
}

/**
 * Asks before it calls onDelete, so callers pass the bare deletion and must not ask again. The
 * cancel button has no handler of its own.
 */
export function SwipeRow({ onDelete, children }: { onDelete(): void; children: ReactNode }) {
  const confirmDelete = useConfirmDelete();
  return (
    <SwipeAction
      autoClose
      right={[
        { text: '取消', style: styles.cancel },
        { text: '删除', onPress: () => confirmDelete(onDelete) },
      ]}
    >
      {children}
    </SwipeAction>
  );
}

/** The edit mode of an offline tab. Stored in the model, so it survives leaving the screen. */
export function useSelection(tab: OfflineTab) {
  const dispatch = useDispatch();
  // Undefined means not editing, while an empty array means editing with nothing ticked. The two
  // must stay distinct.
  const ticked = useShop(({ myLearning }) => myLearning.selection[tab]);
  // Gives `has` and `toggle` an array to work on outside the edit mode too.
  const ids = ticked ?? [];
  const set = (lessonIds: readonly number[] | undefined) =>
    dispatch({ type: 'myLearning/select', payload: { tab, lessonIds } });
  return {
    isEditing: !!ticked,
    ids,
    set,
    has: (lessonIds: readonly number[]) => hasAll(ids, lessonIds),
    // Starts from the ticks of the present render and stores the whole new list, not a difference.
    toggle: (lessonIds: readonly number[]) => set(toggled(ids, lessonIds)),
    // Takes its ids from the caller, not from the ticks, so a swipe can delete a lesson outside
    // the edit mode. The model then clears the ticks of both tabs.
    remove: (lessonIds: readonly number[]) =>
      void dispatch({ type: 'myLearning/deleteDownloadByLessonIds', payload: { lessonIds } }),
  };
}

interface EditBarProps {
  tab: OfflineTab;
  /** The tab's lessons. */
  allIds: readonly number[];
  /** Extra actions on the selected lessons, by button caption. */
  actions?: Record<string, (lessonIds: readonly number[]) => void>;
}

/**
 * Shows a single button that starts the edit mode or, within it, a select-all box and the actions.
 * The filtered `ids` feed the buttons and their disabled state, so with ticks [1, 2] and only
 * lesson 2 left in the tab, an action gets [2].
 */
export function EditBar({ tab, allIds, actions }: EditBarProps) {
  const { isEditing, ids: ticked, set, has, toggle, remove } = useSelection(tab);
  // A lesson whose download finishes leaves its tab, and must leave the selection too.
  const ids = ticked.filter((id) => allIds.includes(id));
  const confirmDelete = useConfirmDelete();
  // The early return follows the last hook, so the order of hooks is the same in both modes.
  if (!isEditing)
    return (
      <BottomBar>
        <Button type="primary" onClick={() => set([])} style={styles.manage}>
          管理
        </Button>
      </BottomBar>
    );
  // The spread comes first, so 删除 stands after the extra actions: 开始, 暂停, 删除 on the downloading
  // tab. Only the deletion asks for confirmation here; an extra action must do so itself if it
  // needs to.
  const all = { ...actions, 删除: () => confirmDelete(() => remove(ids)) };
  return (
    <BottomBar
      left={
        <Checkbox checked={has(allIds)} onChange={() => toggle(allIds)}>
          全选
        </Checkbox>
      }
    >
      {Object.entries(all).map(([caption, run]: [string, (lessonIds: readonly number[]) => void]) => (
        <Button key={caption} size="small" disabled={!ids.length} onClick={() => run(ids)}>
          {caption}
        </Button>
      ))}
      <Button type="primary" size="small" onClick={() => set(undefined)}>
        完成
      </Button>
    </BottomBar>
  );
}

const styles = createStyles({
  picture: { width: 148, height: 148 },
  cancel: { backgroundColor: theme.gray },
  manage: { width: 100 },
});
