/*
 * Runs whole book productions against a test cloud and checks what they leave behind: script
 * revisions, pages, review findings and the printed PDF. One signed-in session and one universe
 * with two characters are set up first and shared, while each test makes its own book there. Both
 * tests go through `produce`, which plans, publishes and activates a run, waits until it is
 * complete and gathers the results for the assertions.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { ChapterPage } from '@/frontend/lib/pages/page'
import { isPanelLayer } from '@/frontend/lib/pages/panels'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import type { Fields } from '../records/store'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universe = `/universes/${(await send('POST', '/universes', { name: 'Ember' })).body.id}`
  // The comic's script lets MILO speak, who is one of these two, and BRAN, who is neither. The
  // expected continuity finding rests on that difference.
  for (const name of ['Tove Aldern', 'Milo Fenn']) {
    await send('POST', `${universe}/characters`, { name, description: `${name} lights the lamps.` })
  }
})
afterAll(() => cloud.close())

const get = async (path: string) => (await send('GET', path)).body

/** Has a whole book made by the usual plan, without asking anybody. */
async function produce(book: string, kind: string) {
  const config = { episode_count: 1, approval_mode: 'automatic' }
  const made = await send('POST', `${book}/production-runs/plan`, {
    name: 'Run',
    production_kind: kind,
    config,
  })
  const path = `${book}/production-runs/${made.body.data.id}`
  expect(await send('POST', `${path}/plan/publish`)).toMatchObject({ status: 200 })
  // Read after publishing, so that the change below names the version the run has by then.
  const { version } = (await get(path)).data
  await send('PUT', path, { status: 'active', version })
  // The run goes on after the PUT has answered, so its status is polled. The limit of a minute
  // stays below the 90 seconds of each test, which leaves time for the other steps.
  await vi.waitFor(async () => expect((await get(path)).data.status).toBe('complete'), {
    timeout: 60_000,
    interval: 100,
  })
  const review: ProductionReviewItem[] = (await get(`${path}/review`)).data.items
  const pdf = review.find(({ kind }) => kind === 'export_pdf')?.preview?.url ?? ''
  // A plain fetch knows nothing of the session, so its cookie is passed by hand.
  const answer = await fetch(`${cloud.origin}/api/media/download?url=${encodeURIComponent(pdf)}`, {
    headers: { cookie: send.cookie },
  })
  const [chapter] = await get(`${book}/chapters`)
  // Latin-1 turns each byte into one character, so the binary PDF can be searched as text.
  return { review, chapter, pdf: Buffer.from(await answer.arrayBuffer()).toString('latin1') }
}

const wordsOn = (pages: ChapterPage[]) =>
  pages.flatMap(({ layers }) => layers.flatMap((layer) => (layer.type === 'text' ? layer.settings.text : [])))

test('a comic keeps what people have written and drawn, gets its bubbles and is printed', async () => {
  const { body } = await send('POST', `${universe}/books`, { name: 'Lamps', format: 'comic' })
  const book = `${universe}/books/${body.id}`
  const { url } = (await send.upload('/inbox', await smallPicture())).body as Fields
  // Both panels have a picture before the run. The same address must come back on both panel
  // layers, or the run has replaced what was there.
  const panel_images = { 0: url, 1: url }
  const { id } = (await send('POST', `${book}/chapters`, { title: 'June', panel_images })).body
  const content =
    '# Panel 1: June\nMilo waits.\n**MILO:** You said June.\n\n# Panel 2: Snow\nTove comes.\n**BRAN:** Late.'
  // Left as a draft on purpose: the run has to approve this very text, so that afterwards there is
  // no draft and just one revision.
  await send('PUT', `${book}/chapters/${id}/script-draft`, { content })

  const { review, chapter, pdf } = await produce(book, 'comic')
  const script = await get(`${book}/chapters/${id}/script-revisions`)
  expect(script).toMatchObject({ draft: null, approved_revision: { content } })
  expect(script.revisions).toHaveLength(1)
  expect(review.find(({ kind }) => kind === 'continuity')?.findings).toMatchObject([
    { title: expect.stringContaining('“BRAN” speaks') },
  ])
  const panels = (chapter.pages as ChapterPage[]).flatMap(({ layers }) => layers.filter(isPanelLayer))
  expect(panels.map(({ settings }) => settings.imageUrl)).toEqual([url, url])
  expect(wordsOn(chapter.pages)).toEqual(['You said June.', 'Late.'])
  expect(review.find(({ kind }) => kind === 'qa')?.findings).toEqual([])
  expect(pdf).toMatch(/^%PDF/)
  // With both covers.
  expect(pdf).toContain(`/Count ${chapter.pages.length + 2}`)
}, 90_000)

test('a novel is planned, written and set, in versions that tell who wrote them', async () => {
  const description = 'Tove finds a lamp that nobody has lit.'
  const { body } = await send('POST', `${universe}/books`, { name: 'The Lamp', format: 'book', description })
  const book = `${universe}/books/${body.id}`
  // No chapter is made beforehand, so the one that comes back is the run's own.
  const { chapter, pdf } = await produce(book, 'book')
  expect(chapter.description).toBe(description)
  const script = await get(`${book}/chapters/${chapter.id}/script-revisions`)
  expect(script.approved_revision).toMatchObject({
    content: expect.stringContaining(description),
    source_run_id: expect.any(String),
  })
  expect(wordsOn(chapter.pages).join('\n')).toContain(chapter.title)
  expect(pdf).toContain(`/Count ${chapter.pages.length + 2}`)
}, 90_000)
