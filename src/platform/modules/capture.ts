export interface PickerOptions {
  title?: string;
  cancelButtonTitle?: string;
  takePhotoButtonTitle?: string;
  chooseFromLibraryButtonTitle?: string;
  quality?: number;
  maxWidth?: number;
  maxHeight?: number;
  mediaType?: 'photo';
  multiple?: boolean;
  allowsEditing?: boolean;
  storageOptions?: { skipBackup?: boolean };
  permissionDenied?: { title: string; text: string; reTryTitle: string; okTitle: string };
}

export interface PickedPicture {
  didCancel?: boolean;
  error?: string;
  customButton?: string;
  uri?: string;
  fileName?: string;
  fileSize?: number;
  originalfileSize?: number;
  width?: number;
  height?: number;
  /** Base64; some phones give it as `base64`. */
  data?: string;
  base64?: string;
  path?: string;
}

export interface ImagePickerModule {
  /** Camera or album, as the user chooses. Gives a list when several were picked. */
  showImagePicker(options: PickerOptions, callback: (result: PickedPicture | PickedPicture[]) => void): void;
  launchImageLibrary(options: PickerOptions, callback: (result: PickedPicture) => void): void;
  /** Reads the code in a picture. Rejects with "can't get result" where it finds none. */
  scanImage(path: string): Promise<{ result: string }>;
}

/** In the layout units of the view that it lies in. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The view `CodeCamera`: the camera's picture, which fills it. It holds the camera as long as it is mounted. */
export interface CodeCameraProps {
  torchMode: 'on' | 'off';
  /** Only codes inside it are read. */
  rectOfInterest?: Frame;
  /** Any barcode or QR code, again and again while it is in sight. */
  onReadCode(event: { nativeEvent: { data: string } }): void;
}

export interface CodeCameraModule {
  /** Android: whether the app may use the camera. A user who has never been asked is asked now. */
  checkDeviceAuthorizationStatus(): Promise<boolean>;
}

export interface Coordinates {
  latitude: number;
  longitude: number;
  accuracy?: number;
}

export interface LocationModule {
  getCurrentPosition(
    options: { enableHighAccuracy?: boolean; timeout?: number; maximumAge?: number },
    success: (position: { coords: Coordinates }) => void,
    failure: (error: { code?: number; message: string }) => void,
  ): void;
}

export interface Place {
  province: string;
  city: string;
  district: string;
  /** Administrative code of the district. */
  adCode: string;
  latitude: number;
  longitude: number;
}

/** Where the phone is, by names. */
export interface PlaceModule {
  fetchLocation(callback: (error: { message: string } | null, result?: { data: Place }) => void): void;
}
