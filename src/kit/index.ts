// The kit's table of contents. Screens import all kit components from here.

// Theme, styles and the host
export { theme } from './theme';
export * from './styles';
export { safeBottom, statusBar, topBar } from './edges';
export { KitHost } from './host/KitHost';
export { useKeyboardHeight } from './host/keyboard';
export { coveredProps } from './host/focus';
export { isCovered, shieldSecondTap, shieldTaps, watchLayers } from './host/layers';
export {
  ShellContext,
  useOnReturn,
  useOnline,
  useRetryOnReconnect,
  useShell,
  useSignals,
  useWhileFocused,
} from './shell';
export type { PictureRecord, Shell } from './shell';

// Text, icons, images and basic containers
export { Text } from './basics/Text';
export { fontFamily } from './basics/font';
export { Svg, Svg as Icon } from './icons/Svg';
export { Iconfont, iconfontGlyphs } from './icons/Iconfont';
export { reloadResource } from './icons/table';
export type { IconName } from './icons/table';
export { Image } from './images/Image';
export { Avatar } from './images/Avatar';
export { Pressable } from './basics/Pressable';
export type { Link } from './basics/pressable-props';
export { currentTap, runAsTap, tapCount } from './basics/tap';
export { useDebounced } from './basics/use-debounced';
export { useSlices } from './basics/use-slices';
export { Boundary } from './basics/Boundary';
export { Flex } from './basics/Flex';
export { WhiteSpace } from './basics/WhiteSpace';
export { ScrollView } from './basics/ScrollView';

// Controls
export { AgreeButton } from './controls/AgreeButton';
export { Button } from './controls/Button';
export { Checkbox } from './controls/Checkbox';
export { ChoiceBox } from './controls/ChoiceBox';
export { IconButton } from './controls/IconButton';
export { Rate } from './controls/Rate';
export { RetryButton } from './controls/RetryButton';
export { SegmentedControl } from './controls/SegmentedControl';
export { SkuCheckBox } from './controls/SkuCheckBox';
export { Slider } from './controls/Slider';
export { Stepper } from './controls/Stepper';
export { Switch } from './controls/Switch';
export { Tag } from './controls/Tag';

// Marks: display-only indicators and tags
export { ActivityIndicator } from './marks/ActivityIndicator';
export { DvaActivityIndicator } from './marks/DvaActivityIndicator';
export { Badge } from './marks/Badge';
export { BoxedClock } from './marks/BoxedClock';
export { CircleProgress } from './marks/CircleProgress';
export { ItemTag, tagText } from './marks/ItemTag';
export type { ItemTagRecord } from './marks/ItemTag';
export { MarkerText, markerLabel } from './marks/MarkerText';
export { PageDots } from './marks/PageDots';
export { Price, priceText } from './marks/Price';
export { Progress } from './marks/Progress';
export { PromotionTag } from './marks/PromotionTag';
export { SmallTag } from './marks/SmallTag';
export { Spin } from './marks/Spin';
export { StepBar } from './marks/StepBar';
export { Steps } from './marks/Steps';
export { Timer, countdownText } from './marks/Timer';
export { everySecond, useNow } from './marks/ticker';
export { useDelayedFlag } from './marks/use-delayed-flag';

// Rows, including collapsible and swipeable ones
export { List } from './rows/List';
export { NavLine } from './rows/NavLine';
export { Accordion } from './rows/Accordion';
export { SpreadText } from './rows/SpreadText';
export { SwipeAction } from './rows/SwipeAction';

// Tabs and carousels
export { TabBar } from './tabs/TabBar';
export { Tabs } from './tabs/Tabs';
export { TabsMini } from './tabs/TabsMini';
export { Carousel } from './tabs/Carousel';

