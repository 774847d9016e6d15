/*
 * Checks how an address under the studio becomes a trail of crumbs. parseBreadcrumbPath splits the
 * address into static and dynamic segments, and gives a dynamic one a fallback label and, where
 * its name can be asked for, an API address. buildBreadcrumbs then takes the segments, a function
 * that looks up an answer by that address, and a translator. The tests pass plain objects through
 * readBreadcrumbEntity as answers, so no request is made.
 */
import { expect, test } from 'vitest'
import { createTranslator, englishTranslator } from '@/frontend/lib/language/translator'
import { buildBreadcrumbs, readBreadcrumbEntity } from './breadcrumb-list'
import { parseBreadcrumbPath } from './breadcrumb-path'

/**
 * Gives ids in the form of a UUID that differ in their first block only: id(2) begins with
 * 22222222.
 */
const id = (digit: number) => `${digit}`.repeat(8) + '-1111-4111-8111-111111111111'
const [universe, movie, scene] = [id(1), id(2), id(3)]

/**
 * Reads the labels as they stand before an answer has come, so a record shows its slug or its
 * kind.
 */
const labels = (path: string) =>
  parseBreadcrumbPath(path).map((segment) =>
    segment.kind === 'static' ? segment.label : segment.fallbackLabel,
  )

test.each([
  ['/studio', []],
  ['/studio/profile', ['Settings']],
  ['/studio/voice-ids', ['Voices']],
  ['/studio/prompt-library', ['Prompt Library']],
  [`/studio/universes/my-world-${universe}/edit`, ['Universes', 'My World', 'Edit']],
  [`/studio/collections/${universe.toUpperCase()}`, ['Collections', 'Collection']],
  [`/studio/ai-generations/${universe}`, ['AI Generations', 'AI Generation']],
  [`/studio/production/${universe}`, ['Production', 'Production run']],
])('%s reads as %o', (path, expected) => {
  expect(labels(path)).toEqual(expected)
})

test.each([
  [`/studio/universes/${universe}`, `/api/universes/${universe}?summary=1&fields=name`],
  [`/studio/universes/${universe}/books/${movie}`, `/api/universes/${universe}/books/${movie}`],
  [
    `/studio/universes/${universe}/books/${movie}/chapters/${scene}`,
    `/api/universes/${universe}/books/${movie}/chapters/${scene}`,
  ],
  [`/studio/movies/${movie}`, undefined],
  [`/studio/universes/${universe}/movies/${movie}/production/${scene}`, undefined],
  [`/studio/collections/${movie}`, `/api/collections/${movie}`],
])('the last name of %s is asked at %s', (path, apiPath) => {
  // Rows with undefined expect a segment that has nothing to ask: a movie without its universe in
  // the address, and a production run.
  expect(parseBreadcrumbPath(path).at(-1)).toMatchObject({ apiPath })
})

test('names replace ids as they arrive, and the deepest one is the recent work', () => {
  const project = `/studio/universes/my-world-${universe}/movies/${movie}`
  const segments = parseBreadcrumbPath(`${project}/scenes/${scene}/storyboards`)
  const answers: Record<string, unknown> = {
    [`/api/universes/${universe}?summary=1&fields=name`]: { id: universe, name: 'Ys' },
    [`/api/universes/${universe}/movies/${movie}`]: { id: movie, name: 'The file', title: 'Low Tide' },
  }
  // The scene has no entry among the answers, which is the state while its name is still on the
  // way. Its crumb therefore reads "Scene".
  const { items, recentWork } = buildBreadcrumbs(
    segments,
    (apiPath) => readBreadcrumbEntity(answers[apiPath]),
    englishTranslator,
  )
  // The movie's answer has both a name and a title, and the title wins.
  expect(items.map(({ label }) => label)).toEqual([
    'Universes',
    'Ys',
    'Movies',
    'Low Tide',
    'Scenes',
    'Scene',
    'Storyboards',
  ])
  // The universe's crumb links by the bare id, while the links below it keep the slug of the
  // address.
  expect(items[1]?.href).toBe(`/studio/universes/${universe}`)
  expect(items[5]).toMatchObject({
    href: `${project}/scenes/${scene}`,
    switcher: { entityType: 'scenes', ancestors: { universes: universe, movies: movie }, currentId: scene },
  })
  // Storyboards have no page of their own here: the crumb leads to a tab of the scene.
  expect(items[6]?.href).toBe(`${project}/scenes/${scene}?tab=storyboard`)
  // The scene lies deeper but has no name yet, so the movie is the deepest named record.
  expect(recentWork).toEqual({ kind: 'movie', id: movie, label: 'Low Tide', href: project })
})

test.each([
  { collection: { name: 'Named' }, members: [] },
  { success: true, data: { name: 'Named' }, message: '' },
  { name: 'Named', data: { timeline: {} } },
])('%j has a name', (answer) => {
  // A name may lie under the record's kind, under data, or at the top. In the last row data holds
  // no name and must not hide the one beside it.
  expect(readBreadcrumbEntity(answer)).toEqual({ name: 'Named' })
})

// The stored title is the English placeholder, so it has to go through the translator, unlike a
// title that a person wrote.
test('a chapter without a title is called so in the person’s own language', () => {
  const chapter = `/universes/${universe}/books/${movie}/chapters/${scene}`
  const { items } = buildBreadcrumbs(
    parseBreadcrumbPath(`/studio${chapter}/write`),
    (apiPath) => (apiPath === `/api${chapter}` ? { title: 'Untitled chapter' } : undefined),
    createTranslator({ 'Untitled chapter': 'Kapitel ohne Titel' }),
  )
  expect(items.map(({ label }) => label)).toContain('Kapitel ohne Titel')
})
