import { englishTranslator } from '@/frontend/lib/language/translator'
import type { Shot } from '../shots/shot'
import { formatShotNumber } from '../shots/shot-labels'
import { previousShotClip } from '../takes/neighbour-clips'

/** A picture of the sequence whose light a frame can be given. */
export interface BrightnessReference {
  /** Of its media asset. */
  mediaId: string
  label: string
}

/** How the clip before begins, then the approved frame of each shot. Each picture stands there once. */
export function brightnessReferences(
  shots: readonly Shot[],
  shotId: string,
  lastClips: ReadonlyMap<string, string>,
  copy = englishTranslator,
): BrightnessReference[] {
  const clip = previousShotClip(shots, shotId, lastClips)
  const references = [
    ...(clip ? [{ mediaId: clip.media_asset_id, label: copy('Previous clip · opening frame') }] : []),
    ...shots.flatMap(({ media = [], label }, index) => {
      const approved = media.filter(({ status }) => status === 'approved')
      const frame =
        approved.find(({ role }) => role === 'start_frame') ??
        approved.find(({ role }) => role === 'illustration_candidate')
      const name = copy('{0} · {1} · approved Frame', formatShotNumber(index), label || copy('Shot'))
      return frame ? [{ mediaId: frame.media_asset_id, label: name }] : []
    }),
  ]
  return references.filter(
    ({ mediaId }, index) => references.findIndex((one) => one.mediaId === mediaId) === index,
  )
}
