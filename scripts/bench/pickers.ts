/*
 * Times the functions behind a picture picker on made-up data for 500 characters with 40 pictures
 * each. Entries hold the addresses of the pictures, and a separate table holds the status and tags
 * for each address. Grouping turns the entries into groups, which the tag, filter and search
 * measurements then share. Each result is printed by way of within with a limit of 30.
 */
import { groupUniverseImages } from '@/frontend/components/media/pickers/image-groups'
import { findOwners, narrowItems, urlsOf } from '@/frontend/components/media/pickers/picker-groups'
import { createTranslator } from '@/frontend/lib/language/translator'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import {
  applyMediaFilters,
  collectMediaTags,
  DEFAULT_MEDIA_FILTERS,
} from '@/frontend/lib/media/media-filters'
import type { UniverseImageEntry } from '@/frontend/lib/worlds/universes/universe-images'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const manyEntities = 500
const picturesOfEach = 40
const runs = 25

/**
 * The address joins entity and picture, as in 3-7.webp, so all 20,000 differ and can serve as keys
 * of the table below.
 */
const entries = Array.from({ length: manyEntities }, (_, entity): UniverseImageEntry => {
  const galleryImages = Array.from(
    { length: picturesOfEach },
    (_each, picture) => `/images/ada/${entity}-${picture}.webp`,
  )
  return { id: `character-${entity}`, type: 'character', name: `Name ${entity}`, galleryImages }
})
/**
 * Every fourth picture is approved: 10 of each character's 40, or 5,000 in all. The tags come to
 * 41 different ones, 40 numbered and "night", which every picture has.
 */
const summaries = Object.fromEntries(
  entries.flatMap(({ galleryImages }) =>
    galleryImages.map((url, number): [string, Partial<MediaAsset>] => [
      url,
      { status: number % 4 === 0 ? 'approved' : 'draft', tags: [`tag ${number}`, 'night'] },
    ]),
  ),
)
const marksOf = (url: string) => summaries[url]

/** What the picker of a universe with 20,000 pictures works out: at its opening, at a letter, at a filter. */
export async function pickers(): Promise<void> {
  const copy = createTranslator({})
  // Grouped once beforehand, so that the later works don't pay for it. Only "Group" does it anew
  // on each run.
  const groups = groupUniverseImages(entries, 'all', {}, copy)
  // Asks for a status that a quarter of the pictures have and a tag that all have, so the tag
  // alone rules nothing out.
  const approved = { ...DEFAULT_MEDIA_FILTERS, status: 'approved' as const, tags: ['night'] }
  const works: [string, () => unknown][] = [
    ['Group', () => groupUniverseImages(entries, 'all', {}, copy)],
    ['Tags', () => collectMediaTags(urlsOf(groups), marksOf)],
    [
      'Filter',
      () => narrowItems(groups, (items) => applyMediaFilters(items, approved, ({ url }) => marksOf(url))),
    ],
    ['A letter of a search', () => findOwners(groups, '9', copy)],
  ]
  for (const [name, work] of works) {
    console.log(`${name}, 20,000 pictures, in ms: ${within(30, await usualTime(runs, work), 1)}`)
  }
}
