/*
 * Holds the state of an object edit and the steps that change it, for stage and tray to share. A
 * selection yields a mask and a cut-out; an edit by words and a rebuilt background each send a
 * mask with a prompt and keep only the covered part of the answer. These layers stay apart from
 * the pose, so moving needs no request, and saving flattens them into one PNG. The steps pass
 * through run, which admits one at a time.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef, useState } from 'react'
import { useLoadedPicture } from '@/frontend/components/making/cut-out/use-loaded-picture'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import type { GenerationResult } from '@/frontend/lib/making/generations/generation-request'
import { pollGenerationStatus } from '@/frontend/lib/making/generations/generation-status'
import { orderAiJson } from '@/frontend/lib/making/generations/order-ai-json'
import type { Mask } from '@/frontend/lib/making/masks/mask'
import { maskPng } from '@/frontend/lib/making/masks/mask-png'
import { type ObjectEditRequest, objectEditPreview } from '@/frontend/lib/making/masks/object-edit'
import type { Point } from '@/frontend/lib/making/masks/paint-stroke'
import type { SegmentImageRequest, SegmentImageResult } from '@/frontend/lib/making/masks/segment-image'
import { footprintOf } from '@/frontend/lib/making/masks/widen-mask'
import { createCanvas, encodeCanvas, loadImageElement } from '@/frontend/lib/media/canvas'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { useMediaSummaries } from '@/frontend/lib/media/use-media-summaries'
import { unambiguousDollars } from '@/frontend/lib/values/unambiguous-amount'
import { type MediaTarget, uploadEntityMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'
import {
  drawObjectComposite,
  type EditedObject,
  maskImageWithSelection,
  readSegmentationMask,
} from './object-picture'
import { isPoseChanged, type ObjectPose, restingPose } from './object-pose'

/**
 * A prompt for the image model, which prepareMove sends in place of the typed instruction.
 */
const emptyBackground =
  'Remove the entire selected object. Fill its footprint with a natural continuation of the surrounding background. Leave no part of the object behind.'
const failed = text('Could not complete this request.')

export type ObjectEdit = ReturnType<typeof useObjectEdit>

