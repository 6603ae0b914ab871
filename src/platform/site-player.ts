/** Does nothing on phones, which have a native audio player. */
export const installSitePlayer: (addressOf: (videoId: string) => Promise<string>) => void = () => {};
