import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Modal } from '../dialogs/Modal';
import { createStyles, rem } from '../styles';
import { theme } from '../theme';
import type { IconName } from '../icons/table';
import type { ImageProps } from '../images/picture';
import { pictureKey } from '../images/picture-key';
import { AddTile, PickerBtn, PictureTile } from '../upload/PictureTile';
import { useFieldValue } from './use-field-value';

interface DrawnField {
  PickerBtn: typeof PickerBtn;
  value?: string | null;
  handleAfterUpload(url: string): void;
  /** Asks before it deletes. */
  handleDel(): void;
}

interface ControlledImagePickerProps {
  /** Address of the stored picture. */
  value?: string | null;
  /** Gets the new address, or nothing after a delete. */
  onChange?(url?: string): void;
  readOnly?: boolean;
  /** Draws the delete cross; on unless `readOnly`. */
  showTrash?: boolean;
  addIcon?: IconName;
  trashIcon?: IconName;
  /** The size that the picture is loaded for, where that is more than the tile's. */
  imageShowSize?: readonly [width: number, height: number];
  imageProps?: ImageProps;
  /** Draws the field in place of the tile. */
  render?(field: DrawnField): ReactNode;
  /** What assistive tech calls the picture. */
  name?: string;
}

const tileSize = 64;

/** One picture: a press takes or chooses it and stores it at once. */
export function ControlledImagePicker(props: ControlledImagePickerProps) {
  const { onChange, readOnly, showTrash = !readOnly, addIcon, trashIcon, render, name = '图片' } = props;
  const [value, setValue] = useFieldValue(props);
  const change = (url?: string) => {
    setValue(url);
    onChange?.(url);
  };
  const handleDel = () =>
    Modal.alert(null, '确定删除该图片？', [
      { text: '取消' },
      { text: '确定', type: 'default', onPress: () => change() },
    ]);
  if (render) return render({ PickerBtn, value, handleAfterUpload: change, handleDel });

  const size = rem(tileSize);
  if (!value) return readOnly ? null : <AddTile size={size} icon={addIcon} onUploaded={change} />;
  const [width, height] = props.imageShowSize ?? [size, size];
  return (
    <PictureTile
      url={value}
      size={size}
      name={name}
      imageProps={{ width, height, ...props.imageProps }}
      deleteIcon={trashIcon}
      onDelete={showTrash ? handleDel : undefined}
      onReplace={readOnly ? undefined : change}
    />
  );
}

/** Its other props are for the entries that hold a picture. */
interface MultiProps extends Omit<ControlledImagePickerProps, 'value' | 'onChange' | 'name'> {
  value?: readonly string[] | null;
  /** Gets the new list, or nothing when the last picture went. */
  onChange(urls?: string[]): void;
  maxNum?: number;
}

function Multi({ value, onChange, maxNum = 4, ...entry }: MultiProps) {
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
          {...entry}
          name={`图片${index + 1}`}
        />
      ))}
      {urls.length < maxNum && !entry.readOnly ? (
        <ControlledImagePicker value="" onChange={(url) => change(urls.length, url)} />
      ) : null}
    </View>
  );
}
/** A list of pictures. */
ControlledImagePicker.Multi = Multi;

const styles = createStyles({
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space_md, paddingTop: theme.space_sm },
});
