/*
 * Shows a 3D model in a box, with a button that pauses and resumes its turning. The outer
 * component keys the inner one by address, so another address starts with fresh state. A hook
 * fetches the model while the engine loads, opens a view in the box and hands it back. Until then
 * a pulsing dot is shown, and a failure replaces the box with a message.
 */
import { Box, Pause, Play } from 'lucide-react'
import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { exchange } from '@/frontend/lib/api/exchange'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ModelView } from './model-view'

interface ModelViewerProps {
  /** Of a GLB file. */
  url: string
  onLoadError?: () => void
}

/** A 3D model that can be looked at from all sides. */
export const ModelViewer = (props: ModelViewerProps) => <Model key={props.url} {...props} />

function Model({ url, onLoadError }: ModelViewerProps) {
  const copy = useStudioCopy()
  const box = useRef<HTMLDivElement>(null)
  const { view, hasFailed } = useModelView(box, url, onLoadError)
  // Starts at rest for those who ask their system for less motion. The setting is read at the
  // first render only, so that later renders keep what the button chose.
  const [isTurning, setTurning] = useState(() => !matchMedia('(prefers-reduced-motion: reduce)').matches)
  // Runs when the view arrives as well as at each press, so a new view learns the current choice
  // at once.
  useEffect(() => view?.turn(isTurning), [view, isTurning])

  if (hasFailed) {
    return (
      <div
        role="status"
        className="grid size-full place-content-center justify-items-center gap-3 text-ui-13 text-ink-2"
      >
        <Box aria-hidden className="size-8" strokeWidth={1.25} />
        {copy('Model unavailable')}
      </div>
    )
  }
  return (
    <div className="relative size-full">
      <div ref={box} className="absolute inset-0 cursor-grab active:cursor-grabbing" />
      {!view && (
        <span
          role="status"
          aria-label={copy('Loading')}
          className="absolute inset-0 m-auto size-2.5 animate-pulse rounded-full bg-ink/40 motion-reduce:animate-none"
        />
      )}
      {view && (
        <StudioButton
          variant="glass"
          size="sm"
          aria-pressed={isTurning}
          onClick={() => setTurning(!isTurning)}
          className="absolute bottom-3 left-1/2 -translate-x-1/2"
        >
          {isTurning ? <Pause aria-hidden /> : <Play aria-hidden />}
          {copy(isTurning ? 'Pause rotation' : 'Rotate model')}
        </StudioButton>
      )}
    </div>
  )
}

/** The 3D engine is large, and loads beside the first model. */
function useModelView(box: RefObject<HTMLDivElement | null>, url: string, onLoadError?: () => void) {
  const [view, setView] = useState<ModelView>()
  const [hasFailed, setFailed] = useState(false)
  // Reads the latest onLoadError when called. As a dependency of the effect, a new function from
  // the parent would load the model again.
  const fail = useEffectEvent(() => {
    setFailed(true)
    onLoadError?.()
  })
  useEffect(() => {
    const stop = new AbortController()
    let opened: ModelView | undefined
    const open = async () => {
      // Not awaited yet, so that the engine and the model load side by side.
      const engine = import('./model-view')
      const answer = await exchange(url, { signal: stop.signal })
      // An answer with an error status is turned into a throw, to end in the same catch as other
      // failures.
      if (!answer.ok) throw new Error(answer.statusText)
      const file = await answer.arrayBuffer()
      const { openModelView } = await engine
      if (!box.current) return
      opened = await openModelView(box.current, file)
      // The cleanup may have run while the view was still opening, when it had nothing to dispose
      // of. The late view then has to be disposed of here.
      if (stop.signal.aborted) opened.dispose()
      else setView(opened)
    }
    open().catch((failure: unknown) => {
      // Leaving aborts the request, and the rejection that follows is no failure to report.
      if (stop.signal.aborted) return
      console.warn('A 3D model could not be shown:', failure)
      fail()
    })
    return () => {
      stop.abort()
      opened?.dispose()
    }
  }, [box, url])
  return { view, hasFailed }
}
