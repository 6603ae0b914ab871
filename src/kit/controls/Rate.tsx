import { View } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface RateProps {
  /** The score; it may have a fraction. */
  activedStars?: number;
  starSize?: number;
  /** Space after each star; 0 is taken as not given. */
  margin?: number;
  disabled?: boolean;
  selectedStar?(star: number): void;
}

const stars = [1, 2, 3, 4, 5];

export function Rate({ activedStars = 5, starSize = 20, margin, disabled, selectedStar }: RateProps) {
  const whole = Math.floor(activedStars);
  const part = Number((activedStars - whole).toFixed(2));
  const gap = { marginRight: margin || 12 };
  const drawing = (star: number) => (
    <>
      {star <= whole ? (
        <Svg type="starFull" width={starSize} color={theme.red} />
      ) : (
        <Svg type="starEmpty" width={starSize} color={theme.red} />
      )}
      {part > 0 && star === whole + 1 && (
        <View style={[styles.halfStarWrap, { width: starSize * part, height: starSize }]}>
          <Svg type="starFull" width={starSize} color={theme.red} />
        </View>
      )}
    </>
  );
  if (disabled || !selectedStar) {
    return (
      <View style={styles.rateWrap} role="img" aria-label={`${activedStars}分，满分${stars.length}分`}>
        {stars.map((star) => (
          <View key={star} style={gap}>
            {drawing(star)}
          </View>
        ))}
      </View>
    );
  }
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
