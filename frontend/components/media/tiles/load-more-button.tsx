import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'

/** Leads to the next page of a list, below the last tile. */
export function LoadMoreButton({
  onClick,
  isLoading,
  label = text('Load more'),
  failure,
}: {
  onClick: () => void
  isLoading: boolean
  label?: string
  /** Why the last attempt has failed. */
  failure?: string
}) {
  const copy = useStudioCopy()
  return (
    <div className="col-span-full flex flex-col items-center gap-2 py-2">
      {failure && !isLoading && (
        <p role="alert" className="text-ui-13 text-fault">
          {copy(failure)}
        </p>
      )}
      <StudioButton disabled={isLoading} onClick={onClick}>
        {isLoading && <Spinner size="xs" />}
        {copy(isLoading ? text('Loading…') : label)}
      </StudioButton>
    </div>
  )
}
