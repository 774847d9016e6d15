/*
 * Keeps the state of one cut-out and the steps that change it. Clicks, descriptions and boxes all
 * end in select, which requests a mask, stretches it to the picture and combines it with the
 * current one. Then change puts the result in place and keeps the mask before it for undo.
 * Requests and saves go through run, which holds the busy flag and turns a failure into the shown
 * error.
 */
import { useState } from 'react'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import { combineMasks, type MaskCombineMode } from '@/frontend/lib/making/masks/combine-masks'
import { normalizeDetectedSubjects } from '@/frontend/lib/making/masks/detected-subjects'
import { isMainBodySelection } from '@/frontend/lib/making/masks/main-body'
import { boundsOf, type Mask } from '@/frontend/lib/making/masks/mask'
import type { Point } from '@/frontend/lib/making/masks/paint-stroke'
import type { DetectedSubject, SegmentImageRequest } from '@/frontend/lib/making/masks/segment-image'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { readMaskPicture } from './mask-picture'
import { detectSubjects, segmentImage } from './segment-requests'
import { useLoadedPicture } from './use-loaded-picture'

export type CutoutTool = 'pan' | 'select' | 'keep' | 'remove' | 'add' | 'erase'

export interface CutoutSource extends MediaTarget {
  /** As stored. */
  sourceUrl: string
  /** Not every picture stands in the media library. */
  assetId?: string
}

type Selection = Pick<SegmentImageRequest, 'mode' | 'x' | 'y' | 'prompt' | 'box'>

/**
 * Limits how far undo goes back, as each kept mask holds strengths for the whole picture.
 */
const mostSteps = 3
const detailClicked = text(
  'That click selected only a small detail. Your cutout is unchanged. Click the main body or describe the full subject.',
)

export type Cutout = ReturnType<typeof useCutout>

/** A picture of which one subject is cut out: the selection so far, and the ways to improve it. */
export function useCutout(source: CutoutSource) {
  const { sourceUrl, assetId, entityType, entityId, universeId, projectId } = source
  const { picture, loadingError } = useLoadedPicture(toProxyMediaUrl(sourceUrl))
  // The earlier list may hold undefined, which stands for the time before the first mask, so undo
  // can lead back to none.
  const [masks, setMasks] = useState<{ current?: Mask; earlier: (Mask | undefined)[] }>({ earlier: [] })
  const [subjects, setSubjects] = useState<DetectedSubject[]>([])
  const [showsBoxes, setShowsBoxes] = useState(false)
  /** A chosen subject then keeps the fine edges that were found. */
  const [isBackgroundRemoved, setBackgroundRemoved] = useState(false)
  const [tool, setTool] = useState<CutoutTool>('pan')
  const [isBusy, setBusy] = useState(false)
  const [error, setError] = useState('')
  const mask = masks.current

  // With a, b and c kept and d current, changing to e keeps b, c and d; a is gone.
  const change = (next: Mask) =>
    setMasks(({ current, earlier }) => ({ current: next, earlier: [...earlier, current].slice(-mostSteps) }))

  /** One request or one save at a time. */
  const run = async (fallback: string, step: () => Promise<void>) => {
    // A refused step returns quietly and a failed one is caught below, so callers can drop the
    // promise.
    if (isBusy) return
    setBusy(true)
    setError('')
    try {
      await step()
    } catch (failure) {
      console.warn(`${fallback}:`, failure)
      setError(humanizeError(failure, fallback))
    } finally {
      setBusy(false)
    }
  }
  const asked = { assetId, sourceUrl, entityType, entityId, universeId, projectId }

  const select = async (selection: Selection, combine: MaskCombineMode) => {
    if (!picture) return
    const { mode, x = 0, y = 0, prompt = '', box } = selection
    // Checked before run, so a blank description sends no request.
    if (mode === 'prompt' && !prompt.trim()) {
      setError(text('Describe the subject first.'))
      return
    }
    await run(text('Could not select the subject'), async () => {
      const found = await segmentImage({ ...asked, mode, x, y, prompt: prompt.trim(), box })
      // Comes before the mask is read and judged, since the request has been made even if one of
      // those steps fails.
      rereadSpending()
      const selected = await readMaskPicture(found, picture.width, picture.height)
      const isKeepClick = combine === 'keep' && mode === 'select'
      // Keeping a small detail would throw away the rest of the cut-out. Throwing before change
      // leaves the mask and its history as they were.
      if (isKeepClick && mask && !isMainBodySelection(selected, mask, { x, y }))
        throw new Error(detailClicked)
      const combined = combineMasks(combine, mask, selected)
      // Whoever keeps something that lies outside of the cut-out means to have that in its place.
      change(combine === 'keep' && !boundsOf(combined) ? selected : combined)
      // True just after a background removal that replaced the mask; any other selection resets
      // it. It makes extract narrow the present mask instead of replacing it.
      setBackgroundRemoved(mode === 'auto' && combine === 'replace')
      if (mode === 'box') setShowsBoxes(false)
      // Returning to pan keeps the next press from ordering another selection, and the subject
      // boxes show with this tool alone.
      setTool('pan')
    })
  }

  return {
    picture,
    mask,
    canUndo: masks.earlier.length > 0,
    subjects,
    showsBoxes,
    setShowsBoxes,
    tool,
    setTool,
    isBusy,
    error: error || loadingError,
    run,
    select,
    selectAt: (clicked: Point, combine: 'add' | 'keep' | 'remove') =>
      select({ mode: 'select', ...clicked }, combine),
    // The box is sent in whole pixels: an x of 10.4 becomes 10, a width of 99.6 becomes 100.
    extract: ({ x, y, w, h }: DetectedSubject) =>
      select(
        { mode: 'box', box: { x: Math.round(x), y: Math.round(y), w: Math.round(w), h: Math.round(h) } },
        isBackgroundRemoved ? 'keep' : 'replace',
      ),
    findSubjects: () =>
      run(text('Could not find subjects'), async () => {
        if (!picture) return
        const found = await detectSubjects(asked)
        const whole = normalizeDetectedSubjects(found, picture.width, picture.height)
        setSubjects(whole)
        setShowsBoxes(whole.length > 0)
        setTool('pan')
        // Thrown after the state is set, so boxes of an earlier search are gone when the message
        // appears.
        if (whole.length === 0) {
          throw new Error(text('No whole subjects found. Describe one below or use background removal.'))
        }
      }),
    undo: () => {
      // A running selection combines with the mask it started from, so an undo in the meantime
      // would be overruled by its result.
      if (isBusy) return
      setMasks(({ current, earlier }) =>
        earlier.length > 0
          ? { current: earlier.at(-1), earlier: earlier.slice(0, -1) }
          : { current, earlier },
      )
    },
    /** Gives a copy of the mask that a stroke may paint on; the mask before it can be had back. */
    beginStroke: (): Mask | undefined => {
      if (!mask) return undefined
      // The spread alone would share the strengths, and painting would then alter the mask kept
      // for undo as well.
      const painted = { ...mask, strengths: mask.strengths.slice() }
      // Called once per stroke, so one undo takes back the whole stroke, however many moves it
      // had.
      change(painted)
      return painted
    },
  }
}
