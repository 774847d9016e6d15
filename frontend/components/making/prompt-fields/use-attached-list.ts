import { useState, type KeyboardEvent } from 'react'

/** The list below a text field: whether it is open, and which of its rows the field's keys are at. */
export function useAttachedList() {
  const [isOpen, setOpen] = useState(false)
  const [wanted, setWanted] = useState({ index: 0, isPointed: false })

  const open = (next: boolean) => {
    setOpen(next)
    highlight(0)
  }
  const highlight = (index: number) => setWanted({ index, isPointed: false })
  const point = (index: number) => setWanted({ index, isPointed: true })
  /** None while the list is closed or empty. */
  const highlightedOf = (count: number) => (isOpen ? Math.min(wanted.index, count - 1) : -1)

  const answerKey = (event: KeyboardEvent, count: number, choose: (index: number) => void) => {
    // While Japanese text is composed, its keys choose among the readings.
    if (event.nativeEvent.isComposing) return
    const { key } = event
    const highlighted = highlightedOf(count)
    if (key === 'ArrowDown' || key === 'ArrowUp') {
      event.preventDefault()
      if (isOpen) highlight(Math.max(0, Math.min(highlighted + (key === 'ArrowDown' ? 1 : -1), count - 1)))
      else open(true)
    } else if (key === 'Enter' && highlighted >= 0) {
      event.preventDefault()
      choose(highlighted)
    } else if (isOpen && (key === 'Escape' || key === 'Tab')) {
      // The key is used up: the dialog around the field stays.
      if (key === 'Escape') event.preventDefault()
      open(false)
    }
  }
  /** Not every focus: a dialog gives it to its first field, and a window to its last one, and neither asks for a list. */
  const opensOnEntering = {
    onClick: () => open(true),
    onKeyUp: (event: KeyboardEvent) => {
      if (event.key === 'Tab' && !event.altKey) open(true)
    },
  }
  /** `isPointed`: the row lies under the pointer, so the list must not scroll to show it. */
  return { isOpen, open, point, isPointed: wanted.isPointed, highlightedOf, answerKey, opensOnEntering }
}
