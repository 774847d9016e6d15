/*
 * Takes files from a drop to the empty inbox. Of three dropped files one has the wrong kind, one
 * fails and one arrives beside the video that the sample had staged. The picture is sent to a
 * scene and the video is deleted. Two routes play a failing server, each for a single request, and
 * the numbers on the filter buttons tell what is still staged.
 */
import { expect, test } from 'vitest'
import { dropPictures } from '../support/drop-pictures'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('dropped files wait in the inbox until each is filed or removed', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/inbox', page.url()).href)
  await page.getByRole('heading', { name: 'Inbox1 staged' }).waitFor()

  // Neither a file of another kind nor one that fails keeps the others back.
  let isFailing = true
  // Only a POST may use up the failure, since reading the list goes to the same address. The flag
  // is cleared before the answer, so the next upload passes.
  await page.route('**/api/inbox', async (route) => {
    if (!isFailing || route.request().method() !== 'POST') return route.fallback()
    isFailing = false
    return route.fulfill({ status: 500 })
  })
  await dropPictures(page.getByRole('article').first(), ['plan.pdf', 'lost.webp', 'kept.webp'])
  await page.getByText('Only image, video, audio, GLB, and SPZ files are allowed').waitFor()
  await page.getByText(/^lost\.webp: /).waitFor()
  // Two items are staged now, the video and `kept.webp`, and this filter leaves only the picture
  // to transfer.
  await page.getByRole('button', { name: 'Images 1' }).click()

  await page.getByRole('button', { name: 'Transfer' }).click()
  const dialog = page.getByRole('dialog', { name: 'Transfer to destination' })
  await dialog.getByRole('button', { name: 'Emberlane' }).click()
  await dialog.getByRole('searchbox').fill('ninety')
  const scene = dialog.getByRole('group', { name: 'Ninety-nine' })
  await scene.getByRole('button', { name: 'Storyboard' }).click()
  await dialog.getByRole('button', { name: 'Send to Ninety-nine' }).click()
  await dialog.getByText('Transfer complete.').waitFor()
  // It closes by itself, and never the dialog that a person has opened since.
  await page.keyboard.press('Escape')
  await page.getByRole('button', { name: 'All 1' }).click()
  await page.getByRole('button', { name: 'Transfer' }).click()
  // The wait lets a closing that is left over from the first transfer happen, if there is one.
  // Cancel can then be clicked only if the second dialog is still open.
  await page.waitForTimeout(1500)
  await dialog.getByRole('button', { name: 'Cancel' }).click()

  await page.getByRole('button', { name: 'More actions for video' }).click()
  await page.getByRole('menuitem', { name: 'Remove' }).click()
  const refusal = { status: 500, json: { message: 'The disk is busy.' } }
  // The star stands for one part of the path, so this catches a single item and not the list.
  await page.route('**/api/inbox/*', (route) => route.fulfill(refusal), { times: 1 })
  const question = page.getByRole('dialog', { name: 'Delete Video' })
  await question.getByRole('button', { name: 'Delete' }).click()
  await page.getByText('The disk is busy.').waitFor()
  await question.getByRole('button', { name: 'Delete' }).click()
  await page.getByText('Inbox is empty').waitFor()
  await expect.poll(() => question.isVisible()).toBe(false)
})
