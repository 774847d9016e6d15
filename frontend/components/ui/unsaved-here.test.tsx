// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { useRef, useState } from 'react'
import { expect, it, vi } from 'vitest'
import { useEscapeLayer } from './escape-layer'
import { UnsavedHere, useLeaveBySlip } from './unsaved-here'
import { WorkspaceDialog } from './workspace-dialog'

/** A view that Escape leaves before the dialog, as often as somebody paints in it. */
function Painting() {
  const [isPainted, setPainted] = useState(false)
  // Comes from the dialog around this view, so `Painting` has to be drawn inside of
  // `WorkspaceDialog`.
  const leave = useLeaveBySlip()
  const view = useRef<HTMLDivElement>(null)
  // While something is painted, `leave` holds this function back until the question is answered.
  // Otherwise it runs at once.
  useEscapeLayer(view, () => leave(() => setPainted(false)))
  return (
    <div ref={view}>
      <button onClick={() => setPainted(true)}>{isPainted ? 'Painted' : 'Paint'}</button>
      {isPainted && <UnsavedHere />}
    </div>
  )
}

/**
 * Looks for the question by its name, as the dialog called Picture is open all the time.
 */
const isAsking = () => screen.queryByRole('dialog', { name: 'Close without saving?' }) !== null
const escape = () => fireEvent.keyDown(document.body, { key: 'Escape' })
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))

it('asks at every Escape by which work would be lost, and at no other', () => {
  render(
    <WorkspaceDialog open title="Picture" onClose={vi.fn()}>
      <Painting />
    </WorkspaceDialog>,
  )
  // Nothing is painted yet, so Escape passes without a question.
  escape()
  expect(isAsking()).toBe(false)
  // The second round shows that neither answer leaves anything behind that would silence the next
  // question or bring it up too early.
  for (let times = 0; times < 2; times++) {
    press('Paint')
    expect(isAsking()).toBe(false)
    escape()
    press('Cancel')
    // Cancel ends the question and keeps the painting.
    expect([isAsking(), screen.queryByText('Painted')]).toEqual([false, expect.anything()])
    escape()
    // A name given as a string has to match in full, so this presses the answer and not the cross,
    // which is called Close dialog.
    press('Close')
    expect([isAsking(), screen.queryByText('Painted')]).toEqual([false, null])
  }
})

const dialogWith = (isUnsaved: boolean) => (
  <WorkspaceDialog open title="Picture" onClose={vi.fn()}>
    {isUnsaved && <UnsavedHere />}
  </WorkspaceDialog>
)

it('forgets its question once all was saved meanwhile', () => {
  const { rerender } = render(dialogWith(true))
  escape()
  expect(isAsking()).toBe(true)
  // First the unsaved work goes, and the waiting question with it. Then new work appears, which
  // must not bring the old question back.
  for (const isUnsaved of [false, true]) {
    rerender(dialogWith(isUnsaved))
    expect(isAsking()).toBe(false)
  }
})
