import { useCallback, useRef, useState } from 'react'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import {
  type GenerationRequest,
  type GenerationResult,
  type GenerationUsage,
  isTextType,
} from '@/frontend/lib/generations/generation-request'
import { stripMarkdownTitle } from '@/frontend/lib/writing/strip-markdown-title'
import { deliverResult, type TakeOver } from './deliver-result'
import type { DialogType } from './studio-choice'
import type { DeliveredResult } from './use-generation-takes'

export interface ButtonCallbacks {
  /** Receives each result: an address, or a text. */
  onGenerated: TakeOver
  /** Asked before the dialog opens, and before each request. Answering false stops it. */
  onBeforeGenerate?: (request?: GenerationRequest) => boolean | void | Promise<boolean | void>
  /** Told how many results a request will bring. */
  onGenerationStart?: (count: number) => void
  onTokenUsage?: (usage: GenerationUsage) => void
  onGenerationError?: (failure: unknown) => void
  onGenerationCancel?: () => void
}

const loadOrchestrator = async () => (await import('@/frontend/lib/generations/orchestrator')).orchestrator

/** Sends what the dialog of a button asks for, and hands the results to its page. */
export function useButtonGeneration(type: DialogType, callbacks: ButtonCallbacks, onSent: () => void) {
  const [isGenerating, setIsGenerating] = useState(false)
  const [usage, setUsage] = useState<GenerationUsage | null>(null)
  const isUnderWay = useRef(false)
  /** What cancels the clip that is being made. */
  const clip = useRef<{ requestId?: string; model: string }>(null)
  /** The texts of this opening. One goes to the page: the chosen, else the last. */
  const texts = useRef<string[]>([])
  const hideUsage = useCallback(() => setUsage(null), [])

  const asText = (text: string) => (type === 'title' ? stripMarkdownTitle(text) : text)

  const handOver = async (request: GenerationRequest, result: GenerationResult) => {
    if (!isTextType(type)) return deliverResult(type, request, result, callbacks.onGenerated)
    const text = asText(result.text ?? result.url ?? '')
    if (text) texts.current.push(text)
    return undefined
  }

  const generate = async (request: GenerationRequest): Promise<DeliveredResult | undefined> => {
    if (isUnderWay.current) {
      console.log('Generation already in progress, ignoring duplicate call')
      return undefined
    }
    if ((await callbacks.onBeforeGenerate?.(request)) === false) return undefined
    isUnderWay.current = true
    setIsGenerating(true)
    if (request.type === 'video') clip.current = { model: request.settings.model }
    callbacks.onGenerationStart?.(request.type === 'image' ? request.settings.numImages : 1)
    try {
      const orchestrator = await loadOrchestrator()
      const result = await orchestrator.generate(request, (started) => {
        if (clip.current) clip.current.requestId = started.requestId
      })
      if (result.usage) {
        setUsage(result.usage)
        callbacks.onTokenUsage?.(result.usage)
      }
      onSent()
      const failure = await handOver(request, result)
      if (failure) callbacks.onGenerationError?.(failure)
      return failure ? { ...result, deliveryError: humanizeError(failure) } : result
    } catch (failure) {
      console.error('Generation failed:', failure)
      callbacks.onGenerationError?.(failure)
      throw failure
    } finally {
      void queryClient.invalidateQueries({ queryKey: ['credit-balance'] })
      clip.current = null
      isUnderWay.current = false
      setIsGenerating(false)
    }
  }

  const cancel = async () => {
    const { requestId, model } = clip.current ?? {}
    if (!requestId || !model) return
    const orchestrator = await loadOrchestrator()
    if (!(await orchestrator.cancelVideoGeneration(requestId, model))) {
      console.error('Failed to cancel video generation')
    }
  }

  const chooseText = (text: string) => {
    texts.current = []
    void callbacks.onGenerated(asText(text))
  }
  /** To be told when the dialog closes; a request under way goes on. */
  const finish = () => {
    if (isUnderWay.current) callbacks.onGenerationCancel?.()
    const last = texts.current.at(-1)
    texts.current = []
    if (last !== undefined) void callbacks.onGenerated(last)
  }
  return { isGenerating, usage, hideUsage, generate, cancel, chooseText, finish }
}
