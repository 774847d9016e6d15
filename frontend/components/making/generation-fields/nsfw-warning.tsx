/*
 * Shows one unsafe verdict as a box with the confidence, the service's message and a list of
 * flagged sentences that can be folded away. Folding is kept here, while closing is left to the
 * parent through `onDismiss`, so a box that is mounted again starts with its sentences unfolded.
 */
import { TriangleAlert, X } from 'lucide-react'
import { useState } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { NsfwCheckResult } from '@/frontend/lib/making/generations/generation-context'

/** Why a model may refuse a prompt, and which of its sentences are to blame. */
export function NsfwWarning({ warning, onDismiss }: { warning: NsfwCheckResult; onDismiss: () => void }) {
  const copy = useStudioCopy()
  // Outlives a change of `warning` for as long as the box stays mounted: sentences once folded
  // away stay so for the next verdict.
  const [showsSentences, setShowsSentences] = useState(true)
  // An answer without sentences gets an empty list, so neither the toggle nor any sentence is
  // drawn. `confidence` is taken as a fraction: 0.876 becomes 87.6 and is shown as 88%.
  const { confidence, message, offendingSentences = [] } = warning
  return (
    <div className="flex basis-full items-start gap-2.5 rounded-control bg-attention/10 p-2.5 pl-3 text-ui-12">
      <TriangleAlert aria-hidden className="mt-px size-4 shrink-0 text-attention" />
      <div className="flex min-w-0 flex-1 flex-col items-start gap-1">
        <p className="font-semibold text-attention">
          {copy('NSFW content detected ({0}%)', Math.round(confidence * 100))}
        </p>
        <p>{message}</p>
        {offendingSentences.length > 0 && (
          <button
            type="button"
            aria-expanded={showsSentences}
            onClick={() => setShowsSentences(!showsSentences)}
            className="rounded-control font-medium text-ink-2 hover:text-ink"
          >
            {showsSentences
              ? copy('Hide flagged phrases ({0})', offendingSentences.length)
              : copy('Show flagged phrases ({0})', offendingSentences.length)}
          </button>
        )}
        {showsSentences &&
          offendingSentences.map((sentence, index) => (
            <p
              // oxlint-disable-next-line react/no-array-index-key -- the same sentence may stand there twice
              key={index}
              className="w-full rounded-[6px] bg-fault/10 px-2 py-1 break-words"
            >
              {sentence}
            </p>
          ))}
      </div>
      <ActionClusterButton title={copy('Dismiss NSFW details')} onClick={onDismiss} className="-mt-1 -mr-1">
        <X aria-hidden />
      </ActionClusterButton>
    </div>
  )
}
