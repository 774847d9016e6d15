// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { SceneContextPanel } from './scene-context-panel'

// Replaces the entity list with an empty one, so the panel renders without reading any data. The
// tests use dropping and display, not the picker.
vi.mock('@/frontend/lib/worlds/entities/use-studio-entity', () => ({
  useStudioEntityList: () => ({ data: [] }),
}))
afterEach(cleanup)

const mara = { id: 'mara', name: 'Mara' }
const ilan = { id: 'ilan', name: 'Ilan' }
/**
 * Leaves out places and items on purpose of the checks below, which expect them as empty lists.
 */
const scene = { context: { characters: [mara] } }

/**
 * Drops on the Characters group whatever the type is. The type is also listed in types, since the
 * group must recognise the kind.
 */
function drop(type: string, entity: object) {
  const dataTransfer = { types: [type], getData: () => JSON.stringify(entity) }
  const group = screen.getByRole('region', { name: /Characters/ })
  fireEvent.dragOver(group, { dataTransfer })
  fireEvent.drop(group, { dataTransfer })
}

test('a group takes dragged entities of its kind, each once', () => {
  const onUpdate = vi.fn()
  render(<SceneContextPanel universe={{ id: 'u' }} scene={scene} onUpdateContext={onUpdate} />)
  drop('place', { id: 'mill', name: 'Mill' })
  drop('character', mara)
  // The mill is of the wrong kind and Mara is already there, so neither drop may report a change.
  expect(onUpdate).not.toHaveBeenCalled()
  drop('character', ilan)
  expect(onUpdate).toHaveBeenCalledWith({ characters: [mara, ilan], places: [], items: [] })
})

test('where nothing can be changed, empty groups say so', () => {
  render(<SceneContextPanel universe={{ id: 'u' }} scene={scene} />)
  expect(screen.queryAllByRole('button')).toEqual([])
  // Characters holds Mara; places and items are empty, which makes two.
  expect(screen.getAllByText('None')).toHaveLength(2)
})
