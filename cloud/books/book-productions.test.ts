/*
 * Runs whole productions of books against a test cloud, from a plan to the finished pages and the
 * PDF. `startRun` plans, publishes and activates a run; `produce` does so without approvals, waits
 * for its end and collects the review, the chapters and the PDF as text. One user and one universe
 * with two characters serve all the tests, while each test makes its own book. The tests then
 * compare the results with what was written or drawn beforehand.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { getLayerImageUrl, isPanelLayer } from '@/frontend/lib/books/pages/panels'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { Fields } from '../records/store'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string

beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universe = `/universes/${(await send('POST', '/universes', { name: 'Ember' })).body.id}`
  for (const name of ['Tove Aldern', 'Milo Fenn']) {
    await send('POST', `${universe}/characters`, { name, description: `${name} lights the lamps.` })
  }
})
afterAll(() => cloud.close())

const get = async (path: string) => (await send('GET', path)).body

async function startRun(book: string, kind: string, config: object, steps: readonly string[] = []) {
  const nodes = steps.map((step) => ({ key: step, kind: step, name: step, role: 'writer', stage: 'script' }))
  // Joins each step to the next: `slice(1)` shifts the list by one, so `steps[place]` is the one
  // before `to`. Three steps a, b, c give a to b and b to c; a single step gives no edges.
  const edges = steps.slice(1).map((to, place) => ({ from: steps[place], to }))
  // Without steps, nodes and edges are left out altogether, and the plan is up to the cloud.
  const begun = await send('POST', `${book}/production-runs/plan`, {
    name: 'Run',
    production_kind: kind,
    config,
    ...(steps.length > 0 && { nodes, edges }),
  })
  const path = `${book}/production-runs/${begun.body.data.id}`
  expect(await send('POST', `${path}/plan/publish`)).toMatchObject({ status: 200 })
  // Read after publishing, so that the change of status carries the version the run has by then.
  const { version } = (await get(path)).data
  await send('PUT', path, { status: 'active', version })
  return path
}

/** Has a whole book made by the usual plan, without asking anybody. */
async function produce(book: string, kind: string, { chapters = 1, steps = [] as string[] } = {}) {
  const path = await startRun(book, kind, { episode_count: chapters, approval_mode: 'automatic' }, steps)
  // The run goes on in the background, so its status is asked for every 100 ms. The tests that
  // wait here allow 90 seconds, more than the 60 given to this step.
  await vi.waitFor(async () => expect((await get(path)).data.status).toBe('complete'), {
    timeout: 60_000,
    interval: 100,
  })
  const review: ProductionReviewItem[] = (await get(`${path}/review`)).data.items
  const pdf = review.find(({ kind }) => kind === 'export_pdf')?.preview?.url ?? ''
  // The file belongs to a signed-in user, and a plain `fetch` does not send the cookie by itself.
  const answer = await fetch(`${cloud.origin}/api/media/download?url=${encodeURIComponent(pdf)}`, {
    headers: { cookie: send.cookie },
  })
  const made: Chapter[] = await get(`${book}/chapters`)
  // Latin-1 turns each byte into one character, so the PDF can be searched like text without
  // anything being lost.
  return { review, chapters: made, pdf: Buffer.from(await answer.arrayBuffer()).toString('latin1') }
}

const picturesOn = (pages: readonly ChapterPage[]) =>
  pages.flatMap(({ layers }) => layers.filter(isPanelLayer).map(getLayerImageUrl))
/**
 * Layers without text give an empty list, which `flatMap` drops.
 */
const wordsOn = (pages: readonly ChapterPage[]) =>
  pages.flatMap(({ layers }) => layers.flatMap((layer) => (layer.type === 'text' ? layer.settings.text : [])))

test('a comic keeps what people have written and drawn, gets its bubbles and is printed', async () => {
  const { body } = await send('POST', `${universe}/books`, { name: 'Lamps', format: 'comic' })
  const book = `${universe}/books/${body.id}`
  const { url } = (await send.upload('/inbox', await smallPicture())).body as Fields
  // The keys are places of panels counted from 0: both panels of the script below already have a
  // picture.
  const panel_images = { 0: url, 1: url }
  const { id } = (await send('POST', `${book}/chapters`, { title: 'June', panel_images })).body
  const content =
    '# Panel 1: June\nMilo waits.\n**MILO:** You said June.\n\n# Panel 2: Snow\nTove comes.\n**BRAN:** Late.'
  // Saved as a draft only; the run has to turn it into the approved revision without rewriting it.
  await send('PUT', `${book}/chapters/${id}/script-draft`, { content })

  const { review, chapters, pdf } = await produce(book, 'comic')
  const pages = chapters.flatMap(({ pages }) => pages)
  const script = await get(`${book}/chapters/${id}/script-revisions`)
  // The draft is gone because its words now stand in the approved revision, the only one there is.
  expect(script).toMatchObject({ draft: null, approved_revision: { content } })
  expect(script.revisions).toHaveLength(1)
  // Only Tove and Milo were made as characters, so BRAN is the one speaker to be reported.
  expect(review.find(({ kind }) => kind === 'continuity')?.findings).toMatchObject([
    { title: expect.stringContaining('“BRAN” speaks') },
  ])
  // The pictures that were there are used for both panels, and none is drawn in their place.
  expect(picturesOn(pages)).toEqual([url, url])
  expect(wordsOn(pages)).toEqual(['You said June.', 'Late.'])
  expect(review.find(({ kind }) => kind === 'qa')?.findings).toEqual([])
  expect(pdf).toMatch(/^%PDF/)
  // With both covers.
  expect(pdf).toContain(`/Count ${pages.length + 2}`)
}, 90_000)

