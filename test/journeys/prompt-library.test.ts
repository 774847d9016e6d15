/*
 * Leads through the life of prompts on one page: searching, creating, editing, deleting, and
 * choosing one in a narrow window. One prompt is written straight to the service in an older shape
 * before the page opens, so that the editor has to turn it into plain text. The heading of the
 * opened prompt is the main sign of each step, as it tells which one is selected.
 */
import { test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('prompts are found, made anew, changed without losing a word, and deleted', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const tags = { text: 'A misty harbour at dawn', style: 'Noir' }
  // The record has its words only in its tags. It must exist before the page is opened, so that
  // the list is loaded with it.
  await createRecord(page, '/user/prompts', { title: 'Old harbour', type: 'image', tags })
  await page.goto(new URL('/studio/prompt-library', page.url()).href)

  const heading = (name: string) => page.getByRole('heading', { name, exact: true })
  const search = page.getByRole('searchbox', { name: 'Search prompts...' })
  // Part of the title in small letters has to be enough.
  await search.fill('western universe d')
  await heading('Western Universe Description').waitFor()
  // A search left standing would hide the prompts that come next.
  await search.fill('')

  await page.getByRole('button', { name: 'New prompt' }).click()
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('Harbour talk')
  await page.getByRole('textbox', { name: 'Prompt', exact: true }).fill('Who waits in {context}?')
  await page.getByRole('button', { name: 'Create prompt' }).last().click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.getByRole('option', { name: 'Harbour talk' }).click()
  // The braces have to come back as typed, not filled in or dropped.
  await page.getByText('Who waits in {context}?').waitFor()

  // What an older prompt held as tags stands in the editor, and is still there after saving.
  await page.getByRole('combobox', { name: 'Prompt type' }).click()
  await page.getByRole('option', { name: 'Image', exact: true }).click()
  // Nobody picks it from the list: narrowing the type to images is enough to open it.
  await heading('Old harbour').waitFor()
  await page.getByRole('button', { name: 'Edit', exact: true }).click()
  await page.getByRole('textbox', { name: 'Name', exact: true }).fill('New harbour')
  await page.getByRole('button', { name: 'Save changes' }).click()
  await heading('New harbour').waitFor()
  // The two tags have become one text: "A misty harbour at dawn" and "Noir" are joined as a
  // sentence followed by "Noir style". Only the name was edited, so saving must not have lost
  // either.
  await page.getByText('A misty harbour at dawn. Noir style').waitFor()

  await page.getByRole('button', { name: 'More prompt actions' }).click()
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click()
  // After a deletion another prompt takes the empty place by itself.
  await heading('Character Reference Sheet').waitFor()

  // A narrow window shows the list in place of the prompt, until one is chosen.
  await page.setViewportSize({ width: 700, height: 800 })
  await page.getByRole('button', { name: 'Browse prompts' }).click()
  await page.getByRole('option', { name: 'Book Cover Art' }).click()
  await heading('Book Cover Art').waitFor()
  // Choosing a prompt also has to close the list that lay over it.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})
