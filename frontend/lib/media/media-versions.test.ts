// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'

/**
 * Imported within the test, so that after `vi.resetModules()` the module runs anew and has to read
 * its versions from local storage.
 */
const load = () => import('./media-versions')
const ago = (minutes: number) => Date.now() - minutes * 60_000

test('a changed picture gets another address, also after a reload', async () => {
  const { getVersionedMediaUrl, invalidateMediaCache } = await load()
  const address = () => getVersionedMediaUrl('/api/images/a.png', 'character', 'ada')
  expect(address()).toBe('/api/images/a.png?v=1')
  invalidateMediaCache('character', 'ada')
  expect(address()).toBe('/api/images/a.png?v=2')

  vi.resetModules()
  const reloaded = await load()
  expect(reloaded.getVersionedMediaUrl('/a?b', 'character', 'ada')).toBe('/a?b&v=2')
  // One minute lies within the five that `freshFor` allows, so the time itself becomes the
  // version; after ten minutes the stored count, 2, is used again.
  const [fresh, old] = [ago(1), ago(10)]
  expect(reloaded.getVersionedMediaUrl('/a', 'character', 'ada', fresh)).toBe(`/a?v=${fresh}`)
  expect(reloaded.getVersionedMediaUrl('/a', 'character', 'ada', old)).toBe('/a?v=2')
  expect(reloaded.getVersionedMediaUrl('data:image/png;base64,AA', 'character', 'ada')).not.toContain('v=')
})
