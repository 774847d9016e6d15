/*
 * Opens the stage of a sample scene while every PUT request is noted, to tell looking from
 * changing. The list must stay empty until the view is saved. Then the page is left through the
 * history and entered again, where one saved view has to be counted.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('looking at a stage changes nothing, and what is done on it is kept by whoever leaves at once', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  const saves: string[] = []
  // Set up before the first page is opened, so that a save caused by opening the stage is caught
  // too.
  page.on('request', (request) => request.method() === 'PUT' && saves.push(request.url()))
  await page.goto(new URL('/studio/movies', page.url()).href)
  await page.getByRole('link', { name: 'The Hundredth Lamp' }).click()
  await page.getByRole('link', { name: /^The woman in my coat\./ }).click()
  await page.getByRole('tab', { name: 'Stage' }).click()
  const card = page.getByRole('button', { name: /^The Violet Side\./ })
  const saveView = page.getByRole('button', { name: 'Save current view' })

  await card.click()
  await expect.poll(() => saveView.isEnabled(), { timeout: 60_000 }).toBe(true)
  await page.setViewportSize({ width: 900, height: 700 })
  // The camera is asked twice a second.
  await page.waitForTimeout(1500)
  // By now the camera was asked about three times since the window changed its size.
  expect(saves).toEqual([])
  await saveView.click()
  // There is deliberately no wait for the save here: leaving at once is what is being tried.
  await page.goBack()
  await page.getByRole('tab', { name: 'Script', selected: true }).waitFor()
  await page.goForward()
  await card.click()
  await page.getByRole('button', { name: 'Saved views' }).getByText('1').waitFor()
})
