import { observe } from '@/cloud/artists/observe'
import type { Tints } from '@/cloud/artists/pictures/figures/look'
import type { Known } from '@/cloud/artists/pictures/known'
import { seenIn } from '@/cloud/artists/pictures/references/kept-shapes'
import { toldSite } from '@/cloud/artists/pictures/site'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import type { Errand } from '@/cloud/requests/family'
import { promptOf } from '../text/shown-pictures'
import { whoseIs } from './known-world'

/**
 * Adds what people and places look like on the pictures that stand for them, so that they stay themselves on every
 * other one. Whoever was chosen by another of their pictures is meant as on that.
 */
export function withSeenLooks(
  known: readonly Known[],
  call: Pick<Errand, 'media' | 'store' | 'body'>,
  chosen: readonly string[] = [],
): Promise<Known[]> {
  const { media, store } = call
  const owners = new Map(chosen.toReversed().map((key) => [whoseIs(call, key)?.id, key]))
  // A picture that is gone or can't be read tells nothing.
  const seenOn = async (picture: string | undefined) => {
    const path = picture && media.pathOf(picture, store.userId)
    return path ? seenIn(path).catch(() => undefined) : undefined
  }
  return Promise.all(
    known.map(async (one) => {
      const picture = owners.get(one.id) ?? one.picture
      const seen = await seenOn(picture)
      // Among others, nobody can tell who they are.
      if (one.kind === 'character') {
        const look = seen?.look ?? (await seenOn(one.picture))?.look
        const path = one.picture && media.pathOf(one.picture, store.userId)
        return { ...one, picture, look, tints: look || !path ? undefined : await tintsOn(path) }
      }
      // The first pictures of a place differ, so that there is a choice.
      if (one.kind === 'item' || (one.isMain && !seen)) return { ...one, picture }
      const asset = picture && findAssetByUrl(store, picture)
      const words = asset ? promptOf(asset, store) : ''
      return { ...one, picture, site: seen?.site ?? toldSite({ ...one, told: `${words}.\n${one.told}` }) }
    }),
  )
}

/** Finding them takes a second, and each panel of a comic asks for the same people. */
const foundTints = new Map<string, Promise<Tints>>()

function tintsOn(picture: string): Promise<Tints> {
  const found = foundTints.get(picture) ?? observe('findTints', { picture })
  foundTints.set(picture, found)
  return found.catch(() => {
    foundTints.delete(picture)
    return {}
  })
}
