import { useCallback, useEffect, useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import {
  type GenerationRequest,
  type GenerationResult,
  type GenerationUsage,
  isTextType,
} from '@/frontend/lib/making/generations/generation-request'
import { toGeneratedMedia } from '@/frontend/lib/making/generations/to-generated-media'
import { getImageCount } from '@/frontend/lib/making/models/image-models'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { stripMarkdownTitle } from '@/frontend/lib/writing/texts/strip-markdown-title'
import { attempt, deliverResult, goesToPage, type TakeOver } from './deliver-result'
import type { DialogType } from './studio-choice'
import type { DeliveredResult } from './use-generation-takes'
import { useTextResults } from './use-text-results'

export interface ButtonCallbacks {
  /** Receives each result: an address, or a text. */
  onGenerated: TakeOver
  /** Whether the page puts each result into the gallery of whom it is made for. */
  joinsGallery?: boolean
  /** Asked before the dialog opens, and before each request. Answering false stops it. */
  onBeforeGenerate?: (request?: GenerationRequest) => boolean | void | Promise<boolean | void>
  /** Told how many results a request will bring. */
  onGenerationStart?: (count: number) => void
  onTokenUsage?: (usage: GenerationUsage) => void
  onGenerationError?: (failure: unknown) => void
  /** Told when nobody waits for a request any more: its dialog was closed, or its clip cancelled. */
  onGenerationCancel?: () => void
  /**
   * What a page with room for one picture shows, or an empty text. The dialog then also deletes what it has made, and
   * the page receives this one again.
   */
  pictureBefore?: string
}

/** A request under way, with what cancels it. */
interface RunningRequest {
  /** Missing until the service has taken it. */
  requestId?: string
  isUnwanted?: boolean
  model: string
  waiting: AbortController
}

interface ButtonGeneration {
  type: DialogType
  isOpen: boolean
  callbacks: ButtonCallbacks
  onSent: () => void
  /** Said when a medium is where it belongs: its dialog may long be closed. */
  done?: string
}

const loadOrchestrator = async () =>
  (await import('@/frontend/lib/making/generations/orchestrator')).orchestrator

/** Sends what the dialog of a button asks for, and hands the results to its page. */
export function useButtonGeneration({
  type,
  isOpen,
  callbacks,
  onSent,
  done = text('Generation finished'),
}: ButtonGeneration) {
  const copy = useStudioCopy()
  const [running, setRunning] = useState(0)
  const [usage, setUsage] = useState<GenerationUsage | null>(null)
  /** What the open dialog has asked for. Earlier requests go on by themselves. */
  const underWay = useRef<RunningRequest>(null)
  // By the time a result arrives, the page may hold other records than when it was asked for.
  const page = useRef(callbacks)
  useEffect(() => {
    page.current = callbacks
  })
  const pictureBefore = useRef<string>(undefined)
  useEffect(() => {
    if (!isOpen) return
    underWay.current = null
    made.current = []
    pictureBefore.current = page.current.pictureBefore
  }, [isOpen])
  const takeOver: TakeOver = (value) => page.current.onGenerated(value)
  const texts = useTextResults(isOpen, (text) => takeOver(type === 'title' ? stripMarkdownTitle(text) : text))
  const hideUsage = useCallback(() => setUsage(null), [])
  /** Pictures for the page that the open dialog has made. The last one was taken over last. */
  const made = useRef<string[]>([])

  const stop = async ({ requestId, model, waiting }: RunningRequest) => {
    if (!requestId) return
    const orchestrator = await loadOrchestrator()
    if (await orchestrator.cancelVideoGeneration(requestId, model)) waiting.abort()
    else toast.error(copy('Couldn’t cancel this clip. It will be finished and charged.'))
  }

  const handOver = (request: GenerationRequest, result: GenerationResult) => {
    if (!isTextType(type)) {
      if (goesToPage(type, request))
        made.current.push(...(toGeneratedMedia(request.type, result)?.urls ?? []))
      return deliverResult(type, request, result, takeOver)
    }
    const written = result.text ?? result.url ?? ''
    return written ? attempt(() => texts.add(written)) : undefined
  }

  const generate = async (request: GenerationRequest): Promise<DeliveredResult | undefined> => {
    if (underWay.current) {
      console.log('Generation already in progress, ignoring duplicate call')
      return undefined
    }
    if ((await callbacks.onBeforeGenerate?.(request)) === false) return undefined
    const own: RunningRequest = { model: request.settings.model, waiting: new AbortController() }
    underWay.current = own
    setRunning((count) => count + 1)
    const isForPage = goesToPage(type, request)
    if (!isTextType(type) && isForPage) callbacks.onGenerationStart?.(resultsOf(request))
    try {
      const orchestrator = await loadOrchestrator()
      // A clip that the page can't take goes there, too.
      const order = { ...request, joinsGallery: callbacks.joinsGallery || !isForPage }
      const result = await orchestrator.generate(order, {
        signal: own.waiting.signal,
        onStarted({ requestId }) {
          own.requestId = requestId
          if (own.isUnwanted) void stop(own)
        },
      })
      if (result.status === 'canceled') {
        page.current.onGenerationCancel?.()
        return undefined
      }
      if (result.usage) {
        setUsage(result.usage)
        page.current.onTokenUsage?.(result.usage)
      }
      onSent()
      const failure = await handOver(request, result)
      if (failure) page.current.onGenerationError?.(failure)
      else if (!isTextType(type) && toGeneratedMedia(request.type, result)) toast.success(copy(done))
      return failure ? { ...result, deliveryError: humanizeError(failure) } : result
    } catch (failure) {
      console.error('Generation failed:', failure)
      page.current.onGenerationError?.(failure)
      throw failure
    } finally {
      rereadSpending()
      if (underWay.current === own) underWay.current = null
      setRunning((count) => count - 1)
    }
  }

  const cancel = () => {
    if (!underWay.current) return
    underWay.current.isUnwanted = true
    void stop(underWay.current)
  }

  /**
   * To be told when the dialog closes; a request under way goes on. Where the page has room for one picture only, it
   * gets the `chosen` one.
   */
  const finish = (chosen?: string | null) => {
    if (underWay.current) callbacks.onGenerationCancel?.()
    texts.close()
    const picture = chosen && made.current.find((url) => normalizeMediaUrl(url) === chosen)
    if (picture && picture !== made.current.at(-1)) void attempt(() => takeOver(picture))
  }
  /** Hands the page a picture that was made in an earlier dialog. Of those made in this one, `finish` hands over. */
  const takeUp = (url: string) => {
    if (made.current.some((picture) => normalizeMediaUrl(picture) === normalizeMediaUrl(url))) return
    made.current.push(url)
    void attempt(() => takeOver(url))
  }
  /** To be told when a picture was deleted. The page mustn't go on showing it. */
  const takeBack = async (url: string) => {
    const pictures = made.current
    const place = pictures.findIndex((picture) => normalizeMediaUrl(picture) === normalizeMediaUrl(url))
    if (place < 0) return
    const wasShown = place === pictures.length - 1
    pictures.splice(place, 1)
    if (wasShown) await attempt(() => takeOver(pictures.at(-1) ?? pictureBefore.current ?? ''))
  }
  const isGenerating = running > 0
  return {
    isGenerating,
    usage,
    hideUsage,
    generate,
    cancel,
    chooseText: texts.choose,
    finish,
    takeUp,
    takeBack,
  }
}

const resultsOf = (request: GenerationRequest) =>
  request.type === 'image' ? getImageCount(request.settings.model, request.settings.numImages) : 1