test('pictures of a comic stay with their panels when a note changes its script', async () => {
  const { body } = await send('POST', `${universe}/books`, { name: 'Ferry', format: 'comic' })
  const book = `${universe}/books/${body.id}`
  // Index 1 is the second panel, "Sea". The layer has to follow that panel when the first one is
  // removed.
  const panel = { type: 'placeholder', x: 0, y: 0, width: 9, height: 9, settings: { sourcePanelIndex: 1 } }
  const chapter = {
    title: 'Fog',
    panel_images: { 0: '/quay.png', 1: '/sea.png' },
    pages: [{ id: 'page', widthPx: 9, heightPx: 9, layers: [{ id: 'sea', ...panel }] }],
  }
  const { id } = (await send('POST', `${book}/chapters`, chapter)).body
  const content = '# Panel 1: Quay\nMilo waits.\n\n# Panel 2: Sea\nTove rows.'
  await send('PUT', `${book}/chapters/${id}/script-draft`, { content })

  // One step with manual approval: the run stops at the script until somebody decides.
  const path = await startRun(book, 'comic', { approval_mode: 'manual' }, ['script'])
  const decide = async (action: string, note = '') => {
    // After a request for changes the item is worked on again, so each decision first waits until
    // it is ready for review.
    const item = await vi.waitFor(async () => {
      const [found] = (await get(`${path}/review`)).data.items
      expect(found).toMatchObject({ review_status: 'ready_for_review' })
      return found as ProductionReviewItem
    })
    await send('POST', `${path}/review/actions`, { task_id: item.task_id, action, note })
  }
  await decide('request_changes', 'Remove panel 1.')
  await decide('approve')
  const moved = await get(`${book}/chapters/${id}`)
  // With panel 1 removed, "Sea" moves from index 1 to 0 and takes its picture along. The picture
  // of the quay has lost its panel but must still be kept somewhere in the chapter.
  expect(moved.panel_images[0]).toBe('/sea.png')
  expect(Object.values(moved.panel_images)).toContain('/quay.png')
  expect(moved.pages[0].layers[0].settings.sourcePanelIndex).toBe(0)
}, 30_000)

test('a novel is planned, written, illustrated and set, in versions that tell who wrote them', async () => {
  const story = ['Tove finds a lamp that nobody has lit.', 'Milo lights it.']
  // The description names its chapters, and the outline is expected to take over exactly these two
  // sentences as their descriptions.
  const description = `A short novel.\n\nChapter one: ${story[0]}\n\nChapter two: ${story[1]}`
  const { body } = await send('POST', `${universe}/books`, { name: 'The Lamp', format: 'book', description })
  const book = `${universe}/books/${body.id}`
  // Pictures that are drawn before there are pages.
  const steps = ['outline', 'chapter_draft', 'illustration', 'page_layout', 'export_pdf']
  const { chapters, pdf } = await produce(book, 'book', { chapters: 2, steps })
  expect(chapters.map(({ description }) => description)).toEqual(story)
  for (const [index, { id, title, pages }] of chapters.entries()) {
    const script = await get(`${book}/chapters/${id}/script-revisions`)
    // The approved text tells the event of its chapter and names the run that wrote it.
    expect(script.approved_revision).toMatchObject({
      content: expect.stringContaining(story[index] ?? ''),
      source_run_id: expect.any(String),
    })
    expect(wordsOn(pages).join('\n')).toContain(title)
    // One picture per chapter, whose address only has to be non-empty.
    expect(picturesOn(pages)).toEqual([expect.stringMatching(/./)])
  }
  // A book without a picture of its own gets the first illustration of its first chapter.
  expect(await get(book)).toMatchObject({ profile_image: picturesOn(chapters[0]?.pages ?? [])[0] })
  // Every page of the chapters, and the two covers.
  expect(pdf).toContain(`/Count ${chapters.flatMap(({ pages }) => pages).length + 2}`)
}, 90_000)
