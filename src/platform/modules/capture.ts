export interface PickerOptions {
  title?: string;
  cancelButtonTitle?: string;
  takePhotoButtonTitle?: string;
  chooseFromLibraryButtonTitle?: string;
  /** From 0 to 1. */
  quality?: number;
  /** In pixels; a larger picture is made smaller. */
  maxWidth?: number;
  maxHeight?: number;
  mediaType?: 'photo';
  multiple?: boolean;
  allowsEditing?: boolean;
  storageOptions?: { skipBackup?: boolean };
  permissionDenied?: { title: string; text: string; reTryTitle: string; okTitle: string };
}

/** A photo to upload needs its size and `data`; one to scan, its `path` or `uri`. */
export interface PickedPicture {
  didCancel?: boolean;
  /** One of the messages in `kit/upload/pictures.ts`, which tell the shopper what to do. */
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
  /**
   * Lets the user choose camera or album, and asks for the permission. The result is an array if several pictures were
   * picked.
   */
  showImagePicker(options: PickerOptions, callback: (result: PickedPicture | PickedPicture[]) => void): void;
  launchImageLibrary(options: PickerOptions, callback: (result: PickedPicture) => void): void;
  /** Reads the barcode or QR code in a picture. Rejects with "can't get result" if there is none. */
  scanImage(path: string): Promise<{ result: string }>;
}

/** A rectangle, in the layout units of its view. */
export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * The view `CodeCamera`, which is filled by the camera's picture. It uses the camera for as long as it is mounted.
 */
export interface CodeCameraProps {
  torchMode: 'on' | 'off';
  /** Only codes inside it are read. */
  rectOfInterest?: Frame;
  /** Called for any barcode or QR code, repeatedly while it is in sight. */
  onReadCode(event: { nativeEvent: { data: string } }): void;
}

export interface CodeCameraModule {
  /** Android: whether the app may use the camera. Shows the permission dialog the first time. */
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

/** The phone's location as place names. It asks for the permission itself. */
export interface PlaceModule {
  fetchLocation(callback: (error: { message: string } | null, result?: { data: Place }) => void): void;
}
