import { useMutation, useQueryClient } from '@tanstack/react-query'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type ChangedAsset, showChangedAsset } from '@/frontend/lib/media/show-changed-asset'

export interface AssetChange {
  id: string
  field: 'favorite' | 'status' | 'role' | 'tags'
  /** Resolves to what the service answers: the asset, or the fields that changed. */
  send: () => Promise<Partial<ChangedAsset>>
}

/** What else is read anew when a field changes: numbers and lists that the service puts together. */
const gathered: Partial<Record<AssetChange['field'], string[]>> = {
  status: ['entityMediaCounts', 'entityMediaAssetTags', 'universeMediaAssetTags'],
  tags: ['universeTags', 'entityMediaAssetTags', 'universeMediaAssetTags'],
}

/** Changes how media are filed. Each answer is shown wherever its own asset is listed. */
export function useAssetChanges(onChanged?: (asset: ChangedAsset) => void) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const { mutate, isPending, variables } = useMutation({
    // One after the other: an answer holds the whole asset, and a late one would undo what came after it.
    scope: { id: 'media-assets' },
    mutationFn: ({ send }: AssetChange) => send(),
    onSuccess(answer, { id, field }) {
      // These answers needn't tell who uses the asset.
      const { links: _links, ...changes } = { ...answer, id }
      showChangedAsset(client, changes)
      for (const family of gathered[field] ?? []) void client.invalidateQueries({ queryKey: [family] })
      onChanged?.(changes)
    },
    onError(failure, { field }) {
      console.error(`Failed to change ${field} of an asset:`, failure)
      toast.error(copy(humanizeError(failure)))
    },
  })
  return { change: mutate, changing: isPending ? variables.field : undefined }
}
