import { useRef } from 'react'
import { asOneStep } from '@/frontend/lib/cut-editor/history'
import { randomId } from '@/frontend/lib/cut-document/text-clips'

/** Makes one undo step of the whole way of a slider, or of a run of typing. Give `begins` to the control. */
export function useEditRun() {
  const key = useRef(randomId())
  const begin = () => void (key.current = randomId())
  return {
    begins: { onPointerDown: begin, onFocus: begin },
    edit: (change: () => void) => asOneStep(change, key.current),
  }
}
