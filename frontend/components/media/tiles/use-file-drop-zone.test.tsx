// @vitest-environment jsdom
import { createEvent, fireEvent, render, screen } from '@testing-library/react'
import { createPortal } from 'react-dom'
import { expect, test, vi } from 'vitest'
import { useFileDropZone } from './use-file-drop-zone'

const picture = new File([''], 'a.png', { type: 'image/png' })

function Zone({ onFiles }: { onFiles: (files: File[]) => void }) {
  // The filter keeps one file of those dropped, which shows that onFiles gets the filtered list.
  const { isDragActive, dropProps } = useFileDropZone({ onFiles, filter: (files) => files.slice(0, 1) })
  return (
    <div {...dropProps} data-testid="zone" data-active={isDragActive}>
      <p>inside</p>
      {createPortal(<p>dialog</p>, document.body)}
    </div>
  )
}

test('files can be dropped anywhere on a zone, but not on a dialog above it', () => {
  const onFiles = vi.fn()
  render(<Zone onFiles={onFiles} />)
  const zone = screen.getByTestId('zone')
  /** Tells whether the zone is active afterwards, and took the event. */
  const drag = (
    name: 'dragEnter' | 'dragLeave' | 'drop',
    target: Element,
    { types = ['Files'], relatedTarget = null }: { types?: string[]; relatedTarget?: Element | null } = {},
  ) => {
    const event = createEvent[name](target, { dataTransfer: { types, files: [picture, picture] } })
    // The hook reads relatedTarget on dragleave as the element being entered; null stands for
    // leaving the window.
    fireEvent(target, Object.defineProperty(event, 'relatedTarget', { value: relatedTarget }))
    return [zone.dataset.active, event.defaultPrevented]
  }
  const inside = screen.getByText('inside')
  expect(drag('dragEnter', zone)).toEqual(['true', true])
  // The child is entered before the zone is left.
  drag('dragEnter', inside)
  // The pointer goes on to a child, which the zone contains, so it stays active.
  expect(drag('dragLeave', zone, { relatedTarget: inside })).toContain('true')
  expect(drag('dragLeave', inside)).toContain('false')
  // Dragged text is left to the browser: the zone neither lights up nor prevents the default.
  expect(drag('dragEnter', zone, { types: ['text/plain'] })).toEqual(['false', false])
  // The dialog is a child for React but lies in the body, so the zone's contains test turns the
  // event away.
  expect(drag('drop', screen.getByText('dialog'))).toEqual(['false', false])
  drag('dragEnter', zone)
  // The drop bubbles from the child to the zone, while the listener on the document ends the
  // active state.
  expect(drag('drop', inside)).toEqual(['false', true])
  // One call only: the drop on the dialog brought none, and two pictures were cut to one.
  expect(onFiles.mock.calls).toEqual([[[picture]]])

  // A tile that vanishes below the pointer never tells that it was left.
  drag('dragEnter', inside)
  inside.remove()
  // No dragleave came from the removed child; entering something outside the zone is what resets
  // it.
  expect(drag('dragEnter', document.body)).toContain('false')
})
