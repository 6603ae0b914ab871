import { useState, type ComponentProps } from 'react';
import { NavLine, Pressable, Text } from '../../kit';
import CouponsExchange from '../coupons/CouponsExchange';
import PromotionPickerModal, { type PickerProps } from './PromotionPickerModal';

interface PromotionPickerProps extends PickerProps {
  /** Props for the row's `NavLine`. */
  extraProps?: Omit<ComponentProps<typeof NavLine>, 'children' | 'onClick'>;
  /** Shown on the row instead of the title. */
  label?: string;
  /** Renders only `extraProps.extra`, as a button. */
  button?: boolean;
  onSelect(promotionId: number, benefitId: number): void;
  /** Loads the coupons again after an exchange code has brought another one. The choice stays. */
  onExchange(): void;
}

/** A row of a form, with the picker that it opens. */
export default function PromotionPicker({
  extraProps,
  label,
  button,
  onSelect,
  onExchange,
  ...picker
}: PromotionPickerProps) {
  const { title, promotions } = picker;
  const [visible, setVisible] = useState(false);
  const code = useState('');
  const showSelector = () => setVisible(Object.keys(promotions).length > 0);
  return (
    <>
      {button ? (
        <Pressable role="button" name={label || title} onPress={showSelector}>
          <Text>{extraProps?.extra}</Text>
        </Pressable>
      ) : (
        <NavLine {...extraProps} onClick={showSelector}>
          {label || title}
        </NavLine>
      )}
      <PromotionPickerModal
        {...picker}
        visible={visible}
        onSelectPromotion={(...choice) => {
          setVisible(false);
          onSelect(...choice);
        }}
        extraComponent={<CouponsExchange couponExchangeSuceess={onExchange} code={code} />}
      />
    </>
  );
}
