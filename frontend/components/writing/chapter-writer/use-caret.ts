import { useMemo, useRef } from 'react'

export type Caret = ReturnType<typeof useCaret>

/** Keeps the caret in the text when a person goes on to another chapter, or back to the text from something else. */
export function useCaret(startsAtEnd: boolean) {
  const field = useRef<HTMLTextAreaElement>(null)
  /** Where it goes as soon as the text is there. */
  const awaited = useRef<'start' | 'end' | null>(startsAtEnd ? 'end' : null)
  return useMemo(
    () => ({
      attach: (element: HTMLTextAreaElement | null) => {
        field.current = element
        if (!element || !awaited.current) return
        const isAtEnd = awaited.current === 'end'
        awaited.current = null
        // Otherwise where the page begins, so that nobody types out of sight.
        const place = isAtEnd ? element.value.length : 0
        element.setSelectionRange(place, place)
        element.focus({ preventScroll: !isAtEnd })
      },
      toText: () => {
        if (field.current) field.current.focus()
        else awaited.current = 'start'
      },
      /** To be called before the text gives way to the next one. */
      toNextText: () => {
        if (field.current) awaited.current = document.activeElement === field.current ? 'start' : null
      },
    }),
    [],
  )
}
