/*
 * Lists the keyframes of a camera path in order, to go back to one, move it, remove it or add
 * another. The path belongs to the parent: an edit works out the next path with a helper from the
 * camera-path library, hands it to `onChange`, and shows once the parent passes it back. The
 * camera controls are needed just to apply a keyframe and to capture the current view, so moving
 * and removing also work while they are absent.
 */
import { ArrowDown, ArrowUp, Plus, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  addKeyframe,
  type CameraPath,
  mostKeyframes,
  removeKeyframe,
  swapWithNext,
} from '@/frontend/lib/sets/stages/camera-path'
import type { CameraPathControls } from './camera-path-controls'

interface PathKeyframesProps {
  path: CameraPath
  /**
   * Gets the whole path after an edit, not just the keyframe that changed.
   */
  onChange: (path: CameraPath) => void
  controls?: CameraPathControls
  /**
   * While it is true, every button here is off, also those that only show a keyframe.
   */
  isBusy: boolean
}

/** Where the camera comes by. */
export function PathKeyframes({ path, onChange, controls, isBusy }: PathKeyframesProps) {
  const copy = useStudioCopy()
  // Both arrows share one swap: moving index 2 earlier and moving index 1 later each call
  // `swapWithNext` with 1. The arrows at the two ends are off, so neither -1 nor the last index
  // gets there.
  const { keyframes } = path
  // It is -1 for an empty path, but then no row is drawn that would read it.
  const last = keyframes.length - 1
  // Names go by position, so a moved keyframe changes its name. Three keyframes read Start, View 2
  // and End. A single one is both first and last, and reads Start because that test comes first.
  const nameOf = (index: number) => {
    if (index === 0) return copy('Start')
    return index === last ? copy('End') : copy('View {0}', index + 1)
  }
  return (
    <div className="flex flex-col gap-2">
      {keyframes.length > 0 && (
        <ol aria-label={copy('Path keyframes')} className="flex flex-col">
          {keyframes.map((keyframe, index) => (
            <li key={keyframe.id} className="flex items-center gap-0.5">
              <StudioButton
                variant="ghost"
                size="sm"
                className="mr-auto -ml-3 min-w-0 text-ink"
                disabled={isBusy || !controls}
                onClick={() => controls?.apply(keyframe)}
              >
                <span className="truncate">{nameOf(index)}</span>
              </StudioButton>
              <RowButton
                name={copy('Move keyframe {0} earlier', index + 1)}
                icon={<ArrowUp />}
                disabled={isBusy || index === 0}
                onClick={() => onChange(swapWithNext(path, index - 1))}
              />
              <RowButton
                name={copy('Move keyframe {0} later', index + 1)}
                icon={<ArrowDown />}
                disabled={isBusy || index === last}
                onClick={() => onChange(swapWithNext(path, index))}
              />
              <RowButton
                name={copy('Remove keyframe {0}', index + 1)}
                icon={<Trash2 />}
                disabled={isBusy}
                onClick={() => onChange(removeKeyframe(path, index))}
              />
            </li>
          ))}
        </ol>
      )}
      <StudioButton
        size="sm"
        disabled={isBusy || !controls || keyframes.length >= mostKeyframes}
        onClick={() => controls && onChange(addKeyframe(path, controls.capture()))}
      >
        <Plus />
        {copy('Add current view')}
      </StudioButton>
    </div>
  )
}

interface RowButtonProps {
  name: string
  icon: ReactNode
  disabled: boolean
  onClick: () => void
}

/**
 * The button shows an icon alone, so its name is given as the `aria-label`.
 */
function RowButton({ name, icon, ...button }: RowButtonProps) {
  return (
    <StudioButton variant="ghost" size="sm" iconOnly aria-label={name} {...button}>
      {icon}
    </StudioButton>
  )
}
