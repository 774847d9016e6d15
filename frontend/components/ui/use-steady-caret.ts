import { useLayoutEffect, useRef } from 'react'
import { movedPlace } from '@/frontend/lib/autosave/moved-place'

export type WrittenField = HTMLInputElement | HTMLTextAreaElement

/**
 * Keeps the caret among its words when others change the text of a field. The browser would send it to the end. Returns
 * what to call whenever somebody types or selects.
 */
export function useSteadyCaret(value: string) {
  const last = useRef<ReturnType<typeof selectionIn>>(undefined)
  useLayoutEffect(() => {
    if (!last.current) return
    const { field, text, start, end } = last.current
    if (text === value || document.activeElement !== field) return
    field.setSelectionRange(movedPlace(text, value, start), movedPlace(text, value, end))
    last.current = selectionIn(field)
  }, [value])
  return (field: WrittenField) => {
    last.current = selectionIn(field)
  }
}

const selectionIn = (field: WrittenField) => ({
  field,
  text: field.value,
  start: field.selectionStart ?? 0,
  end: field.selectionEnd ?? 0,
})
