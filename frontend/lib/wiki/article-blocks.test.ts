/*
 * Checks how an article is split at its figure markers and how its contents list is drawn from the
 * same lines. The pictures are mocked, while the table of figures is the real one, so ids and
 * article slugs here must exist in it.
 */
import { expect, test, vi } from 'vitest'
import { splitArticleScreenshots } from './article-blocks'
import { wikiHeadingOutline } from './heading-outline'

// Vitest hoists this above the imports, and the list of screenshots is built as its module loads.
// `picture` therefore has to be made inside the factory.
vi.mock('./wiki-pictures.json', () => {
  const picture = { src: '/wiki/a.webp', width: 10, height: 10, capturedAt: '', platform: 'web', source: '' }
  return { default: { 'manga-editor-example': picture, 'chapter-layouts-detail': picture, room: picture } }
})

const place = (id: string) => `<!-- screenshot: ${id} -->`
/**
 * Joins with `\r\n` although the blocks come back with `\n`, so each case covers Windows line
 * endings too.
 */
const blocks = (...lines: string[]) =>
  splitArticleScreenshots('tutorial-manga', lines.join('\r\n')).map((block) =>
    block.kind === 'markdown' ? block.content : `${block.number}: ${block.screenshot.id}`,
  )

test('each figure comes once, numbered, and only in its own article', () => {
  expect(
    blocks(
      'Before',
      place('manga-editor-example'),
      '',
      `${place('chapter-layouts-detail')}  `,
      place('manga-editor-example'),
      place('room'),
      place('unknown'),
      'After',
    ),
  ).toEqual(['Before', '1: manga-editor-example', '2: chapter-layouts-detail', 'After'])
})

// Three backticks don't close a fence of four, nor does a run with text behind it.
test.each([
  ['inside a fence', ['````', '```', place('manga-editor-example'), '```` text', '````']],
  ['in a fence that never closes', ['~~~', '```', place('manga-editor-example')]],
  ['behind a blank', [` ${place('manga-editor-example')}`, 'x']],
])('a marker %s stays text', (_where, lines) => {
  expect(blocks(...lines)).toEqual([lines.join('\n').trim()])
})

test('the contents list names what is seen of each heading', () => {
  const body = [
    '# Title',
    '## Press `New` in the **bar**',
    '### See [places](/studio/wiki/places)',
    '```',
    '## code',
    '```',
    '#### Deep',
    '##Tight',
  ]
  // One mark, four marks, or no blank after the marks keep a line out.
  expect(wikiHeadingOutline(body.join('\n'))).toEqual([
    { id: 'press-new-in-the-bar', level: 2, title: 'Press New in the bar' },
    { id: 'see-places', level: 3, title: 'See places' },
  ])
})
