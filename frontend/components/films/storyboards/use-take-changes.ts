/*
 * Approves or removes one media of a Shot and shows a toast when that fails.
 */
import { toast } from '@/frontend/components/ui/toast'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { useRemoveShotMedia, useSelectTake } from '@/frontend/lib/films/takes/use-takes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function useTakeChanges(storyboard: StoryboardAddress, shotId: string) {
  const copy = useStudioCopy()
  const { mutate: approveTake } = useSelectTake()
  const { mutate: removeMedia } = useRemoveShotMedia()
  // The address that both calls share; each adds the id of the media. They return no promise to
  // wait for, so a failure is told here, while success is left unannounced.
  const shot = { ...storyboard, shotId }
  return {
    approve: (shotMediaId: string) =>
      approveTake({ ...shot, shotMediaId }, { onError: () => toast.error(copy('Failed to approve take')) }),
    remove: (shotMediaId: string) =>
      removeMedia({ ...shot, shotMediaId }, { onError: () => toast.error(copy('Failed to remove media')) }),
  }
}
