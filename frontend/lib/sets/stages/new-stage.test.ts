/*
 * Checks how the sets in a scene's places become stages: which gallery entries are offered, how a
 * new stage is named beside the existing ones, and what it takes over from saved work. The choices
 * collected here at load also feed the naming test.
 */
import { expect, test } from 'vitest'
import { levelFloorAt } from './ground-plane'
import { collectPlaceSplats, createStageFromSplat } from './new-stage'
import type { SceneStage } from './scene-stage'
import { readSplatWorkspace } from './splat-workspace'

const entry = { kind: 'splat', url: 'splats/row.spz', source: 'upload', created_at: '' } as const
const places = [
  {
    id: 'p',
    name: 'Row',
    profile_image: '/row.png',
    gallery_3d: [
      { ...entry, id: '1', metadata: { name: ' By night ' } },
      { ...entry, id: '2', kind: 'glb', url: '/api/models/boat.glb' },
      { ...entry, id: '', kind: 'glb', url: '/api/splats/quay.SPZ' },
    ],
  },
  { id: 'q', name: 'Mill', gallery_3d: null },
] as const

const [row, quay] = collectPlaceSplats({ places: structuredClone(places) as never })

test('the sets of a scene’s places can be staged', () => {
  expect(row).toEqual({
    placeId: 'p',
    placeName: 'Row',
    entryId: '1',
    url: '/api/splats/row.spz',
    entryLabel: 'By night',
    placeProfileImage: '/row.png',
  })
  // Its kind says glb, but the ending .SPZ counts in either case. The empty id gives way to the
  // stored URL, and the number 2 comes from its position after boat.glb was dropped, not from its
  // third place in the gallery.
  expect(quay).toMatchObject({ entryId: '/api/splats/quay.SPZ', entryLabel: 'Splat 2' })
})

const built = { placeId: '', placeName: 'Atlas set', entryId: 'job', url: '/a.spz', entryLabel: 'Atlas set' }

test('each stage of a place has a name of its own, also after one was deleted', () => {
  let stages: SceneStage[] = []
  for (const choice of [row, row, row, built, built]) {
    if (choice) stages = [...stages, createStageFromSplat(choice, stages)]
  }
  // Atlas set repeats because stages with an empty placeId are not counted as taken.
  expect(stages.map(({ name }) => name)).toEqual(['Row', 'Row 2', 'Row 3', 'Atlas set', 'Atlas set'])
  stages.splice(1, 1)
  // Row and Row 3 are left, so counting starts at 3, which is in use, and moves on to 4.
  expect(row && createStageFromSplat(row, stages).name).toBe('Row 4')
})

test('a stage begins with what was arranged in its set', () => {
  const saved = readSplatWorkspace({
    splat_staging: {
      placements: [{ glbUrl: '/api/models/boat.glb' }, null],
      groundPlane: levelFloorAt(2, 'a'),
    },
    camera_bookmarks: { presets: [{ name: 'Door' }], activePresetId: 'camera-1', paths: 'none' },
  })
  const stage = createStageFromSplat(built, [], saved)
  expect(stage).toMatchObject({
    placements: [{ glbUrl: '/api/models/boat.glb' }],
    groundPlane: { id: 'ground-a', origin: [0, 2, 0] },
    cameraPresets: [{ name: 'Door' }],
    activeCameraPresetId: 'camera-1',
    stageMode: 'direct',
  })
  // Without a saved floor, a level one at height 0 takes its place.
  expect(createStageFromSplat(built, [], readSplatWorkspace(null))).toMatchObject({
    placements: [],
    groundPlane: { origin: [0, 0, 0], source: 'auto' },
  })
})
