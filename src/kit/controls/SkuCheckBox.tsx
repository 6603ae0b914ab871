/*
 * Draws one option as a radio box and reports presses without keeping any state, so the parent
 * decides what is checked. A press can come from a tap or, with `select`, from an effect at mount;
 * both end in the same `onPress`. Two style sheets with matching keys supply the look, and
 * `filled` picks between them.
 */
import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { MAX_WIDTH, createStyles } from '../styles';
import { theme } from '../theme';

interface SkuCheckBoxProps {
  label: string;
  checked: boolean;
  disabled?: boolean;
  /**
   * Gets no value: the parent has to work out from its own state whether the press checks or
   * unchecks.
   */
  onPress(): void;
  /** False: a tap on the checked box does nothing. */
  cancel?: boolean;
  /** An unchecked box triggers one press when it mounts. */
  select?: boolean;
  /** Rounded and filled, for a filter above a list. */
  filled?: boolean;
  /** Rendered before the label. */
  children?: ReactNode;
}

/** One of several values, in an outlined box. */
export function SkuCheckBox({
  label,
  checked,
  disabled,
  onPress,
  cancel = true,
  select,
  filled,
  children,
}: SkuCheckBoxProps) {
  // An effect event reads the current props without being a dependency of the effect below.
  const selectAtStart = useEffectEvent(() => {
    // The disabled state is checked here because this call does not pass through the Pressable.
    if (select && !checked && !disabled) onPress();
  });
  // The empty list ties the press to mounting. If `select` or `checked` changes later, nothing is
  // pressed.
  useEffect(() => selectAtStart(), []);
  // Only the disabled styles come from `frame` for both looks. They are applied last, so they also
  // override the colours of a checked box.
  const look = filled ? pill : frame;
  return (
    <Pressable
      role="radio"
      name={label}
      checked={checked}
      disabled={disabled}
      onPress={() => (cancel || !checked) && onPress()}
      feedback="none"
      style={[look.box, checked && look.checked, disabled && frame.disabled]}
    >
      {children}
      <Text style={[look.label, checked && look.checkedLabel, disabled && frame.disabledLabel]}>{label}</Text>
    </Pressable>
  );
}

const frame = createStyles({
  box: {
    maxWidth: MAX_WIDTH,
    minHeight: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderStyle: 'solid',
    borderRadius: theme.radius_sm,
    borderColor: theme.fill_grey,
    backgroundColor: theme.fill_grey,
  },
  checked: { borderColor: theme.brand_primary, backgroundColor: theme.primary_background },
  disabled: { borderStyle: 'dashed', borderColor: theme.gainsboro, backgroundColor: theme.white },
  label: { flexShrink: 1, fontSize: theme.font_size_base, lineHeight: 20 },
  checkedLabel: { color: theme.brand_primary },
  disabledLabel: { color: theme.color_text_disabled },
});
/**
 * Needs the same keys as `frame` for the box, the label and their checked forms, because the
 * component reads them through `look`.
 */
const pill = createStyles({
  box: {
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 14,
    backgroundColor: theme.fill_grey,
  },
  checked: { backgroundColor: theme.brand_primary },
  label: { fontSize: theme.font_size_subhead },
  checkedLabel: { color: theme.white },
});
