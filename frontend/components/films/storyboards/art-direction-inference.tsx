import { Sparkles } from 'lucide-react'
import { useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { errorText, humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ArtDirectionInferenceProps {
  value: string
  onInfer: (current: string) => Promise<string>
  onUse: (text: string) => void
}

/** Suggests a look from the script. Nothing changes until somebody uses it. */
export function ArtDirectionInference({ value, onInfer, onUse }: ArtDirectionInferenceProps) {
  const copy = useStudioCopy()
  const [isInferring, setIsInferring] = useState(false)
  const [error, setError] = useState<string>()
  /** With the text for which it was made. */
  const [suggestion, setSuggestion] = useState<{ text: string; madeFor: string }>()
  const isOutdated = suggestion !== undefined && suggestion.madeFor !== value

  const infer = async () => {
    setIsInferring(true)
    setError(undefined)
    setSuggestion(undefined)
    try {
      const text = (await onInfer(value)).trim()
      if (text) setSuggestion({ text, madeFor: value })
      else setError(copy('No art direction was suggested. Try adding detail to the script.'))
    } catch (failure) {
      const fallback = 'Could not infer art direction. Try again.'
      setError(copy(errorText(failure) ? humanizeError(failure) : fallback))
    }
    setIsInferring(false)
  }
  return (
    <div className="flex flex-col gap-2 rounded-control bg-ravo/8 p-3 text-ui-12">
      <div className="flex items-center gap-3">
        <p className="min-w-0 flex-1 text-ink-2">
          {copy('Suggest a sequence-wide look from the script and your direction. Review before using.')}
        </p>
        <StudioButton size="sm" disabled={isInferring} onClick={() => void infer()}>
          <Sparkles aria-hidden className="text-ravo" />
          {isInferring ? copy('Inferring…') : copy('Infer with AI')}
        </StudioButton>
      </div>
      {error && (
        <p role="alert" className="text-fault">
          {error}
        </p>
      )}
      {suggestion && (
        <>
          <p className="font-medium">{copy('Suggested direction')}</p>
          <p className="max-h-32 overflow-y-auto whitespace-pre-line">{suggestion.text}</p>
          {isOutdated && (
            <p className="text-attention">
              {copy('Your direction changed. Infer again to include your latest edits.')}
            </p>
          )}
          <div className="flex gap-2">
            <StudioButton
              variant="primary"
              size="sm"
              disabled={isOutdated || isInferring}
              onClick={() => {
                onUse(suggestion.text)
                setSuggestion(undefined)
              }}
            >
              {copy('Use suggestion')}
            </StudioButton>
            <StudioButton variant="ghost" size="sm" onClick={() => setSuggestion(undefined)}>
              {copy('Dismiss')}
            </StudioButton>
          </div>
        </>
      )}
    </div>
  )
}
