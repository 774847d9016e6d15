/*
 * Decides from one flag and one timer whether the controls are seen. While playing, each move
 * shows them and starts three seconds anew, and leaving cuts the wait to one. A paused video shows
 * them whatever the flag says.
 */
import { useEffect, useRef, useState } from 'react'

/** Hides the controls of a playing video once the pointer rests or leaves. */
export function useControlsVisibility(isPlaying: boolean) {
  const [areHidden, setHidden] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const show = () => {
    clearTimeout(timer.current)
    timer.current = undefined
    setHidden(false)
  }
  const hideAfter = (milliseconds: number) => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => setHidden(true), milliseconds)
  }
  useEffect(() => () => clearTimeout(timer.current), [])

  return {
    areShown: !isPlaying || !areHidden,
    show,
    onPointerMove: () => {
      show()
      if (isPlaying) hideAfter(3000)
    },
    onPointerLeave: () => {
      // Without a timer the pointer hasn't moved since play began, and the controls stay.
      if (isPlaying && timer.current) hideAfter(1000)
    },
  }
}
