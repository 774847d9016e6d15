/*
 * Edits a comic script and checks that each picture stays with its panel as panels are deleted,
 * put in between, put in front and restored from an earlier version. `chapter` reads the stored
 * record, whose `panel_images` maps places to pictures. A second chapter is then started, and the
 * first is opened again and deleted.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a comic is written panel by panel, and its pictures move along', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = `/universes/${await createRecord(page, '/universes', { name: 'Emberlane' })}`
  const book = `${universe}/books/${await createRecord(page, `${universe}/books`, { name: 'Dark', format: 'comic' })}`
  // The keys count from zero, so picture 0 belongs to panel 1.
  const images = { 0: '/images/a.png', 1: '/images/b.png', 2: '/images/c.png' }
  const first = await createRecord(page, `${book}/chapters`, { title: 'Lamps', panel_images: images })
  const script =
    'Night.\n\n# Panel 1: March\nA corner.\n\n# Panel 2: June\nNo lamp.\n\n# Panel 3: October\nA lamp.'
  await createRecord(page, `${book}/chapters/${first}/script-revisions`, { content: script })
  const chapter = (id: string) =>
    page.evaluate(async (path) => (await fetch(`/api${path}`)).json(), `${book}/chapters/${id}`)
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()

  await page.goto(new URL(`/studio${book}/chapters/${first}/script`, page.url()).href)
  await page.getByRole('textbox', { name: 'Panel 2 script' }).click()
  await press('Delete panel 2')
  await page.getByRole('dialog').getByRole('button', { name: 'Delete panel' }).click()
  await page.getByRole('textbox', { name: 'Panel 1 script' }).click()
  await page.keyboard.press('End')
  // A typed heading line starts a new panel. Deleting June moved October's picture from 2 to 1,
  // and the panel put in behind March moves it back to 2. The new panel has no picture, so key 1
  // is missing.
  await page.keyboard.type('\n# Panel 2: Ju')
  await expect.poll(async () => (await chapter(first)).panel_images).toEqual({ 0: images[0], 2: images[2] })
  await page.getByRole('textbox', { name: 'Scene note' }).click()
  await page.keyboard.press('End')
  // Written in the scene note, the heading makes a panel in front of all others, so both pictures
  // move up by one: 0 to 1 and 2 to 3.
  await page.keyboard.type('\n# Panel 1: Rain')
  await expect.poll(() => page.getByRole('textbox', { name: 'Panel 1 title' }).inputValue()).toBe('Rain')
  await expect.poll(async () => (await chapter(first)).panel_images).toEqual({ 1: images[0], 3: images[2] })

  await press('Details')
  await page.getByText('Earlier versions').click()
  await page.getByRole('button', { name: 'Version 1' }).click()
  await page.keyboard.press('Escape')
  await page.getByRole('textbox', { name: 'Panel 2 script' }).click()
  await page.keyboard.type('Still ')
  // The first version has March, June and October again. March and October get their pictures back
  // at 0 and 2, while June's, lost with its panel, doesn't return.
  await expect.poll(async () => (await chapter(first)).panel_images).toEqual({ 0: images[0], 2: images[2] })

  await page.getByRole('textbox', { name: 'Chapter name' }).click()
  await page.keyboard.type('No ')
  // Escape gives up the typed title, so the chapter is still called "Lamps" further down.
  await page.keyboard.press('Escape')

  await press('New chapter')
  await page.getByText('Add a panel to begin.').waitFor()
  // Typed without a click, so the new chapter must have put the focus in its name.
  await page.keyboard.type('Boats')
  await page.keyboard.press('Enter')
  // The id is the part of the path before the last one: `/chapters/<id>/script` gives `<id>`.
  const second = new URL(page.url()).pathname.split('/').at(-2) ?? ''
  await expect.poll(async () => (await chapter(second)).title).toBe('Boats')
  expect((await chapter(second)).pages).toMatchObject([{ preset: 'us-comic', layers: [] }])

  await page.getByRole('link', { name: 'Lamps' }).click()
  // October's title shows that the first chapter is back on screen before its details are opened.
  await expect.poll(() => page.getByRole('textbox', { name: 'Panel 3 title' }).inputValue()).toBe('October')
  expect((await chapter(first)).title).toBe('Lamps')
  await press('Details')
  await page.getByRole('button', { name: 'Manage chapter' }).click()
  await press('Delete chapter')
  await page.getByRole('dialog').getByRole('button', { name: 'Delete chapter' }).click()
  await page.waitForURL(`**/studio${book}?tab=script`)
})
