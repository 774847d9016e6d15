import { beforeEach, expect, test, vi } from 'vitest'
import { wait } from '@/frontend/lib/values/wait'
import { createShotPatches } from './shot-patches'

const send = vi.fn<(shotId: string, patch: object) => Promise<unknown>>()
const onFailure = vi.fn<(failure: unknown) => void>()

beforeEach(() => {
  vi.useFakeTimers()
  send.mockReset().mockResolvedValue(undefined)
  onFailure.mockReset()
  return () => vi.useRealTimers()
})

test('quick edits of a shot go out together, and those of another one apart', async () => {
  const patches = createShotPatches({ send, onFailure })
  patches.schedule('a', { notes: 'x', label: 'One' })
  patches.schedule('b', { duration: 4 })
  patches.schedule('a', { notes: 'xy' })
  await vi.advanceTimersByTimeAsync(600)
  expect(send.mock.calls).toEqual([
    ['b', { duration: 4 }],
    ['a', { notes: 'xy', label: 'One' }],
  ])
  expect(patches.isDirty()).toBe(false)
})

test('what couldn’t be saved goes out beneath what was typed since, before anything is made of the shot', async () => {
  const patches = createShotPatches({ send, onFailure })
  send.mockRejectedValueOnce(new Error('offline'))
  patches.schedule('a', { notes: 'x', label: 'One' })
  await vi.advanceTimersByTimeAsync(600)
  expect(onFailure).toHaveBeenCalledOnce()
  expect(patches.editsOf('a')).toEqual({ notes: 'x', label: 'One' })

  patches.schedule('a', { notes: 'xy' })
  await patches.flushShot('a')
  expect(send).toHaveBeenLastCalledWith('a', { notes: 'xy', label: 'One' })
  expect(patches.editsOf('a')).toBeUndefined()
})

test('a later edit never overtakes one that is still on its way and fails', async () => {
  const patches = createShotPatches({ send, onFailure })
  send.mockImplementationOnce(async () => {
    await wait(100)
    throw new Error('offline')
  })
  patches.schedule('a', { notes: 'old', label: 'One' })
  const first = patches.flushShot('a').catch(onFailure)
  await vi.advanceTimersByTimeAsync(10)
  patches.schedule('a', { notes: 'new' })
  const second = patches.flushShot('a')
  await vi.advanceTimersByTimeAsync(100)
  await Promise.all([first, second])
  expect(send).toHaveBeenLastCalledWith('a', { notes: 'new', label: 'One' })
})

test('words that others tried to save in vain are told of, too', async () => {
  const patches = createShotPatches({ send, onFailure })
  send.mockRejectedValue(new Error('offline'))
  patches.schedule('a', { notes: 'x' })
  await expect(patches.flushShot('a')).rejects.toThrow('offline')
  expect(onFailure).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(5000)
  expect(onFailure).toHaveBeenCalledOnce()
})

test('a deleted shot is no longer saved, and nothing fails over it', async () => {
  const patches = createShotPatches({ send, onFailure })
  patches.schedule('a', { notes: 'x' })
  patches.forget('a')
  await vi.advanceTimersByTimeAsync(600)
  expect(send).not.toHaveBeenCalled()
  expect(await patches.flush()).toBe(true)
})
