/*
 * Takes two proposals to the places where they can be applied: one from the chat page to the Shot
 * it is about, the other beside a Cut of the sample film. Each is applied by its own button and
 * followed until it says so.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('what Ravo proposes for a Shot and a Cut waits until it is applied where it belongs', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  const open = (path: string) => page.goto(new URL(path, page.url()).href)
  await open('/studio/agent')
  await page.getByRole('button', { name: 'Where is the pacing off?' }).first().click()

  // Not tied to the chat page, so the same locator finds the proposal again in what the shortcut
  // opens beside the Shot.
  const proposal = page.getByRole('region', { name: 'Directing proposal' })
  await proposal.getByRole('link', { name: 'Open in Direct' }).click()
  await page.getByRole('button', { name: 'Direct', exact: true }).waitFor()
  await page.keyboard.press('Control+Shift+K')
  await proposal.getByRole('button', { name: 'Adjust' }).click()
  await page.keyboard.type('Keep the framing as it is, and use a longer lens')
  await page.keyboard.press('Enter')
  // The longer lens has to show before Apply is pressed, or the proposal from before the
  // adjustment could be the one applied.
  await proposal.getByText('85mm', { exact: true }).waitFor()
  await proposal.getByRole('button', { name: 'Apply' }).click()
  await proposal.getByText('Applied to the selected Shot').waitFor()

  await open('/studio/movies')
  await page.getByRole('link', { name: 'The Hundredth Lamp' }).first().click()
  await page.getByRole('tab', { name: 'Cuts', exact: true }).click()
  await page.getByRole('link', { name: 'First assembly' }).first().click()
  const edit = page.getByRole('region', { name: 'Review Cut edit' })
  await page.keyboard.press('Control+Shift+K')
  await edit.getByRole('button', { name: 'Apply edit' }).click()
  await edit.getByText('Saved to this Cut').waitFor()
  // Looked for in the main part of the page, where the Cut itself is edited. Once enabled, it
  // shows that the applied edit can be taken back there.
  const undo = page.getByRole('main').getByRole('button', { name: /^Undo/ })
  await expect.poll(() => undo.isEnabled()).toBe(true)
})
