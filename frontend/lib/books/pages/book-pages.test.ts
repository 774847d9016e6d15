/*
 * Checks the order in which a book reads once its covers are merged with its chapters, with each
 * page reduced to its name.
 */
import { expect, test } from 'vitest'
import type { Chapter } from '../chapters/chapter'
import { mergeCoverPagesIntoChapters } from './book-pages'
import { normalizePage } from './normalize-chapter-page'

const page = (name: string, role?: string) => normalizePage({ name, metadata: { role } })

/**
 * Listed out of order to test the sorting. The first chapter holds covers known by name and by
 * role, which go only if a front cover is given; the one in the second chapter stays.
 */
const chapters = [
  { id: 'second', order: 1, project_id: 'book', pages: [page('Cover'), page('3')] },
  { id: 'first', order: 0, project_id: 'book', pages: [page('COVER'), page('1'), page('2', 'cover')] },
] as Chapter[]

const front_cover = page('Front')
const back_cover = page('Back')

test.each([
  ['both covers', chapters, { front_cover, back_cover }, 'Front, 1, Cover 3, Back'],
  ['a back cover alone', chapters, { back_cover }, 'COVER 1 2, Cover 3, Back'],
  ['no covers', chapters, null, 'COVER 1 2, Cover 3'],
  ['covers alone', [], { front_cover, back_cover }, 'Front, Back'],
])('a book with %s reads', (_case, chapters, covers, read) => {
  const merged = mergeCoverPagesIntoChapters(chapters, covers)
  expect(merged.map(({ pages }) => pages.map(({ name }) => name).join(' ')).join(', ')).toBe(read)
})
