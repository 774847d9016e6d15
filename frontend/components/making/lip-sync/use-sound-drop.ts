import { type DragEvent, type RefObject, useState } from 'react'
import type { OfferedSound } from './use-lip-sync-clip-actions'

/** While something is dragged, browsers tell nobody what it is: the dragged sound is remembered by the page. */
export type DraggedSound = RefObject<OfferedSound | undefined>

/** Lets sounds of the audio browser be dropped onto tracks. */
export function useSoundDrop(
  dragged: DraggedSound,
  timeAt: (event: DragEvent) => number,
  addSound: (trackId: string, sound: OfferedSound, time: number) => void,
) {
  const [target, setTarget] = useState<{ trackId: string; time: number }>()
  return {
    target,
    onDragOver: (event: DragEvent, trackId: string) => {
      if (!dragged.current) return
      event.preventDefault()
      event.dataTransfer.dropEffect = 'copy'
      const time = Math.round(timeAt(event) * 10) / 10
      setTarget((now) => (now?.trackId === trackId && now.time === time ? now : { trackId, time }))
    },
    onDragLeave: ({ currentTarget, relatedTarget }: DragEvent) => {
      if (!currentTarget.contains(relatedTarget as Node | null)) setTarget(undefined)
    },
    onDrop: (event: DragEvent, trackId: string) => {
      const sound = dragged.current
      if (!sound) return
      event.preventDefault()
      setTarget(undefined)
      addSound(trackId, sound, Math.round(timeAt(event) * 10) / 10)
    },
  }
}
