import { beforeEach, expect, test, vi } from 'vitest'
import { RequestError } from '@/frontend/lib/api/request-error'
import { wait } from '@/frontend/lib/values/wait'
import type { Shot } from './shot'
import { createShotPatches } from './shot-patches'

const send = vi.fn<(shotId: string, patch: object, seen?: string) => Promise<string | undefined>>()
/** As the service was last heard to hold them. */
const shots = new Map<string, Shot>()
const storedOf = (id: string) => shots.get(id)
const onFailure = vi.fn<(failure: unknown, shotId: string) => void>()

beforeEach(() => {
  vi.useFakeTimers()
  // Without the reset, a lasting rejection set in one test would reach the next.
  send.mockReset().mockResolvedValue(undefined)
  onFailure.mockReset()
  shots.clear()
  // Vitest runs the returned function after each test, so real timers come back even when one
  // fails.
  return () => vi.useRealTimers()
})

test('quick edits of a shot go out together, and those of another one apart', async () => {
  const patches = createShotPatches({ storedOf, send, onFailure })
  patches.schedule('a', { notes: 'x', label: 'One' })
  patches.schedule('b', { duration: 4 })
  patches.schedule('a', { notes: 'xy' })
  await vi.advanceTimersByTimeAsync(600)
  // b goes first because the later edit of a starts the pause of a anew. The two edits of a become
  // one patch in which the newer notes win.
  expect(send.mock.calls).toEqual([
    ['b', { duration: 4 }, undefined],
    ['a', { notes: 'xy', label: 'One' }, undefined],
  ])
  expect(patches.isDirty()).toBe(false)
})

test('what couldn’t be saved goes out beneath what was typed since, before anything is made of the shot', async () => {
  const patches = createShotPatches({ storedOf, send, onFailure })
  send.mockRejectedValueOnce(new Error('offline'))
  patches.schedule('a', { notes: 'x', label: 'One' })
  await vi.advanceTimersByTimeAsync(600)
  expect(onFailure).toHaveBeenCalledOnce()
  expect(patches.editsOf('a')).toEqual({ notes: 'x', label: 'One' })

  patches.schedule('a', { notes: 'xy' })
  await patches.flushShot('a')
  expect(send).toHaveBeenLastCalledWith('a', { notes: 'xy', label: 'One' }, undefined)
  expect(patches.editsOf('a')).toBeUndefined()
})

test('a later edit never overtakes one that is still on its way and fails', async () => {
  const patches = createShotPatches({ storedOf, send, onFailure })
  // The first save fails only after 100 ms, so the second flush, at 10 ms, begins while it is
  // still on its way.
  send.mockImplementationOnce(async () => {
    await wait(100)
    throw new Error('offline')
  })
  patches.schedule('a', { notes: 'old', label: 'One' })
  // The first flush rejects; caught here, it doesn't end the test through `Promise.all`.
  const first = patches.flushShot('a').catch(() => {})
  await vi.advanceTimersByTimeAsync(10)
  patches.schedule('a', { notes: 'new' })
  const second = patches.flushShot('a')
  await vi.advanceTimersByTimeAsync(100)
  await Promise.all([first, second])
  expect(send).toHaveBeenLastCalledWith('a', { notes: 'new', label: 'One' }, undefined)
})

test('words that others tried to save in vain are told of, too', async () => {
  const patches = createShotPatches({ storedOf, send, onFailure })
  send.mockRejectedValue(new Error('offline'))
  patches.schedule('a', { notes: 'x' })
  await expect(patches.flushShot('a')).rejects.toThrow('offline')
  expect(onFailure).not.toHaveBeenCalled()
  // While somebody awaits the flush, the failure goes to them alone. The repeat 600 ms later has
  // nobody waiting, so `onFailure` hears of it.
  await vi.advanceTimersByTimeAsync(5000)
  expect(onFailure).toHaveBeenCalledOnce()
})

test('a deleted shot is no longer saved, and nothing fails over it', async () => {
  const patches = createShotPatches({ storedOf, send, onFailure })
  patches.schedule('a', { notes: 'x' })
  patches.forget('a')
  await vi.advanceTimersByTimeAsync(600)
  expect(send).not.toHaveBeenCalled()
  expect(await patches.flush()).toBe(true)
})

test('what two direct in one Shot is joined, and who changed the same chooses', async () => {
  const shot: Shot = {
    id: 'a',
    scene_id: 's',
    semantic_version: 1,
    updated_at: '1',
    notes: 'Rain.',
    label: 'One',
  }
  shots.set('a', shot)
  // What the service really holds, one version ahead of `shots`, so the first save carries an
  // outdated time.
  let held: Shot = { ...shot, updated_at: '2', label: 'Theirs', duration: 9 }
  send.mockImplementation(async (_id, patch, seen) => {
    // A patch based on another version is refused along with the current record, which is what the
    // edits are then joined with.
    if (seen !== held.updated_at)
      throw new RequestError('Changed.', { status: 409, details: { record: held } })
    held = { ...held, ...patch, updated_at: String(Number(seen) + 1) }
    return held.updated_at
  })
  const patches = createShotPatches({ storedOf, send, onFailure })
  patches.schedule('a', { notes: 'Heavy rain.' })
  await vi.advanceTimersByTimeAsync(600)
  // Refused at version 1, the patch is joined and sent again at 2, which makes 3. Each side
  // changed different fields, so nobody has to choose.
  expect(held).toMatchObject({ notes: 'Heavy rain.', label: 'Theirs', duration: 9 })
  expect(patches.editsOf('a')).toBeUndefined()

  shots.set('a', held)
  patches.schedule('a', { label: 'Mine', notes: 'Snow.' })
  held = { ...held, updated_at: '8', label: 'Theirs again' }
  await vi.advanceTimersByTimeAsync(600)
  expect([patches.hasConflict('a'), patches.editsOf('a')]).toEqual([true, { label: 'Mine', notes: 'Snow.' }])
  await patches.choose('a', 'theirs')
  // Only the label was changed on both sides, so choosing theirs still saves the notes.
  expect(held).toMatchObject({ notes: 'Snow.', label: 'Theirs again', duration: 9 })
  expect(onFailure).toHaveBeenCalledTimes(1)
})
