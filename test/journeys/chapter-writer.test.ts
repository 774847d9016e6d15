/*
 * Writes in one chapter while another holds two revisions of its text, and moves between them
 * without a step that saves. The first chapter shows that typed words outlive the change of
 * chapter and a reload, the second that a proposed text can be accepted, undone and compared with
 * the current one.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a chapter keeps every word, whoever else has written one for it', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = `/universes/${await createRecord(page, '/universes', { name: 'Tidewrack' })}`
  const book = await createRecord(page, `${universe}/books`, { name: 'Low Water', format: 'book' })
  const chapters = `${universe}/books/${book}/chapters`
  const first = await createRecord(page, chapters, { title: 'The bell' })
  const second = await createRecord(page, chapters, { title: 'The wreck' })
  const versions = `${chapters}/${second}/script-revisions`
  await createRecord(page, versions, { content: 'The tide went out.' })
  // The `source_run_id` sets this revision apart from the one before. It is offered as a proposal,
  // while "The tide went out." stays the current text.
  await createRecord(page, versions, { content: 'The tide went out early.', source_run_id: 'run' })

  await page.goto(new URL(`/studio${chapters}/${first}/write`, page.url()).href)
  const text = page.getByLabel('Chapter text')
  await text.pressSequentially('It rang in the middle of a wo')
  // Pressed right after the last letter, with no wait, so the unfinished sentence must survive the
  // move to the second chapter.
  await page.keyboard.press('ControlOrMeta+Alt+ArrowDown')

  const proposal = page.getByTestId('proposal-bar')
  await proposal.getByRole('button', { name: 'Accept' }).click()
  await expect.poll(() => text.inputValue()).toBe('The tide went out early.')
  // Undo brings the proposal bar back, which the next click needs.
  await page.getByRole('button', { name: 'Undo' }).click()
  await proposal.getByRole('button', { name: 'Current' }).click()
  await expect.poll(() => text.inputValue()).toBe('The tide went out.')

  await page.getByRole('link', { name: 'Previous' }).click()
  await expect.poll(() => text.inputValue()).toBe('It rang in the middle of a wo')
  await page.reload()
  await expect.poll(() => text.inputValue()).toBe('It rang in the middle of a wo')

  // The answer is searched as raw text, so the words are found however deeply the chapter's JSON
  // nests them.
  const pages = () => page.evaluate(async (path) => (await fetch(path)).text(), `/api${chapters}/${first}`)
  await expect.poll(pages).toContain('"text":"It rang in the middle of a wo"')
})
