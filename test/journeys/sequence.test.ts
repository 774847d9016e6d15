import { expect, test } from 'vitest'
import { createRecord } from '../support/create-record'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('an empty scene becomes a sequence that plays: written, made, approved and gone on from', async () => {
  const studio = await startStudio()
  await signIn(studio)
  const { page } = studio
  const universe = await createRecord(page, '/universes', { name: 'Emberlane' })
  const movie = await createRecord(page, `/universes/${universe}/movies`, { name: 'The Lamp' })
  const scenes = `/universes/${universe}/movies/${movie}/scenes`
  const scene = await createRecord(page, scenes, { title: 'The Row' })
  await page.goto(new URL(`/studio${scenes}/${scene}?tab=storyboard`, page.url()).href)

  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click()
  const takes = () => page.getByRole('option').evaluateAll((all) => all.map((take) => take.ariaLabel))
  const shots = () =>
    page.getByRole('button', { name: /^Shot \d, / }).evaluateAll((all) => all.map((shot) => shot.ariaLabel))
  const making = { timeout: 90_000 }

  // The first Shot is there by itself, and its direction is sent without a look at the mouse.
  await press('New sequence')
  await press('Generate Frame')
  await page.getByRole('textbox', { name: 'Shot direction' }).fill('A lamp in an empty lane at night')
  const ordered = page.waitForRequest('**/shots/*/generate')
  await page.keyboard.press('Control+Enter')
  await ordered
  // Whoever loads the page anew before the service has answered finds the Take in the making.
  await page.reload()
  await expect.poll(takes, making).toEqual(['Take 1, Frame'])
  await page.keyboard.press('a')
  await expect.poll(takes).toEqual(['Take 1, Frame, approved'])

  // The Clip is made while somebody works on the next Shot, and lands where it belongs.
  await press(/^Clips/)
  const ready = page.getByText('New candidate ready — approve it in Takes.')
  await ready.waitFor({ state: 'hidden' })
  await press('Generate Clip')
  await page.getByRole('dialog', { name: 'Direct' }).getByRole('button', { name: 'Generate Clip' }).click()
  await page.keyboard.press('Escape')
  await expect.poll(takes).toEqual(['Take 1, Clip, generating'])
  await press('Add shot')
  await page.getByTitle('Rename Shot').click()
  await page.keyboard.type('The door')
  await page.keyboard.press('Enter')
  await ready.waitFor(making)
  expect(await takes()).toEqual([])
  await page.keyboard.press('[')
  await expect.poll(takes).toEqual(['Take 1, Clip'])
  await page.keyboard.press('a')
  await expect
    .poll(shots)
    .toEqual(['Shot 1, Untitled, 3.0s, Approved', 'Shot 2, The door, 3.0s, No take yet'])

  // It plays to its end, stays there, and is found there again.
  await press('Play sequence')
  await page.getByText('No media for this Shot').waitFor({ timeout: 20_000 })
  await page.getByRole('button', { name: 'Play sequence' }).waitFor()
  await page.getByRole('button', { name: 'The door', exact: true }).waitFor()
  await page.reload()
  await page.getByRole('button', { name: 'The door', exact: true }).waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('tab', { name: 'Storyboards', selected: true }).waitFor()
}, 300_000)
