/*
 * Decides when a clip keeps the motion of its source, and draws the switch for it. The setting
 * alone isn't enough: it counts only together with the Kling edit model, so a value left on from
 * before has no effect for other models.
 */
import { useId } from 'react'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { isKlingVideoEditModel } from '@/frontend/lib/making/models/kling'
import { cn } from '@/frontend/lib/styling/cn'

/** Only an edit can keep how its source moves. */
export const preservesMotion = ({ model, motionPreservation }: VideoGenerationSettings) =>
  motionPreservation && isKlingVideoEditModel(model)

/**
 * Holds no state: a click reports the opposite of `isOn`, and the switch moves once the caller
 * passes the new value back.
 */
export function MotionPreservationSwitch({
  isOn,
  help,
  onChange,
}: {
  isOn: boolean
  /** English, marked with `text`. */
  help: string
  onChange: (isOn: boolean) => void
}) {
  const copy = useStudioCopy()
  // Ties the help text to the button, and stays unique if several switches are on the page.
  const helpId = useId()
  // The label names the switch in place of its contents, so the help is attached as a description.
  // The knob's way is exact in Tailwind's default scale: 32px of track less 4px of padding and
  // 16px of knob leaves 12px, which is `translate-x-3`.
  return (
    <button
      type="button"
      role="switch"
      aria-checked={isOn}
      aria-label={copy('Motion Preservation')}
      aria-describedby={helpId}
      onClick={() => onChange(!isOn)}
      className={cn(pressableCardClass, 'flex w-full items-start gap-3 px-3 py-2.5 text-left')}
    >
      <span className="flex min-w-0 flex-1 flex-col gap-0.5">
        <span className="text-ui-13 font-medium">{copy('Motion Preservation')}</span>
        <span id={helpId} className="text-ui-12 text-ink-2">
          {copy(help)}
        </span>
      </span>
      <span className="flex shrink-0 items-center gap-2 text-ui-12 text-ink-2">
        {copy(isOn ? 'On' : 'Off')}
        <span
          aria-hidden
          className={cn(
            'flex h-5 w-8 rounded-full p-0.5 transition-colors duration-150 motion-reduce:transition-none',
            isOn ? 'bg-ink' : 'bg-ink/25',
          )}
        >
          <span
            className={cn(
              'size-4 rounded-full bg-surface-1 transition-transform duration-150 motion-reduce:transition-none',
              isOn && 'translate-x-3',
            )}
          />
        </span>
      </span>
    </button>
  )
}
