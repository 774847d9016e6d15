/*
 * Checks the layout routes of chapters by requests to a running test cloud, from making a book to
 * reading its pages back. The tests share one cloud, one signed-in sender and one world, which
 * have to stand before the first of them; each makes its own books and chapters there, so that
 * their pages never mix. Prose is checked for its opening and its words, comics for the order of
 * their panels, and applying for its refusal of an outdated state.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { pagesMatchBookDesign } from '@/frontend/lib/books/pages/apply-book-design'
import { defaultChapterDesign } from '@/frontend/lib/books/pages/chapter-styles'
import { BOOK_DESIGN_PRESETS } from '@/frontend/lib/records/book-design'
import type { ChapterPage } from '@/frontend/lib/records/page'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let world: string
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  world = await make('/universes', { name: 'World' })
})
afterAll(() => cloud.close())

/** The address of a new record. */
async function make(path: string, fields: object): Promise<string> {
  const { status, body } = await send('POST', path, fields)
  expect(status).toBe(201)
  return `${path}/${body.id}`
}

const textsOf = ({ layers }: ChapterPage) =>
  layers.flatMap(({ type, settings }) => (type === 'text' ? [settings.text as string] : []))

test('prose opens with its number and title, and goes on in the design of its book', async () => {
  const text = Array.from({ length: 1200 }, (_, place) => `Wort${place}`).join(' ')
  for (const { design } of BOOK_DESIGN_PRESETS) {
    const chapter = await make(
      `${await make(`${world}/books`, { name: 'B', book_design: design })}/chapters`,
      {},
    )
    const request = { body: `Die Lampe war aus. ${text}`, title: 'Regen', chapter_number: 3 }
    const { body } = await send('POST', `${chapter}/layout/preview`, request)
    const [opening, ...story] = body.pages as ChapterPage[]
    expect(opening?.name).toBe('Chapter 3')
    // The printed number follows the language of the text, here German, while the name of the page
    // stays "Chapter 3".
    expect(opening && textsOf(opening)).toEqual(['Kapitel 3', 'Regen'])
    // Splitting at white space ignores indents and line breaks, so this compares just the words
    // and their order, across all pages after the opening.
    expect(story.flatMap(textsOf).join(' ').split(/\s+/)).toEqual(request.body.split(' '))
    expect(pagesMatchBookDesign(body.pages, design), design.presetId).toBe(true)
    // A preview stores nothing: the chapter still has no pages.
    expect((await send('GET', chapter)).body.pages).toEqual([])
  }
})

const script = Array.from({ length: 8 }, (_, place) => `# Panel ${place + 1}: P${place + 1}`).join('\n\n')

/** What stands in the panels of each page, from the left, row by row. */
const panelsOf = (pages: ChapterPage[]) =>
  pages.map(({ layers }) =>
    layers
      .toSorted((one, other) => one.y - other.y || one.x - other.x)
      .map(({ settings }) => settings.panelScript)
      .join(' '),
  )

// Eight panels in a 2x2 grid and a splash fill 4 and 1. Three are left for the next grid, and no
// layout of the sequence has three, so a layout of three is taken. Manga is numbered from the
// right, so from the left its first row reads P2 P1. The "prose" layout has no panels and gives
// way to a grid of four.
test.each([
  ['comic', ['grid-2x2', 'splash'], ['P1 P2 P3 P4', 'P5', 'P6 P7 P8']],
  ['manga', ['grid-2x2', 'splash'], ['P2 P1 P4 P3', 'P5', 'P7 P6 P8']],
  ['comic', ['grid-2x3'], ['P1 P2 P3 P4 P5 P6', 'P7 P8']],
  ['comic', ['prose'], ['P1 P2 P3 P4', 'P5 P6 P7 P8']],
])('the panels of a %s in the layouts %j are read in their order', async (format, pageSequence, panels) => {
  const book_design = { ...defaultChapterDesign(format), pageSequence }
  const chapters = `${await make(`${world}/books`, { name: 'B', format, book_design })}/chapters`
  const chapter = await make(chapters, { panel_images: { 1: '/two.png' } })
  // The single layout sent here must have no effect, because the book has a sequence of its own.
  const { body } = await send('POST', `${chapter}/layout/preview`, { body: script, template_id: 'grid-1x1' })
  expect(panelsOf(body.pages)).toEqual(panels)
  const layers = (body.pages as ChapterPage[]).flatMap((page) => page.layers)
  // Pictures and panels are both counted from 0, so the picture under key 1 belongs to P2.
  const second = layers.find(({ settings }) => settings.sourcePanelIndex === 1)
  expect(second?.settings).toMatchObject({ panelScript: 'P2', imageUrl: '/two.png' })
})

test('pages replace those that were looked at, and no newer ones', async () => {
  const chapters = `${await make(`${world}/books`, { name: 'B', format: 'comic' })}/chapters`
  const chapter = await make(chapters, {})
  const { updated_at: expected_updated_at } = (await send('GET', chapter)).body
  // The time was read before these two changes. Neither touches the pages, so applying with it
  // must still succeed.
  await send('PUT', chapter, { order: 4 })
  await send('PUT', `${chapter}/script-draft`, { content: script })
  const apply = () => send('POST', `${chapter}/layout/apply`, { body: script, expected_updated_at })
  const { status, body } = await apply()
  expect(status).toBe(200)
  expect((await send('GET', chapter)).body.pages).toEqual(body.pages)
  // The first call has stored pages since that time, so the same request is now refused.
  expect((await apply()).status).toBe(409)
})