/** One object of a picture: selected, changed by words, moved, and saved as a new picture. */
export function useObjectEdit(url: string, target: MediaTarget) {
  const client = useQueryClient()
  const summary = useMediaSummaries([url]).getSummary(url)
  // Until a summary is known, requests carry the address as given and no asset id.
  const source = { ...target, sourceUrl: summary?.canonical_url ?? url, assetId: summary?.id }
  const { picture, loadingError } = useLoadedPicture(normalizeMediaUrl(url))
  const [object, setObject] = useState<EditedObject>()
  const [pose, setPose] = useState(restingPose)
  // Kept as typed, so a half-written amount stays in the box; the number is derived from it on
  // each render.
  const [typedMaxCost, setMaxCost] = useState('0.25')
  const maxCost = unambiguousDollars(typedMaxCost)
  const [instruction, setInstruction] = useState('')
  // Trimmed, and set only after an edit has succeeded, so a failed one stays pending and can be
  // ordered again.
  const [appliedInstruction, setAppliedInstruction] = useState('')
  const [isSelecting, setSelecting] = useState(true)
  const [hasOutline, setOutline] = useState(true)
  const [showsOriginal, setShowsOriginal] = useState(false)
  const [savedUrl, setSavedUrl] = useState('')
  const [busyLabel, setBusyLabel] = useState('')
  const [error, setError] = useState('')
  // A ref, because a second click before the next render has to see the running step; state would
  // still show the old value.
  const running = useRef<AbortController>(undefined)

  useEffect(() => () => running.current?.abort(), [])

  /** One paid step or save at a time; whoever leaves ends it. */
  const run = async (label: string, step: (signal: AbortSignal) => Promise<void>) => {
    if (running.current) return
    const controller = new AbortController()
    running.current = controller
    setBusyLabel(label)
    setError('')
    try {
      await step(controller.signal)
    } catch (failure) {
      // The abort comes from unmounting, so there is nobody left to show an error to.
      if (controller.signal.aborted) return
      console.warn(`${label}:`, failure)
      setError(humanizeError(failure, failed))
    } finally {
      // Runs after failures too; otherwise one failed step would block all later ones.
      running.current = undefined
      if (!controller.signal.aborted) setBusyLabel('')
    }
  }

  // Both ways to choose an object end here. The old object stays until the new mask has been read;
  // then the pose is reset with it, as an old offset would shift the new object.
  const select = (by: Pick<SegmentImageRequest, 'mode' | 'x' | 'y' | 'prompt'>) =>
    run(text('Selecting object…'), async (signal) => {
      if (!picture) return
      const asked: SegmentImageRequest = { ...source, ...by }
      const found = await orderAiJson<SegmentImageResult>('/api/ai/segment-image', asked, { signal })
      // Comes before the mask is read, so spending is reread even when an empty selection makes
      // the reading throw.
      rereadSpending()
      const selection = await readSegmentationMask(found, picture.width, picture.height)
      // Reading the mask takes no signal, so an abort in the meantime is noticed only here.
      signal.throwIfAborted()
      setObject({ selection, original: maskImageWithSelection(picture, selection.mask) })
      setPose(restingPose)
      setInstruction('')
      setAppliedInstruction('')
      setOutline(true)
      showPreview()
    })

  // For new results. The last saved address no longer matches what is shown, and clearing it
  // allows another save.
  const showPreview = () => {
    setSavedUrl('')
    setSelecting(false)
    setShowsOriginal(false)
  }

  /** Has the masked part of the picture made anew, and gives the whole picture. */
  const generate = async (prompt: string, mask: Mask, signal: AbortSignal) => {
    // Failures are thrown, so the callers touch the object only after a whole preview has arrived.
    const request: ObjectEditRequest = {
      ...source,
      maxCost,
      mask: await dataAddress(await maskPng(mask)),
      prompt,
    }
    const started = await orderAiJson<GenerationResult>('/api/ai/object-edit', request, { signal })
    const { urls = [] } = await pollGenerationStatus(started, signal)
    rereadSpending()
    // The addresses only show that there is a result; the picture itself is loaded by the id of
    // the generation.
    if (urls.length === 0 || !started.generationId) throw new Error(text('The preview image is unavailable.'))
    const preview = await loadImageElement(objectEditPreview(started.generationId))
    signal.throwIfAborted()
    return preview
  }

  const changePose = (next: ObjectPose) => {
    setPose(next)
    setShowsOriginal(false)
    setSavedUrl('')
  }
  // A background alone is no change: the composite draws it only when the pose differs from the
  // resting one.
  const hasChanges = isPoseChanged(pose) || object?.edited !== undefined
  const isPending = instruction.trim() !== appliedInstruction
  const isBusy = busyLabel !== ''

  return {
    picture,
    object,
    pose,
    changePose,
    typedMaxCost,
    setMaxCost,
    isMaxCostValid: maxCost >= 0.01 && maxCost <= 100,
    instruction,
    setInstruction,
    isPending,
    hasChanges,
    isSelecting,
    // Object and pose stay as they are until another selection succeeds.
    reselect: () => {
      setShowsOriginal(false)
      setSelecting(true)
    },
    hasOutline,
    setOutline,
    showsOriginal,
    setShowsOriginal,
    savedUrl,
    isBusy,
    busyLabel,
    error: error || loadingError,
    selectAt: ({ x, y }: Point) => select({ mode: 'select', x, y }),
    selectDescribed: (prompt: string) => select({ mode: 'prompt', prompt: prompt.trim() }),

    previewEdit: () =>
      run(text('Previewing edit…'), async (signal) => {
        if (!object) return
        // The request names the source picture, so a second edit starts from it again and replaces
        // the first.
        const { mask } = object.selection
        const preview = await generate(instruction.trim(), mask, signal)
        // Cutting with the mask that was sent drops whatever the model changed elsewhere.
        // Spreading the object is sound because run admits no other step that could have replaced
        // it meanwhile.
        setObject({ ...object, edited: maskImageWithSelection(preview, mask) })
        setAppliedInstruction(instruction.trim())
        showPreview()
      }),

    prepareMove: () =>
      run(text('Rebuilding the background…'), async (signal) => {
        if (!object) return
        // Used for the request and for the cut, so the background layer covers just the area that
        // was asked for.
        const footprint = footprintOf(object.selection.mask)
        const preview = await generate(emptyBackground, footprint, signal)
        setObject({ ...object, background: maskImageWithSelection(preview, footprint) })
        showPreview()
      }),

    save: () =>
      run(text('Saving version…'), async () => {
        if (!picture) return
        // A canvas of its own at the picture's size, since the one on the stage may be smaller and
        // carry the outline.
        const canvas = createCanvas(picture.width, picture.height)
        drawObjectComposite(canvas, picture, object, pose)
        const png = await encodeCanvas(canvas, text('Could not export the image.'))
        const file = new File([png], `object-edit-${crypto.randomUUID()}.png`, { type: 'image/png' })
        const { url: saved } = await uploadEntityMedia(target, file, 'image', {
          sceneUploadTarget: 'gallery',
          source: 'remixed',
          parentMediaUrl: source.sourceUrl,
        })
        setSavedUrl(saved)
        const { entityType, universeId, entityId } = target
        // Not awaited, so the saved state shows without waiting for the gallery to refresh.
        void invalidateEntityMedia(client, entityType, universeId, entityId)
      }),
  }
}

/**
 * JSON can't carry a Blob, so the mask travels as a data address. The cast holds because
 * readAsDataURL gives a string.
 */
function dataAddress(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.addEventListener('load', () => resolve(reader.result as string))
    reader.addEventListener('error', () => reject(reader.error ?? new Error(failed)))
    reader.readAsDataURL(file)
  })
}
