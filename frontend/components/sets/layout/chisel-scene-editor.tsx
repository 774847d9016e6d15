/*
 * Fetches the stored layout of a scope, opens it, and shows the editor around it, or a spinner or
 * an error with a retry until then. `ChiselSceneEditor` owns the open layout and closes it on
 * leaving. `LayoutWorkspace` turns it into one editor object, which the viewport, bars and panels
 * share through context. News flows outward through callbacks: unsaved changes and revisions from
 * effects here, the request for generation from the editor's `handOff`.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import type { SceneLayoutRevision } from '@/frontend/lib/sets/building/layout-document'
import { fetchLayout, type OpenLayout, openLayout } from '@/frontend/lib/sets/building/open-layout'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import type { LayoutRequest } from '@/frontend/lib/sets/building/set-job-request'
import { cn } from '@/frontend/lib/styling/cn'
import { AddPanel } from './add-panel'
import { CamerasPanel } from './cameras-panel'
import { DirectionBar } from './direction-bar'
import { EmptyLayout } from './empty-layout'
import { LayoutConflict } from './layout-conflict'
import { LayoutEditorContext, useOpenLayoutEditor } from './layout-editor'
import { LayoutEscape } from './layout-escape'
import { LayoutHeader } from './layout-header'
import { LayoutHelp } from './layout-help'
import { LayoutProblem } from './layout-problem'
import { LayoutTools, modeLabels } from './layout-tools'
import { SceneLayoutViewport } from './layout-viewport'
import { ObjectInspector } from './object-inspector'
import { shownObjectName } from './object-name'
import { ObjectsPanel } from './objects-panel'
import type { StyleReference } from './style-reference-select'
import { useIsVisible, useLayoutKeys } from './use-layout-keys'

interface ChiselSceneEditorProps {
  /** Another place or scene needs an editor of its own. */
  scope: SetBuildScope
  /** Of views that were chosen elsewhere: the layout can be photographed from there, too. */
  cameras: readonly AtlasCamera[]
  /** None when they could not be read. */
  referenceImages: readonly StyleReference[] | undefined
  /**
   * Locks the layout like a running action does: edits, undo and saving are ignored, while
   * selecting and panels still work.
   */
  disabled?: boolean
  /**
   * Called once the pictures match the document and the stored layout has proved to be the newest.
   */
  onGenerate: (request: LayoutRequest) => void
  /**
   * Also called on opening, with the state at that time, and then whenever it changes.
   */
  onDirtyChange?: (isDirty: boolean) => void
  /** Hears each version that was opened or saved. */
  onRevisionChange?: (revision: SceneLayoutRevision) => void
}

/** Blocks out a set with rooms, shapes and models, and has its pictures taken. It fills its box. */
export function ChiselSceneEditor(props: ChiselSceneEditorProps) {
  const copy = useStudioCopy()
  const [layout, setLayout] = useState<OpenLayout>()
  const [failure, setFailure] = useState<unknown>()
  // Effect events read the current scope without making it a dependency. A parent that passes a
  // new but equal scope object on each render would otherwise close the layout and load it again,
  // losing unsaved edits.
  const fetchStored = useEffectEvent(() => fetchLayout(props.scope))
  const open = useEffectEvent((stored: SceneLayoutRevision) => openLayout(props.scope, stored))
  // Drives the retry: a failure turns this true and the effect rests, and `onRetry` clears the
  // failure, which turns it false and starts another load.
  const hasFailed = failure !== undefined
  useEffect(() => {
    if (hasFailed) return undefined
    // Both belong to one run of the effect, so a late answer to an earlier run cannot touch a
    // newer one.
    let opened: OpenLayout | undefined
    let hasLeft = false
    const load = async () => {
      const stored = await fetchStored()
      // Left while the answer was under way: nothing has been opened yet, so there is nothing to
      // close.
      if (hasLeft) return
      // Kept in the local variable as well, because the cleanup cannot see the state that is set
      // next.
      opened = open(stored)
      setLayout(opened)
    }
    // A failure that arrives after leaving is dropped.
    load().catch((problem: unknown) => hasLeft || setFailure(problem))
    return () => {
      hasLeft = true
      opened?.close()
    }
  }, [hasFailed])

  // From here on the workspace shows its own problems, and a failed save does not lead back to the
  // error block below.
  if (layout) return <LayoutWorkspace layout={layout} {...props} />
  return (
    <div className="dark grid size-full place-items-center bg-black text-ink">
      {!hasFailed && <LabeledSpinner text={copy('Opening your scene…')} />}
      {hasFailed && (
        <ErrorStateBlock
          reason={copy(humanizeError(failure))}
          retryLabel={copy('Try again')}
          onRetry={() => setFailure(undefined)}
        />
      )}
    </div>
  )
}

