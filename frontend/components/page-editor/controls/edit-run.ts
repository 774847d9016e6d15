import { type FocusEvent, useRef } from 'react'
import type { EditOptions } from '@/frontend/lib/page-editor/page-editor-state'

/** Makes one step of the whole way of a slider, or of a run of typing. Give `begins` to the control, or around it. */
export function useEditRun() {
  const key = useRef<string>(undefined)
  const begin = () => void (key.current = crypto.randomUUID())
  return {
    begins: {
      onPointerDown: begin,
      onFocus: ({ currentTarget }: FocusEvent) => {
        // Pressed beside its thumb, a slider moves before it gets the focus: that belongs to the same run.
        if (!currentTarget.matches(':active')) begin()
      },
    },
    step: (): EditOptions => ({ key: key.current }),
  }
}
