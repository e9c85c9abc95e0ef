import { formatNumber } from '@angular/common';

/** "70.00": from 70 on it is almost full, as it reads. */
export function usedShare({ used, limit }: { used?: number; limit?: number }): string {
  const share = (100 * Number(used ?? 0)) / Number(limit ?? 0);
  return (Number.isFinite(share) ? share : 0).toFixed(2);
}

/** "1.50GB", "300MB" */
export function writeBytes(count: number): string {
  return count > 999_999_999
    ? `${formatNumber(count / 1e9, 'en-US', '1.2-2')}GB`
    : `${formatNumber(count / 1e6, 'en-US', '1.0-0')}MB`;
}
