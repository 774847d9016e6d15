/*
 * Checks which guide an address leads to, and that the resolved guide has the expected steps in
 * order. It runs the real tables, so it also guards the match between ids, texts and plans.
 */
import { expect, test } from 'vitest'
import { matchGuidePage } from './guide-pages'
import { resolvePageGuide } from './page-guides'

/**
 * Mixes upper and lower case, so the fallback must recognise a UUID in either.
 */
const id = '0B8F7A52-6f0e-4c3b-9d61-2f1f6a2a7c11'
const universe = `/studio/universes/the-old-mill-${id}`

// The `/write` and `/more` rows extend known patterns by one segment and must reach the fallback
// instead of the shorter pattern's guide.
test.each([
  ['', 'studio-home'],
  ['/', 'studio-home'],
  ['/studio/', 'studio-home'],
  ['/studio/admin/billing', 'studio-admin'],
  ['/studio/collections', 'studio-collections-list'],
  [`/studio/collections/${id}`, 'studio-collection-detail'],
  [`/studio/collections/${id}/more`, 'studio-collections-:id-more'],
  ['/studio/universes/new', 'studio-universe-new'],
  [universe, 'studio-universe-detail'],
  [`${universe}/books/new`, 'studio-book-new'],
  [`${universe}/books/b/chapters/c`, 'studio-chapter-editor'],
  [`${universe}/books/b/chapters/c/write`, 'studio-universes-the-old-mill-:id-books-b-chapters-c-write'],
  [`${universe}/movies/m/scenes/s/edit`, 'studio-scene-detail'],
  [`${universe}/movies/m/scenes/s/storyboards/q`, 'studio-storyboard-workspace'],
  [`/studio/ai-generations/${id}`, 'studio-ai-generations-:id'],
  ['/studio/Old_&_new', 'studio-Old-new'],
])('the guide of %s is %s', (path, guideId) => {
  expect(matchGuidePage(path).id).toBe(guideId)
})

// The samples cover a complete guide, the three plans by kind and the general plan. A misspelled
// text name would show up as a missing step.
test.each([
  ['/studio', ['home', 'create-grid', 'guides']],
  ['/studio/voice-ids', ['list-header', 'list-controls', 'list-content']],
  [universe, ['entity-header', 'entity-actions', 'entity-tabs', 'entity-content']],
  [`${universe}/places/new`, ['form-header', 'form-actions', 'form-content']],
  ['/studio/support', ['page-purpose', 'page-actions', 'page-content']],
])('the guide of %s has all its steps', (path, steps) => {
  expect(resolvePageGuide(path).steps.map((step) => step.id)).toEqual(steps)
})
