import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a picture is opened large, described and put on a board, by keyboard alone', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key)
  }
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).press('Enter')
  await page.getByRole('tab', { name: 'Media' }).press('Enter')
  await page.getByRole('button', { name: 'Preview Tove Aldern image 1' }).press('Enter')
  const viewer = page.getByRole('dialog', { name: 'Image preview' })
  await viewer.getByText('1 / 4').waitFor()
  await press('ArrowLeft')
  await viewer.getByText('4 / 4').waitFor()

  const openDetails = () => viewer.getByRole('button', { name: 'Show media details' }).press('Enter')
  const details = page.getByRole('dialog', { name: 'Media asset details' })
  await openDetails()
  await details.getByPlaceholder('Add tag…').focus()
  await page.keyboard.type('autumn, coat')
  // The suggestions stand open, and hide the rest from assistive technology, until the field is left.
  await press('Enter', 'Tab')
  await details.getByRole('button', { name: 'Remove tag coat' }).waitFor()
  await details.getByRole('button', { name: 'Save to collection' }).press('Enter')
  await page.getByRole('button', { name: 'New collection…' }).press('Enter')
  await page.keyboard.type('Costumes')
  await press('Enter')
  await page.getByRole('checkbox', { name: 'Costumes', checked: true }).waitFor()
  // While the field for its name is there, Escape only closes that.
  await page.getByRole('textbox', { name: 'New collection name' }).waitFor({ state: 'detached' })
  await press('Escape')
  // The closing list gives the focus back a moment later.
  await details.locator(':focus', { hasText: 'In 1 collection' }).waitFor()
  await details.getByRole('textbox', { name: 'Notes' }).focus()
  await page.keyboard.type('Longer sleeves')
  // Each Escape closes what lies on top. The note is on its way all the same.
  await press('Escape')
  await details.waitFor({ state: 'detached' })
  await openDetails()
  await details.getByRole('button', { name: 'In 1 collection' }).waitFor()
  expect(await details.getByRole('textbox', { name: 'Notes' }).inputValue()).toBe('Longer sleeves')
  await press('Escape', 'Escape')
  await viewer.waitFor({ state: 'detached' })

  await page.reload()
  await page.getByRole('button', { name: 'Preview Tove Aldern image 4' }).press('Enter')
  await openDetails()
  await details.getByRole('button', { name: 'Remove tag autumn' }).waitFor()
  await expect.poll(() => details.getByRole('textbox', { name: 'Notes' }).inputValue()).toBe('Longer sleeves')

  await details.getByTitle('video').first().press('Enter')
  const clip = page.getByRole('dialog', { name: 'Preview video' })
  await clip.getByRole('button', { name: 'Play' }).press('Enter')
  // Once it has played for a moment, a silent clip has no volume.
  await clip.getByRole('slider', { name: 'Volume' }).waitFor({ state: 'detached' })
  await press('Escape')
  await clip.waitFor({ state: 'detached' })
  await expect.poll(() => details.isVisible()).toBe(true)
})
