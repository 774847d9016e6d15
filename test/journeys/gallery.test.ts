/*
 * Follows the pictures of one sample character, with their number as the thread: 4 at first, 5
 * after an upload, 6 after a crop and 5 after a deletion. `showing` waits for such a number,
 * `open` chooses from a picture's menu, and `failOnce` lets one request fail so that the next gets
 * through. All steps share one gallery, so each depends on the pictures left by those before.
 */
import { expect, test } from 'vitest'
import { dropPictures } from '../support/drop-pictures'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a character’s pictures are added, found, cropped, filed elsewhere and deleted in its gallery', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).click()
  await page.getByRole('tab', { name: 'Media' }).click()
  const gallery = page.getByRole('region', { name: 'Images' })
  const pictures = gallery.getByRole('article')
  // `nth` counts from 0. For 4 pictures, index 3 must be there and index 4 must not. A count of 0
  // wouldn't work, as `nth(-1)` means the last one.
  const showing = async (count: number) => {
    await pictures.nth(count - 1).waitFor()
    await pictures.nth(count).waitFor({ state: 'detached' })
  }
  await showing(4)
  // The locator is looked up at each click, so without a second argument this means whichever
  // picture is first by then.
  const open = async (entry: string, picture = pictures.first()) => {
    await picture.getByRole('button', { name: 'More actions' }).click()
    await page.getByRole('menuitem', { name: entry }).click()
  }
  const failOnce = (address: string) =>
    page.route(address, (route) => route.fulfill({ status: 500, json: { error: 'The disk is busy.' } }), {
      times: 1,
    })

  await dropPictures(gallery, ['plan.pdf'])
  await page.getByRole('alert').getByText('Skipped 1 unsupported file.').waitFor()

  // Neither a file of another kind nor one that fails keeps the others back.
  await failOnce('**/api/upload')
  // `lost.webp` meets the one failure and `kept.webp` comes after it, so the gallery grows from 4
  // to 5.
  await dropPictures(gallery, ['plan.pdf', 'lost.webp', 'kept.webp'])
  await page
    .getByRole('alert')
    .filter({ hasText: /Failed to upload image.*lost\.webp.*Skipped 1 .*File uploaded/s })
    .waitFor()
  await showing(5)

  await pictures.first().getByRole('button', { name: 'Mark as favorite' }).click()
  await gallery.getByRole('button', { name: 'All' }).click()
  await page.getByRole('menuitemcheckbox', { name: 'Favorites only' }).click()
  // Two favorites are left of five, one of them marked just now. Adding `Approved` narrows them to
  // one, so both filters hold together. The button that opens the menu carries the current choice
  // as its name.
  await showing(2)
  // The menu is still there for the next choice.
  await page.getByRole('menuitemradio', { name: 'Approved' }).click()
  await showing(1)
  await gallery.getByRole('button', { name: 'Approved' }).click()
  await page.getByRole('menuitemcheckbox', { name: 'Favorites only' }).click()
  await page.getByRole('menuitemradio', { name: 'All', exact: true }).click()
  await showing(5)

  await open('Crop image')
  await page.getByRole('button', { name: 'Cinema 21:9' }).click()
  await page.getByRole('slider', { name: 'Crop size' }).fill('100')
  // The size is read while the crop is still open. The gallery shows it without the unit, so `640
  // × 274 px` would be looked for as `640 × 274`.
  const size = await page.getByText(/^\d+ × \d+ px$/).textContent()
  await page.getByRole('button', { name: 'Save crop' }).click()
  await showing(6)
  await pictures
    .first()
    .getByText(size?.replace(' px', '') ?? '')
    .waitFor()

  // What isn't saved doesn't count as saved.
  await open('Save to entity')
  const destinations = page.getByRole('dialog', { name: 'Save Media' })
  await destinations.locator('[type=search]:focus').waitFor()
  await page.keyboard.type('vesper')
  await destinations
    .getByRole('button', { name: /Vesper/ })
    .first()
    .click()
  // The failure is set up just before the first save and used up by it. The second click needs the
  // dialog to have stayed open with Vesper still chosen.
  await failOnce('**/media/gallery')
  await destinations.getByRole('button', { name: 'Save to Vesper' }).click()
  await page.getByText('The disk is busy.').last().waitFor()
  await destinations.getByRole('button', { name: 'Save to Vesper' }).click()
  await page.getByText('Image saved successfully to Vesper!').waitFor()
  await destinations.waitFor({ state: 'detached' })

  await open('Delete image')
  const question = page.getByRole('dialog', { name: 'Delete Image' })
  // Vesper is named because the save above filed this same picture there.
  await question.getByText('This file is also used by Vesper.').waitFor()
  await question.getByRole('button', { name: 'Delete' }).click()
  await showing(5)
  // The keyboard goes on with the next picture.
  await pictures.first().locator('button:focus').waitFor()
  const cover = pictures.filter({ hasText: 'cover' })
  await cover.getByRole('button', { name: 'More actions' }).click()
  const deletion = page.getByRole('menuitem', { name: 'Cannot delete current profile' })
  await expect.poll(() => deletion.getAttribute('aria-disabled')).toBe('true')
}, 120_000)
