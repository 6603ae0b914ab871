/** A React key that stays the same when other pictures are added or removed, and is unique for a repeated URL. */
export const pictureKey = (urls: readonly string[], index: number) => {
  const url = urls[index]!;
  return urls.indexOf(url) === index ? url : `${url}#${index}`;
};
