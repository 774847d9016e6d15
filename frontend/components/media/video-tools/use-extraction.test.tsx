// @vitest-environment jsdom
import { act, fireEvent, render } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useExtraction } from './use-extraction'

/**
 * The smallest dialog that works with the hook: the ref has to sit on a rendered button, because
 * run looks at it to tell whether the dialog is still there.
 */
function Dialog({ extract, onClose }: { extract: () => Promise<void>; onClose: () => void }) {
  const { button, run } = useExtraction('Failed to extract frame')
  return <button ref={button} type="button" onClick={() => void run(extract, onClose)} />
}

test('what was extracted closes its own dialog, and none that was opened since', async () => {
  for (const isClosedByHand of [false, true]) {
    const waiting: (() => void)[] = []
    const onClose = vi.fn<() => void>()
    const extract = () => new Promise<void>((resolve) => waiting.push(resolve))
    const dialog = render(<Dialog extract={extract} onClose={onClose} />)
    fireEvent.click(dialog.getByRole('button'))
    // Unmounting empties the ref while the extraction still waits, so its later success must not
    // call onClose.
    if (isClosedByHand) dialog.unmount()
    await act(async () => waiting[0]?.())
    expect(onClose).toHaveBeenCalledTimes(isClosedByHand ? 0 : 1)
    // Leaves a single button on the page for the next round's getByRole.
    dialog.unmount()
  }
})
