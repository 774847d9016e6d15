import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { findOpenWork } from '@/frontend/lib/autosave/open-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { saveActingNotes } from '@/frontend/lib/films/shots/acting-notes'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { directShotKeys } from '@/frontend/lib/films/shots/direct-shot-keys'
import type { Shot, Storyboard } from '@/frontend/lib/films/shots/shot'
import type {
  ImageModelCapability,
  ShotGenerationPreferences,
  VideoModelCapability,
} from '@/frontend/lib/films/shots/shot-generation'
import type {
  FollowGeneration,
  ShotGenerationRecord,
} from '@/frontend/lib/films/shots/shot-generation-record'
import { useShotContinuity, useShotGenerationPreferences } from '@/frontend/lib/films/shots/use-direct-shot'
import {
  useAgentOperation,
  useDirectShotImageCapabilities,
  useDirectShotVideoCapabilities,
  useGenerateShotMedia,
  useKnownShotPreview,
} from '@/frontend/lib/films/shots/use-shot-generation'
import { shotDurationSeconds } from '@/frontend/lib/films/storyboards/sequence-timing'
import { useStoryboard } from '@/frontend/lib/films/storyboards/use-storyboards'
import { formerEnd } from '@/frontend/lib/films/takes/former-end'
import { sentPictures } from '@/frontend/lib/films/takes/sent-pictures'
import {
  hasSound,
  resolveTakeChoices,
  takeSettings,
  type TakeSources,
} from '@/frontend/lib/films/takes/take-choices'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import { estimateTakePrice } from '@/frontend/lib/films/takes/take-price'
import { takeProblem } from '@/frontend/lib/films/takes/take-problem'
import { unusedFrame } from '@/frontend/lib/films/takes/unused-frame'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import type { EntityReferenceCandidate } from '@/frontend/lib/making/generations/entity-references'
import {
  isInsufficientCreditsError,
  translateCreditsMessage,
} from '@/frontend/lib/making/generations/insufficient-credits'
import { buildPricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import { formatGenerationPrice } from '@/frontend/lib/making/pricing/price-quote'
import { usePricingCatalog } from '@/frontend/lib/making/pricing/use-ai-pricing-catalog'
import { useGenerationChoices } from './use-generation-choices'
import { useVariation } from './use-variation'

interface ShotGenerationOptions {
  storyboard: StoryboardAddress
  shot: Shot
  /** Whether a Frame or a Clip is made next. */
  target: TakeMediaType
  /** The shot's last generation, as the page follows it. */
  generation?: ShotGenerationRecord
  /** What the shot shows. */
  references: readonly EntityReferenceCandidate[]
  areReferencesChosen: boolean
  /** Saves what was changed of the shot. Fails when that can't be saved. */
  saveDirection: () => Promise<unknown>
  onSetDuration: (seconds: number) => void
  onStarted: FollowGeneration
  /** Told what was followed before, when nothing new is made. */
  onRefused: (shotId: string, before: ShotGenerationRecord | undefined) => void
}

export type ShotGeneration = ReturnType<typeof useShotGeneration>

/** All that decides how a shot's next take is made, and what starts it. */
export function useShotGeneration(options: ShotGenerationOptions) {
  const { storyboard, shot, target, generation, references, areReferencesChosen, onSetDuration } = options
  const { universeId, projectId, storyboardId } = storyboard
  const address = { universeId, projectId, shotId: shot.id }
  const copy = useStudioCopy()
  const client = useQueryClient()
  const videoModels = useDirectShotVideoCapabilities()
  const imageModels = useDirectShotImageCapabilities()
  const preferences = useShotGenerationPreferences(universeId, projectId, shot.id)
  const { local, choose } = useGenerationChoices(address)
  const { variation, setVariation, spendVariation, returnVariation } = useVariation(storyboard, shot)

  const isChained = shot.continuity_mode === 'chain_from_previous'
  const continuity = useShotContinuity(universeId, projectId, isChained ? shot.id : '')
  const artDirection = useStoryboard(universeId, projectId, storyboardId).data?.art_direction

  /** The next take, by what is stored of its shot and offered. */
  const decide = (known: Pick<TakeSources, 'stored' | 'videoModels' | 'imageModels'>) => {
    const sources = { shot, local, references, areReferencesChosen, ...known }
    const choices = resolveTakeChoices({ ...sources, target })
    const clipChoices = target === 'video' ? choices : resolveTakeChoices({ ...sources, target: 'video' })
    const input = {
      ...address,
      mediaType: target,
      model: choices.model,
      settings: takeSettings(choices),
      directionOverride: variation.trim() || undefined,
    }
    const version = versionOf(input, shot, [references, continuity.data, artDirection])
    return { choices, clipChoices, problem: takeProblem(choices, copy), input, version }
  }
  const next = decide({
    stored: preferences.data,
    videoModels: videoModels.data,
    imageModels: imageModels.data,
  })
  const { choices, clipChoices, problem, input } = next
  const models = target === 'video' ? videoModels : imageModels
  const isReading = preferences.isLoading || models.isLoading
  // Until the shot's own model is known, another one would be used and paid for.
  const ready = preferences.isSuccess && choices.modelAvailable && problem === undefined
  const version = ready ? next.version : ''
  const sent = sentPictures(shot, { mediaType: target, ...choices }, continuity.data)

  const { starting, begin } = useStarts()
  const [lacksCredits, setLacksCredits] = useStateOf(shot.id, false)
  const isPending = generation?.status === 'pending'
  const failed = generation?.status === 'failed' ? generation.operationId : ''
  const onFailed = useEffectEvent(returnVariation)
  useEffect(() => {
    if (failed) onFailed()
  }, [failed])
  const operation = useAgentOperation(isPending && !generation.answer ? generation.operationId : '')
  const { mutateAsync: start } = useGenerateShotMedia()

  const prices = usePricingCatalog()
  const catalog = useMemo(() => buildPricingCatalogMap(prices.data?.entries), [prices.data?.entries])
  const quoted = useKnownShotPreview(shot.id, version)?.max_cost
  const pictures =
    [sent.startFrame, sent.chainedFrame, sent.endFrame].filter(Boolean).length +
    (sent.sendsReferences ? choices.availableReferenceCount : 0)
  // How long a continued clip is, and so what it costs, only the service knows.
  const estimate = sent.continuedClip
    ? undefined
    : estimateTakePrice(catalog, { ...choices, mediaType: target, pictures, hasSound: hasSound(choices) })
  const estimatedCost = choices.model ? (quoted ?? estimate) : undefined

  /** Saves all that the service reads for a take, also what is still being typed elsewhere. */
  async function save() {
    await options.saveDirection()
    const look = findOpenWork(`storyboard/${storyboardId}/art-direction`)
    const saved = await Promise.all([saveActingNotes(shot.id), look?.flush()])
    if (saved.includes(false)) throw new Error(text('Could not save the direction. Try again.'))
  }

  /** What is being read already. */
  const readSoon = <Data>(queryKey: string[]) => client.fetchQuery<Data>({ queryKey, staleTime: Infinity })

  async function decideOnceRead() {
    const [stored, videoModels, imageModels] = await Promise.all([
      readSoon<ShotGenerationPreferences>(directShotKeys.generationPreferences(projectId, shot.id)),
      readSoon<VideoModelCapability[]>(directShotKeys.videoModels()),
      readSoon<ImageModelCapability[]>(directShotKeys.imageModels()),
    ])
    return decide({ stored, videoModels, imageModels })
  }

  function checkDuration({ choices }: typeof next) {
    if (target === 'image') return
    const key = directShotKeys.storyboard(universeId, projectId, storyboardId)
    const stored = client.getQueryData<Storyboard>(key)?.shots.find(({ id }) => id === shot.id) ?? shot
    if (shotDurationSeconds(stored) !== choices.duration) {
      throw new Error(copy('The Shot duration has not saved yet. Try again.'))
    }
  }

  /** Everything is as it was when this was pressed: people go on to the next shot meanwhile. */
  async function run() {
    setLacksCredits(() => false)
    try {
      await save()
    } catch {
      toast.error(copy('Could not save the direction. Try again.'))
      return
    }
    try {
      const take = isReading ? await decideOnceRead() : next
      if (take.problem) throw new Error(take.problem)
      checkDuration(take)
      const keepKey = (key: string) => options.onStarted(shot.id, key, target, 'awaited')
      const { operation_id } = await start({ ...take.input, version: take.version, keepKey })
      options.onStarted(shot.id, operation_id, target)
      spendVariation(variation)
      rereadSpending()
    } catch (error) {
      options.onRefused(shot.id, generation)
      setLacksCredits(() => isInsufficientCreditsError(error))
      toast.error(translateCreditsMessage(humanizeError(error, text('Failed to start generation')), copy))
    }
  }

  const busy = isPending || starting.includes(shot.id)
  return {
    ...choices,
    /** Of the Clip that the shot would get, also while Frames are made. */
    videoDurationCapability: clipChoices.videoCapability,
    models,
    preferences,
    choose,
    setDuration: onSetDuration,
    setFrameSize: (size: string) => choose({ frame_generation_image_size: size }),
    /** For the next take only. */
    variation,
    setVariation: (words: string) => setVariation(words),
    /** The Shot's own Frame, while the next Clip would begin without it. */
    unusedFrame:
      target === 'video' && choices.clipSource === 'automatic' ? unusedFrame(shot.media, sent) : undefined,
    formerEnd: choices.videoCapability?.supports_end_frame ? formerEnd(shot.media, sent) : undefined,
    /** Why nothing can be made now. */
    problem,
    /** Whether the last one was refused for want of credits. */
    lacksCredits,
    ready,
    busy,
    progress: operation.data?.progress ?? 0,
    generate: () => {
      if (busy) return
      if (ready || isReading) begin(shot.id, run)
      else toast.error(problem ?? copy('Choose an available model and valid settings first.'))
    },
    estimatedCost,
    formattedCost: formatGenerationPrice({ type: target, settings: choices }, estimatedCost, copy),
    wantedPreview: { input, version, prepare: save },
  }
}

/** Changes with all that a preview depends on. Saving a shot changes nothing of it. */
function versionOf(input: object, shot: Shot, others: unknown[]): string {
  const { semantic_version: _version, ...direction } = shot
  return JSON.stringify([input, { ...direction, updated_at: undefined }, others])
}

/** The shots for which a take is being started. Each can be started once at a time, however fast somebody presses. */
function useStarts() {
  const [starting, setStarting] = useState<readonly string[]>([])
  const guard = useRef<ReadonlySet<string>>(new Set())
  // A start ends for the guard only when the page shows what became of it.
  useLayoutEffect(() => {
    guard.current = new Set(starting)
  }, [starting])
  const begin = (shotId: string, run: () => Promise<void>) => {
    if (guard.current.has(shotId)) return
    guard.current = new Set([...guard.current, shotId])
    setStarting((now) => [...now, shotId])
    void run().finally(() => setStarting((now) => now.filter((id) => id !== shotId)))
  }
  return { starting, begin }
}
