/*
 * Appends a Shot to the sequence on request and reports its id, so that the caller can open it. It
 * needs the intent id that useFirstShot finds, and asks for patience until that is there.
 */
import { toast } from '@/frontend/components/ui/toast'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useCreateShot } from '@/frontend/lib/films/shots/use-shots'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface AddShotOptions {
  storyboard: StoryboardAddress
  shots: readonly Shot[]
  /** What is to be directed in the scene, once that is known. */
  intentId: string | undefined
  onAdded: (shotId: string) => void
}

/** Adds a Shot after the last one. */
export function useAddShot({ storyboard, shots, intentId, onAdded }: AddShotOptions) {
  const copy = useStudioCopy()
  const { mutate: createShot, isPending } = useCreateShot()
  const add = () => {
    // A second click during the request would add another Shot after the same last one.
    if (isPending) return
    if (!intentId) {
      toast.error(copy('Still preparing this storyboard — try again in a moment.'))
      return
    }
    // With an empty list, after_shot_id is undefined and names no predecessor.
    createShot(
      { ...storyboard, payload: { directing_intent_id: intentId, after_shot_id: shots.at(-1)?.id } },
      {
        onSuccess: ({ id }) => onAdded(id),
        onError: () => toast.error(copy('Failed to add shot')),
      },
    )
  }
  return { add, isAdding: isPending }
}
