// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { SheetModal } from '@/frontend/components/ui/sheet-modal'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { StagedPickBar } from './staged-pick-bar'
import { type StagedPick, useStagedPick } from './use-staged-pick'

/**
 * The address is also the text of the tile's button, so press('a') finds the first one. The kind
 * decides the question that the tests look for.
 */
const tiles: StagedPick[] = ['a', 'b'].map((url) => ({ url, kind: 'image' }))

// Unmounting comes first, so that components which clear timers on the way out still meet the fake
// ones.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/**
 * The dialog beneath reports its closing through onUse as well, so a test that expects no call
 * also proves that the dialog stayed open.
 */
function Picker({ confirm, onUse }: { confirm: boolean; onUse: (url: string) => void }) {
  const [isOpen, setOpen] = useState(false)
  const { staged, choose, use, clear } = useStagedPick({
    enabled: confirm,
    isOpen,
    onUse: ({ url }) => onUse(url),
  })
  return (
    <WorkspaceDialog open onClose={() => onUse('the dialog beneath closed')} title="Form">
      <button onClick={() => setOpen(true)}>Browse</button>
      <SheetModal
        isOpen={isOpen}
        onClose={() => setOpen(false)}
        footer={staged && <StagedPickBar staged={staged} onUse={use} onCancel={clear} />}
      >
        {tiles.map((tile) => (
          <button key={tile.url} onClick={() => choose(tile)}>
            {tile.url}
          </button>
        ))}
      </SheetModal>
    </WorkspaceDialog>
  )
}

/**
 * The fake timers go in before the render, so that they catch what opening the sheet sets off.
 * Running them inside act lets React apply the updates before the test goes on.
 */
function open(confirm: boolean) {
  vi.useFakeTimers()
  const onUse = vi.fn<(url: string) => void>()
  render(<Picker confirm={confirm} onUse={onUse} />)
  press('Browse')
  act(() => {
    vi.runAllTimers()
  })
  return onUse
}

/**
 * fireEvent.click does not move the focus as a real click does, and the confirm button gives the
 * focus back to whatever had it before.
 */
function press(name: string) {
  const button = screen.getByRole('button', { name })
  button.focus()
  fireEvent.click(button)
}

const escape = () => fireEvent.keyDown(document.activeElement ?? document.body, { key: 'Escape' })
const question = () => screen.queryByRole('group', { name: 'Use this picture?' })

it('a pick is staged, replaced and used by a second click', () => {
  const onUse = open(true)
  press('a')
  press('b')
  expect(onUse).not.toHaveBeenCalled()
  // A second click on the tile that is already staged uses it, without the bar's own button.
  press('b')
  expect(onUse.mock.calls).toEqual([['b']])
  expect(question()).toBeNull()
})

it('without confirming, the first click uses the item', () => {
  const onUse = open(false)
  press('a')
  expect(onUse.mock.calls).toEqual([['a']])
})

it('Escape gives the pick up, and leaves the sheet and the dialog beneath it open', () => {
  const onUse = open(true)
  press('a')
  expect(document.activeElement?.textContent).toBe('Use this picture')
  escape()
  expect(question()).toBeNull()
  expect(document.activeElement?.textContent).toBe('a')
  escape()
  expect(screen.getByRole('button', { name: 'a' })).toBeTruthy()
  expect(onUse).not.toHaveBeenCalled()
})

it('a picker that opens again has nothing staged', () => {
  open(true)
  press('a')
  // No timers are run from here on, so the pick has to be gone without waiting for one.
  press('Close')
  press('Browse')
  expect(question()).toBeNull()
})
