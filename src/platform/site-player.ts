/** Phones have an audio player of their own. */
export const installSitePlayer: (addressOf: (videoId: string) => Promise<string>) => void = () => {};
