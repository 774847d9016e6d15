/*
 * Makes pictures of one character in a dialog while the test decides how each job goes.
 * `beforeJob` takes the next function from `jobs`: the first refuses, the second lets the job run,
 * and a `hold` keeps it waiting until the test calls its resolver in `heldBack`. The entries must
 * therefore stand in the order in which the runs are started. Each successful run adds two
 * pictures, and one is deleted on the way, so the gallery goes from 1 to 3 to 5.
 */
import { expect, test } from 'vitest'
import { Refusal } from '@/cloud/records/refusal'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a character’s pictures are made, compared and thrown away beside its gallery', async () => {
  const heldBack: (() => void)[] = []
  // The resolver is stored, not called, so the job waits until the test releases it. The length of
  // `heldBack` tells how many such jobs have begun.
  const hold = () => new Promise<void>((resolve) => heldBack.push(resolve))
  const jobs: (() => unknown)[] = [
    () => {
      throw new Refusal(422, 'The lamp went out.')
    },
    () => undefined,
    hold,
  ]
  // Once the list is empty this gives undefined and the job simply runs, as the one for the 3D
  // model does at the end.
  const studio = await startStudio({ beforeJob: () => jobs.shift()?.() })
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'The Hollow Tide' })
  const fields = { name: 'Mara Vane', description: 'A lamplighter in a yellow coat.' }
  const mara = await createRecord(page, `/universes/${universe}/characters`, fields)
  await page.goto(new URL(`/studio/universes/${universe}/characters/${mara}?tab=images`, page.url()).href)
  await page.getByText('No images yet').waitFor()

  const gallery = page.getByRole('region', { name: 'Images' })
  const trigger = gallery.getByRole('button', { name: 'Generate' })
  await trigger.click()
  const dialog = page.getByRole('dialog', { name: 'Create image Character Mara Vane' })
  const prompt = dialog.getByRole('textbox', { name: 'Your creative direction' })
  const generate = dialog.getByRole('button', { name: 'Generate', exact: true })
  // Without any words there is nothing to generate from yet.
  expect(await generate.isDisabled()).toBe(true)
  await prompt.fill('On the pier at night')
  await dialog.getByRole('combobox', { name: 'Number of images' }).click()
  await page.getByRole('option', { name: '×2' }).click()

  // Escape leads back from the direction to the words, not out of the dialog.
  const direction = dialog.getByRole('button', { name: 'Direction & settings' })
  await direction.click()
  await dialog.getByText('Key art, character images').click()
  await dialog.getByRole('button', { name: 'Style & mood' }).click()
  await dialog.getByRole('button', { name: 'Noir' }).click()
  await page.keyboard.press('Escape')
  await expect.poll(() => dialog.getByRole('combobox', { name: 'Style' }).inputValue()).toBe('Noir')

  // A failure says why, and the words stay.
  await prompt.press('Control+Enter')
  // This run uses up the refusal. The words are kept, so the next click can generate without
  // filling them in again.
  await page.getByText('The lamp went out.').waitFor()
  await expect.poll(() => prompt.inputValue()).toBe('On the pier at night')

  await generate.click()
  const made = dialog.getByRole('region', { name: 'Made so far' })
  await made.getByRole('img', { name: 'Generated image 2' }).waitFor({ timeout: 60_000 })
  await made.getByRole('listitem').last().hover()
  await made.getByRole('button', { name: 'Delete' }).last().click()
  const question = page.getByRole('dialog', { name: 'Delete Image' })
  await question.getByRole('button', { name: 'Delete' }).click()
  // Two were made and one is deleted, which leaves the single picture that the gallery shows
  // below.
  await expect.poll(() => made.getByRole('img').count()).toBe(1)

  // Nobody has to wait for a picture with the dialog open.
  await generate.click()
  await dialog.getByText('Making your picture…').waitFor()
  await dialog.getByRole('button', { name: 'Close', exact: true }).click()
  await dialog.waitFor({ state: 'detached' })
  const pictures = gallery.getByRole('button', { name: /^Preview Mara Vane image/ })
  // The number is checked before the job is released, so the rise to 3 can only come from the run
  // that was held.
  await expect.poll(() => pictures.count()).toBe(1)
  heldBack[0]?.()
  await expect.poll(() => pictures.count(), { timeout: 60_000 }).toBe(3)

  // Nor does the window have to stay as it is.
  jobs.push(hold)
  await trigger.click()
  await prompt.fill('At dawn')
  await generate.click()
  // The reload has to wait until the job has begun. Before that `heldBack[1]` is undefined, and
  // the optional call further down would silently release nothing.
  await expect.poll(() => heldBack.length).toBe(2)
  await page.reload()
  // After the reload the dialog is open again without a click, so it is closed to reach the
  // gallery.
  await dialog.getByRole('button', { name: 'Close', exact: true }).click()
  await gallery.getByText('Generating 1...').waitFor()
  heldBack[1]?.()
  await expect.poll(() => pictures.count(), { timeout: 60_000 }).toBe(5)

  // A later visit begins with the same choices, and finds what was made here.
  await trigger.click()
  await expect.poll(() => direction.textContent()).toContain('FLUX 3.1')
  // The words are not among the choices that are kept.
  await expect.poll(() => prompt.inputValue()).toBe('')
  await dialog.getByRole('button', { name: /^Earlier/ }).click()
  await dialog
    .getByRole('button', { name: /^FLUX.*2 images$/i })
    .first()
    .click()
  await expect.poll(() => made.getByRole('img').count()).toBe(2)

  // A picture becomes a 3D model, and the way back finds the others.
  await dialog.getByRole('button', { name: 'Make a 3D model' }).click()
  const modelling = page.getByRole('dialog', { name: /^Create 3D model/ })
  await modelling.getByRole('button', { name: 'Generate', exact: true }).click()
  await modelling.getByRole('button', { name: 'Pause rotation' }).waitFor({ timeout: 60_000 })
  await modelling.getByRole('button', { name: 'Back to image studio' }).click()
  await expect.poll(() => made.getByRole('img').count()).toBe(2)
}, 240_000)
