/*
 * Opens the dialog for building a set in three ways: by a link, from the Shot's saved setup and
 * for its keyframes. The first is carried through until its image is the start frame of the Shot.
 * The other two are checked only for the frame format they begin with.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a Shot begins with a view of the scene’s set, which a link or the keyframes open', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'Emberlane' })
  const movie = await createRecord(page, `/universes/${universe}/movies`, { name: 'The Lamp' })
  const scenes = `/universes/${universe}/movies/${movie}/scenes`
  const scene = await createRecord(page, scenes, { title: 'The Row' })
  const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click()
  const sets = page.getByRole('dialog', { name: 'Build a set' })
  const format = sets.getByRole('combobox', { name: 'Frame format' })

  await page.goto(new URL(`/studio${scenes}/${scene}?tab=storyboard`, page.url()).href)
  await press('New sequence')
  await page.getByText('No Frame yet').waitFor()
  // The parameter is joined with an ampersand, so the address must already have a query. It is
  // taken from the page as it stands once the sequence is there.
  await page.goto(`${page.url()}&frames=atlas`)
  await press('Generate a starting image')
  await sets.getByLabel('Describe the set').fill('An empty lane at night')
  await press('Review image price')
  await press('Confirm and run')
  await press('Use as start frame')
  await sets.waitFor({ state: 'detached' })
  // Were the parameter still there, loading the page again would bring the dialog back.
  expect(page.url()).not.toContain('atlas')
  await page.getByTitle('Input · Start frame').waitFor()

  await press('More Shot actions')
  await page.getByRole('menuitem', { name: 'Choose saved setup' }).click()
  await expect.poll(() => format.textContent()).toContain('16:9')
  // Closes the dialog, so that the next way in starts from the Shot again.
  await page.keyboard.press('Escape')
  await press('More Shot actions')
  await page.getByRole('menuitem', { name: 'Create keyframes' }).click()
  await press('Use Stage frames')
  // The saved setup began with 16:9, so a dialog left over from it can't pass for this one.
  await expect.poll(() => format.textContent()).toContain('9:16')
})
