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
