import { createContext, type RefObject, useContext, useRef, useState, useSyncExternalStore } from 'react'
import { text } from '@/frontend/lib/language/text'
import type { SceneLayoutDocument, SceneLayoutObject } from '@/frontend/lib/sets/building/layout-document'
import type { OpenLayout, OpenLayoutState } from '@/frontend/lib/sets/building/open-layout'
import type { LayoutRequest } from '@/frontend/lib/sets/building/set-job-request'
import type { TransformMode } from './view/layout-handles'
import type { LayoutView } from './view/open-layout-view'
import type { PreparedLayoutViews } from './view/prepare-views'

/** What can lie over the layout, one at a time. */
export type LayoutPanel = 'objects' | 'add' | 'views' | 'help' | 'object'

/** The open layout, and how somebody looks at it. */
export interface LayoutEditor extends OpenLayoutState {
  /** Edits in a row with the same key are undone together. */
  edit: (edit: (document: SceneLayoutDocument) => SceneLayoutDocument, key?: string) => void
  /** The same, and selects what came first of the new objects. */
  add: (edit: (document: SceneLayoutDocument) => SceneLayoutDocument) => void
  undo: () => void
  redo: () => void
  save: () => Promise<void>
  /** After a conflict, one of the two layouts stays. */
  keepOwn: () => Promise<void>
  takeStored: () => Promise<void>

  isBusy: boolean
  /** Nothing can be changed now. */
  isLocked: boolean
  /** Why the last action failed. */
  problem?: unknown

  selected?: SceneLayoutObject
  select: (id?: string) => void
  panel?: LayoutPanel
  showPanel: (panel?: LayoutPanel) => void
  togglePanel: (panel: LayoutPanel) => void
  mode: TransformMode
  setMode: (mode: TransformMode) => void
  snaps: boolean
  setSnaps: (snaps: boolean) => void

  stage: RefObject<HTMLCanvasElement | null>
  /** None while nothing can be drawn. */
  view: LayoutView | undefined
  setView: (view: LayoutView | undefined) => void

  /** Pictures of the layout as it is now. */
  prepared?: PreparedLayoutViews
  prepare: () => Promise<void>
  /** Asks for the price of what the pictures are to become. */
  handOff: () => Promise<void>
}

export const LayoutEditorContext = createContext<LayoutEditor | undefined>(undefined)

export function useLayoutEditor(): LayoutEditor {
  const editor = useContext(LayoutEditorContext)
  if (!editor) throw new Error('The layout editor is missing.')
  return editor
}

export function useOpenLayoutEditor(
  layout: OpenLayout,
  isDisabled: boolean,
  onGenerate: (request: LayoutRequest) => void,
): LayoutEditor {
  const state = useSyncExternalStore(layout.subscribe, layout.getState)
  const [isBusy, setBusy] = useState(false)
  const [problem, setProblem] = useState<unknown>()
  const [selectedId, setSelectedId] = useState<string>()
  const [opened, setPanel] = useState<LayoutPanel>()
  const [mode, setMode] = useState<TransformMode>('translate')
  const [snaps, setSnaps] = useState(false)
  const [view, setView] = useState<LayoutView>()
  const [pictures, setPictures] = useState<{ of: SceneLayoutDocument; views: PreparedLayoutViews }>()
  const stage = useRef<HTMLCanvasElement>(null)
  const isLocked = isDisabled || isBusy
  const { document } = state
  // Undo can take away what is selected.
  const selected = document.objects.find(({ id }) => id === selectedId)
  const panel = opened === 'object' && !selected ? undefined : opened
  const prepared = pictures?.of === document ? pictures.views : undefined

  /** What had the focus may be gone with its panel, and the keys are to go on. */
  const focusStage = () => stage.current?.focus({ preventScroll: true })
  const showPanel = (next?: LayoutPanel) => {
    setPanel(next)
    if (!next) focusStage()
  }
  const select = (id?: string) => {
    setSelectedId(id)
    if (id !== undefined) setPanel('object')
    else if (panel === 'object') setPanel(undefined)
    focusStage()
  }
  const edit: LayoutEditor['edit'] = (change, key) => {
    if (isLocked) return
    setProblem(undefined)
    layout.edit(change, key)
  }
  const act = async (action: () => Promise<unknown>) => {
    if (isLocked) return
    setBusy(true)
    setProblem(undefined)
    try {
      await action()
    } catch (failure) {
      // The 3D engine fails without a reason when its graphics are lost.
      setProblem(failure ?? null)
    }
    setBusy(false)
  }
  const store = async (way = layout.save) => {
    if (await way()) return true
    const { status, failure } = layout.getState()
    // The two choices tell enough.
    if (status === 'conflict') return false
    throw failure
  }

  return {
    ...state,
    edit,
    add(change) {
      edit(change)
      const added = layout.getState().document.objects[document.objects.length]
      if (added) select(added.id)
    },
    undo: () => isLocked || layout.undo(),
    redo: () => isLocked || layout.redo(),
    save: () => act(() => store()),
    keepOwn: () => act(() => store(layout.keepOwn)),
    takeStored: () => act(layout.takeStored),
    isBusy,
    isLocked,
    problem,
    selected,
    select,
    panel,
    showPanel,
    togglePanel: (next) => showPanel(next === panel ? undefined : next),
    mode,
    setMode,
    snaps,
    setSnaps,
    stage,
    view,
    setView,
    prepared,
    prepare: () =>
      act(async () => {
        if (!(await store())) return
        if (!view) throw new Error(text('Could not prepare camera views.'))
        setPictures({ of: document, views: await view.capture(document.cameras) })
        setPanel('views')
      }),
    handOff: () =>
      act(async () => {
        // Pictures of an older layout would be refused, and there is nothing here that could be prepared again.
        if (!prepared || !(await layout.isNewest())) return
        onGenerate({
          edit_mode: 'layout',
          scene_revision: state.revision.id,
          rendered_views: prepared.views,
          prompt: document.prompt,
          return_depth: true,
          ...(document.style_image_id && { style_image_id: document.style_image_id }),
        })
      }),
  }
}
