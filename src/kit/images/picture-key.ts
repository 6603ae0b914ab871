/** A picture keeps its key while others come and go, even where one address stands twice. */
export const pictureKey = (urls: readonly string[], index: number) => {
  const url = urls[index]!;
  return urls.indexOf(url) === index ? url : `${url}#${index}`;
};