// Lists
export { ListView } from './lists/ListView';
export type { ListHandle, ScrollEvent } from './lists/types';
export { FollowedContext, InListContext } from './lists/nesting';
export { Pagination, PaginationFlatList } from './lists/Pagination';
export type { PaginationProps } from './lists/Pagination';
export { FailedView } from './lists/PagedParts';
export { loadPage } from './lists/paged';
export { SheetScroll } from './lists/SheetScroll';
export { noRows, withoutRows } from './lists/rows';
export { useRowShield } from './lists/use-row-shield';
export type { FetchPage, PageAnswer, PagedList, PageQuery, PageRequest, PageSource } from './lists/paged';
export { usePagedList } from './lists/use-paged-list';
export type { OwnPages, Pages } from './lists/use-paged-list';

// A screen's frame, and its empty and error states
export { HiddenHeading, MainRegion } from './page/MainRegion';
export { BasePage } from './page/BasePage';
export { PageScroll } from './page/PageScroll';
export { Header } from './page/Header';
export { HeaderButton } from './page/HeaderButton';
export { NavBar } from './page/NavBar';
export { BottomButton, FootBar } from './page/FootBar';
export { SearchBar } from './page/SearchBar';
export type { SearchBarProps } from './page/SearchBar';
export { SearchHeader } from './page/SearchHeader';
export { Empty } from './page/Empty';
export { Notice } from './page/Notice';
export { NoNetwork } from './page/NoNetworkScreen';
export { default as offlinePicture } from './page/images/no-network.png';
export { NoPage } from './page/NoPageScreen';

// Dialogs, sheets and toasts
export { closeAlerts } from './dialogs/alert';
export { Modal } from './dialogs/Modal';
export { useDialogs } from './dialogs/use-dialogs';
export { PopupModal } from './dialogs/PopupModal';
export { CommentPopup } from './dialogs/CommentPopup';
export { ActionSheet } from './dialogs/ActionSheet';
export type { SheetAction } from './dialogs/ActionSheet';
export { Dropdown } from './dialogs/Dropdown';
export { Popover } from './dialogs/Popover';
export { Slide } from './slide/Slide';
export { Toast } from './dialogs/Toast';

// Pickers
export { PickerView } from './pickers/PickerView';
export type { PickerOption } from './pickers/PickerView';
export { PickerBar } from './pickers/PickerBar';
export { SelectorPicker } from './pickers/SelectorPicker';
export { DatePopup } from './pickers/DatePopup';
export { GenderPopup, genders } from './pickers/GenderPopup';

// Forms and their fields
export { createForm, useField, useForm } from './forms/form';
export type { FormObject, Rule } from './forms/form';
export { AnimatedInputItem } from './forms/AnimatedInputItem';
export { PackForm } from './forms/PackForm';
export type { PackInputField } from './forms/PackForm';
export type { Content } from './forms/content';
export { FormScroll } from './forms/FormScroll';
export { undoPagePan } from './forms/page-pan';
export { ControlledTextInput } from './forms/ControlledTextInput';
export { ControlledInput } from './forms/ControlledInput';
export { ControlledTextArea } from './forms/ControlledTextArea';
export { ControlledBtnGroup } from './forms/ControlledBtnGroup';
export { ControlledDatePicker } from './forms/ControlledDatePicker';
export { ControlledImagePicker } from './forms/ControlledImagePicker';

// Picture upload, the picture viewer and server HTML
export { ImageInput } from './upload/ImageInput';
export { ImagePicker } from './upload/ImagePicker';
export type { PickedImage } from './upload/ImagePicker';
export { useLatest } from './basics/use-latest';
export { showUploadFailure } from './upload/pictures';
export { uploadWithToasts, usePhotoPopInit } from './upload/photo';
export { PickerBtn } from './upload/PictureTile';
export { ImageViewer } from './viewer/ImageViewer';
export { BaseVideo } from './viewer/BaseVideo';
export { WebView } from './webview/WebView';
export { loadPurifier } from './webview/purifier';
export { readMessage } from './webview/types';
export { useWebProcess } from './webview/use-web-process';
export type { WebMessageEvent } from './webview/types';
