/** Naming the Chinese fonts halves the layout time: browsers are slow to find a fallback font. */
export const fontFamily =
  "-apple-system,BlinkMacSystemFont,Roboto,Helvetica,Arial,'PingFang SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif";
