/*
 * Makes a clip from a character's picture, extends it and opens it for editing, with one
 * generation cancelled on the way. `beforeJob` decides how long each job waits, so the cancelled
 * one can't finish by itself. The words of the scene are followed throughout: they outlive the
 * cancelled job and the visit to the editor.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a picture becomes a clip, which is continued and edited, and the way back finds all as it was', async () => {
  // After the answer of the text model, the first clip waits until it is cancelled.
  const jobs = [() => undefined, () => new Promise<void>(() => undefined)]
  // Each job takes one entry from the list. The first goes on at once, the second gets a promise
  // that never settles, and later ones find the list empty, so `?.()` yields undefined and they go
  // on as well.
  const studio = await startStudio({ beforeJob: () => jobs.shift()?.() })
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).click()
  await page.getByRole('tab', { name: 'Media' }).click()
  await page.getByRole('article').first().getByRole('button', { name: 'More actions' }).click()
  await page.getByRole('menuitem', { name: 'Generate video from image' }).click()

  const dialog = page.getByRole('dialog', { name: 'Create video Character Tove Aldern' })
  const scene = page.getByRole('textbox', { name: 'Your creative direction' })
  // When several buttons share a name, the last one in the document is pressed.
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click()
  await scene.fill('She lights a lamp')
  await dialog.getByRole('combobox', { name: 'Length' }).click()
  await page.getByRole('option', { name: '3s', exact: true }).click()

  // What AI fills in arrives although its form was left, and Escape leaves only that.
  await dialog.getByRole('button', { name: /^Direction & settings/ }).click()
  await press('Shot & action')
  await press('AI fill')
  // Pressed without waiting for the answer, so the form is already left when the movement is
  // filled in.
  await page.keyboard.press('Escape')
  const movement = dialog.getByRole('button', { name: /^Camera movement/ })
  await expect.poll(() => movement.textContent()).not.toBe('Choose movement')

  // A clip that was cancelled leaves nothing but the words.
  await press('Generate')
  // Ends the job that would wait forever. The next Generate gets a job that isn't held.
  await press('Cancel generation')
  await dialog.getByText('Making your video…').waitFor({ state: 'detached' })
  expect(await dialog.getByRole('region', { name: 'Made so far' }).count()).toBe(0)

  await press('Generate')
  await dialog.getByRole('group', { name: 'Selected video' }).waitFor({ timeout: 90_000 })
  const firstFrame = dialog.getByText('Begins with this picture').locator('..').locator('img')
  const before = await firstFrame.getAttribute('src')
  await press('Extend')
  // The clip that continues the first one begins with another picture, so the source of the image
  // must change.
  await expect.poll(() => firstFrame.getAttribute('src'), { timeout: 20_000 }).not.toBe(before)

  await press('Edit video')
  await page.getByRole('dialog', { name: 'Edit video Character Tove Aldern' }).waitFor()
  // `scene` finds the field of whichever dialog is shown. The editor starts with an empty one, and
  // the studio still has its own words afterwards.
  await expect.poll(() => scene.inputValue()).toBe('')
  await scene.fill('Make it night')
  await press('Back to video studio')
  await expect.poll(() => scene.inputValue()).toBe('She lights a lamp')
  await firstFrame.waitFor()
}, 180_000)
