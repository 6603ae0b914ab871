/*
 * Shows the picker as a sheet whose ticks stay pending until they are confirmed.
 * `usePendingChoice` starts from the applied ids, the rows toggle the pending pair, and the bottom
 * button passes it to `onSelectPromotion`.
 */
import { useState, type ReactNode } from 'react';
import { PopupModal, TabBar } from '../../kit';
import { NONE, usePendingChoice, type PickerEntry } from './choice';
import { PickerRows } from './PickerRows';

interface PickerTab {
  label: string;
  key: string;
}
type Entries = readonly PickerEntry[];

/** An id of -1 means no selection. */
export interface PickerProps {
  title: string;
  isCouponSelect?: boolean;
  tabs?: readonly PickerTab[];
  onTabClick?(tab: PickerTab, index: number): void;
  /** With tabs, keyed by tab key. */
  promotions: Entries | Readonly<Record<string, Entries>>;
  currentPromotionId?: number;
  benefitId?: number;
}

interface PromotionPickerModalProps extends PickerProps {
  visible: boolean;
  onSelectPromotion(promotionId: number, benefitId: number): void;
  /** Without it, closing confirms the selection. */
  onClose?(): void;
  maskClosable?: boolean;
  bodyHeight?: number;
  /** Above the rows. */
  extraComponent?: ReactNode;
}

/** The sheet for selecting one promotion or coupon, or none. */
export default function PromotionPickerModal(props: PromotionPickerModalProps) {
  const { visible, title, tabs = [], promotions, isCouponSelect, bodyHeight, maskClosable = false } = props;
  // Passing `visible` makes each opening start from the applied choice, which drops a tick left
  // unconfirmed.
  const [choice, toggle] = usePendingChoice(
    [props.currentPromotionId ?? NONE, props.benefitId ?? NONE],
    visible,
  );
  // Held apart from the choice, so a tick made under one tab survives a switch to another.
  const [activeTab, setActiveTab] = useState(0);
  const confirm = () => props.onSelectPromotion(...choice);
  const changePage = (index: number, tab: PickerTab) => {
    setActiveTab(index);
    props.onTabClick?.(tab, index);
  };
  // Undefined without tabs, and then `promotions` is read as a plain list.
  const key = tabs[activeTab]?.key;
  // The casts rely on the caller to pair tabs with a keyed record. A key without a list gives
  // undefined, which `PickerRows` takes as empty.
  const entries = key ? (promotions as Record<string, Entries>)[key] : (promotions as Entries);
  // The key on `PickerRows` changes with the tab, so each tab mounts its list anew and starts at
  // the top.
  return (
    <PopupModal
      {...{ visible, title, bodyHeight, maskClosable }}
      onClose={props.onClose ?? confirm}
      bottomClick={confirm}
    >
      {props.extraComponent}
      {!!key && <TabBar tabs={tabs} activeTab={activeTab} goToPage={changePage} isAutoSize={false} />}
      <PickerRows key={key} {...{ entries, choice, isCouponSelect }} onToggle={toggle} />
    </PopupModal>
  );
}
