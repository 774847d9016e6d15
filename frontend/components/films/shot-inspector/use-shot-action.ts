import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useApplyShotAction } from '@/frontend/lib/films/shots/use-shot-actions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { OnShotAction } from './inspector-props'

/** Changes a shot’s direction and tells what came of it. */
export function useShotAction(
  { universeId, projectId, storyboardId }: StoryboardAddress,
  shot: Shot,
): { actionBusy: boolean; onAction: OnShotAction } {
  const copy = useStudioCopy()
  const { mutateAsync: apply, isPending } = useApplyShotAction()
  return {
    actionBusy: isPending,
    async onAction(operation, patch, label, explanation) {
      try {
        await apply({ universeId, projectId, storyboardId, shot, operation, patch, label, explanation })
        toast.success(copy(label))
        return true
      } catch (failure) {
        toast.error(copy(humanizeError(failure, text('Could not update cinematic intent'))))
        return false
      }
    },
  }
}
