/*
 * Reads and changes the generation settings that lie among a shot's other fields, picking them out
 * by name both from the record and from what is sent.
 */
import type { Fields, StoredRecord } from '@/cloud/records/store'
import type { RouteGroup } from '@/cloud/requests/family'
import { acceptedOfShot } from './shot-examples'

const path = '/universes/:universe/movies/:movie/shots/:shot/generation-preferences'

/** How a shot's next take is made. The shot holds it, but its direction stays the same. */
export const generationPreferences: RouteGroup = {
  routes: [
    { method: 'GET', path, answer: 'envelope', run: ({ record }) => preferencesOf(record) },
    {
      method: 'PUT',
      path,
      answer: 'envelope',
      // Nulls are passed on here and left out only when shown, so sending null is how a preference
      // is cleared.
      run: ({ store, record, body }) =>
        preferencesOf(store.change(record, acceptedOfShot(preferencesIn(body)))),
    },
  ],
}

const preferencesOf = ({ fields }: StoredRecord) =>
  Object.fromEntries(Object.entries(preferencesIn(fields)).filter(([, value]) => value !== null))

function preferencesIn(fields: Fields): Fields {
  // `generation_x` and `frame_generation_x` match; a name with the word further in doesn't.
  return Object.fromEntries(Object.entries(fields).filter(([name]) => /^(frame_)?generation_/.test(name)))
}
