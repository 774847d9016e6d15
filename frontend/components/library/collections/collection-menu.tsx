/*
 * Offers refreshing and deleting a collection from a menu. Refreshing goes straight to the caller,
 * while deleting first opens a question. Confirming it runs the delete mutation, whose error is
 * shown in the same dialog, and success leads back to the list of collections.
 */
import { Ellipsis, RefreshCw, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Collection } from '@/frontend/lib/library/collections/collections-api'
import { useDeleteCollection } from '@/frontend/lib/library/collections/use-collections'
import { useRouter } from '@/frontend/lib/navigation/navigation'

interface CollectionMenuProps {
  collection: Collection
  /**
   * Disables the refresh entry, so that no second refresh is started from here during the first.
   */
  isRefreshing: boolean
  onRefresh: () => void
}

export function CollectionMenu({ collection, isRefreshing, onRefresh }: CollectionMenuProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  // Whether the question is open. Choosing delete in the menu sets this and deletes nothing yet.
  const [isAsking, setAsking] = useState(false)
  // The promise form of the mutation is used so that leaving the page can wait for the end of the
  // deletion.
  const { mutateAsync: remove, isPending, error, reset } = useDeleteCollection()
  // The question stands beside the menu rather than in its content, so it doesn't depend on the
  // menu staying open.
  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger
          render={<StudioButton variant="ghost" iconOnly />}
          aria-label={copy('More collection actions')}
        >
          <Ellipsis aria-hidden />
        </DropdownMenuTrigger>
        <DropdownMenuContent align="end">
          <DropdownMenuItem disabled={isRefreshing} onClick={onRefresh}>
            <RefreshCw aria-hidden />
            {copy('Refresh collection')}
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <DropdownMenuItem
            disabled={isPending}
            className="text-fault"
            onClick={() => {
              // The mutation keeps its last error. Without the reset, a failed attempt would still
              // show its message when the question is opened again.
              reset()
              setAsking(true)
            }}
          >
            <Trash2 aria-hidden className="text-fault" />
            {copy('Delete collection')}
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      <ConfirmationModal
        isOpen={isAsking}
        onClose={() => setAsking(false)}
        title={copy('Delete Collection')}
        description={copy(
          'Are you sure you want to delete “{0}”? This action cannot be undone.',
          collection.name,
        )}
        confirmText={copy('Delete Collection')}
        confirmingText={copy('Deleting...')}
        errorMessage={error && copy(humanizeError(error))}
        onConfirm={async () => {
          // The order matters: a rejection skips the navigation, so the person stays on the
          // collection that still exists.
          await remove(collection.id)
          router.push('/studio/collections')
        }}
      />
    </>
  )
}
