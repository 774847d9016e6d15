import { useRef } from 'react'

/** Makes one undo step of a run of typing, or of the whole way through a palette. Give `begins` to the control. */
export function useEditRun() {
  const key = useRef<string>(undefined)
  return {
    begins: { onFocus: () => void (key.current = crypto.randomUUID()) },
    step: () => key.current,
  }
}
