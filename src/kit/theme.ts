const red = '#C62F2E';
const ink = '#222222';
const quiet = '#666666';
// The palest grey that is still readable as small text on the grey page background.
const faint = '#6E6E6E';
const ground = '#F5F5F5';
const line = '#EBEBEB';

/**
 * The design tokens. Lengths are design units, for a screen 375 wide: `createStyles` scales them, elsewhere
 * use `rem`.
 */
export const theme = {
  brand_primary: red,
  color_primary: red,
  primary_background: '#FDF0EF',

  white: '#FFFFFF',
  black: '#000000',
  red,
  darkred: '#8E1F1E',
  dark: '#333333',
  gray: '#757575',
  lightgray: '#D3D3D3',
  gainsboro: '#DCDCDC',
  smoke: ground,
  gold: '#F7DCA0',

  fill_body: ground,
  fill_base: '#FFFFFF',
  fill_grey: ground,
  fill_picture: '#F7F7F7',
  fill_skeleton: '#ECECEC',
  fill_tap: '#F0F0F0',
  fill_disabled: '#DDDDDD',
  fill_tip: '#FFF4D6',
  fill_mask: 'rgba(0, 0, 0, 0.5)',
  fill_toast: 'rgba(0, 0, 0, 0.78)',

  color_text_base: ink,
  color_text_secondary: quiet,
  color_text_caption: faint,
  color_text_placeholder: faint,
  color_text_disabled: '#BBBBBB',
  color_text_tip: '#7A4A00',
  color_price: red,
  color_link: '#2A63A8',
  color_success: '#1E8E3E',
  color_warning: '#B25E00',

  color_border: line,
  border_color_base: line,

  font_size_icontext: 10,
  font_size_caption_sm: 11,
  font_size_caption: 12,
  font_size_subhead: 13,
  font_size_base: 14,
  font_size_heading: 15,
  font_size_subtitle: 16,
  font_size_title: 17,
  font_size_headline: 18,
  font_size_display: 22,

  space_xs: 4,
  space_sm: 8,
  space_md: 12,
  space_lg: 16,
  space_xl: 24,

  radius_xs: 2,
  radius_sm: 4,
  /** For cards. */
  radius_md: 8,
  /** For sheets and dialogs. */
  radius_lg: 12,

  touch_height: 44,

  header_bg_color: '#FFFFFF',
  header_title_size: 17,

  list_header_bg_color: ground,
  list_item_font_size_content: 15,
  list_item_height: 48,

  modal_title_empty_space: 20,
  modal_button_height: 48,
  modal_button_font_size: 16,
  custom_alert_radius: 12,
  custom_primary_alert_buttom: red,
  custom_primary_alert_text: '#FFFFFF',

  ghost_button_border_color: red,
  carousel_dot_wrap_bg: 'rgba(0, 0, 0, 0.25)',
  carousel_dot_color: 'rgba(255, 255, 255, 0.6)',
  carousel_dot_active_color: '#FFFFFF',

  item_tag_primary: red,
  item_tag_video: '#3D6FB4',
  item_tag_audio: '#A65A00',
  activity_tag_simple: red,
  activity_tag_presell: '#A65A00',
  search_quick_filter_title_color: ink,
  evaluation_arrow_svg_color: ground,

  order_text_base: ink,
  order_status_color: red,
  order_status_disable_color: faint,
  calendar_signed_color: '#0CAA00',

  book_theme_color: red,
  book_title_text: ink,
  book_paper: '#FBF9F3',
  book_drop_color: '#7E4DBF',
  book_planned_color: '#3F7D16',
  slider_theme_color: red,
  slider_under_color: '#DCDCDC',
} as const;