/**
 * Shared by the columns on both sides, which have to grow alike to keep the direction in the
 * middle.
 */
const sideClass = 'flex h-full min-w-fit flex-1 items-start gap-3'

/**
 * A component of its own, so that the hooks which need an open layout run only once there is one.
 */
function LayoutWorkspace({
  layout,
  scope,
  cameras,
  referenceImages,
  disabled = false,
  onGenerate,
  onDirtyChange,
  onRevisionChange,
}: ChiselSceneEditorProps & { layout: OpenLayout }) {
  const copy = useStudioCopy()
  const editor = useOpenLayoutEditor(layout, disabled, onGenerate)
  const root = useRef<HTMLDivElement>(null)
  const isVisible = useIsVisible(root)
  // Hears keys only while the focus is somewhere inside the root. That is why the editor returns
  // the focus to the stage when it closes a panel or selects something.
  const answerKey = useLayoutKeys(editor)
  const { document, revision, isUnsaved, selected, panel, mode } = editor

  // An effect event, so that a new callback from the parent is used without being called for that
  // alone.
  const tellDirty = useEffectEvent((isDirty: boolean) => onDirtyChange?.(isDirty))
  useEffect(() => tellDirty(isUnsaved), [isUnsaved])
  // A revision that has an id is told together with the document as it is when the effect runs.
  // One without an id is passed on unchanged. Edits between two saves are not told, as the effect
  // waits for another revision object.
  const tellRevision = useEffectEvent((newest: typeof revision) =>
    onRevisionChange?.(newest.id ? { ...newest, document: layout.getState().document } : newest),
  )
  useEffect(() => tellRevision(revision), [revision])

  const isEmpty = document.objects.length === 0
  // The grid over the viewport lets the pointer through, and each bar or panel that is to be
  // clicked has to take it back with `pointer-events-auto`. The inspector is keyed by the object's
  // id, so selecting another object starts it with fresh state instead of half-typed values of the
  // last one.
  return (
    <LayoutEditorContext value={editor}>
      <div
        ref={root}
        role="group"
        aria-label={copy('Scene layout editor')}
        onKeyDown={answerKey}
        className="dark relative size-full overflow-hidden bg-black text-ink"
      >
        <SceneLayoutViewport />
        {isVisible && (panel || selected) && <LayoutEscape within={root} />}
        <div className="pointer-events-none absolute inset-0 grid grid-rows-[auto_minmax(0,1fr)] gap-3 p-3">
          <div className="flex flex-col gap-2">
            <LayoutHeader />
            <LayoutConflict />
            {/* The direction, which else says so, makes room for panels in a small window. */}
            {panel && (
              <LayoutProblem className="mx-auto rounded-control bg-popover px-3 py-2 text-ui-12 text-fault studio-wide:hidden" />
            )}
          </div>
          <div className="relative flex min-h-0 items-start gap-3">
            {isEmpty && !panel && <EmptyLayout />}
            {/* Both sides are equally wide while there is room, so that the direction stays where it is. */}
            <div className={sideClass}>
              <LayoutTools />
              {panel === 'objects' && <ObjectsPanel />}
              {panel === 'add' && <AddPanel universeId={scope.universe_id} />}
            </div>
            <div
              className={cn(
                'flex min-w-0 shrink basis-3xl flex-col gap-2 self-end',
                // A small window has room for one of them. The place stays, so that each panel keeps its side.
                panel && 'invisible h-0 studio-wide:visible studio-wide:h-auto',
              )}
            >
              <p className="mx-auto max-w-full truncate rounded-full bg-glass px-3 py-1 text-ui-12 text-white backdrop-blur-md">
                {selected
                  ? `${shownObjectName(selected.name, copy)} · ${copy(modeLabels[mode])}`
                  : copy('Orbit to explore · select to edit')}
              </p>
              <DirectionBar references={referenceImages} />
            </div>
            <div className={cn(sideClass, 'justify-end', !panel && 'hidden studio-wide:flex')}>
              {panel === 'views' && <CamerasPanel offered={cameras} />}
              {panel === 'help' && <LayoutHelp />}
              {panel === 'object' && selected && <ObjectInspector key={selected.id} object={selected} />}
            </div>
          </div>
        </div>
      </div>
    </LayoutEditorContext>
  )
}
