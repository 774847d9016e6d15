import { type FocusEvent, useRef } from 'react'

/**
 * A key for all that belongs to one run: the whole way of a slider, or of typing in a field. Give `begins` to the
 * control, or around it.
 */
export function useEditRunKey() {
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
    key: () => key.current,
  }
}
