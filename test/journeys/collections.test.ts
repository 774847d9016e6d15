/*
 * Takes a collection from its creation through filling, renaming and deletion. Media are added and
 * removed in the library dialog, and the board behind it is then compared with what should be
 * left: one video and one picture. The end checks that the collection is gone from the list and
 * from the address it had.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a collection is started, filled from the whole library, and deleted', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/collections', page.url()).href)
  await page.getByRole('button', { name: 'New collection' }).click()
  await page.keyboard.type('  Lamps ')
  await page.keyboard.press('Enter')
  await page.getByRole('link', { name: 'Lamps' }).click()
  await page.getByRole('button', { name: 'Browse media library' }).click()

  const library = page.getByRole('dialog', { name: 'Media library' })
  await library.getByRole('button', { name: 'Add video to gallery' }).click()
  await library.getByText('Added').waitFor()
  await library.getByRole('tab', { name: 'Universe' }).click()
  await library.getByRole('button', { name: 'Emberlane' }).click()
  await library.getByRole('button', { name: 'Lantern Row' }).click()
  const pictures = library.getByRole('tabpanel', { name: 'Images' }).getByRole('listitem')
  // All three pictures must be there before `first()` and `last()` are used, or they could mean
  // other tiles while the list is still loading.
  await expect.poll(() => pictures.count()).toBe(3)
  // What can't be added is told, and isn't marked as if it were there.
  const refusal = { status: 500, json: { message: 'The board is full.' } }
  // The refusal is given once, so the same picture can be added on the next try.
  await page.route('**/api/collections/*/media', (route) => route.fulfill(refusal), { times: 1 })
  await pictures.first().getByRole('button', { name: 'Add image to gallery' }).click()
  await page.getByText('The board is full.').waitFor()
  // The first picture is tried again after its refusal, and the last one is added to be taken away
  // again.
  for (const picture of [pictures.first(), pictures.last()]) {
    await picture.getByRole('button', { name: 'Add image to gallery' }).click()
    await picture.getByText('Added').waitFor()
  }
  // The keyboard keeps its place on a tile that has changed.
  await pictures.last().getByRole('button', { name: 'Remove image from gallery' }).waitFor()
  // No element is named: the key goes to the button that the last click left focused, which now
  // removes. The last picture leaves, and the first one and the video remain.
  await page.keyboard.press('Enter')
  await pictures.last().getByRole('button', { name: 'Add image to gallery' }).waitFor()
  await page.keyboard.press('Escape')
  await library.waitFor({ state: 'detached' })

  const board = page.getByRole('list', { name: 'Collection board' }).getByRole('listitem')
  // Reads the labels of the tiles in the order of the board, so a comparison covers both content
  // and order.
  const shown = () =>
    board
      .getByRole('button', { name: /^Preview/ })
      .evaluateAll((tiles) => tiles.map((tile) => tile.ariaLabel))
  // The video was added before the picture but stands behind it, which is why `last()` below means
  // the video.
  await expect.poll(shown).toEqual(['Preview image', 'Preview video'])
  await board.last().getByRole('button', { name: 'Actions for video' }).click()
  await page.getByRole('menuitem', { name: 'Remove from collection' }).click()
  await expect.poll(shown).toEqual(['Preview image'])

  await page.getByRole('button', { name: 'Details' }).click()
  await page.getByLabel('Name').fill('Lamps at night')
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: 'Lamps at night' }).waitFor()
  await page.getByRole('banner').getByText('Lamps at night').waitFor()

  await page.getByRole('button', { name: 'More collection actions' }).click()
  await page.getByRole('menuitem', { name: 'Delete collection' }).click()
  await page.getByRole('button', { name: 'Delete Collection' }).click()
  // The list has to be on screen first. On a page that has no such link, the next wait would be
  // over at once.
  await page.getByRole('heading', { name: 'Collections' }).waitFor()
  // Names match in part, so "Lamps" also finds the collection under its new name, "Lamps at
  // night".
  await page.getByRole('link', { name: 'Lamps' }).waitFor({ state: 'detached' })
  // The way back leads to what is gone.
  await page.goBack()
  await page.getByRole('heading', { name: 'Collection not found' }).waitFor()
})
