import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a movie goes from its first scene over storyboards to a Cut', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/movies', page.url()).href)
  await page.getByRole('link', { name: 'The Hundredth Lamp' }).click()
  const tab = (name: string) => page.getByRole('tab', { name }).click()

  // A scene stays where it is dropped, on every tab.
  await tab('Scenes')
  const cards = page.getByRole('tabpanel').locator('[data-card-transition]')
  const firstCard = cards.first()
  await firstCard.getByText('Ninety-nine').waitFor()
  await firstCard.dragTo(cards.nth(2), { targetPosition: { x: 250, y: 60 } })
  await firstCard.getByText('One too many').waitFor()
  await page.reload()
  await cards.nth(2).getByText('Ninety-nine').waitFor()
  await tab('Script')
  const outline = page.getByTestId('movie-script-outline').getByRole('listitem')
  await outline.nth(2).getByText('Ninety-nine').waitFor()
  await outline.nth(2).getByText('3 beats').waitFor()

  // An address that asks for a scene is obeyed once.
  const movie = page.url().replace(/\?.*/, '')
  await page.goto(`${movie}?focus=create-scene`)
  await page.waitForURL('**/scenes/*?tab=script&backTab=scenes')
  await page.goBack()
  await page.waitForURL('**?tab=scenes')
  await cards.nth(5).getByText('Untitled Scene').waitFor()
  // The page before is shown until this one is whole.
  await expect.poll(() => cards.count()).toBe(6)

  await tab('Production')
  await page.getByText('3/6 scripted').waitFor()
  const scene = page.getByRole('region', { name: 'Ninety-nine' })
  await scene.getByRole('button', { name: 'Assemble cut' }).click()
  await page.waitForURL('**/cuts/*')

  // The Cut opens at once. What was edited last is there when it is opened again.
  const clips = page.getByRole('region', { name: 'Timeline' }).locator('[data-clip]')
  await clips.first().waitFor()
  const count = await clips.count()
  // Whoever uses keys is led to the source that they review, and back.
  await page.getByRole('button', { name: 'Review' }).last().press('Enter')
  await page.getByLabel('Source viewer').locator('video:focus').waitFor()
  await page.getByRole('button', { name: 'Close source viewer' }).press('Enter')
  await page.locator('button[aria-label^="Review"]:focus').waitFor()
  await page.keyboard.press('Shift+ArrowRight')
  await page.keyboard.press('Control+b')
  await page.keyboard.press('Control+z')
  await page.keyboard.press('Control+b')
  await page.getByRole('button', { name: 'Rename cut' }).click()
  await page.getByRole('textbox', { name: 'Cut name' }).fill('Lamps, cut short')
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: 'Lamps, cut short' }).waitFor()
  await page.getByRole('navigation').getByText('Lamps, cut short').waitFor()
  await page.getByRole('link', { name: 'Back to movie' }).click()
  await page.getByRole('tab', { name: 'Cuts', exact: true }).click()
  await page.waitForURL('**?tab=edition')
  // The tab before it lists the Cuts, too, and may still be there. Only here they are cards, which tell their day.
  await page.getByRole('link', { name: /^Lamps, cut short\. / }).click()
  await clips.nth(count).waitFor()
  await page.getByRole('link', { name: 'Back to movie' }).click()
  await page.getByRole('tab', { name: 'Cuts' }).getByText('2').waitFor()
})
