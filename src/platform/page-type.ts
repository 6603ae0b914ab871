/** The page this code runs in: host with its port, and scheme. Both are empty on a phone. */
export interface Page {
  host: string;
  scheme: '' | 'http' | 'https';
}
