/*
 * Finds the clips that a sentence speaks of, by name first and, only if no name occurs in it, by
 * place. The result is empty when the sentence points to no clip, and the caller then chooses.
 */
import { inDigits, meantBy, namesNumber } from '@/cloud/artists/directing/named-shots'
import { plainText } from '@/cloud/artists/pictures/words/find-words'
import { Refusal } from '@/cloud/records/refusal'
import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'

/** "Trim the second clip", "tighten clips 2 to 4", "the opening drags". The clips come in their order. */
export function namedClips(
  said: string,
  clips: readonly TimelineClip[],
  nameOf: (clip: TimelineClip) => string,
): TimelineClip[] {
  const words = said.toLowerCase()
  const named = clips.filter((clip) => {
    const name = nameOf(clip).toLowerCase()
    // A name counts with or without its file ending, so “trim harbour” finds `harbour.mp4`. An
    // empty name would be found in every sentence.
    return name !== '' && [name, name.replace(/\.\w{2,4}$/, '')].some((one) => words.includes(one))
  })
  if (named.length > 0) return named
  // Places are read by the rules for shots, so “the final clip” becomes “the last shot”.
  const asShots = inDigits(
    plainText(said)
      .replace(/\b(?:opening|beginning)\b/, 'first shot')
      .replace(/\b(?:ending|end)\b/, 'last shot')
      .replace(/\bfinal\b/, 'last')
      .replace(/\bclip(?=s?\b)/g, 'shot'),
  )
  const { ids } = meantBy(
    asShots,
    clips.map(({ id }) => ({ proposal_shot_id: id })),
  )
  // An empty result would let the caller fall back on the selection, so a number that fits no clip
  // is refused.
  if (ids.length === 0 && namesNumber(asShots)) throw new Refusal(422, 'This Cut has no such clip.')
  return clips.filter(({ id }) => ids.includes(id))
}
