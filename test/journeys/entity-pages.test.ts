/*
 * Walks from the list of characters through one character's overview, dialogs, tabs and ties, and
 * back to the list. The address carries the state on this way: the tab stands in it, and the
 * browser's back button and a reload depend on it. At the end another character is deleted, first
 * with a failing server and then for good.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('an entity’s page leads to its dialogs, its tabs and all that it is tied to, and back', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/characters', page.url()).href)
  await page.getByRole('link', { name: 'Tove Aldern' }).click()
  const overview = page.getByRole('region', { name: 'Tove Aldern, overview' })
  await overview.getByText('the keeper who starts to doubt').waitFor()

  // What is asked for here opens where it will be kept, and doesn't come back unasked.
  await overview.getByRole('button', { name: 'Generate', exact: true }).click()
  await page.getByRole('dialog', { name: 'Create image Character Tove Aldern' }).waitFor()
  // The address must have changed before going back, or goBack would leave the character's page
  // altogether.
  await page.waitForURL('**tab=images')
  await page.keyboard.press('Escape')
  await page.goBack()
  const details = page.getByRole('dialog', { name: 'Character details' })
  // Going back and closing a dialog both end on the overview, so each use opens the details anew
  // from there.
  const openDetails = async (section: string) => {
    await overview.getByRole('button', { name: 'Details' }).click()
    await details.getByRole('button', { name: section }).click()
  }
  await openDetails('More ways to make')
  await details.getByRole('button', { name: 'Make a 3D model' }).click()
  await page
    .getByRole('dialog', { name: /^Create 3D model/ })
    .getByText('Source image · ready for 3D')
    .waitFor()
  await page.keyboard.press('Escape')

  await page.getByRole('tab', { name: 'Lore' }).click()
  // The open tab survives the reload because it stands in the address. The overview is the default
  // and leaves no parameter there.
  await page.reload()
  await page.getByRole('heading', { name: 'Lore' }).waitFor()
  await page.getByRole('tab', { name: 'Overview' }).click()
  expect(new URL(page.url()).searchParams.has('tab')).toBe(false)

  await openDetails('Relationships')
  const tie = details.getByRole('link').first()
  // The name is read before the click, so the test works with whichever tie comes first.
  const name = (await tie.innerText()).trim()
  await tie.click()
  await page.getByRole('heading', { name, level: 1 }).waitFor()
  await page.getByRole('link', { name: /^Back to/ }).click()
  await overview.waitFor()
  // The way there is still known.
  await page.getByRole('link', { name: 'Back to Characters' }).click()
  await page.waitForURL('**/studio/characters')

  // A deletion that fails leaves all as it was.
  await page.getByRole('link', { name: 'Agnes Quill' }).click()
  const deleteAgnes = async () => {
    await page.getByRole('button', { name: 'More actions' }).click()
    await page.getByRole('menuitem', { name: 'Delete character' }).click()
    await page.getByRole('button', { name: 'Delete Character' }).click()
  }
  const address = '**/api/universes/*/characters/*'
  // Only the deletion gets an error; other requests to the same address pass through. The route
  // has to be removed before the second attempt, or that would fail too.
  await page.route(address, (route) =>
    route.request().method() === 'DELETE' ? route.fulfill({ status: 500 }) : route.fallback(),
  )
  await deleteAgnes()
  await page.getByText('Failed to delete character').waitFor()
  await page.unroute(address)
  await deleteAgnes()
  await page.waitForURL('**/studio/characters')
  // Counting doesn't wait. Another character has to be visible first, or a list still empty would
  // pass for one without Agnes Quill.
  await page.getByRole('link', { name: 'Vesper' }).first().waitFor()
  expect(await page.getByRole('link', { name: 'Agnes Quill' }).count()).toBe(0)
}, 120_000)
