/*
 * Holds the state of one open stage and offers it, with all that can be done to it, through a
 * context. `useOpenSplatStage` builds the object for the component that owns the stage, and
 * whatever lies below reads it with `useSplatStage`. Placements and floor live in `staging`, where
 * handlers `read` the state and `edit` it. Mode, panel, task and selection depend on each other,
 * so they are mostly changed through `changeMode`, `showPanel`, `select` and `begin`, which keep
 * them in accord.
 */
import { createContext, type RefObject, useContext, useRef, useState } from 'react'
import type { SplatNavigationMode } from '@/frontend/components/media/viewers-3d/splat-navigation'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import type { GlbCatalogEntry } from '@/frontend/lib/sets/stages/glb-catalog'
import { defaultGroundPlane } from '@/frontend/lib/sets/stages/ground-plane'
import { type StageModelsStatus, stageReadinessMessage } from '@/frontend/lib/sets/stages/models-status'
import type { StageMode } from '@/frontend/lib/sets/stages/stage-camera'
import { createStagePicker, pickStagePoint } from '@/frontend/lib/sets/stages/stage-picker'
import { catalogEntryKey, type StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import {
  addPlacement,
  duplicatePlacement,
  patchPlacement,
  removePlacement,
} from '@/frontend/lib/sets/stages/staging'
import { usePlaygroundGlbCatalog } from '@/frontend/lib/sets/stages/use-glb-catalog'
import { levelGroundPlane } from '@/frontend/lib/sets/stages/work-floor'
import type { Vector } from '@/frontend/lib/space/vector'
import type { Pixel } from '@/frontend/lib/space/view-ray'
import type { PlacementTarget, SplatPlaygroundProps, StageTask } from './playground-props'
import { type AiPlacement, useAiPlacement } from './use-ai-placement'
import { useArrangedElsewhere } from './use-arranged-elsewhere'
import { useCameraPaths } from './use-camera-paths'
import { type SavedViewActions, useSavedViews } from './use-saved-views'
import { type StagePicture, useStagePicture } from './use-stage-picture'
import { useStageCamera, useStagingReports } from './use-stage-reports'
import { type EditedStaging, useStaging } from './use-staging'
import { useWorkFloor, type WorkFloorTools } from './use-work-floor'

/** What can lie over the stage, one at a time. */
export type StagePanel = 'library' | 'scene'

/** The open stage, and how somebody works on it. */
export interface SplatStage {
  props: SplatPlaygroundProps
  root: RefObject<HTMLDivElement | null>
  /** None while the set loads. */
  view: SplatView | null
  /**
   * Takes null when the viewer goes.
   */
  showView: (view: SplatView | null) => void
  staging: EditedStaging
  setModelsStatus: (status: StageModelsStatus) => void

  mode: StageMode
  setMode: (mode: StageMode) => void
  navigationMode: SplatNavigationMode
  setNavigationMode: (mode: SplatNavigationMode) => void
  transformMode: 'move' | 'rotate'
  setTransformMode: (mode: 'move' | 'rotate') => void
  /**
   * Whether points on the set fall on the grid. `isFree` overrides it for a single point.
   */
  snaps: boolean
  setSnaps: (snaps: boolean) => void

  selected?: StagePlacement
  /**
   * Without an id it ends the selection, and leaves the panel as it is.
   */
  select: (id?: string) => void
  update: (id: string, patch: Partial<StagePlacement>) => void
  duplicate: (id: string) => void
  remove: (id: string) => void

  /** A path leads the camera: nothing else lies over the set. */
  isLed: boolean

  panel?: StagePanel
  /**
   * Without a panel it closes the open one.
   */
  showPanel: (panel?: StagePanel) => void

  catalog: readonly GlbCatalogEntry[]
  isCatalogLoading: boolean
  catalogError: unknown
  refreshCatalog: () => void

  task?: StageTask
  /**
   * Beginning a task closes the panel. Ending one this way opens none, unlike `cancelTask`.
   */
  setTask: (task?: StageTask) => void
  /** Ends what the next click is for. */
  cancelTask: () => void
  target: PlacementTarget
  setTarget: (target: PlacementTarget) => void
  /** Where a model would stand that is held there. Free of the grid, if wanted. */
  pointAt: (pixel: Pixel, isFree: boolean) => Vector | undefined
  /** A model that is being dragged over the set. */
  dragged?: GlbCatalogEntry
  setDragged: (entry?: GlbCatalogEntry) => void
  /** False where there is nothing to stand on. */
  place: (entry: GlbCatalogEntry, pixel: Pixel, isFree: boolean) => boolean

  floor: WorkFloorTools
  views: SavedViewActions
  picture: StagePicture
  ai: AiPlacement
}

/**
 * No default stage, so that a component outside of one fails with a clear error.
 */
export const SplatStageContext = createContext<SplatStage | undefined>(undefined)

export function useSplatStage(): SplatStage {
  const stage = useContext(SplatStageContext)
  if (!stage) throw new Error('The stage is missing.')
  return stage
}

/**
 * One array for all renders: a default written in place would be a new one each time.
 */
const noPlacements: readonly StagePlacement[] = []

export function useOpenSplatStage(props: SplatPlaygroundProps): SplatStage {
  const { universeId, catalogOverride, initialPlacements = noPlacements, initialGroundPlane } = props
  const root = useRef<HTMLDivElement>(null)
  const [view, setView] = useState<SplatView | null>(null)
  const [modelsStatus, setModelsStatus] = useState<StageModelsStatus>()
  // The initial values count for the first render; later changes of these props are not read here.
  const [mode, setMode] = useState<StageMode>(props.initialStageMode ?? 'direct')
  const [navigationMode, setNavigationMode] = useState<SplatNavigationMode>('orbit')
  const [transformMode, setTransformMode] = useState<'move' | 'rotate'>('move')
  const [snaps, setSnaps] = useState(true)
  const [selectedId, setSelectedId] = useState<string>()
  const [panel, setPanel] = useState<StagePanel>()
  const [task, setTask] = useState<StageTask>()
  const [dragged, setDragged] = useState<GlbCatalogEntry>()
  const [target, setTarget] = useState<PlacementTarget>('ground')
  // A floor that the host gives is levelled. Without one, it is derived from the models that
  // already stand there.
  const staging = useStaging(() => ({
    placements: initialPlacements,
    groundPlane: initialGroundPlane
      ? levelGroundPlane(initialGroundPlane)
      : defaultGroundPlane(initialPlacements),
  }))
  // The second argument switches the universe’s list off when the host brings a catalog of its
  // own.
  const listed = usePlaygroundGlbCatalog(universeId, !catalogOverride)
  const views = useSavedViews(view, props)
  useStagingReports(staging, mode, props)
  useArrangedElsewhere(props.kept, staging, views)
  const catalog = catalogOverride ?? listed.catalog
  // Does nothing with the host’s catalog, which can’t be fetched again from here.
  const refreshCatalog = () => void (catalogOverride || listed.refreshCatalog())

  // Looking around goes with no selection, no task and no scene panel, so leaving `direct` ends
  // all three. The library may stay open.
  const changeMode = (next: StageMode) => {
    setMode(next)
    if (next === 'direct') return
    setSelectedId(undefined)
    setTask(undefined)
    // Beside an open panel, keys don’t fly.
    setPanel((open) => (open === 'scene' ? undefined : open))
  }
  // Handed to the path, the picture and the AI, which all ask it whether the models now on the set
  // are ready.
  const findProblem = () => stageReadinessMessage(staging.read().placements, modelsStatus)
  const isLed = useCameraPaths({
    view,
    findProblem,
    onBegin() {
      // Ends the selection and the task too. The panel is closed apart from this, as `changeMode`
      // would leave the library open.
      changeMode('navigate')
      setNavigationMode('orbit')
      setPanel(undefined)
    },
    props,
  })
  // Gets no view while a path leads, so that the poses along it aren’t reported as somebody’s
  // choice. `isLed` has to be known first.
  const camera = useStageCamera(isLed ? null : view, mode, props)
  const showPanel = (next?: StagePanel) => {
    setPanel(next)
    // Models may have been made since the list was last fetched.
    if (next === 'library') refreshCatalog()
    // The scene panel belongs to `direct`: opened while navigating, it brings the mode back with
    // it.
    if (next === 'scene') changeMode('direct')
  }
  const select = (id?: string) => {
    setSelectedId(id)
    // Ending a selection opens nothing, but any selected model brings up the panel with its
    // fields.
    if (id !== undefined) showPanel('scene')
  }
  const showAdded = (id: string) => {
    select(id)
    setTransformMode('move')
  }
  // None before the set has loaded. The picker is made anew for each call, from the view and floor
  // of that moment, so a pixel is read as it is seen now.
  const pointAt: SplatStage['pointAt'] = (pixel, isFree) => {
    if (!view) return undefined
    const { groundPlane } = staging.read()
    const picker = createStagePicker(view.readView(), groundPlane, view.pick)
    return pickStagePoint(picker, pixel, { target, floor: groundPlane, snaps: snaps && !isFree })
  }
  // Any task needs `direct`, and a free view of the set. The selection stays, so it is there again
  // when a placement is given up.
  const begin = (next: StageTask) => {
    changeMode('direct')
    setTask(next)
    setPanel(undefined)
  }

  return {
    props,
    root,
    view,
    showView(opened) {
      // Before the view is put into state, so that whatever renders with it finds the camera in
      // its place.
      if (opened) camera.restore(opened)
      setView(opened)
    },
    staging,
    setModelsStatus,
    mode,
    setMode: changeMode,
    navigationMode,
    setNavigationMode,
    transformMode,
    setTransformMode,
    snaps,
    setSnaps,

    selected: staging.placements.find(({ id }) => id === selectedId),
    select,
    update: (id, patch) => staging.edit((stage) => patchPlacement(stage, id, patch)),
    duplicate(id) {
      // Worked out before the edit, since the id of the copy is needed to select it. Nothing is
      // edited when there is no copy.
      const copied = duplicatePlacement(staging.read(), id)
      if (!copied) return
      staging.edit(() => copied.staging)
      setSelectedId(copied.id)
    },
    remove(id) {
      staging.edit((stage) => removePlacement(stage, id))
      // Removing another model leaves the selection alone.
      setSelectedId((selected) => (selected === id ? undefined : selected))
    },

    isLed,
    panel,
    showPanel,
    catalog,
    isCatalogLoading: !catalogOverride && listed.isLoading,
    catalogError: catalogOverride ? undefined : listed.error,
    refreshCatalog,

    task,
    setTask: (next) => (next ? begin(next) : setTask(undefined)),
    cancelTask() {
      setTask(undefined)
      // A placement began in the library, and leads back there; a calibration just ends.
      if (task?.kind === 'place') setPanel('library')
    },
    target,
    setTarget,
    pointAt,
    dragged,
    setDragged,
    place(entry, pixel, isFree) {
      const point = pointAt(pixel, isFree)
      // A miss, say a pixel that shows no ground, leaves the task open for another try.
      if (!point) return false
      // Gives the new staging and the id of the new model together, so the model can be selected
      // right after the edit.
      const added = addPlacement(staging.read(), entry, point)
      staging.edit(() => added.staging)
      // Not `cancelTask`, which would bring back the library: `showAdded` opens the scene panel
      // for the new model.
      setTask(undefined)
      showAdded(added.id)
      return true
    },

    floor: useWorkFloor({
      view,
      staging,
      task,
      begin(points) {
        begin({ kind: 'calibrate', points })
        // Unlike a placement, a calibration ends the selection, as its clicks are for the floor.
        setSelectedId(undefined)
      },
      end: () => setTask(undefined),
    }),
    views,
    picture: useStagePicture({ view, views, staging, findProblem, mode, props }),
    ai: useAiPlacement({
      view,
      staging,
      findProblem,
      catalog,
      props,
      onPreview() {
        // Beside a path the mode stays `navigate`, as a preview isn’t to bring back the arranging.
        if (!props.cameraPathMode) changeMode('direct')
      },
      onPlaced: showAdded,
    }),
  }
}

/**
 * None when the catalog no longer lists the key, so callers have to allow for that.
 */
export const findEntry = (catalog: readonly GlbCatalogEntry[], key: string) =>
  catalog.find((entry) => catalogEntryKey(entry) === key)
