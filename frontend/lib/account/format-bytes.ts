/**
 * Turns a byte count into a short size; a unit's index in this list is also its power of 1024, so
 * the order matters.
 */
const units = ['B', 'KB', 'MB', 'GB', 'TB']

/** A size of files, as in "10.5 MB". */
export function formatBytes(bytes = 0) {
  // Written as a negation so that NaN reads "0 B" too.
  if (!(bytes > 0)) return '0 B'
  // The unit is picked before rounding, so a size just under 1 GB reads "1024 MB". Beyond the last
  // unit the number simply grows: 1024 ** 5 reads "1024 TB".
  const unit = Math.min(Math.floor(Math.log2(bytes) / 10), units.length - 1)
  const value = bytes / 1024 ** unit
  const decimals = value >= 100 || unit === 0 ? 0 : value >= 10 ? 1 : 2
  return `${value.toFixed(decimals).replace(/\.0+$/, '')} ${units[unit]}`
}
