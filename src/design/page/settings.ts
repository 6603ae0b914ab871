/** The designer saves a setting as a text or as its value: "true" or true, "2" or 2. */
export const isOn = (setting: unknown) => String(setting) === 'true';
/** A length or a duration. An emptied field counts as not set. */
export const positive = (setting: unknown, fallback: number) =>
  Number(setting) > 0 ? Number(setting) : fallback;
