/*
 * Tells what the next click will do, beside a button that cancels the running task. The sentence
 * for placing comes from `usePlacingName`, which the placing layer also uses as its label, so both
 * say the same.
 */
import { Crosshair, X } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSplatStage } from './splat-stage'
import { StageToolButton } from './toolbar/stage-tool-button'

/** What the next click on the set is for. */
export function StageStatusBar() {
  const copy = useStudioCopy()
  // While `floor.points` is set, its length gives the step: no points reads as 1 of 3, two points
  // as 3 of 3.
  const { floor, cancelTask } = useSplatStage()
  const placing = usePlacingName()
  return (
    <div
      role="status"
      className="pointer-events-auto mx-auto flex w-max max-w-full items-center gap-2 rounded-full border border-white/15 bg-glass p-1 pl-3 text-ui-13 text-white backdrop-blur-md"
    >
      <Crosshair aria-hidden className="size-4 shrink-0" />
      <span className="truncate">
        {floor.points ? copy('Pick floor point {0} of 3', floor.points.length + 1) : placing}
      </span>
      <StageToolButton title={copy('Cancel placement or calibration')} onClick={cancelTask}>
        <X />
      </StageToolButton>
    </div>
  )
}

export function usePlacingName() {
  const copy = useStudioCopy()
  const { task, target } = useSplatStage()
  // Without a place task there is no entry to name, so a general word fills the sentence.
  const name = task?.kind === 'place' ? task.entry.entityName : copy('Model')
  return copy(target === 'ground' ? 'Place {0} on the work floor' : 'Place {0} on the splat surface', name)
}
