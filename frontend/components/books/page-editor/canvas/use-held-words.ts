import { useCallback, useEffect, useRef, useState } from 'react'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import type { LayerOf } from '@/frontend/lib/records/page'

/** How long somebody rests before the document takes over what was typed. */
const rest = 400

/**
 * The words of a text while they are typed. They are handed over when somebody rests or leaves them, and before
 * anything else happens to the document; then the field shows what the document says.
 */
export function useHeldWords({ id, settings }: LayerOf<'text'>) {
  const { applyLayerTextChange, holdWords } = usePageEditorActions()
  const [typed, setTyped] = useState<string>()
  const held = useRef<{ words: string; timer: ReturnType<typeof setTimeout> }>(undefined)

  const handOver = useCallback(() => {
    if (!held.current) return
    const { words, timer } = held.current
    clearTimeout(timer)
    held.current = undefined
    applyLayerTextChange(id, words)
    setTyped(undefined)
  }, [applyLayerTextChange, id])
  useEffect(() => {
    const letGo = holdWords(handOver)
    return () => {
      handOver()
      letGo()
    }
  }, [holdWords, handOver])

  const write = (words: string) => {
    clearTimeout(held.current?.timer)
    held.current = { words, timer: setTimeout(handOver, rest) }
    setTyped(words)
  }
  return { words: typed ?? settings.text ?? '', write, handOver }
}
