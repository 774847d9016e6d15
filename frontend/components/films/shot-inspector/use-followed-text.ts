import { useLayoutEffect, useRef, useState } from 'react'

interface Typed {
  text: string
  /** What was stored when somebody had done with the field. */
  leftOver?: string
}

/**
 * The text of a field that others store. While somebody writes, it is theirs; afterwards it is the stored one, as soon
 * as that changes. So words whose save failed stay, and words that were replaced go.
 */
export function useFollowedText(stored: string, save: () => Promise<unknown>) {
  const [typed, setTyped] = useState<Typed>()
  const newest = useRef(stored)
  useLayoutEffect(() => {
    newest.current = stored
  })
  const isReplaced = typed?.leftOver !== undefined && typed.leftOver !== stored
  if (isReplaced) setTyped(undefined)
  return {
    value: typed && !isReplaced ? typed.text : stored,
    type: (text: string) => setTyped({ text }),
    leave: async () => {
      if (!typed) return
      await save().catch(() => undefined)
      setTyped((now) => (now === typed ? { ...now, leftOver: newest.current } : now))
    },
  }
}
