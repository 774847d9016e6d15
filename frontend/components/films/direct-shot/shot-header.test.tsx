// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { ShotHeader, type ShotHeaderProps } from './shot-header'

/**
 * Fills the callbacks that the header requires but this test doesn't look at.
 */
const nothing = () => {}
/**
 * Gives each render the same props apart from the ones named, so a rerender changes just the Shot.
 */
const header = (props: Partial<ShotHeaderProps>) => (
  <ShotHeader
    index={0}
    total={2}
    name=""
    onAddShot={nothing}
    onDelete={nothing}
    onShowShortcuts={nothing}
    {...props}
  />
)

// The second Shot opens while the field still holds text, without a blur or Enter before it.
test('a name that is being typed goes to its Shot when another one opens', () => {
  const renameFirst = vi.fn()
  const renameSecond = vi.fn()
  const { rerender } = render(header({ onRename: renameFirst }))
  fireEvent.click(screen.getByTitle('Rename Shot'))
  fireEvent.change(screen.getByRole('textbox'), { target: { value: 'The door' } })
  rerender(header({ index: 1, onRename: renameSecond }))
  expect(renameFirst).toHaveBeenCalledExactlyOnceWith('The door')
  expect(renameSecond).not.toHaveBeenCalled()

  // Going back to the first Shot must not open its field again: the end of the edit also cleared
  // the header's note of it.
  rerender(header({ onRename: renameFirst }))
  expect(screen.queryByRole('textbox')).toBeNull()
})
