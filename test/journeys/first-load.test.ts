/*
 * Watches what the browser loads, using its own list of resource timings. One test adds up the
 * compressed size of the scripts that the first page needs; the other makes sure that cards ask
 * for small pictures on every visit.
 */
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { signIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

test('the Studio opens with 250 kB of compressed script at most', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  // Signing in has loaded screens that nobody sees at the next start.
  await page.reload({ waitUntil: 'networkidle' })
  await page.getByRole('heading', { name: 'Universes 1' }).waitFor()

  const loaded = await page.evaluate(() => {
    // Scripts requested from this entry on are fetched ahead for later screens and don't count. If
    // there is no such entry, all of them count.
    const [ahead] = performance.getEntriesByName('fetch-ahead')
    return performance
      .getEntriesByType('resource')
      .filter(({ startTime }) => !ahead || startTime < ahead.startTime)
      .map(({ name }) => new URL(name).pathname)
  })
  // The sizes come from the built files, compressed here, so they don't depend on how the server
  // sends them. The largest come first in the message of a failure.
  const scripts = loaded
    .filter((path) => path.endsWith('.js'))
    .map((path) => ({ path, size: gzipSync(readFileSync(`studio-build${path}`)).length }))
    .sort((a, b) => b.size - a.size)
  const total = scripts.reduce((sum, { size }) => sum + size, 0)
  const list = scripts.map(({ path, size }) => `${size} ${path}`).join('\n')
  expect(total, `Load with lazyScreen or import() what the first page doesn't show:\n${list}`).toBeLessThan(
    250_000,
  )
})

test('cards load the small copies of their pictures, also on the way back', async () => {
  const studio = await startStudio()
  await signIn(studio, { hasSample: true })
  const { page } = studio
  const card = page
    .getByRole('main')
    .getByRole('link')
    .filter({ has: page.locator('img') })
  // Three rounds, each waiting for the picture before leaving, so that the way back is covered
  // too.
  for (let visit = 0; visit < 3; visit++) {
    await card.locator('[data-media-status=ready]').waitFor()
    await card.click()
    await page.waitForURL('**/universes/*')
    await page.goBack()
  }
  const pictures = await page.evaluate(() =>
    performance.getEntriesByType('resource').flatMap(({ name }) => name.match(/\/api\/images\/.*/) ?? []),
  )
  // An empty list would pass the next check without proving anything.
  expect(pictures).not.toEqual([])
  expect(pictures.filter((address) => !/[?&]width=640$/.test(address))).toEqual([])
})
