import { type RefObject, useEffect, useEffectEvent, useState } from 'react'
import type { ModelView } from './model-view'

interface ModelViewSettings {
  url: string
  isLarge: boolean
  isPosable?: boolean
  /** Ends the view when it becomes false. The canvas keeps its last picture. */
  isOpen: boolean
  onOpen: (view: ModelView) => void
  /** The view is gone, and has to be opened anew. */
  onLost: () => void
  onLoadError?: () => void
}

/** Opens a model on a canvas, and tells when that has failed. The 3D engine is large, and loads with the first one. */
export function useModelView(
  canvas: RefObject<HTMLCanvasElement | null>,
  { url, isLarge, isPosable, isOpen, onOpen, onLost, onLoadError }: ModelViewSettings,
): boolean {
  const [hasFailed, setFailed] = useState(false)
  const fail = useEffectEvent((failure: unknown) => {
    console.warn('A 3D model could not be shown:', failure)
    setFailed(true)
    onLoadError?.()
  })
  const welcome = useEffectEvent(onOpen)
  const lose = useEffectEvent(onLost)
  useEffect(() => {
    if (!isOpen || hasFailed) return undefined
    const end = new AbortController()
    const { signal } = end
    const open = async () => {
      const { openModelView } = await import('./model-view')
      if (!canvas.current) return
      welcome(await openModelView(canvas.current, url, { isLarge, isPosable, signal, onLost: () => lose() }))
    }
    open().catch((failure: unknown) => {
      if (signal.aborted) return
      end.abort()
      fail(failure)
    })
    return () => end.abort()
  }, [canvas, url, isLarge, isPosable, isOpen, hasFailed])
  return hasFailed
}
