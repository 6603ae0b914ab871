import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useDialogs } from '../dialogs/use-dialogs';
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
  /** Deletes the picture after a confirmation. */
  handleDel(): void;
}

interface ControlledImagePickerProps {
  /** The uploaded picture's URL. */
  value?: string | null;
  /** Called with the new URL, or with undefined after a delete. */
  onChange?(url?: string): void;
  readOnly?: boolean;
  /** Shows the delete button. Defaults to true unless `readOnly`. */
  showTrash?: boolean;
  addIcon?: IconName;
  trashIcon?: IconName;
  /** The size at which the picture is requested, if larger than the tile. */
  imageShowSize?: readonly [width: number, height: number];
  imageProps?: ImageProps;
  /** Renders the field in place of the default tile. */
  render?(field: DrawnField): ReactNode;
  /** The picture's accessible name. */
  name?: string;
}

const tileSize = 64;

/** A field for one picture. A press lets the user take or choose a photo, which is uploaded at once. */
export function ControlledImagePicker(props: ControlledImagePickerProps) {
  const { onChange, readOnly, showTrash = !readOnly, addIcon, trashIcon, render, name = '图片' } = props;
  const [value, setValue] = useFieldValue(props);
  const change = (url?: string) => {
    setValue(url);
    onChange?.(url);
  };
  const { alert } = useDialogs();
  const handleDel = () =>
    alert(null, '确定删除该图片？', [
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

/** The inherited props are passed to each picture's tile. */
interface MultiProps extends Omit<ControlledImagePickerProps, 'value' | 'onChange' | 'name'> {
  value?: readonly string[] | null;
  /** Called with the new list, or with undefined when the last picture is deleted. */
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
