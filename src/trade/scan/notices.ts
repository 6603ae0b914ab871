/*
 * Shows the scanner's notices for `NOTICE_S` seconds, also the pause in `useReading`.
 */
import { Toast } from '../../kit';

export const NOTICE_S = 2;

export const showNotice = (text: string) => Toast._info(text, NOTICE_S, undefined, false);
export const sayUnknownCode = () => showNotice('当前码系统无法识别');
