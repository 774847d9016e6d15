import { TextButton } from '@/frontend/components/writer-frame/text-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function ConnectionsFailure({ onRetry }: { onRetry: () => unknown }) {
  const copy = useStudioCopy()
  return (
    <p role="alert" className="text-ui-13 text-ink-2">
      {copy('The connections couldn’t be loaded.')}{' '}
      <TextButton onClick={() => void onRetry()}>{copy('Try again')}</TextButton>
    </p>
  )
}
