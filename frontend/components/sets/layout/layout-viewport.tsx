/*
 * Hosts the canvas and ties the 3D view to the shared editor. Once mounted, the stage loads the
 * engine, opens a view on the canvas and hands it to the editor, which gives it back as view. From
 * then on an effect pushes objects, selection, mode, snaps and lock into the view, while
 * selections and transforms made there return as editor calls. When the graphics are lost, a new
 * key remounts the stage with a fresh canvas and fresh state.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { patchObject } from '@/frontend/lib/sets/building/layout-edits'
import { useLayoutEditor } from './layout-editor'
import type { ModelsStatus } from './view/layout-members'
import type { LayoutReports } from './view/open-layout-view'

/** The layout itself. When the graphics are lost, as after a crash of their driver, it begins anew. */
export function SceneLayoutViewport() {
  const [round, setRound] = useState(0)
  return <LayoutStage key={round} onLost={() => setRound(round + 1)} />
}

/** The 3D engine loads with it. */
function LayoutStage({ onLost }: { onLost: () => void }) {
  const copy = useStudioCopy()
  const { document, selected, mode, snaps, isLocked, edit, select, view, setView, stage } = useLayoutEditor()
  const box = useRef<HTMLDivElement>(null)
  const [hasFailed, setFailed] = useState(false)
  const [models, setModels] = useState<ModelsStatus>('ready')

  // An effect event, so that a view opened once still reaches the latest select and edit, without
  // being reopened whenever they change.
  const reports = useEffectEvent((): LayoutReports => ({
    onSelect: select,
    onTransform: (id, change) => edit((document) => patchObject(document, id, change)),
    onModelsStatus: setModels,
  }))
  const keep = useEffectEvent(setView)
  const lose = useEffectEvent(onLost)
  useEffect(() => {
    const end = new AbortController()
    const { signal } = end
    const open = async () => {
      const { openLayoutView } = await import('./view/open-layout-view')
      // The import can finish after the stage has gone. Without this check a view would be opened
      // after the cleanup had already run.
      if (signal.aborted || !box.current || !stage.current) return
      const options = { signal, onLost: () => lose(), reports: () => reports() }
      keep(openLayoutView(box.current, stage.current, options))
    }
    open().catch((failure: unknown) => {
      // A failure after unmounting concerns nobody, so it is neither logged nor shown.
      if (signal.aborted) return
      console.warn('A layout could not be drawn:', failure)
      setFailed(true)
    })
    return () => {
      // The one signal stops an opening still under way and is also handed to the view. The editor
      // then drops its reference, so that nothing calls a view that has ended.
      end.abort()
      keep(undefined)
    }
  }, [stage])

  const { objects } = document
  const selectedId = selected?.id
  // As view is among the dependencies, a newly opened view is shown the current scene at once,
  // even if nothing has changed since.
  useEffect(() => {
    view?.show({ objects, selectedId, mode, snaps, isLocked })
  }, [view, objects, selectedId, mode, snaps, isLocked])

  // A failed start outranks a failed model and gets no retry button, as there is then no view to
  // ask.
  const message = hasFailed
    ? text('3D preview could not start. Try a browser with WebGL enabled.')
    : models === 'failed' &&
      text('A saved model could not be loaded. Remove it or choose another before generating.')
  return (
    <>
      <div ref={box} className="absolute inset-0 grid place-items-center overflow-hidden">
        <canvas
          ref={stage}
          tabIndex={0}
          aria-label={copy('Scene layout viewport')}
          className="-outline-offset-2"
        />
      </div>
      {message && (
        <div
          role="alert"
          className="absolute inset-x-0 top-16 mx-auto flex w-fit max-w-sm flex-col items-center gap-2 rounded-control bg-glass px-3 py-2 text-center text-ui-13 text-white backdrop-blur-md"
        >
          {copy(message)}
          {!hasFailed && (
            <StudioButton size="sm" onClick={() => view?.retryModels()}>
              {copy('Try again')}
            </StudioButton>
          )}
        </div>
      )}
    </>
  )
}
