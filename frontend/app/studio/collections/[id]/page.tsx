/*
 * Shows the board whose id is in the route, or else a spinner, a failure with a retry, or a
 * not-found header. A board already read survives a failed refresh unless the error says it no
 * longer exists.
 */
import { TriangleAlert } from 'lucide-react'
import { CollectionBoardView } from '@/frontend/components/library/collections/collection-board-view'
import { StudioErrorState } from '@/frontend/components/ui/error-state'
import { PageHeaderWithBack } from '@/frontend/components/ui/page-header'
import { Spinner } from '@/frontend/components/ui/spinner'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useCollection } from '@/frontend/lib/library/collections/use-collections'
import { useParams } from '@/frontend/lib/navigation/navigation'

/** One board of media. */
export function CollectionBoardPage() {
  const copy = useStudioCopy()
  const { id } = useParams()
  const { data: detail, isLoading, isFetching, error, refetch } = useCollection(id)
  const refresh = () => void refetch()
  // One that was deleted is still remembered.
  if (detail && !isNotFound(error)) {
    // The key gives each board its own view, so nothing held in one carries over when the id
    // changes.
    return <CollectionBoardView key={id} detail={detail} isRefreshing={isFetching} onRefresh={refresh} />
  }
  if (isLoading) return <Spinner size="lg" variant="gray" className="mx-auto mt-[20vh]" />
  // Without an error, or with a not-found one, this is falsy: the title then says the collection
  // wasn't found, and no retry is offered.
  const hasFailed = error && !isNotFound(error)
  return (
    <div className="flex flex-col gap-6">
      <PageHeaderWithBack
        backHref="/studio/collections"
        backLabel={copy('Back to collections')}
        icon={hasFailed ? undefined : TriangleAlert}
        title={copy(hasFailed ? 'Collections' : 'Collection not found')}
      />
      {hasFailed && <StudioErrorState message={errorText(error)} onRetry={refresh} />}
    </div>
  )
}
