/*
 * Runs one lip-sync job and keeps its progress and error for the studio. The caller supplies the
 * preparation of the request and what follows success; both run inside the same try, so a failure
 * in either is reported like one of the job itself.
 */
import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useIsShown } from '@/frontend/components/ui/use-is-shown'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import type { GenerationResult } from '@/frontend/lib/making/generations/generation-request'
import { translateCreditsMessage } from '@/frontend/lib/making/generations/insufficient-credits'
import {
  type LipSyncJobProgress,
  type MultiSpeakerLipSyncRequest,
  MultiSpeakerLipSyncService,
} from '@/frontend/lib/making/generations/multi-speaker-lip-sync-service'
import { getGenerationErrorMessage } from '@/frontend/lib/making/generations/parse-generation-error'

const service = new MultiSpeakerLipSyncService()

/** Has the faces of a film speak. The work goes on when its studio is closed. */
export function useLipSyncJob() {
  const copy = useStudioCopy()
  const [isProcessing, setProcessing] = useState(false)
  const [progress, setProgress] = useState<LipSyncJobProgress>()
  const [error, setError] = useState('')
  // A ref, because the job outlasts renders: it must be read when the work ends, not when it
  // began.
  const isShown = useIsShown()

  const run = async (
    prepare: () => Promise<MultiSpeakerLipSyncRequest>,
    onDone: (result: GenerationResult, isStillOpen: boolean) => void,
  ) => {
    setProcessing(true)
    setError('')
    try {
      const result = await service.processMultiSpeakerLipSyncWithProgress(await prepare(), setProgress)
      // An answer without an address is no result, and is sent down the path for failures.
      if (!result.url) throw new Error(text('Failed to process multi-speaker lip-sync'))
      onDone(result, isShown.current)
    } catch (failure) {
      console.error('Lip sync failed:', failure)
      const message = getGenerationErrorMessage(failure, text('An unexpected error occurred'))
      const said = translateCreditsMessage(message, copy)
      // A closed studio can't show its error line, so a toast says it instead.
      if (isShown.current) setError(said)
      else toast.error(said)
    }
    // Reached after success and failure alike, so the button is freed either way.
    rereadSpending()
    setProcessing(false)
    setProgress(undefined)
  }
  return { isProcessing, progress, error, run }
}
