/*
 * Takes a saved voice through its whole life in the Studio: it is added, linked to a character,
 * unlinked, renamed and deleted, with the character's other voice watched alongside. It then goes
 * on to that character's sheet and opens the voice design dialog from there. Everything runs as a
 * single test on one page, so each step starts from what the step before left behind.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a voice is added, renamed, given to a character who keeps their other one, and deleted', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  await page.goto(new URL('/studio/voice-ids', page.url()).href)
  const voices = page.getByRole('region', { name: 'Saved voices' }).locator('> ul > li')
  // Both are positions that are looked up anew at every use. With a single voice saved they mean
  // the same row; once a second is added, the new one is expected first and the older one last.
  const [added, tovesOwn] = [voices.first(), voices.last()]
  await tovesOwn.waitFor()

  await page.getByRole('button', { name: 'Add voice' }).click()
  // The keys go to whatever holds the focus, so the name field must have it as soon as the form
  // opens.
  await page.keyboard.type(' Lamp oil ')
  await page.getByRole('textbox', { name: 'Kling voice ID' }).fill('8298778')
  await page.keyboard.press('Enter')
  await expect.poll(() => voices.count()).toBe(2)

  await added.getByRole('button', { name: 'Link character' }).click()
  await page.getByRole('combobox', { name: 'Universe' }).click()
  await page.getByRole('option', { name: 'Emberlane' }).click()
  await page.getByRole('combobox', { name: 'Character' }).click()
  await page.getByRole('option', { name: 'Tove Aldern' }).click()
  await page.getByRole('button', { name: 'Link voice' }).click()
  await added.getByRole('link', { name: 'Tove Aldern' }).waitFor()
  await added.getByRole('button', { name: 'Unlink from Tove Aldern' }).click()
  await added.getByText('No character yet').waitFor()
  // After a reload the rows come from what was stored, so this shows that unlinking one voice left
  // the other's link in place.
  await page.reload()
  await tovesOwn.getByRole('link', { name: 'Tove Aldern' }).waitFor()

  await added.getByRole('button', { name: 'More actions for Lamp oil' }).click()
  await page.getByRole('menuitem', { name: 'Rename' }).click()
  // Typing before the focus has arrived would lose letters. The old name must also be selected by
  // then: were the new one merely appended, the button looked for next would not be found.
  await expect.poll(() => page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Voice name')
  await page.keyboard.type('Lamplight')
  await page.keyboard.press('Enter')
  await added.getByRole('button', { name: 'More actions for Lamplight' }).click()
  await page.getByRole('menuitem', { name: 'Delete voice' }).click()
  // Without `exact`, names match by part, and "Delete" would also fit "Delete voice".
  await page.getByRole('button', { name: 'Delete', exact: true }).click()
  await expect.poll(() => voices.count()).toBe(1)

  // The dialog lies over the sheet from which it is opened.
  await tovesOwn.getByRole('link', { name: 'Tove Aldern' }).click()
  await page.getByRole('button', { name: 'Details' }).click()
  await page.getByRole('button', { name: 'Voice' }).click()
  await page.getByText('Tove, close to the microphone').waitFor()
  await page.getByRole('button', { name: 'Design Voice' }).click()
  const designing = page.getByRole('dialog', { name: /^Create audio/ })
  await designing.getByRole('textbox', { name: 'Voice', exact: true }).click()
  await page.keyboard.press('Escape')
  // A trial click checks that the link is visible and that nothing covers it, but does not press
  // it. It passes once Escape has closed the dialog and left the sheet beneath it open.
  await page.getByRole('link', { name: 'Change' }).click({ trial: true })
})
