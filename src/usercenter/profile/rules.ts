export const MAX_INTRODUCTION_LENGTH = 20;

/** E-mail addresses are rejected because "@" is not allowed. */
export const isNickname = (text: string) => /^[\w\u4E00-\u9FA5]{1,25}$/.test(text) && !/^\d+$/.test(text);

export const isEmail = (text: string) => /^(?:\w-*\.*)+@(?:\w-?)+(?:\.\w{2,})+$/.test(text);
