/*
 * Shows the message of a failed extraction as an alert with a button to dismiss it; the text
 * itself is held by the caller.
 */
import { TriangleAlert, X } from 'lucide-react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Says why nothing could be taken out of a video, until it is dismissed. */
export function ExtractionError({ error, onDismiss }: { error: string; onDismiss: () => void }) {
  const copy = useStudioCopy()
  // An empty text means that there is no error. The caller can therefore render this at all times
  // and dismiss it by clearing the text.
  if (!error) return null
  return (
    <div
      role="alert"
      className="flex items-center gap-2.5 rounded-control bg-fault/10 py-2 pr-2 pl-3.5 text-ui-13 text-fault"
    >
      <TriangleAlert aria-hidden className="size-4 shrink-0" />
      <p className="min-w-0 flex-1">{error}</p>
      <ActionClusterButton title={copy('Dismiss error')} onClick={onDismiss}>
        <X aria-hidden />
      </ActionClusterButton>
    </div>
  )
}
