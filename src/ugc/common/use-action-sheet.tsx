import { useState } from 'react';
import { alreadyReported, useDispatch } from '../../app/hub';
import { ActionSheet, Toast, type SheetAction, useDialogs } from '../../kit';
import type { PostReport } from '../records';
import { reportTypes } from '../tables';

interface Menu {
  title?: string;
  actions: readonly SheetAction[];
}

/** Waits for the previous sheet to close. */
const NEXT_SHEET_MS = 300;

export type ScreenSheet = ReturnType<typeof useActionSheet>;

/** A screen's single action sheet: render `view`, then show menus in it. Every action closes it. */
export function useActionSheet() {
  const dispatch = useDispatch();
  const [menu, show] = useState<Menu>();
  /** For opening a menu from an action of another menu. */
  const showNext = (next: Menu) => void setTimeout(() => show(next), NEXT_SHEET_MS);

  const report = (target: Omit<PostReport, 'reportType'>) =>
    showNext({
      title: '选择举报类型',
      actions: reportTypes.map((text, reportType) => ({
        text,
        onClick: () =>
          dispatch({ type: 'ugc/createReport', payload: { ...target, reportType } }).then(
            () => Toast.info('举报成功！我们会对相关内容进行核实。同时感谢您对社区的积极维护！'),
            alreadyReported,
          ),
      })),
    });

  return {
    show,
    showNext,
    report,
    view: <ActionSheet visible={!!menu} {...menu} onClose={() => show(undefined)} />,
  };
}

export function useConfirmDeletion() {
  const { confirm } = useDialogs();
  return async (onConfirm: () => unknown) => {
    if (await confirm('确认删除?', '', '确认')) onConfirm();
  };
}
