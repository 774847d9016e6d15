/*
 * Reads the inbox through one cached query and changes it through two mutations, an upload and a
 * promotion. Each mutation, once it succeeds, marks that query stale, so lists on screen load
 * again without being told.
 */
import { type MutationFunctionContext, useMutation, useQuery } from '@tanstack/react-query'
import { inboxApi, type InboxPromoteRequest, uploadToInbox } from '@/frontend/lib/media/inbox-api'
import { invalidateEntityMedia } from '@/frontend/lib/worlds/entity-media/invalidate-entity-media'

export const INBOX_QUERY_KEY = ['inbox']

/** The files that belong to nothing yet, the newest first. */
export function useInboxItems() {
  return useQuery({
    queryKey: INBOX_QUERY_KEY,
    queryFn: async () => (await inboxApi.list()).items,
    staleTime: 15_000,
  })
}

export function useUploadToInbox() {
  return useMutation({
    mutationFn: (file: File) => uploadToInbox(file),
    onSuccess: refreshInbox,
  })
}

/** Puts an item into an entity's gallery. */
export function usePromoteInboxItem() {
  return useMutation({
    mutationFn: ({ mediaId, input }: { mediaId: string; input: InboxPromoteRequest }) =>
      inboxApi.promote(mediaId, input),
    // The item leaves the inbox for a gallery, so both caches are refreshed. The gallery of a
    // `project` is invalidated as that of a `movie`; other types pass unchanged. Returning the
    // promise keeps the mutation pending until both are through.
    onSuccess: async (_answer, { input }, _shown, { client }) => {
      const entityType = input.entity_type === 'project' ? 'movie' : input.entity_type
      await Promise.all([
        client.invalidateQueries({ queryKey: INBOX_QUERY_KEY }),
        invalidateEntityMedia(client, entityType, input.universe_id, input.entity_id),
      ])
    },
  })
}

function refreshInbox(
  _answer: unknown,
  _input: unknown,
  _shown: unknown,
  { client }: Pick<MutationFunctionContext, 'client'>,
) {
  return client.invalidateQueries({ queryKey: INBOX_QUERY_KEY })
}
