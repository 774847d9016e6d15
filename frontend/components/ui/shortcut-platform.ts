/**
 * Sorts browsers by their navigator strings; iPhones and iPads count as mac too.
 */
export type ShortcutPlatform = 'mac' | 'other'

export function detectShortcutPlatform({
  platform,
  userAgent,
}: Pick<Navigator, 'platform' | 'userAgent'>): ShortcutPlatform {
  return /mac|iphone|ipad|ipod/i.test(`${platform} ${userAgent}`) ? 'mac' : 'other'
}
