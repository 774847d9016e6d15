/*
 * Words a count of items: 1 is singular, 0 gives "0 items".
 */
import type { StudioCopy } from '@/frontend/lib/language/translator'

export const itemCount = (count: number, copy: StudioCopy) =>
  count === 1 ? copy('1 item') : copy('{0} items', count)
