/*
 * Follows the sound of a J-cut through mergeCut: it arrives with an update, survives an edit and
 * goes again. Three shots of 3 seconds are built with and without a lead on c, and the clips of
 * all tracks are compared as short strings.
 */
import { expect, test } from 'vitest'
import type { CutData } from '@/frontend/lib/films/cut-document/cut-types'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { rippleDeleteClipSet } from '@/frontend/lib/films/cut-document/remove-clips'
import { filmOfClips } from '../cuts/film-of-clips'
import { mergeCut } from './merge-cut'

const film = (...leads: string[]) =>
  filmOfClips(
    ['a', 'b', 'c'].map((id) => ({
      clipId: id,
      asset: id,
      name: id,
      url: id,
      type: 'video',
      duration: 3,
      lead: leads.includes(id) ? 0.5 : 0,
    })),
  )

const shown = ({ timeline }: CutData) =>
  normalizeTimeline(timeline).tracks.flatMap(({ clips }) =>
    clips.map(({ id, start, in: from, out }) => `${id} ${start}: ${from}-${out}`),
  )

test('a Cut takes up the early sound of a J-cut, keeps it before its shot, and gives it back', () => {
  const [plain, early] = [film(), film('c')]
  // Shot c begins at 6 and its sound half a second earlier, at 5.5. The picture skips that half
  // second, hence 0.5-3.
  const lead = 'c:lead 5.5: 0-0.5'
  expect(shown(early)).toEqual(['a 0: 0-3', 'b 3: 0-3', 'c 6: 0.5-3', lead])

  const taken = mergeCut({ base: plain, target: early, cut: plain })
  expect(shown(taken.data)).toEqual(shown(early))
  expect(taken.changes).toMatchObject([{ kind: 'timing_changed', item_id: 'c' }])

  const timeline = normalizeTimeline(early.timeline)
  const shorter = { ...early, timeline: rippleDeleteClipSet(timeline, ['a']).timeline }
  const again = mergeCut({ base: early, target: early, cut: shorter })
  // The early sound is neither an edit nor a clip of the person's own, so only the deleted shot
  // counts.
  expect(again.overrides).toEqual({ deleted_clips: 1 })
  expect(shown(mergeCut({ base: early, target: plain, cut: early }).data)).toEqual(shown(plain))
})
