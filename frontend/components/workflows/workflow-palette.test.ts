/*
 * Checks that the palette covers the node kinds, that the scope filter removes the 3D ones, and
 * that search goes by item labels.
 */
import { expect, test } from 'vitest'
import {
  getPaletteItemIds,
  type PaletteGroup,
  searchPaletteGroups,
} from '@/frontend/components/canvas-surface/palette-item'
import { workflowNodeKinds } from '@/frontend/lib/workflows/node-kinds'
import { filterPaletteGroupsForScope, workflowPaletteGroups } from './workflow-palette'

/**
 * Flattens groups and their subsections to plain ids.
 */
const idsOf = (groups: readonly PaletteGroup[]) => [...getPaletteItemIds(groups)]

test('offers each kind, and 3D only to those who have a gallery for it', () => {
  // The list comes from the kinds themselves, so a new kind left out of the palette fails here.
  // The kind "asset" is the one exception.
  const kinds = Object.keys(workflowNodeKinds).filter((kind) => kind !== 'asset')
  expect(idsOf(filterPaletteGroupsForScope(workflowPaletteGroups, 'place')).toSorted()).toEqual(
    kinds.toSorted(),
  )
  const flat = kinds.filter((kind) => !kind.startsWith('model_3d'))
  expect(idsOf(filterPaletteGroupsForScope(workflowPaletteGroups, 'scene')).toSorted()).toEqual(
    flat.toSorted(),
  )
})

test('finds things by their own names', () => {
  // Spaces around the query and its case must not matter.
  const found = searchPaletteGroups(workflowPaletteGroups, ' VIDEO ')
  expect(found.map(({ id }) => id)).toEqual(['models', 'libraries', 'processing'])
  expect(idsOf(found)).toEqual(['video', 'video_asset', 'video_to_audio', 'video_merge', 'video_upscaler'])
  // A group's id or title is no match, only what its items are called.
  expect(searchPaletteGroups(workflowPaletteGroups, 'processing')).toEqual([])
})
