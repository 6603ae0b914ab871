import { View } from 'react-native';
import { Modal } from '../dialogs/Modal';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';
import { pictureKey } from '../images/picture-key';
import { AddTile, PictureTile } from '../upload/PictureTile';

interface ControlledImagePickerProps {
  /** Address of the stored picture. */
  value?: string | null;
  /** Gets the new address, or nothing after a delete. */
  onChange(url?: string): void;
  readOnly?: boolean;
  /** What assistive tech calls the picture. */
  name?: string;
}

const tileSize = 64;

/** One picture: a press takes or chooses it and stores it at once. */
export function ControlledImagePicker({
  value,
  onChange,
  readOnly,
  name = '图片',
}: ControlledImagePickerProps) {
  const size = rem(tileSize);
  if (!value) return readOnly ? null : <AddTile size={size} onUploaded={onChange} />;
  const handleDel = () =>
    Modal.alert(null, '确定删除该图片？', [
      { text: '取消' },
      { text: '确定', type: 'default', onPress: () => onChange() },
    ]);
  return (
    <PictureTile
      url={value}
      size={size}
      name={name}
      {...(!readOnly && { onDelete: handleDel, onReplace: onChange })}
    />
  );
}

interface MultiProps {
  value?: readonly string[] | null;
  /** Gets the new list, or nothing when the last picture went. */
  onChange(urls?: string[]): void;
  maxNum?: number;
  readOnly?: boolean;
}

function Multi({ value, onChange, maxNum = 4, readOnly }: MultiProps) {
  const urls = value ?? [];
  const change = (index: number, url?: string) => {
    const next = [...urls.slice(0, index), ...(url ? [url] : []), ...urls.slice(index + 1)];
    onChange(next.length > 0 ? next : undefined);
  };
  return (
    <View style={styles.pictures}>
      {urls.map((url, index) => (
        <ControlledImagePicker
          key={pictureKey(urls, index)}
          value={url}
          onChange={(next) => change(index, next)}
          readOnly={readOnly}
          name={`图片${index + 1}`}
        />
      ))}
      {urls.length < maxNum && !readOnly ? (
        <ControlledImagePicker onChange={(url) => change(urls.length, url)} />
      ) : null}
    </View>
  );
}
/** A list of pictures. */
ControlledImagePicker.Multi = Multi;

const styles = createStyles({
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space_md, paddingTop: theme.space_sm },
});
