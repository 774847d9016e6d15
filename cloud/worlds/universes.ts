/*
 * Defines the universe family: its required name, its defaults, the checks on media fields before
 * a write, and what happens to shared files before a removal. It adds a route that sets a cover
 * and a short form of the answer for callers that need just a few fields.
 */
import type { Universe } from '@/frontend/lib/records/entity-records'
import { checkMediaFields } from '../media/sent-media-fields'
import { handOnSharedFiles } from '../media/shared-files'
import { normaliseMediaUrl } from '../records/media-address'
import { Refusal } from '../records/refusal'
import type { Fields } from '../records/store'
import { type Family, shownRecord } from '../requests/family'
import { describedExamples, entityFields } from './entity-family'

export const universes: Family<Universe> = {
  kind: 'universe',
  path: '/universes',
  required: { name: 'A universe needs a name.' },
  defaults: entityFields,
  examples: describedExamples,
  before: {
    create: checkMediaFields,
    change: checkMediaFields,
    // This has to come before the removal, while the universe's record is still there to work
    // from.
    remove: (universe, { store }) => handOnSharedFiles(store, universe),
  },
  show(universe, { query }) {
    const shown = shownRecord(universe)
    return query.summary === '1' ? summary(shown, query.fields) : shown
  },
  routes: [
    {
      method: 'PUT',
      path: '/universes/:universe/cover',
      run({ store, record, body }) {
        const picture = body.image_url
        if (typeof picture !== 'string' || !picture.trim()) throw new Refusal(400, 'Choose a picture first.')
        const gallery = record.fields.gallery_images as string[]
        // One picture has several addresses; the gallery holds it once.
        const held = gallery.find((url) => normaliseMediaUrl(url) === normaliseMediaUrl(picture))
        // The address already in the gallery wins over the one sent. With "/images/a.png" held,
        // sending "/api/images/a.png" stores "/images/a.png" as the cover and leaves the gallery
        // as it was.
        return shownRecord(
          store.change(record, {
            profile_image: held ?? picture,
            gallery_images: held ? gallery : [...gallery, picture],
          }),
        )
      },
    },
  ],
}

/** The id and the named fields alone: a breadcrumb needs no galleries. */
function summary(universe: Fields, names = ''): Fields {
  // Names are matched exactly, spaces included, and unknown ones are ignored. Without any, the id
  // is left alone in the answer.
  const wanted = new Set(['id', ...names.split(',')])
  return Object.fromEntries(Object.entries(universe).filter(([name]) => wanted.has(name)))
}
