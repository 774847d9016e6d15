/*
 * Runs the script, chapter and template routes against a test cloud, through requests as a
 * signed-in person would send them. The tests share one universe, and each makes its own movie or
 * book in it, so their scripts don't mix. They follow a script from draft to version to approval,
 * then check refusals of outdated saves, the place of the assistant's versions, the pages of a
 * chapter, and templates.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { StudioHome } from '@/frontend/lib/worlds/universes/studio-home'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let send: Awaited<ReturnType<TestCloud['signIn']>>
let universe: string
// The callback runs after the whole module has been read, so it can use "make", which is declared
// further down.
beforeAll(async () => {
  cloud = await startTestCloud()
  send = await cloud.signIn()
  universe = `/universes/${await make('/universes', { name: 'Arda' })}`
})
afterAll(() => cloud.close())

const make = async (path: string, fields: object) => {
  const { body } = await send('POST', path, fields)
  return (body as { id: string }).id
}
const read = async <Body>(path: string) => (await send('GET', path)).body as Body

// Scenes and chapters send the version they build on under different names, but both get it back
// as base_revision_id.
test.each([
  ['movies', 'scenes', 'base_revision_id'],
  ['books', 'chapters', 'source_revision_id'],
])('the scripts of %s’ %s keep a draft and numbered versions', async (shelf, parts, base) => {
  const project = `${universe}/${shelf}/${await make(`${universe}/${shelf}`, { name: 'Story' })}`
  const id = await make(`${project}/${parts}`, { title: 'One' })
  const part = `${project}/${parts}/${id}`
  const partId = `${parts.slice(0, -1)}_id`
  const script = () => read<Record<string, unknown>>(`${part}/script-revisions`)

  expect(await script()).toMatchObject({ [partId]: id, draft: null, current_revision: null, revisions: [] })

  await send('PUT', `${part}/script-draft`, { content: 'First words', blocks: [{ id: 'b' }] })
  // A draft is replaced as a whole: the blocks of the first call are gone, as the second sends
  // none.
  expect((await send('PUT', `${part}/script-draft`, { content: 'First' })).body).toMatchObject({
    [partId]: id,
    content: 'First',
    blocks: [],
  })
  // The version says the same as the draft, so saving it removes the draft.
  const first = await make(`${part}/script-revisions`, { content: 'First' })
  expect(await script()).toMatchObject({ draft: null, current_revision: { id: first, revision_number: 1 } })

  // The person wrote on while the version was being saved.
  await send('PUT', `${part}/script-draft`, { content: 'Second, longer' })
  // The draft differs from the text being saved, so it must outlive the save.
  const second = await make(`${part}/script-revisions`, { content: 'Second', [base]: first })
  expect(await script()).toMatchObject({
    draft: { content: 'Second, longer' },
    current_revision: { id: second, revision_number: 2, status: 'draft', base_revision_id: first },
    approved_revision: null,
  })

  await send('POST', `${part}/script-revisions/${second}/promote`, {})
  // The draft now matches the first version, not the second, so approving the first is what
  // removes it.
  await send('PUT', `${part}/script-draft`, { content: 'First' })
  expect((await send('POST', `${part}/script-revisions/${first}/promote`, {})).body).toMatchObject({
    id: first,
    status: 'approved',
  })
  // Approval moves the first version to the last position, which makes it current, while the list
  // still goes by number: 2 before 1. Only one version stays approved, so the second is
  // superseded.
  expect(await script()).toMatchObject({
    draft: null,
    current_revision: { id: first },
    approved_revision: { id: first },
    revisions: [
      { id: second, status: 'superseded' },
      { id: first, status: 'approved' },
    ],
  })
  expect((await send('PUT', `${part}/script-draft`, {})).status).toBe(400)
})

test('a text that builds on an older one is refused with that of today', async () => {
  const book = `${universe}/books/${await make(`${universe}/books`, { name: 'Book' })}`
  const chapter = `${book}/chapters/${await make(`${book}/chapters`, { title: 'One' })}`
  // "seen" carries the time of the text that the writer last saw, or "none". A refusal brings the
  // record that stands today.
  const save = async (content: string, seen: string, more = {}) => {
    const { status, body } = await send('PUT', `${chapter}/script-draft?seen=${seen}`, { content, ...more })
    const answer = body as Record<'updated_at' | 'record', string>
    return { status, time: answer.updated_at, record: answer.record }
  }
  const first = await save('First', 'none')
  expect(await save('Also first', 'none')).toMatchObject({ status: 409, record: { content: 'First' } })
  const second = await save('Second', first.time)
  // The time of the first save is outdated since the second, so this text would overwrite words
  // its writer hasn't seen.
  expect(await save('Third', first.time)).toMatchObject({
    status: 409,
    record: { content: 'Second', updated_at: second.time },
  })
  // A draft that was saved as a version goes on from that.
  const version = await make(`${chapter}/script-revisions`, { content: 'Second' })
  // Saving the version removed the draft, so the version is now what a new draft is measured
  // against.
  expect(await save('Third', second.time)).toMatchObject({ status: 409, record: { id: version } })
  // The time is as old as before, but naming the newest version as the base proves that the writer
  // knows it.
  expect(await save('Third', second.time, { base_revision_id: version })).toMatchObject({ status: 200 })
})

test('what the assistant wrote waits for a person, and takes no draft away', async () => {
  const book = `${universe}/books/${await make(`${universe}/books`, { name: 'Book' })}`
  const chapter = `${book}/chapters/${await make(`${book}/chapters`, { title: 'One' })}`
  const save = (content: string, more = {}) => make(`${chapter}/script-revisions`, { content, ...more })
  const script = () => read(`${chapter}/script-revisions`)

  // With no other version to stand behind, even the assistant's is the current one.
  const only = await save('By the assistant', { source_run_id: 'run' })
  expect(await script()).toMatchObject({ current_revision: { id: only } })

  const own = await save('By a person')
  await send('PUT', `${chapter}/script-draft`, { content: 'The same' })
  // Its text equals the draft's, which would remove the draft had a person saved it. It also goes
  // to a position below the lowest, so the person's version stays current.
  const proposed = await save('The same', { artifact_id: 'text' })
  expect(await script()).toMatchObject({ draft: { content: 'The same' }, current_revision: { id: own } })
  expect(await read(chapter)).toMatchObject({ script_current_revision_id: own })

  // Approval brings it to the front; its number stays 3, as it was the third one saved.
  await send('POST', `${chapter}/script-revisions/${proposed}/promote`, {})
  expect(await script()).toMatchObject({ current_revision: { id: proposed, revision_number: 3 } })
})

test('a chapter names its script’s versions and takes no pages that were made from an older state', async () => {
  const book = `${universe}/books/${await make(`${universe}/books`, { name: 'Book' })}`
  const chapter = `${book}/chapters/${await make(`${book}/chapters`, { title: 'One', order: 0 })}`
  // Savers of pages send this time back, so saving or approving a script must not change it.
  const { updated_at: state } = await read<{ updated_at: string }>(chapter)
  const version = await make(`${chapter}/script-revisions`, { content: 'Text' })
  await send('POST', `${chapter}/script-revisions/${version}/promote`, {})
  // Writing leaves the pages alone.
  expect(await read(chapter)).toMatchObject({
    updated_at: state,
    script_current_revision_id: version,
    script_approved_revision_id: version,
  })

  const pages = [{ id: 'p' }]
  expect((await send('PUT', chapter, { pages, expected_updated_at: state })).body).toMatchObject({ pages })
  // The save just before gave the chapter a new time, so the same state is refused now.
  expect(await send('PUT', chapter, { pages: [], expected_updated_at: state })).toMatchObject({ status: 409 })
  // No expected time is sent here, so the refusal is about the null page.
  expect(await send('PUT', chapter, { pages: [null] })).toMatchObject({ status: 400 })
  // Sending only the panel images leaves the pages as they are.
  expect((await send('PUT', chapter, { panel_images: { 0: '/images/a.png' } })).body).toMatchObject({ pages })

  await make(`${book}/chapters`, { title: 'Two' })
  // Chapter Two is newer, but writing on One afterwards makes One the chapter to go on with.
  await send('PUT', `${chapter}/script-draft`, { content: 'More' })
  expect(await read<StudioHome>('/studio/home')).toMatchObject({ continueCreating: { title: 'One' } })
})

test('a chapter template keeps the layout and nothing of the story', async () => {
  const book = `${universe}/books/${await make(`${universe}/books`, { name: 'Comic' })}`
  // Both layers share these values, which the template has to keep.
  const layer = { id: 'l', type: 'placeholder', x: 10 }
  const chapterId = await make(`${book}/chapters`, {
    title: 'One',
    pages: [
      {
        id: 'p',
        background: { type: 'image', color: '#fff', imageUrl: '/images/sky.png' },
        layers: [
          { ...layer, settings: { fill: 'red', imageUrl: '/images/ada.png', panelScript: 'Ada waits.' } },
          { ...layer, type: 'text', settings: { text: 'Hello', fontSize: 12 } },
        ],
      },
    ],
  })
  const templates = `${book}/chapter-templates`
  const id = await make(templates, { chapter_id: chapterId, name: 'Two rows' })
  // The book holds one chapter at this point, so the new one gets order 1.
  const used = await send('POST', `${templates}/${id}/use`)
  expect(used.body).toMatchObject({
    title: 'Untitled chapter',
    order: 1,
    pages: [
      {
        id: 'p',
        background: { type: 'color', color: '#fff' },
        layers: [
          { ...layer, settings: { fill: 'red' } },
          { ...layer, type: 'text', settings: { text: '', fontSize: 12 } },
        ],
      },
    ],
  })
  // toMatchObject lets additional fields pass, so the whole answer is searched for leftovers of
  // the story.
  expect(JSON.stringify(used.body)).not.toMatch(/\/images|Ada|Hello/)
  expect(await send('POST', templates, { chapter_id: 'elsewhere', name: 'x' })).toEqual({
    status: 400,
    body: 'Choose a chapter of this book.',
  })
})
