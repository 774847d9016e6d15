/*
 * Plays a page that asks for a set, and the person who builds it. The request goes out as a window
 * event carrying its own `resolve` and `reject`; the presses then lead through views, prices and
 * reconstruction, and the last one must answer the request with the path of a splat file.
 */
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('a page asks for a set, and gets the one that somebody builds from the layout of a place', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  const read = (path: string) =>
    page.evaluate(
      async (address) => (await (await fetch(address)).json()) as { id: string; name: string }[],
      `/api/universes${path}`,
    )
  const [universe] = await read('')
  const places = await read(`/${universe?.id}/places`)
  const place = places.find(({ name }) => name === 'The Violet Side')
  // Not awaited here: the promise settles only once the set is opened in Stage, so waiting now
  // would keep the presses below from ever happening.
  const set = page.evaluate(
    (scope) =>
      new Promise<string>((resolve, reject) => {
        const detail = { scope, prompt: '', imageUrl: '', resolve, reject }
        window.dispatchEvent(new CustomEvent('tembrel:build-set', { detail }))
      }),
    { universe_id: universe?.id, entity_type: 'place', entity_id: place?.id },
  )

  await press('Prepare views')
  await press('Review generation price')
  await press('Confirm and run')
  await press('Views look right')
  await press('Reconstruct set')
  await press('Confirm and run')
  await press('Open set in Stage')
  expect(await set).toMatch(/splats\/atlas\/.+\.spz$/)
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})
