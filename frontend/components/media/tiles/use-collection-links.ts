import { toast } from '@/frontend/components/ui/toast'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  useAddToCollection,
  useCreateCollection,
  useRemoveFromCollection,
} from '@/frontend/lib/library/collections/use-collections'

interface CollectionLinks {
  mediaId: string
  universeId?: string
  /** The collections that the asset is in, as it was loaded. */
  linkedIds: readonly string[]
  onChange?: (linkedIds: string[]) => void
}

/** Puts an asset into collections and takes it out, shown at once and undone where it fails. */
export function useCollectionLinks({ mediaId, universeId, linkedIds, onChange }: CollectionLinks) {
  const copy = useStudioCopy()
  const addition = useAddToCollection()
  const removal = useRemoveFromCollection()
  const creation = useCreateCollection(universeId)

  // Callers hand over a new list at each drawing: only another content starts afresh, or clicks would be undone.
  const [ids, setIds] = useStateOf([mediaId, ...linkedIds].join('\n'), [...linkedIds])

  async function change(wanted: string[], request: () => Promise<unknown>): Promise<boolean> {
    setIds(() => wanted)
    try {
      await request()
      onChange?.(wanted)
      return true
    } catch (failure) {
      setIds(() => ids)
      toast.error(copy(humanizeError(failure)))
      return false
    }
  }
  const link = (collectionId: string) =>
    change([...ids, collectionId], () => addition.mutateAsync({ collectionId, mediaId }))

  return {
    linkedIds: ids,
    isBusy: addition.isPending || removal.isPending || creation.isPending,
    isCreating: creation.isPending,
    toggle: (collectionId: string) =>
      ids.includes(collectionId)
        ? change(
            ids.filter((id) => id !== collectionId),
            () => removal.mutateAsync({ collectionId, mediaId }),
          )
        : link(collectionId),
    /** Resolves to whether the asset is in the new collection. */
    async create(name: string): Promise<boolean> {
      try {
        const { id } = await creation.mutateAsync({ name })
        return await link(id)
      } catch (failure) {
        toast.error(copy(humanizeError(failure)))
        return false
      }
    },
  }
}
