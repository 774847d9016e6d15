/*
 * Follows one character from an unsaved form to a stored record and through a later edit. The form
 * is left twice with words in it: before the character exists, when they must be there on the way
 * back, and while editing, when they must reach the API. What `stored` reads is compared with what
 * was typed, and the picture must stay the same over the edit.
 */
import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a character is made with a picture, written on, and left in the middle of a word', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'Emberlane' })
  const characters = `/universes/${universe}/characters`
  const open = (path: string) => page.goto(new URL(`/studio${path}`, page.url()).href)
  // The fetch runs in the page, so the relative address resolves against the studio's own origin.
  const stored = () =>
    page.evaluate(
      async (path) => (await (await fetch(`/api${path}`)).json()) as Record<string, string>[],
      characters,
    )
  const name = page.getByRole('textbox', { name: 'Name' })
  const lore = page.getByRole('textbox', { name: 'Lore' })

  await open(`${characters}/new`)
  await name.waitFor()
  // Whoever follows a link before the character is made finds their words again.
  await page.keyboard.type('Tove')
  await page.getByRole('button', { name: 'Show full path' }).click()
  await page.getByRole('menuitem', { name: 'Emberlane' }).click()
  // The form has to be gone first, or `goBack` could run before the link has led anywhere.
  await name.waitFor({ state: 'detached' })
  await page.goBack()
  await expect.poll(() => name.textContent()).toBe('Tove')
  // Listening starts before the click that opens the chooser. An event that came before the wait
  // would be missed.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Add profile image' }).click()
  await page.getByRole('menuitem', { name: 'Upload profile image' }).click()
  await (await chooser).setFiles('cloud/sample-universe/media/long-rain.webp')
  await page.getByRole('button', { name: 'Change profile image' }).waitFor()

  await name.click()
  await page.keyboard.press('ControlOrMeta+A')
  // The pasted text has a line break, and the name is expected to turn it into a space.
  await page.evaluate(() => navigator.clipboard.writeText('Tove\nAldern'))
  await page.keyboard.press('ControlOrMeta+V')
  await expect.poll(() => name.textContent()).toBe('Tove Aldern')
  // Enter leads on from the name to the lore: the next words are typed without a click and are
  // later expected as the description.
  await page.keyboard.press('Enter')
  await page.keyboard.type('She lights the lamps.')
  // What the assistant has written waits for a decision, also one that comes after the character is there.
  await page.getByRole('button', { name: 'Write with Ravo' }).click()
  await page.getByRole('textbox', { name: 'Your creative direction' }).fill('Make it longer')
  await page.getByRole('button', { name: 'Generate', exact: true }).click()
  // The draft is taken into the form but not decided on, so the stored description is still the
  // typed sentence.
  await page.getByRole('button', { name: 'Use this text' }).click()
  await page.getByText('Ravo’s draft', { exact: true }).waitFor()
  // The picture takes its time after the character is there.
  await page.route('**/promote', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 500))
    await route.continue()
  })
  // Two quick clicks must make one character, so `others` is expected to be empty.
  await page.getByRole('button', { name: 'Create Character' }).dblclick()
  // The pattern wants an id of 36 characters at the end, so the address of the new form, ending in
  // `/new`, doesn't match.
  await page.waitForURL(/characters\/[0-9a-f-]{36}$/)
  // Read once, without polling: name, text and picture have to be stored by the time the address
  // changes.
  const [tove, ...others] = await stored()
  expect(others).toEqual([])
  expect(tove).toMatchObject({ name: 'Tove Aldern', description: 'She lights the lamps.' })
  expect(tove?.profile_image).not.toBe('')

  await page.getByRole('link', { name: 'Edit' }).click()
  // The draft is turned down, so the words added below continue the original sentence.
  await page.getByRole('button', { name: 'Reject' }).click()
  // The details lie over the button that opens them, so they make way when the focus goes there.
  const details = page.getByRole('button', { name: 'Details', exact: true })
  await details.press('Enter')
  await page.getByRole('dialog', { name: 'Character details' }).waitFor()
  await page.keyboard.press('Tab')
  await details.focus()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The part after `#` names the field that gets the focus, here the lore.
  await open(`${characters}/${tove?.id}/edit#description`)
  await expect.poll(() => lore.evaluate((field) => field === document.activeElement)).toBe(true)
  // Puts the cursor behind the last word, so that what is typed is added at the end.
  await page.keyboard.press('ControlOrMeta+End')
  await page.getByRole('button', { name: 'Show full path' }).waitFor()
  await page.keyboard.type(' She counts them al')
  await page.getByRole('button', { name: 'Show full path' }).click()
  await page.getByRole('menuitem', { name: 'Emberlane' }).click()
  await page.waitForURL((address) => !address.pathname.endsWith('/edit'))
  // The words are on their way: a window that was loaded anew now would ask first.
  await expect
    .poll(async () => (await stored())[0])
    .toMatchObject({
      description: 'She lights the lamps. She counts them al',
      profile_image: tove?.profile_image,
    })
})
