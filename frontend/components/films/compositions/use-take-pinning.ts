import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { CompositionItem } from '@/frontend/lib/films/compositions/composition'
import { useSetTakeBinding } from '@/frontend/lib/films/compositions/use-composition'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export type TakePinning = ReturnType<typeof useTakePinning>

/** Pins and unpins the items of a composition, one at a time. */
export function useTakePinning(universeId: string, projectId: string, compositionId: string) {
  const copy = useStudioCopy()
  const { mutate, isPending, variables } = useSetTakeBinding(universeId, projectId)
  return {
    changingItem: isPending ? variables.nodeId : undefined,
    setPinned: ({ id, node_revision: nodeRevision }: CompositionItem, pinned: boolean) =>
      mutate(
        { compositionId, nodeId: id, nodeRevision, pinned },
        { onError: (failure) => toast.error(copy(humanizeError(failure))) },
      ),
  }
}
