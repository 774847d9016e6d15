// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { ViewerLayer } from './viewer-layer'

/**
 * Reports carry the viewer's name, which shows which of two open ones heard a key. The field and
 * the button give the focus somewhere to be.
 */
function Viewer({ name, told }: { name: string; told: (what: string) => void }) {
  return (
    <ViewerLayer
      label={name}
      onClose={() => told(`${name} closes`)}
      onPrevious={() => told(`${name} turns back`)}
      onNext={() => told(`${name} turns on`)}
    >
      <input aria-label={`${name} title`} />
      <button type="button">{name} details</button>
    </ViewerLayer>
  )
}

test('only the viewer on top hears keys, wherever the focus is, and none that a field needs', () => {
  const told = vi.fn()
  // Forgets earlier reports first, so the result holds only what this key caused. The body is the
  // target when no element has the focus.
  const press = (key: string, target: Element = document.body) => {
    told.mockClear()
    fireEvent.keyDown(target, { key })
    return told.mock.calls.flat()
  }
  const page = (hasPreview: boolean) => (
    <>
      <Viewer name="large" told={told} />
      {hasPreview && <Viewer name="preview" told={told} />}
    </>
  )
  const { rerender } = render(page(true))
  expect([press('ArrowRight'), press('Escape')]).toEqual([['preview turns on'], ['preview closes']])
  expect(press('ArrowLeft', screen.getByText('preview details'))).toEqual(['preview turns back'])
  // A field needs the arrow keys to move its caret, so the viewer has to leave them alone there.
  expect(press('ArrowLeft', screen.getByLabelText('preview title'))).toEqual([])
  // Once the preview is gone, the large viewer must hear keys again.
  rerender(page(false))
  expect([press('ArrowLeft'), press('Escape'), press('m')]).toEqual([
    ['large turns back'],
    ['large closes'],
    [],
  ])
})
