// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { storeFiles } from './store-files'

/**
 * dispatchEvent gives false once a listener has prevented the event, so true here means that the
 * window would ask. Without `cancelable`, preventDefault would have no effect.
 */
const asks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }))

test('until the last of several files has arrived or failed, the window asks before it loads anew', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const asked: boolean[] = []
  const store = async ({ name }: File) => {
    await Promise.resolve()
    asked.push(asks())
    if (name !== 'kept.png') throw new Error('Too large.')
  }
  const files = ['lost.png', 'kept.png', 'gone.png'].map((name) => new File(['x'], name))
  const problems = await storeFiles(files, store, (failure) => (failure as Error).message)
  expect(problems).toEqual(['lost.png: Too large.', 'gone.png: Too large.'])
  // One true for each file while it is being stored, failed ones included, then false after
  // storeFiles has resolved.
  expect([...asked, asks()]).toEqual([true, true, true, false])
})
