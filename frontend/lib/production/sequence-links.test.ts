/*
 * Feeds clip tasks, made by the real task reader, to sequenceLinks and takes the returned links
 * apart by path and query. The cases cover which scene is chosen, which frame format is sent and
 * what is left when no scene is known.
 */
import { expect, test } from 'vitest'
import { readProductionTask } from './production-task'
import { sequenceLinks } from './sequence-links'

const clips = (output: object) =>
  readProductionTask({ kind: 'clip_generation', input: { expansion: 'per_panel' }, output })
const links = (aspect_ratio: string, ...outputs: object[]) =>
  sequenceLinks(outputs.map(clips), { aspect_ratio }, { universeId: 'u', projectId: 'm' }, '/studio/run')
const queryOf = (href = '') => Object.fromEntries(new URLSearchParams(href.split('?')[1]))

test('the scene that waits is the one that opens, with frames in a format that sheets know', () => {
  const [done, waits] = [1, 2].map((n) => ({ scene_id: `s${n}`, storyboard_id: `b${n}` }))
  const sheets = { ...waits, review_state: 'WAITING_FOR_KEYFRAME_SHEETS' }
  // The first scene has no review_state, so the search passes over it and takes both ids from the
  // second.
  const { sequence, atlas } = links('2.39:1', { ...done }, sheets)
  expect(sequence).toContain('/movies/m/scenes/s2/storyboards/b2?')
  const query = { view: 'sequence', frame_format: '16:9', backTo: '/studio/run' }
  expect([sequence, atlas].map(queryOf)).toEqual([
    { ...query, frames: 'sheets' },
    { ...query, frames: 'atlas' },
  ])
  expect(queryOf(links('9:16', sheets).sequence).frame_format).toBe('9:16')
  expect(links('16:9', { review_state: 'WAITING' })).toEqual({ waitingState: 'WAITING' })
})
