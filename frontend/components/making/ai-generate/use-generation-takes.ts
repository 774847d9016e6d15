/*
 * Turns the form of the dialog into a request, passes it to the caller's `send`, and keeps what
 * comes back as a list of takes, newest first. A form that can't be built into a request ends in a
 * toast before anything is sent. After sending, lacking credits get their own message, other
 * failures become a toast, and a result that couldn't be handed over sets `error` while its take
 * stays in the list. Video takes also go on to the poster lookup.
 */
import { useCallback, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import { buildGenerationRequest } from '@/frontend/lib/making/generations/build-generation-request'
import type { GenerationFormState } from '@/frontend/lib/making/generations/form-state'
import type { GeneratedOutput } from '@/frontend/lib/making/generations/generated-output'
import type {
  GenerationRequest,
  GenerationResult,
} from '@/frontend/lib/making/generations/generation-request'
import {
  isInsufficientCreditsError,
  translateCreditsMessage,
} from '@/frontend/lib/making/generations/insufficient-credits'
import { getGenerationErrorMessage } from '@/frontend/lib/making/generations/parse-generation-error'
import { savingFailure } from '@/frontend/lib/making/generations/saving-failure'
import { toGeneratedMedia } from '@/frontend/lib/making/generations/to-generated-media'
import { isVideoToAudioModel, MUSIC_MODEL, SPEECH_MODEL } from '@/frontend/lib/making/models/audio-models'
import { audioModelName } from '@/frontend/lib/making/models/model-tabs'
import { usePosterFrames } from './use-poster-frames'

/** A result that was paid for counts, even when its page could not take it over. */
export interface DeliveredResult extends GenerationResult {
  /**
   * Set when there is a result but handing it over failed. `handleGenerate` then keeps the take
   * and reports this text as well.
   */
  deliveryError?: string
}

export type SendGeneration = (request: GenerationRequest) => Promise<DeliveredResult | undefined>

const missingCredits = text('You have insufficient credits to complete this generation.')
const unexpected = text('An unexpected error occurred during generation. Please try again.')

/** What one opening of the AI dialog has made, and how the next request goes. */
export function useGenerationTakes(form: GenerationFormState, send: SendGeneration) {
  const copy = useStudioCopy()
  const [generatedOutputs, setGeneratedOutputs] = useState<GeneratedOutput[]>([])
  const { posterUrls, addPosters } = usePosterFrames()
  const [isGenerating, setIsGenerating] = useState(false)
  const [error, setError] = useState<string | null>(null)
  const [insufficientCreditsError, setInsufficientCreditsError] = useState<string | null>(null)
  // Whoever has closed the dialog meanwhile must learn it all the same.
  const isShown = useIsShown()
  const dismissInsufficientCreditsAlert = useCallback(() => setInsufficientCreditsError(null), [])

  const handleGenerate = async () => {
    // Old messages go before the form is checked, so a form that fails leaves its toast and no
    // message from an earlier run.
    setError(null)
    setInsufficientCreditsError(null)
    let request: GenerationRequest
    try {
      request = buildGenerationRequest(form)
    } catch (failure) {
      toast.error(copy(humanizeError(failure, text('Please check your inputs and try again.'))))
      return
    }
    setIsGenerating(true)
    try {
      // `send` may resolve to undefined. The empty object lets the lines below read the result
      // without a check of their own.
      const result = (await send(request)) ?? {}
      const take = takeOf(request, result)
      if (take) {
        // Adds to the list as it is when the answer arrives. The `generatedOutputs` of the render
        // that started the request may be out of date by then.
        setGeneratedOutputs((outputs) => [take, ...outputs])
        addPosters(take)
      }
      if (result.deliveryError) setError(savingFailure(result.deliveryError))
    } catch (failure) {
      console.warn('Generation failed:', failure)
      if (isInsufficientCreditsError(failure)) {
        const message = translateCreditsMessage(getGenerationErrorMessage(failure, missingCredits), copy)
        // Read from the ref after the wait, so it tells whether the dialog is shown now, not
        // whether it was when the request began. A message set in state would go unseen in a
        // closed dialog.
        if (isShown.current) setInsufficientCreditsError(message)
        else toast.error(message)
      } else toast.error(copy(humanizeError(getGenerationErrorMessage(failure, unexpected))))
    } finally {
      // Runs after success and failure alike; otherwise one refusal would leave the dialog
      // generating for good.
      setIsGenerating(false)
    }
  }

  return {
    generatedOutputs,
    setGeneratedOutputs,
    posterUrls,
    isGenerating,
    setIsGenerating,
    error,
    setError,
    insufficientCreditsError,
    dismissInsufficientCreditsAlert,
    handleGenerate,
  }
}

/**
 * Media are tried first, and text is the way out for the types that aren't a medium. Undefined
 * means that there is nothing to list.
 */
export function takeOf(request: GenerationRequest, result: GenerationResult): GeneratedOutput | undefined {
  const { type, purpose, entityType } = request
  const take = { id: crypto.randomUUID(), createdAt: Date.now() }
  const media = toGeneratedMedia(type, result, purpose, entityType)
  if (media) {
    const takeLabel = type === 'audio' ? soundLabel(request.settings) : undefined
    // Only an upscaled picture keeps the address of the one it was made from.
    const sourceUrl = type === 'upscale' ? request.imageUrl : undefined
    return { ...take, kind: 'media', media, takeLabel, sourceUrl }
  }
  // A medium without media gives no take, even if the result has a `url`. With `{ url: '/a' }` and
  // no media, an image request gives undefined, while a text request gives a take with the text
  // '/a'.
  const isMedium = ['image', 'video', 'audio', 'upscale'].includes(type)
  const text = isMedium ? '' : (result.text ?? result.url ?? '')
  return text.trim() ? { ...take, kind: 'text', text } : undefined
}

/** Who speaks, or what it is. */
function soundLabel({ model, voiceId, voiceName }: AudioGenerationSettings): string {
  // An id such as 'calm_voice' reads 'calm voice'.
  if (model === SPEECH_MODEL) return voiceId.replaceAll('_', ' ')
  if (model === MUSIC_MODEL) return text('Music')
  const name = audioModelName(model) ?? model
  // For a model that makes sound from a video, a voice name still in the settings is passed over.
  // Elsewhere an empty voice name falls back to the name of the model.
  return isVideoToAudioModel(model) ? name : voiceName || name
}
