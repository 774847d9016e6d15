/*
 * Types into two inspector fields key by key, because a value that is valid halfway could be taken
 * up too early and spoil the rest. The name is finally read back from the service, the colour only
 * from its field.
 */
import { expect, test } from 'vitest'
import { beginComic } from '../support/begin-comic'

test('what is typed in the inspector stays whole, also where half of it means something else', async () => {
  const { page, chapter, press } = await beginComic()
  const field = (name: string) => page.getByRole('textbox', { name, exact: true })

  await page.goto(new URL(`/studio${chapter}`, page.url()).href)
  await press('Add the first page')
  await press('Page layouts')
  await page.getByRole('menuitemradio', { name: '1x1', exact: true }).click()
  await press('Show Inspector')
  await press('Page properties')

  // On the way, the page is called "Cover", and gets the fields of one.
  await field('Name').fill('')
  await field('Name').pressSequentially('Cover story')
  expect(await field('Name').inputValue()).toBe('Cover story')

  await page.getByRole('button', { name: /^Panel 1/ }).click()
  const fill = field('Fill hex color')
  await fill.fill('')
  // On the way, #ff8 and #ff88 are both whole colours, while #ff880 with its five digits is none.
  // Leaving the field therefore falls back to #ff88.
  await fill.pressSequentially('#ff880')
  await fill.blur()
  expect(await fill.inputValue()).toBe('#ff88')
  await press('Undo')
  expect(await fill.inputValue()).not.toContain('#ff88')

  // Saving runs behind the typing, so the stored name is polled. Undoing the colour must not have
  // taken the name along.
  await expect
    .poll(() =>
      page.evaluate(async (path) => (await (await fetch(`/api${path}`)).json()).pages[0].name, chapter),
    )
    .toBe('Cover story')
})
