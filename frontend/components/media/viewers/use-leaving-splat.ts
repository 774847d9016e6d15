import { useRef, useState } from 'react'
import { dropFailedSplatWork, flushSplatWorkspaceSaves } from '@/frontend/lib/sets/stages/splat-work'

/** Lets nobody leave a splat before their work in it is saved, or they agree to lose the rest. */
export function useLeavingSplat(mediaId: string | undefined, onLeave: () => void) {
  const isUnsaved = useRef(false)
  const [step, setStep] = useState<'saving' | 'asking'>()
  const go = () => {
    isUnsaved.current = false
    setStep(undefined)
    onLeave()
  }
  return {
    isSaving: step === 'saving',
    isAsking: step === 'asking',
    tellUnsaved: (isNow: boolean) => void (isUnsaved.current = isNow),
    leave: async () => {
      if (step) return
      setStep('saving')
      const isSaved = !isUnsaved.current && (!mediaId || (await flushSplatWorkspaceSaves(mediaId)))
      // People go on working while they wait.
      if (isSaved && !isUnsaved.current) go()
      else setStep('asking')
    },
    stay: () => setStep(undefined),
    discard: () => {
      go()
      if (mediaId) dropFailedSplatWork(mediaId)
    },
  }
}
