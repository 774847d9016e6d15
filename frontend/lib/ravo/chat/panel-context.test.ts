/*
 * Checks which part of an open page wins when a question is asked, and how that is told to the
 * person and to the assistant. Each row is laid over the same path and trail, so it names only
 * what differs from a plain movie page.
 */
import { expect, test } from 'vitest'
import type { DocumentContext } from '../workspace-selection/workspace-selection'
import { buildRavoPanelContext } from './panel-context'

/**
 * The two categories must not appear in any preamble: only the universe and the movie are places.
 */
const trail = [
  { label: 'Universes', isCategory: true },
  { label: 'Emberlane', isCategory: false, entityType: 'universes' },
  { label: 'The Last Lamp', isCategory: false, entityType: 'movies' },
  { label: 'Media', isCategory: true },
]
const chapter = { label: 'One', isCategory: false, entityType: 'chapters' }
/**
 * The padded title is trimmed to `Chapter 2: Rain`, and the lacking page number reads as Page 1.
 */
const document: DocumentContext = {
  surface: 'page',
  format: 'manga',
  chapterNumber: 2,
  chapterTitle: ' Rain ',
  universeId: 'u',
  projectId: 'b',
  chapterId: 'c',
}
const movie = 'Emberlane / The Last Lamp'
const composition = { surface: 'composition', compositionName: 'main' } as const

test.each([
  [{}, 'Movie · The Last Lamp', movie],
  [{ path: '/studio/universes/u/movies/m/production' }, 'Factory · Movie Production', movie],
  [{ path: '/movies/m/scenes/s/storyboards/b' }, 'Sequence · The Last Lamp', movie],
  [{ path: '/studio/inbox', trail: trail.slice(0, 1) }, '', ''],
  [
    { shot: { shotLabel: '03 · Wide establishing' } },
    'Direct · Shot 03',
    `${movie} / Direct · Finish the shot / Shot 03 · Wide establishing`,
  ],
  [
    { shot: { shotLabel: '03 · Shot 03' } },
    'Direct · Shot 03',
    `${movie} / Direct · Finish the shot / Shot 03`,
  ],
  [{ document, trail: [...trail, chapter] }, 'Manga · Page 1', `${movie} / Chapter 2: Rain / Page 1`],
  [{ composition, document }, 'Composition · Main Edit', 'Composition · Main Edit'],
  [
    { composition: { surface: 'cut', cutLinked: true } as const },
    'Cut · Timeline',
    'Cut · Timeline · linked to Composition',
  ],
  [
    { sequenceReview: { revisionNumber: 2, selectedShotLabel: '' }, composition },
    'Sequence · Proposal v2',
    'Sequence proposal v2 / Full plan',
  ],
])('%j is “%s”', (page, title, preamble) => {
  const context = buildRavoPanelContext({ path: '/studio', trail, ...page })
  const { kind, name } = context
  // An empty kind stays an empty title instead of becoming ` · `.
  expect([kind && `${kind} · ${name}`, context.preamble]).toEqual([title, preamble])
  // Where nothing is known, nothing is suggested either.
  expect(context.suggestions).toHaveLength(title ? 3 : 0)
})
