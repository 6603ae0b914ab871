import { formatCdn } from '../../app/hub';
import { mediaAddress } from '../../base/api-address';

/** A picture for the shell's players, which load only complete addresses. `width` is in image pixels. */
export function playerPicture(address: string | null | undefined, width: number) {
  const safe = mediaAddress(address);
  return safe && formatCdn(safe, width);
}
