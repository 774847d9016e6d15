/*
 * Checks, with a loader that fails once, that a retry brings the model into its place.
 */
import { Group } from 'three'
import { expect, test, vi } from 'vitest'
import { newModel } from '@/frontend/lib/sets/building/layout-objects'
import { LayoutMembers } from './layout-members'

test('a model that could not be loaded can be asked for again', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const place = vi
    .fn()
    .mockRejectedValueOnce(new Error('Offline'))
    .mockResolvedValue({ object: new Group(), release() {} })
  const members = new LayoutMembers({ place }, () => {})
  const model = newModel('Tove', '/models/tove.glb')
  members.show([model])
  await vi.waitFor(() => expect(members.status).toBe('failed'))
  members.retry()
  // Holds without waiting, because a load sets its status before it first awaits.
  expect(members.status).toBe('loading')
  await vi.waitFor(() => expect(members.status).toBe('ready'))
  // The place was there all along; its one child is the loaded model.
  expect(members.placeOf(model.id)?.children).toHaveLength(1)
})
