/*
 * Checks the way from a stored coverage through the form to a new row, and which places of a
 * script are offered for a passage's start and end.
 */
import { expect, test } from 'vitest'
import { anchorOptions, coverageFormOf, coverageRow } from './coverage-form'
import type { NarrativeAnchorSet, ShotCoverageResolution } from './shot-details'

const script: NarrativeAnchorSet = {
  blocks: [
    {
      block_id: 'b1',
      position: 0,
      type: 'action',
      content: 'She climbs the last stairs to the lamp, slowly.',
    },
  ],
  anchors: [
    { id: 'a1', kind: 'block_start', block_id: 'b1' },
    { id: 'm1', kind: 'moment', block_id: 'b1', name: 'The lamp' },
    { id: 'a2', kind: 'block_end', block_id: 'b1' },
  ],
}
/**
 * The block's 47 letters exceed the limit of 42, so its first 39 and an ellipsis remain.
 */
const block = 'She climbs the last stairs to the lamp,…'

const labels = (...chosen: ['start' | 'end', string]) =>
  anchorOptions(script, ...chosen).map(({ label }) => label)

test('a passage starts at a moment or a start, and ends at an end', () => {
  expect(labels('start', 'a1')).toEqual([`${block} · start`, `The lamp · ${block}`])
  // "gone" is no anchor of the script, so it is appended as an unknown moment and the choice stays
  // visible.
  expect(labels('end', 'gone')).toEqual([`The lamp · ${block}`, `${block} · end`, 'Unknown moment'])
  // Without a script nothing is offered, not even the chosen anchor, since it can't be told yet
  // whether that is gone.
  expect(anchorOptions(undefined, 'start', 'a1')).toEqual([])
})

test('a newer script’s suggestions come before what was stored', () => {
  const resolution: ShotCoverageResolution = {
    state: 'stale_revision',
    coverage_rows: [
      {
        scene_script_revision_id: 'r1',
        coverage_kind: 'reaction',
        start_anchor_id: 'old',
        end_anchor_id: 'a2',
      },
    ],
    correspondence_suggestions: [{ field: 'start_anchor_id', suggested_anchor_id: 'a1' }],
    affected_blocks: [],
  }
  // The suggestion "a1" replaces "old", while the end has no suggestion and keeps the stored "a2".
  const form = coverageFormOf(resolution)
  expect(form).toEqual({ kind: 'reaction', start: 'a1', end: 'a2' })

  const [start, moment] = script.anchors
  const row = { scene_script_revision_id: 'r2', coverage_kind: 'reaction' }
  expect(start && coverageRow('r2', form, start)).toEqual({
    ...row,
    start_anchor_id: 'a1',
    end_anchor_id: 'a2',
  })
  // A moment is a single point, so the row leaves out the end even though the form still holds
  // "a2".
  expect(moment && coverageRow('r2', form, moment)).toEqual({ ...row, point_anchor_id: 'm1' })
})
