import { useEffect, useLayoutEffect, useRef, useState } from 'react'

/**
 * A text that is stored when its field is left, and only if somebody typed. A field is also left when another clip
 * takes its place: no blur is heard then, and the text still belongs to the clip where it was typed.
 */
export function useTypedText(store: (text: string) => void) {
  const [typed, type] = useState<string>()
  const leave = () => {
    if (typed === undefined) return
    type(undefined)
    store(typed)
  }
  useWhenGone(leave)
  return { typed, type, leave }
}

/** Calls the function as it last was when its component goes, while the page around it is still there to hear it. */
export function useWhenGone(whenGone: () => void) {
  const latest = useRef(whenGone)
  useEffect(() => void (latest.current = whenGone))
  useLayoutEffect(() => () => latest.current(), [])
}
