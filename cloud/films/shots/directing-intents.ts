/*
 * Describes the directing intents kept under a scene, and adds a request that returns the intent
 * for a beat, creating it if there is none. Asking again gives the same record.
 */
import { type Call, type Family, shownRecord } from '@/cloud/requests/family'
import type { DirectingIntent } from '@/frontend/lib/films/shots/shot-details'

/** What is to be directed in a scene, or in one beat of its script. */
export const directingIntents: Family<DirectingIntent> = {
  kind: 'directingIntent',
  path: '/universes/:universe/movies/:movie/scenes/:scene/directing-intent',
  offers: [],
  routes: [
    {
      method: 'POST',
      path: '/universes/:universe/movies/:movie/scenes/:scene/directing-intent/ensure',
      answer: 'envelope',
      run: ensureIntent,
    },
  ],
}

function ensureIntent({ store, record: scene, body }: Call) {
  const beat = typeof body.beat_id === 'string' ? body.beat_id : ''
  // A `beat_id` that isn't a string becomes one fixed value, used for both lookup and creation, so
  // such requests share one record per scene.
  const known = store.children('directingIntent', scene).find(({ fields }) => fields.beat_id === beat)
  return shownRecord(known ?? store.create('directingIntent', { beat_id: beat }, { parent: scene }))
}
