/** A generated SVG cover, because the gallery runs without a back end. */
export const cover = (title: string, color: string, width = 300, height = 400) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">` +
      `<rect width="100%" height="100%" fill="${color}"/><rect width="14" height="100%" fill="#0002"/>` +
      `<text x="50%" y="45%" fill="#fff" font-size="48" text-anchor="middle" font-family="serif">${title}</text></svg>`,
  )}`;

export const covers = [cover('红楼梦', '#8E3B2E'), cover('呐喊', '#35506B'), cover('彷徨', '#3F6B4F')];

export const shelves = ['推荐', '文学', '少儿', '历史', '科技', '艺术', '生活'].map((title) => ({ title }));
