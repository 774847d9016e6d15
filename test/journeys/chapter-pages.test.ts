import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a chapter gets its pages beside its script, and they are stored when somebody leaves', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = `/universes/${await createRecord(page, '/universes', { name: 'Emberlane' })}`
  const book = `${universe}/books/${await createRecord(page, `${universe}/books`, { name: 'Dark', format: 'comic' })}`
  const chapter = await createRecord(page, `${book}/chapters`, { title: 'Lamps' })
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  // The menu before may still be closing.
  const choose = (name: string) => page.getByRole('menuitem', { name, exact: true }).last().click()

  await page.goto(new URL(`/studio${book}?tab=chapters`, page.url()).href)
  await page.getByRole('link', { name: 'Lamps' }).click()
  await press('Add the first page')
  await press('Page layouts')
  await page.getByRole('menuitemradio', { name: '1x2' }).click()
  await press('Page')
  await press('Page layouts')
  await page.getByRole('menuitemradio', { name: 'Diagonal split' }).click()
  await press('More for page 2')
  await choose('Move up')
  await press('More for page 2')
  await choose('Delete page')
  await page.getByRole('dialog').getByRole('button', { name: 'Delete page' }).click()
  await press('Undo')

  await press('Script')
  await page.getByRole('button', { name: 'Edit script' }).waitFor()
  expect(new URL(page.url()).searchParams.get('mode')).toBe('script')
  await press('Pages')
  await page.getByRole('link', { name: 'Back to book' }).click()
  await page.getByRole('link', { name: /Lamps.*2 pages/ }).waitFor()
  const { pages } = await page.evaluate(
    async (path) => (await fetch(`/api${path}`)).json(),
    `${book}/chapters/${chapter}`,
  )
  expect(pages).toMatchObject([
    { name: 'Page 1', templateId: 'dynamic-diagonal-halves' },
    { name: 'Page 2', templateId: 'grid-1x2' },
  ])
})
