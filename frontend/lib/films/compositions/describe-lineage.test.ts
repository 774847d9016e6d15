import { expect, test } from 'vitest'
import {
  lineageMadeFromRows,
  lineageMissingText,
  lineageSourceTakeRows,
  lineageTechnicalRows,
} from './describe-lineage'
import type { FinalCutLineage } from './final-cut-lineage'

const lineage: FinalCutLineage = {
  final_cut_id: 'film-123456',
  recorded: true,
  composition: { id: 'c', checkpoint_id: 'checkpoint', semantic_version: 4 },
  shots: [{ item_id: 'i', shot_id: 'shot-abcdef', binding_mode: 'pinned', state: 'resolved' }],
  cut: { id: 'cut', version: 2, content_hash: 'hash-987654', still_current: false },
}

test('a film tells what it was made from, also where the names couldn’t be read', () => {
  expect(lineageMadeFromRows(lineage, { exportedAt: '' })).toEqual([
    { label: 'Composition', value: 'Main Edit' },
    { label: 'Takes', value: '1 of 1 approved Take' },
    { label: 'Timeline', value: 'Cut' },
  ])
  expect(lineageSourceTakeRows(lineage)).toMatchObject([{ title: 'Shot …abcdef', binding: 'Pinned' }])
  expect(lineageTechnicalRows(lineage).map(({ value }) => value)).toEqual([
    '…kpoint · edit 4',
    'v2 · …987654 · has since changed',
    '…123456',
  ])
})

test('what is missing is said in the order of the service, also where no sentence is known', () => {
  expect(lineageMissingText({ ...lineage, missing: ['cut', 'sound_mix'] })).toBe(
    'The Cut this export came from no longer exists. sound mix',
  )
})
