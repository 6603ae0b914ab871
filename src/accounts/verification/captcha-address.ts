/** The server sends a captcha as an address with the picture in it, or as a bare JPEG in Base64. */
export const captchaAddress = (picture: string) =>
  picture.startsWith('data:image') ? picture : `data:image/jpeg;base64,${picture}`;
