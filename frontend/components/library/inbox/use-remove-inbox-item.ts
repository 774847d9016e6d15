/*
 * Removes an inbox item by its id, then refreshes the inbox list; a failure leaves the list alone
 * and shows a toast.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { INBOX_QUERY_KEY } from '@/frontend/lib/library/inbox/use-inbox'
import { inboxApi } from '@/frontend/lib/media/inbox-api'

export function useRemoveInboxItem() {
  const copy = useStudioCopy()
  const client = useQueryClient()
  return useMutation({
    mutationFn: (id: string) => inboxApi.remove(id),
    // The promise is returned so that the mutation stays pending until the active inbox queries
    // have been fetched again.
    onSuccess: () => client.invalidateQueries({ queryKey: INBOX_QUERY_KEY }),
    onError: (failure) => toast.error(copy(humanizeError(failure, 'Failed to remove inbox item'))),
  })
}
