/** The address of the small copy that the service keeps of a picture. */
export function smallPicture(address: string): string | undefined {
  if (!/^\/api\/(images|inbox|temp)\/[^\s,]+$/.test(address)) return undefined
  return `${address}${address.includes('?') ? '&' : '?'}width=640`
}

/** A picture's address with that of its small copy, for `srcSet`. How wide the whole one is, nobody knows yet. */
export function smallerPictures(address: string): string | undefined {
  const small = smallPicture(address)
  return small && `${small} 640w, ${address} 1600w`
}

/**
 * What `sizes` says of pictures in cards and tiles, for which the small copy is enough. With "auto", Chromium fetches
 * the whole picture on every return, and keeps the pages that have been left.
 */
export const tileWidth = '24rem'
