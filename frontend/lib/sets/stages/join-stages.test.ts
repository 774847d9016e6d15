/*
 * Joins a common base with two changed versions of it and checks what each side is left with.
 * Where only views differ, or one side alone has arranged something, both results must be the
 * same; where both have arranged one stage, they differ in that stage alone. Stages go through the
 * parser first, as stored ones do.
 */
import { expect, test } from 'vitest'
import { areSameStages, joinStages } from './join-stages'
import { parseSceneStageData } from './scene-stage'

const view = (x: number) => ({ camera: { position: [x, 0, 0], target: [0, 0, 0] } })
const boat = { placements: [{ glbUrl: '/api/models/boat.glb' }] }
/** As it comes from the service. These stages have no ids of their own, and their models neither. */
const stagesOf = (...stages: object[]) => parseSceneStageData({ stages })

/**
 * Stages are matched by id, so the same place in each version gets the same one. An id that a
 * stage brings along wins.
 */
const withIds = (stages: object[]) => stagesOf(...stages.map((stage, id) => ({ id: `${id}`, ...stage })))

// Each row holds the base, the own version, the other's and what both must come to. If both have
// moved the camera, the own view at 1 wins over 2; if only the other has, theirs is taken.
test.each([
  [
    'one looks around, the other arranges',
    [boat, {}],
    [{ ...boat, ...view(1) }, {}],
    [boat, { name: 'Pier' }],
    [{ ...boat, ...view(1) }, { name: 'Pier' }],
  ],
  [
    'both look around',
    [boat],
    [{ ...boat, ...view(1) }],
    [{ ...boat, ...view(2) }],
    [{ ...boat, ...view(1) }],
  ],
  ['only the other has looked around', [boat], [boat], [{ ...boat, ...view(2) }], [{ ...boat, ...view(2) }]],
])('%s: nobody is asked', (_case, base, own, theirs, all) => {
  const joined = joinStages(withIds(base), withIds(own), withIds(theirs))
  expect(areSameStages(joined.own, joined.theirs)).toBe(true)
  expect(joined.own).toEqual(withIds(all))
})

// Looking around doesn't count as a change to the pier, so its deletion holds. The other's stages
// come first in the order, hence the attic before the row.
test('each has a stage of their own, and the one that was deleted stays so though somebody looks around in it', () => {
  const [pier, row, attic] = [{ id: 'pier', ...boat }, { id: 'row' }, { id: 'attic' }]
  const joined = joinStages(stagesOf(pier), stagesOf({ ...pier, ...view(1) }, row), stagesOf(attic))
  expect(joined.own.stages.map(({ id }) => id)).toEqual(['attic', 'row'])
  expect(joined.theirs).toEqual(joined.own)
})

test('who has arranged the same stage chooses, and the other stages stay as they are', () => {
  const [pier, row] = [{ id: 'pier' }, { id: 'row' }]
  const joined = joinStages(
    stagesOf(pier, row),
    stagesOf({ ...pier, ...boat, ...view(1) }, { ...row, name: 'Own row' }),
    stagesOf({ ...pier, name: 'Their pier', ...view(2) }, row),
  )
  // Name, number of models and the camera's x are enough to tell whose arrangement and whose view
  // a stage has.
  const shown = ({ stages }: typeof joined.own) =>
    stages.map(({ name, placements, camera }) => [name, placements.length, camera?.position[0]])
  // The pier has the own view at 1 in both forms, even beside the other's name. The row was
  // renamed on one side only, so both get the new name.
  expect([shown(joined.own), shown(joined.theirs)]).toEqual([
    [
      ['Stage 1', 1, 1],
      ['Own row', 0, undefined],
    ],
    [
      ['Their pier', 0, 1],
      ['Own row', 0, undefined],
    ],
  ])
})

test('what is read twice without having been changed is the same, though readers add ids', () => {
  expect(areSameStages(stagesOf(boat, boat), stagesOf(boat, boat))).toBe(true)
  const [one, other] = stagesOf(boat, boat).stages
  expect(one?.id).not.toBe(other?.id)
})
