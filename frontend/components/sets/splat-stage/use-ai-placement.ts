/*
 * Turns a prompt, the chosen models and a picture of the present view into suggested placements,
 * which are shown as a preview before anything is edited. `run` calls `suggest` and stores either
 * a preview or a problem. The preview can then be changed with `patch`, dropped with `dismiss` or
 * written into the staging with `apply`. The staging itself is edited only in `apply`.
 */
import { useState } from 'react'
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { toast } from '@/frontend/components/ui/toast'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  type AiPlacementPreview,
  applyAiPreview,
  patchPreview,
  resolveAiPlacements,
} from '@/frontend/lib/sets/stages/ai-placements'
import type { GlbCatalogEntry } from '@/frontend/lib/sets/stages/glb-catalog'
import { inferStageLayout } from '@/frontend/lib/sets/stages/layout-suggestion'
import { catalogEntryKey, type StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import { captureStageView, type StageCapture } from './capture-stage-view'
import type { SplatPlaygroundProps } from './playground-props'
import type { EditedStaging } from './use-staging'

interface AiPlacementOptions {
  view: SplatView | null
  staging: EditedStaging
  /** Why the stage can't be photographed yet. */
  findProblem: () => string | undefined
  catalog: readonly GlbCatalogEntry[]
  props: SplatPlaygroundProps
  onPreview: () => void
  /** The first of the models that were placed. */
  onPlaced: (id: string) => void
}

/** A suggestion, with the view for which it was made. */
export interface ShownPreview extends AiPlacementPreview {
  /**
   * Kept with the placements because the camera can move on after the picture was taken.
   */
  view: StageCapture['view']
}

export type AiPlacement = ReturnType<typeof useAiPlacement>

/** Has models placed by a few words about the present view. */
export function useAiPlacement({
  view,
  staging,
  findProblem,
  catalog,
  props,
  onPreview,
  onPlaced,
}: AiPlacementOptions) {
  const copy = useStudioCopy()
  // Much can have happened until an answer comes.
  const stage = useSteadyFunctions({ onPreview })
  const [isOpen, setOpen] = useState(false)
  // Holds keys, not entries. `models` is derived from the catalog, so a key whose entry is gone
  // yields no model.
  const [keys, setKeys] = useState<ReadonlySet<string>>(new Set())
  const [prompt, setPrompt] = useState('')
  const [updatesFloor, setUpdatesFloor] = useState(false)
  const [isRunning, setRunning] = useState(false)
  const [problem, setProblem] = useState('')
  const [preview, setPreview] = useState<ShownPreview>()
  const models = catalog.filter((entry) => keys.has(catalogEntryKey(entry)))

  // Does the work for `run` and reports trouble by throwing. The check comes before the capture,
  // so no picture is taken and no request sent when there is a problem.
  const suggest = async (seen: SplatView) => {
    const { universeId = '', sceneId, sceneContext } = props
    const { placements } = staging.read()
    const problem = findProblem()
    if (problem) throw new Error(problem)
    // The camera sent along and the view used to resolve the answer both come from this capture,
    // so they belong to the picture.
    const { view: captured, imageDataUrl } = await captureStageView(seen)
    const { position, target, fov, width, height } = captured
    const suggestion = await inferStageLayout({
      universeId,
      sceneId,
      prompt: prompt.trim(),
      imageDataUrl,
      viewport: { width, height },
      camera: { position, target, fov },
      assetsToPlace: models.map(({ entityType, entityId, entityName }) => ({
        entityType,
        entityId,
        entityName,
      })),
      existingPlacements: placements.map(({ entityId, entityName, entityType, scale }) => ({
        entityId,
        entityName,
        entityType,
        scale,
      })),
      sceneContext,
    })
    // Read again after the wait, since the floor may have been changed while the request was under
    // way.
    const floor = staging.read().groundPlane
    const options = { view: captured, models, floor, pickSplat: seen.pick, updatesFloor }
    return { ...resolveAiPlacements(suggestion, options), view: captured }
  }

  return {
    isOpen,
    setOpen,
    keys,
    /** The chosen models. */
    models,
    /** One model stands for a character or an item. */
    toggle: (entry: GlbCatalogEntry) => {
      const key = catalogEntryKey(entry)
      // Drops every chosen model of the same character or item. With model A chosen, toggling B of
      // the same entity leaves only B; toggling B again leaves neither.
      const others = models.filter(
        ({ entityType, entityId }) => entityType !== entry.entityType || entityId !== entry.entityId,
      )
      setKeys(new Set([...others.map(catalogEntryKey), ...(keys.has(key) ? [] : [key])]))
    },
    prompt,
    setPrompt,
    updatesFloor,
    setUpdatesFloor,
    isRunning,
    problem,
    preview,
    run: async () => {
      // Needs a view, and ignores a further call while one is running.
      if (!view || isRunning) return
      setRunning(true)
      setProblem('')
      // The old suggestion goes before the new request, so a failed run leaves no outdated
      // preview.
      setPreview(undefined)
      try {
        const found = await suggest(view)
        // Warnings have two uses: beside a preview they are a toast, and without any placement
        // they become the problem text.
        const warnings = found.warnings.join(' ')
        if (found.placements.length > 0) {
          setPreview(found)
          stage.onPreview()
          if (warnings) toast(warnings)
        } else {
          setProblem(
            warnings || copy('Couldn’t place the models in this view. Try another view or description.'),
          )
        }
      } catch (failure) {
        setProblem(copy(humanizeError(failure)))
      }
      // Reached after success and failure alike, because the catch above turns errors into text.
      setRunning(false)
    },
    // Works on the latest preview and does nothing if there is none. Spreading `shown` first keeps
    // its `view`.
    patch: (id: string, patch: Partial<StagePlacement>) =>
      setPreview((shown) => shown && { ...shown, ...patchPreview(shown, id, patch) }),
    dismiss: () => setPreview(undefined),
    // Does nothing without a preview or with an empty one. Otherwise the models are written first,
    // then the preview is cleared, and only then is the first id passed on.
    apply: () => {
      const [first] = preview?.placements ?? []
      if (!preview || !first) return
      const { length } = preview.placements
      // This `stage` is the staging being edited, not the steady functions of the same name above.
      staging.edit((stage) => applyAiPreview(stage, preview))
      setPreview(undefined)
      onPlaced(first.id)
      // The second value is the plural ending: one model gives "1 asset", three give "3 assets".
      toast.success(copy('Placed {0} asset{1} with AI', length, length === 1 ? '' : 's'))
    },
  }
}
