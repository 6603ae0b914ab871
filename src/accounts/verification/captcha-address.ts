/** The server sends a captcha as a data URL, or as a bare Base64 JPEG. */
export const captchaAddress = (picture: string) =>
  picture.startsWith('data:image') ? picture : `data:image/jpeg;base64,${picture}`;
