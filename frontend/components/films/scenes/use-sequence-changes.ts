/*
 * Creates, duplicates and deletes the sequences of a scene, and reports what is running so that
 * the page can disable its buttons. Opening a new sequence hangs on a callback given with the
 * mutateAsync call, which is dropped once the component is gone. Messages hang on the returned
 * promise instead, and so still appear after leaving.
 */
import { toast } from '@/frontend/components/ui/toast'
import { useOneAtATime } from '@/frontend/lib/cache/use-one-at-a-time'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { StoryboardSummary } from '@/frontend/lib/films/shots/shot'
import { copiedSequenceName, newSequenceName } from '@/frontend/lib/films/storyboards/sequence-names'
import { type SceneRoute, storyboardSequencePath } from '@/frontend/lib/films/storyboards/storyboard-routes'
import {
  useCreateStoryboard,
  useDeleteStoryboard,
  useDuplicateStoryboard,
} from '@/frontend/lib/films/storyboards/use-storyboards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'

/** All that a scene's page does to its sequences. What fails is said wherever the person is by then. */
export function useSequenceChanges(
  route: SceneRoute,
  scene: SceneAddress,
  sequences: readonly StoryboardSummary[],
) {
  const copy = useStudioCopy()
  const router = useRouter()
  const creation = useCreateStoryboard()
  const duplication = useDuplicateStoryboard()
  const deletion = useDeleteStoryboard()
  // Takes the sentence first and the failure later, so that the result fits as a rejection
  // handler.
  const sayFailure = (sentence: string) => (failure: unknown) =>
    void toast.error(copy(humanizeError(failure, sentence)))
  // Runs only while this page is open: nobody is taken away from another one.
  const open = { onSuccess: ({ id }: StoryboardSummary) => router.push(storyboardSequencePath(route, id)) }

  // isPending reaches the button only when it is drawn again; the wrapper is what stops the second
  // press of a double click before that.
  const create = useOneAtATime(() =>
    creation
      .mutateAsync(
        {
          ...scene,
          name: newSequenceName(sequences.length),
          description: 'Alternate sequence',
          seedFromSceneScript: true,
        },
        open,
      )
      .catch(sayFailure(text('Could not create the sequence. Please try again.'))),
  )
  // The success message and sayFailure are the two arguments of one then(), so sayFailure sees
  // only a failed request, not an error thrown by the success handler.
  const duplicate = useOneAtATime(({ id: storyboardId, name }: StoryboardSummary) => {
    const taken = sequences.map((sequence) => sequence.name)
    return duplication
      .mutateAsync({ ...scene, storyboardId, name: copiedSequenceName(name, taken) }, open)
      .then(
        () => toast.success(copy('Sequence duplicated')),
        sayFailure(text('Could not duplicate this sequence. Please try again.')),
      )
  })

  // A mutation keeps its variables after it has ended, so deletingId looks at isPending first.
  return {
    isCreating: creation.isPending,
    create,
    isDuplicating: duplication.isPending,
    duplicate,
    deletingId: deletion.isPending ? deletion.variables.storyboardId : undefined,
    // Resolves with undefined after success and failure alike; a caller that waits learns only
    // that the deletion has ended.
    remove: ({ id: storyboardId }: StoryboardSummary) =>
      deletion
        .mutateAsync({ ...scene, storyboardId })
        .then(() => undefined, sayFailure(text('Could not delete this storyboard. Please try again.'))),
  }
}
