import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useDispatch, useShop } from '../../app/hub';
import { Button, ChoiceBox, Svg, Text, createStyles, theme, type IconName } from '../../kit';
import { CSSConfig } from './css-config';

export const SETTINGS_PANEL_HEIGHT = 222;
const NIGHT_SWATCH = '#333336';

const lineHeights = [
  ['lineHeightShort', '行距紧凑', 'jianjusuoxiao'],
  ['lineHeightNormal', '行距适中', 'jianjuzhengchang'],
  ['lineHeightHigh', '行距宽松', 'jianjufangda'],
] as const;
const paddings = [
  [10, '窄边距', 'bianjujianxiao'],
  [20, '标准边距', 'bianjuzhengchang'],
  [30, '宽边距', 'bianjuzengda'],
] as const;
const directions = [
  [1, '水平'],
  [0, '上下'],
] as const;
const paperNames = ['白色', '米色', '黄色', '绿色'];

export function ReaderSettingBar() {
  const dispatch = useDispatch();
  const settings = useShop(({ reader }) => reader);
  const sizeIndex = CSSConfig.fontSize.findIndex(({ className }) => className === settings.fontSizeClass);

  const sizeButton = (name: string, icon: IconName, step: 1 | -1) => {
    const fontSizeClass = sizeIndex < 0 ? undefined : CSSConfig.fontSize[sizeIndex + step]?.className;
    return (
      <Button
        name={name}
        disabled={!fontSizeClass}
        onClick={() =>
          fontSizeClass && void dispatch({ type: 'reader/setFontSize', payload: { fontSizeClass } })
        }
        style={styles.box}
      >
        <Svg
          type={icon}
          size={18}
          color={fontSizeClass ? theme.book_title_text : theme.color_text_disabled}
        />
      </Button>
    );
  };

  return (
    <View style={styles.panel}>
      <Row title="字号">
        {sizeButton('缩小字号', 'zitibianxiao', -1)}
        {sizeButton('放大字号', 'zitibianda', 1)}
      </Row>
      <Row title="间隔">
        <Group name="行距">
          {lineHeights.map(([lineHeight, name, icon]) => (
            <IconBox
              key={name}
              {...{ name, icon }}
              checked={lineHeight === settings.lineHeight}
              onChoose={() => void dispatch({ type: 'reader/setLineHeightStyle', payload: { lineHeight } })}
            />
          ))}
        </Group>
        <Group name="边距">
          {paddings.map(([padding, name, icon]) => (
            <IconBox
              key={name}
              {...{ name, icon }}
              checked={padding === settings.horizontalPadding}
              onChoose={() => void dispatch({ type: 'reader/setHorizontalPadding', payload: { padding } })}
            />
          ))}
        </Group>
      </Row>
      <Row title="颜色">
        <Group name="颜色">
          {CSSConfig.background.map(({ className: backgroundClass, color }, index) => (
            <Swatch
              key={backgroundClass}
              name={paperNames[index]!}
              color={color}
              checked={!settings.nightMode && backgroundClass === settings.backgroundClass}
              onChoose={() => void dispatch({ type: 'reader/setBackground', payload: { backgroundClass } })}
            />
          ))}
          <Swatch
            name="黑色"
            color={NIGHT_SWATCH}
            checked={settings.nightMode}
            onChoose={() => void dispatch({ type: 'reader/setNightMode', payload: { nightMode: true } })}
          />
        </Group>
      </Row>
      <Row title="翻页">
        <Group name="翻页">
          {directions.map(([direction, name]) => (
            <ChoiceBox
              key={name}
              name={name}
              checked={direction === settings.direction}
              onChoose={() => void dispatch({ type: 'reader/setDirection', payload: { direction } })}
              style={styles.box}
            >
              {name}
            </ChoiceBox>
          ))}
        </Group>
      </Row>
    </View>
  );
}

const Row = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.row}>
    <Text kind="note">{title}</Text>
    {children}
  </View>
);

const Group = ({ name, children }: { name: string; children: ReactNode }) => (
  <View role="radiogroup" aria-label={name} style={styles.group}>
    {children}
  </View>
);

interface ChoiceProps {
  name: string;
  checked: boolean;
  onChoose(): void;
}

const IconBox = ({ icon, ...choice }: ChoiceProps & { icon: IconName }) => (
  <ChoiceBox {...choice} style={styles.box}>
    <Svg type={icon} size={18} color={choice.checked ? theme.book_theme_color : theme.gray} />
  </ChoiceBox>
);

const Swatch = ({ color, ...choice }: ChoiceProps & { color: string }) => (
  <ChoiceBox {...choice} style={[styles.box, { backgroundColor: color }]}>
    {null}
  </ChoiceBox>
);

const styles = createStyles({
  panel: { paddingTop: 11, paddingHorizontal: 20 },
  row: { height: 50, flexDirection: 'row', alignItems: 'center', gap: theme.space_md },
  group: { flex: 1, flexDirection: 'row', gap: 6 },
  box: { flex: 1, minWidth: 0, height: 34, paddingHorizontal: 0, borderRadius: theme.radius_sm },
});
