import type { Known } from '@/cloud/artists/pictures/known'
import { lookIn } from '@/cloud/artists/pictures/references/kept-shapes'
import type { MediaFolder } from '@/cloud/records/media-folder'

/** Adds what people look like on the pictures that stand for them, so that they stay themselves on every other one. */
export function withSeenLooks(
  known: readonly Known[] = [],
  { media, store }: { media: MediaFolder; store: { userId: string } },
): Promise<Known[]> {
  return Promise.all(
    known.map(async (one) => {
      const path = one.kind === 'character' && one.picture && media.pathOf(one.picture, store.userId)
      // A picture that is gone or can't be read tells nothing.
      return path ? { ...one, look: await lookIn(path).catch(() => undefined) } : one
    }),
  )
}
