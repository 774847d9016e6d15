/*
 * Says in an alert that something couldn't be loaded, with a button beside it to try again; the
 * sentence is translated here, so callers pass it in English.
 */
import { TextButton } from '@/frontend/components/writer-frame/text-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

interface ConnectionsFailureProps {
  /** What is missing, if not the connections. */
  sentence?: string
  /**
   * May return a promise; the result is dropped.
   */
  onRetry: () => unknown
}

export function ConnectionsFailure({
  sentence = text('The connections couldn’t be loaded.'),
  onRetry,
}: ConnectionsFailureProps) {
  const copy = useStudioCopy()
  return (
    <p role="alert" className="text-ui-13 text-ink-2">
      {copy(sentence)} <TextButton onClick={() => void onRetry()}>{copy('Try again')}</TextButton>
    </p>
  )
}
