// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useLightboxKeys } from './use-lightbox-keys'

/**
 * Puts its own name into each report, so the assertions can tell which of two open viewers heard a
 * key.
 */
function Viewer({
  name,
  told,
  isOpen = true,
}: {
  name: string
  told: (what: string) => void
  isOpen?: boolean
}) {
  const ref = useLightboxKeys({
    isOpen,
    onClose: () => told(`${name} closes`),
    onPrevious: () => told(`${name} turns back`),
    onNext: () => told(`${name} turns on`),
  })
  return (
    <div ref={ref} tabIndex={-1}>
      <input aria-label={name} />
    </div>
  )
}

test('only the viewer on top hears keys, and none that a field needs', () => {
  const told = vi.fn()
  const press = (key: string, target: Element = document.body) => {
    // Cleared first, so each press returns only what it caused itself.
    told.mockClear()
    fireEvent.keyDown(target, { key })
    return told.mock.calls.flat()
  }
  // The large viewer stays open throughout; only the preview above it opens and closes.
  const page = (isOpen: boolean) => (
    <>
      <Viewer name="large" told={told} />
      <Viewer name="preview" told={told} isOpen={isOpen} />
    </>
  )
  const { rerender } = render(page(true))
  expect([press('ArrowRight'), press('Escape')]).toEqual([['preview turns on'], ['preview closes']])
  // In a text field the arrow moves the caret, so no viewer may turn.
  expect(press('ArrowLeft', screen.getByLabelText('preview'))).toEqual([])
  rerender(page(false))
  // With the preview closed, the keys go back to the large viewer. A key without a meaning reports
  // nothing.
  expect([press('ArrowLeft'), press('Escape'), press('m')]).toEqual([
    ['large turns back'],
    ['large closes'],
    [],
  ])
})
