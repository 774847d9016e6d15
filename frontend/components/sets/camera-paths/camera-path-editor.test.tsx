// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import {
  type CameraPath,
  newCameraPath,
  withoutPath,
  withSavedPath,
} from '@/frontend/lib/sets/stages/camera-path'
import { keyframeOf } from '@/frontend/lib/sets/stages/saved-views'
import { CameraPathEditor } from './camera-path-editor'

/**
 * The view never changes, so all keyframes in these tests hold the same position, target and
 * angle.
 */
const capture = () => keyframeOf({ position: [0, 1, 2], target: [0, 1, 0], fov: 50 })
const controls = { capture, apply: vi.fn(), render: vi.fn() }
const stored: CameraPath = { ...newCameraPath(), name: 'Quay', keyframes: [capture(), capture()] }
/**
 * Made once for the whole file, and nothing here clears it: the check for exactly one call counts
 * the calls of earlier tests too.
 */
const onRender = vi.fn()
const onDirtyChange = vi.fn()

/**
 * Keeps the list as an owner would, so a saved or deleted path comes back to the editor through
 * `paths`.
 */
function Editor() {
  const [paths, setPaths] = useState<readonly CameraPath[]>([stored])
  return (
    <CameraPathEditor
      paths={paths}
      controls={controls}
      onSave={(path) => setPaths(withSavedPath(paths, path))}
      onDelete={(id) => setPaths(withoutPath(paths, id))}
      previewing={false}
      onPreview={vi.fn()}
      onStop={vi.fn()}
      onDirtyChange={onDirtyChange}
      onDialogChange={vi.fn()}
      onRender={onRender}
    />
  )
}

// Every test starts with an unsaved new path in the editor and "Quay" in the list.
beforeEach(() => void render(<Editor />))
afterEach(cleanup)

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name })
const press = (name: string) => userEvent.click(button(name))
const nameField = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Name' })
/**
 * An empty text just leaves the field cleared.
 */
const type = async (field: HTMLElement, text: string) => {
  await userEvent.clear(field)
  if (text) await userEvent.type(field, text)
}
/**
 * The label holds name and length, so this counts on a new path lasting 5 seconds.
 */
const openStored = async () => {
  await userEvent.click(screen.getByRole('combobox', { name: 'Saved camera paths' }))
  await userEvent.click(await screen.findByRole('option', { name: 'Quay · 5s' }))
}

test('a path is filmed only as it was saved', async () => {
  await press('Add current view')
  // One keyframe is too few to save.
  expect(button('Save path').disabled).toBe(true)
  await press('Add current view')
  await type(nameField(), ' Row ')
  const seconds = screen.getByRole('textbox', { name: 'Duration · seconds' })
  // Now there are two keyframes, so it is the empty duration that blocks saving.
  await type(seconds, '')
  expect(button('Save path').disabled).toBe(true)
  // A comma counts as a decimal sign: "7,5" is saved as 7.5.
  await type(seconds, '7,5')
  // The path could be saved by now, but filming waits until it has been.
  expect(button('Render video').disabled).toBe(true)
  await press('Save path')
  expect(onDirtyChange).toHaveBeenLastCalledWith(false)
  await press('Render video')
  // The spaces around " Row " are gone after saving.
  expect(onRender).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ name: 'Row', duration: 7.5 }))
})

test('another path takes the place of an unsaved one only when somebody agrees', async () => {
  await press('Add current view')
  await openStored()
  await userEvent.click(await screen.findByRole('button', { name: 'Cancel' }))
  // Cancelling keeps the draft, here still under the name a new path starts with.
  expect(nameField().value).toBe('Camera path')
  await openStored()
  await userEvent.click(await screen.findByRole('button', { name: 'Discard changes' }))
  expect(nameField().value).toBe('Quay')
  await press('Delete saved path')
  // "Quay" was the only saved path, so the list to choose from goes with it, and the editor is
  // left without keyframes.
  expect(screen.queryByRole('combobox')).toBeNull()
  expect(screen.queryByRole('list', { name: 'Path keyframes' })).toBeNull()
})
