export interface ReaderSettings {
  nightMode: boolean;
  fontSizeClass: string;
  fontClass: string;
  backgroundClass: string;
  direction: 0 | 1;
  lineHeight: string;
  horizontalPadding: number;
}

/** The reading engine keeps these settings itself. */
export interface ReaderModule {
  getReaderConfig(callback: (settings: ReaderSettings) => void): void;
  initCSS(table: object): void;
  setNightMode(on: boolean): void;
  setFontSize(className: string): void;
  setBackgroundColor(className: string): void;
  setFontFamily(className: string): void;
  changeDirection(direction: 0 | 1): void;
  setLineHeight(className: string): void;
  setHorizontalPadding(padding: number): void;
}

/** Android: hides and shows the system bars. */
export interface ScreenModule {
  fullScreen(): void;
  resetFullScreen(): void;
}
