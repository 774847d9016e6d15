/*
 * Runs one small universe through the collector and compares picture, label and address. The data
 * covers a shared picture, an empty gallery place, a missing gallery and a missing date.
 */
import { expect, test } from 'vitest'
import type { Character, Project, Universe } from '@/frontend/lib/records/entity-records'
import { collectUniverseRecentMedia } from './recent-media'

test('the newest pictures of a universe stand first, each once and with its owner', () => {
  // Her gallery has pictures, so `/tove.png` must not appear in the result.
  const painted = {
    id: 'c1',
    name: 'Tove',
    profile_image: '/tove.png',
    gallery_images: ['/old.png', '', '/new.png'],
  }
  // Without a gallery, the profile picture stands in.
  const portrait = { id: 'c2', name: 'Milo', profile_image: '/milo.png', gallery_images: null }
  const comic = { id: 'p', name: 'Tales', format: 'comic', profile_image: '/cover.png' }
  // `/new.png` lies in two galleries. Tove keeps it, since characters are collected before the
  // universe, and with it her older date.
  const scope = {
    universeId: 'u',
    universe: { gallery_images: ['/new.png', '/town.png'], created_at: '2026-03-01' } as Universe,
    characters: [
      { ...painted, updated_at: '2026-02-01' },
      { ...portrait, updated_at: '2026-04-01' },
    ] as Character[],
    places: [],
    items: [],
    projects: [comic as unknown as Project],
  }
  // Five different pictures remain, so the limit of 5 cuts none.
  const shown = collectUniverseRecentMedia(scope, 5).map(({ imageUrl, label, href }) => [
    imageUrl,
    label,
    href,
  ])
  // April, March, then February, with the end of Tove's gallery first. The comic has no date and
  // stands last, on the books shelf.
  expect(shown).toEqual([
    ['/milo.png', 'Milo', '/studio/universes/u/characters/c2?tab=images'],
    ['/town.png', 'Universe gallery', '/studio/universes/u?tab=images'],
    ['/new.png', 'Tove', '/studio/universes/u/characters/c1?tab=images'],
    ['/old.png', 'Tove', '/studio/universes/u/characters/c1?tab=images'],
    ['/cover.png', 'Tales', '/studio/universes/u/books/p?tab=images'],
  ])
})
