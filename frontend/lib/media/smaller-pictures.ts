/**
 * A picture's address with that of the small copy which the service keeps, for `srcSet`. How wide the whole one
 * is, nobody knows yet.
 */
export function smallerPictures(address: string): string | undefined {
  if (!/^\/api\/(images|inbox|temp)\/[^\s,]+$/.test(address)) return undefined
  return `${address}${address.includes('?') ? '&' : '?'}width=640 640w, ${address} 1600w`
}
