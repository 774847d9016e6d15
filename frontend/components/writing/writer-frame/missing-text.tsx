import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'

interface MissingTextProps {
  failure: Error | null
  onRetry: () => void
  /** The rest is for a text that doesn’t exist. */
  title: string
  reason: string
  backLabel: string
  backHref: string
}

/** Stands where a text would be that couldn’t be read, or is gone. */
export function MissingText({ failure, onRetry, title, reason, backLabel, backHref }: MissingTextProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  if (failure && !isNotFound(failure)) {
    return <ErrorStateBlock className="m-auto" reason={copy(humanizeError(failure))} onRetry={onRetry} />
  }
  return (
    <ErrorStateBlock
      className="m-auto"
      title={title}
      reason={reason}
      retryLabel={backLabel}
      onRetry={() => router.push(backHref)}
    />
  )
}
