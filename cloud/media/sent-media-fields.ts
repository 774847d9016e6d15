import { unreadableMediaField } from '@/frontend/lib/worlds/entity-media/read-entity-media-record'
import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'

/** Refuses media fields that no client could read back: from then on it would refuse the whole record. */
export function checkMediaFields<Sent extends Fields>(fields: Sent): Sent {
  const unreadable = unreadableMediaField({ ...fields, id: '' })
  if (unreadable) throw new Refusal(400, `“${unreadable}” can’t hold what was sent.`)
  return fields
}
