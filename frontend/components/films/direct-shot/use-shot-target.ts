import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { readDockTarget, writeDockTarget } from '@/frontend/lib/films/shots/dock-target'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { representativeShotMedia } from '@/frontend/lib/films/takes/representative-media'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'

/** Whether Frames or Clips of a Shot are shown and made: what was last chosen, else what comes next. */
export function useShotTarget(shot: Shot) {
  const shown = representativeShotMedia(shot)
  // A frame that nobody has approved yet is looked at first: clips begin with it.
  const usual = shown && (shown.role === 'clip_candidate' || shown.status === 'approved') ? 'video' : 'image'
  const [target, change] = useStateOf<TakeMediaType>(shot.id, readDockTarget(shot.id, usual))
  const setTarget = (next: TakeMediaType) => {
    change(() => next)
    writeDockTarget(shot.id, next)
  }
  return [target, setTarget] as const
}
