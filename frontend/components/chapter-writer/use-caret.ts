import { useMemo, useRef } from 'react'

export type Caret = ReturnType<typeof useCaret>

/** Keeps the caret in the text when a person goes on to another chapter, or back to the text from something else. */
export function useCaret() {
  const field = useRef<HTMLTextAreaElement>(null)
  /** The text isn't there yet. */
  const isAwaited = useRef(false)
  return useMemo(
    () => ({
      attach: (element: HTMLTextAreaElement | null) => {
        field.current = element
        if (!element || !isAwaited.current) return
        isAwaited.current = false
        // Where the page begins, so that nobody types out of sight.
        element.setSelectionRange(0, 0)
        element.focus({ preventScroll: true })
      },
      toText: () => {
        if (field.current) field.current.focus()
        else isAwaited.current = true
      },
      /** To be called before the text gives way to the next one. */
      toNextText: () => {
        if (field.current) isAwaited.current = document.activeElement === field.current
      },
    }),
    [],
  )
}
