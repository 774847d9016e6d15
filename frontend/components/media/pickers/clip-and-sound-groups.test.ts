/*
 * Checks how clips and sounds are grouped by owner, with small builders that fill in the fields
 * the grouping needs. The sounds are grouped from ids alone, the clips from an entity type, id and
 * name.
 */
import { expect, test } from 'vitest'
import { createTranslator } from '@/frontend/lib/language/translator'
import type { UniverseAudio } from '@/frontend/lib/worlds/universes/universe-audios'
import { groupUniverseAudio } from './audio-groups'
import { groupUniverseVideos, type OwnedAsset } from './video-groups'

const clip = (
  canonical_url: string,
  entity_type: string,
  entity_id: string,
  entity_name = '',
): OwnedAsset => ({
  canonical_url,
  entity_type,
  entity_id,
  entity_name,
})

// The page's scene comes first, and its clip "own" is expected just once although it is listed
// under three scene ids. The other groups follow the first appearance of their owner: Tove gathers
// "a" and "c", and Dawn keeps only "take".
test('clips stand by their owner, in the order of the list, and those of the page’s scene once', () => {
  const assets = [
    clip('a', 'character', '1', 'Tove'),
    clip('own', 'scene', 'scene-9', 'Dusk'),
    clip('b', 'finalCut', '1'),
    clip('own', 'scene', '9', 'Dusk'),
    clip('own', 'scene', '7', 'Dawn'),
    clip('take', 'scene', '7', 'Dawn'),
    clip('c', 'character', '1', 'Tove'),
  ]
  // The gallery holds a repeat and an empty address, and the name has spaces around it; none of
  // these may show in the result.
  const scene = { sceneGalleryVideos: ['own', '', 'own'], sceneName: ' Dusk ', excludeSceneIds: ['9'] }
  const groups = groupUniverseVideos(assets, scene, createTranslator({}))
  expect(groups.map(({ name, items }) => [name, items.map(({ url }) => url)])).toEqual([
    ['Dusk - Scene gallery', ['own']],
    ['Tove', ['a', 'c']],
    ['Untitled Final Cut', ['b']],
    ['Dawn', ['take']],
  ])
})

const sound = (id: string, sourceName: string): UniverseAudio => ({
  id,
  name: id,
  url: id,
  duration: 0,
  sourceType: 'characters',
  sourceName,
})

// Characters are passed in first, yet Dusk is expected before Vesper. "voice-3" names no owner and
// is dropped, so Vesper counts one sound, while numbers 0 and 12 of the same scene fall into one
// group.
test('sounds stand by their owner, whose id may hold anything, in the order of its name', () => {
  const characters = {
    title: '',
    audios: [sound('character-b-audio-1-audio-0', 'Vesper'), sound('voice-3', 'Vesper')],
  }
  const scenes = { title: '', audios: [sound('scene-b-audio-0', 'Dusk'), sound('scene-b-audio-12', 'Dusk')] }
  const groups = groupUniverseAudio({ characters, scenes })
  expect(groups.map(({ id, name, items }) => [id, name, items.length])).toEqual([
    ['scene-b', 'Dusk', 2],
    ['character-b-audio-1', 'Vesper', 1],
  ])
})
