import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'

/**
 * A text that counts once its field is left, or right before anything else happens to the document. Without one, the
 * field shows what the document says.
 */
export function useHeldText(store: (text: string) => void) {
  const { holdWords } = usePageEditorActions()
  const [typed, setTyped] = useState<string>()
  const held = useRef<string>(undefined)
  const newest = useRef(store)
  useLayoutEffect(() => void (newest.current = store))

  const leave = useCallback(() => {
    const text = held.current
    if (text === undefined) return
    held.current = undefined
    setTyped(undefined)
    newest.current(text)
  }, [])
  useEffect(() => {
    const letGo = holdWords(leave)
    return () => {
      leave()
      letGo()
    }
  }, [holdWords, leave])

  const type = (text: string) => {
    held.current = text
    setTyped(text)
  }
  return { typed, type, leave }
}
