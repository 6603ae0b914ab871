import { withoutSpaces } from './rules';

/** An ISBN as it is printed ("ISBN 978-7-02-000220-7") as its bare characters. Any other text stays. */
export const plainIsbn = (text: string) =>
  /^(?:ISBN)?[:：]?(\d{9}(?:\d{3})?[\dX])$/i.exec(withoutSpaces(text).replace(/[-‐-―−－]/g, ''))?.[1] ?? text;
