/*
 * Draws a row of stars for a score and, if it has a handler, lets a press choose a whole number of
 * stars. The score is split into whole stars and a fraction, and one drawing function serves both
 * the read-only and the pressable row. No score is stored here, so a press shows only once the
 * parent passes a new `activedStars`.
 */
import { View } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Svg } from '../icons/Svg';
import type { IconName } from '../icons/table';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface RateProps {
  maxStars?: number;
  /** The score; it may have a fraction. */
  activedStars?: number;
  starSize?: number;
  /** Space after each star; 0 gives the default. */
  margin?: number;
  fullStarType?: IconName;
  emptyStarType?: IconName;
  fullStarColor?: string;
  emptyStarColor?: string;
  disabled?: boolean;
  /**
   * Receives a whole number from 1 to `maxStars`. Without it the row is read-only.
   */
  selectedStar?(star: number): void;
}

export function Rate({
  maxStars = 5,
  activedStars = 5,
  starSize = 20,
  margin,
  fullStarType = 'starFull',
  emptyStarType = 'starEmpty',
  fullStarColor = theme.red,
  emptyStarColor = theme.red,
  disabled,
  selectedStar,
}: RateProps) {
  const whole = Math.floor(activedStars);
  // Rounding to two decimals removes the noise of the subtraction. A score of 3.456 gives 0.46, so
  // a star of size 20 is covered over a width of 9.2.
  const part = Number((activedStars - whole).toFixed(2));
  // Inside the touch area: a tap between two stars counts, too.
  const gap = { paddingRight: margin || 12 };
  // Stars count from 1, so a star can be compared with the score and reported as it is.
  const stars = Array.from({ length: maxStars }, (_, index) => index + 1);
  const drawing = (star: number) => (
    <>
      {star <= whole ? (
        <Svg type={fullStarType} width={starSize} color={fullStarColor} />
      ) : (
        <Svg type={emptyStarType} width={starSize} color={emptyStarColor} />
      )}
      {part > 0 && star === whole + 1 && (
        <View style={[styles.halfStarWrap, { width: starSize * part, height: starSize }]}>
          <Svg type={fullStarType} width={starSize} color={fullStarColor} />
        </View>
      )}
    </>
  );
  // The read-only row is labelled as one image, so the score is announced as a whole.
  if (disabled || !selectedStar) {
    return (
      <View style={styles.rateWrap} role="img" aria-label={`${activedStars}分，满分${maxStars}分`}>
        {stars.map((star) => (
          <View key={star} style={gap}>
            {drawing(star)}
          </View>
        ))}
      </View>
    );
  }
  // The checked radio is the score rounded up: 3.4 checks the fourth star, and 0 checks none.
  return (
    <View style={styles.rateWrap} role="radiogroup" aria-label="评分">
      {stars.map((star) => (
        <Pressable
          key={star}
          role="radio"
          name={`${star}分`}
          checked={star === Math.ceil(activedStars)}
          feedback="none"
          onPress={() => selectedStar(star)}
          style={gap}
        >
          {drawing(star)}
        </Pressable>
      ))}
    </View>
  );
}

const styles = createStyles({
  rateWrap: { flexDirection: 'row', alignItems: 'center' },
  halfStarWrap: { position: 'absolute', top: 0, left: 0, overflow: 'hidden' },
});
