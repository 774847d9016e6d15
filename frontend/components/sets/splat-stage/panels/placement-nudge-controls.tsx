/*
 * Offers sliders for side, depth, turn and size, with movement measured along the model's own
 * directions and not the world axes. Changes leave at once as patches through onChange. Side and
 * depth go through SlideRow, which turns a slider value into a distance that slide hands to
 * nudgeOnGround, while turn and size set absolute values within fixed limits.
 */
import { type KeyboardEventHandler, useState } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GroundPlane } from '@/frontend/lib/sets/stages/ground-plane'
import { nudgeOnGround } from '@/frontend/lib/sets/stages/plane'
import type { StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import { wholeTurn } from '@/frontend/lib/sets/stages/staging'
import { dot, type Vector } from '@/frontend/lib/space/vector'
import { clamp } from '@/frontend/lib/values/clamp'
import { NudgeSliderRow } from './nudge-slider-row'

/**
 * How far a slide range extends to either side of its middle, so one drag moves a model by 1.25 at
 * most.
 */
const reach = 1.25
/**
 * Used for position and for scale: a press on a button changes either by 0.01.
 */
const fineStep = 0.01
const degree = Math.PI / 180
/**
 * Limits of the size row only. The inspector also takes other scales, such as 4 for an item, and
 * the next change made here brings such a scale back into range.
 */
const sizes = { character: { min: 0.12, max: 1.5 }, item: { min: 0.08, max: 3 } }

interface PlacementNudgeControlsProps {
  placement: StagePlacement
  groundPlane: GroundPlane
  onChange: (patch: Partial<StagePlacement>) => void
  onKeyDown?: KeyboardEventHandler
  showTitle?: boolean
}

/** Moves, turns and scales a model as seen by whom it shows. */
export function PlacementNudgeControls({
  placement,
  groundPlane,
  onChange,
  onKeyDown,
  showTitle = true,
}: PlacementNudgeControlsProps) {
  const copy = useStudioCopy()
  const { entityName, entityType, position, rotationY: yaw, scale } = placement
  // With forward, a pair of level unit vectors for the current yaw: at 0 they point along +X and
  // +Z, after a quarter turn along −Z and +X. They serve to measure the slider values; the
  // movement itself is worked out by nudgeOnGround.
  const right: Vector = [Math.cos(yaw), 0, -Math.sin(yaw)]
  const forward: Vector = [Math.sin(yaw), 0, Math.cos(yaw)]
  const slide = (side: number, ahead: number) => {
    // A change too small to matter is dropped, so a slider event without real movement makes no
    // edit.
    if (Math.abs(side) + Math.abs(ahead) < 1e-6) return
    onChange({ position: nudgeOnGround(position, groundPlane, yaw, side, ahead) })
  }
  // A turn made here also sets facingMode to 'fixed', as typing an angle in the inspector does.
  const turn = (angle: number) => onChange({ rotationY: wholeTurn(angle), facingMode: 'fixed' })
  const size = sizes[entityType]
  // Keeps scale and baseScale equal: 0.05 asked for a character becomes 0.12 in both.
  const resize = (value: number) => {
    const next = clamp(value, size.min, size.max)
    onChange({ scale: next, baseScale: next })
  }
  // Side and depth show the position projected on right and forward: [3, 0, 1] at yaw 0 gives 3
  // and 1. Turning the model therefore changes both numbers although it stays in place.
  return (
    <div role="group" aria-label={entityName} className="flex flex-col">
      {showTitle && <h4 className="mb-1 truncate text-ui-13 font-medium">{entityName}</h4>}
      <SlideRow
        label={copy('Side')}
        hint={copy('Slide left or right relative to the character')}
        value={dot(position, right)}
        onSlide={(way) => slide(way, 0)}
        onKeyDown={onKeyDown}
      />
      <SlideRow
        label={copy('Depth')}
        hint={copy('Slide forward or back relative to the character')}
        value={dot(position, forward)}
        onSlide={(way) => slide(0, way)}
        onKeyDown={onKeyDown}
      />
      <NudgeSliderRow
        label={copy('Turn')}
        hint={copy('Turn the character in place')}
        value={wholeTurn(yaw)}
        min={0}
        max={2 * Math.PI}
        step={degree}
        onChange={turn}
        onFineTune={(direction) => turn(clamp(wholeTurn(yaw) + direction * degree, 0, 2 * Math.PI))}
        formatValue={(angle) => `${Math.round(angle / degree)}°`}
        onKeyDown={onKeyDown}
      />
      <NudgeSliderRow
        label={copy('Size of a model')}
        hint={copy('Scale the asset on stage')}
        value={scale}
        {...size}
        step={fineStep}
        onChange={resize}
        formatValue={(value) => `${value.toFixed(2)}×`}
        onKeyDown={onKeyDown}
      />
    </div>
  )
}

interface SlideRowProps {
  label: string
  hint: string
  value: number
  /** How far it is to go from there. */
  onSlide: (way: number) => void
  onKeyDown?: KeyboardEventHandler
}

/** Has no ends: its range lies around the present place. */
function SlideRow({ value, onSlide, ...row }: SlideRowProps) {
  // A range that moved during a drag would carry the model away from the pointer.
  const [held, setHeld] = useState<number>()
  // At rest the range follows the value, so the thumb sits in the middle. During a drag it stays
  // where it was at the press: from 2.00 it spans 0.75 to 3.25.
  const middle = held ?? value
  const hold = () => {
    setHeld(value)
    // One signal removes all three listeners, whichever event comes first. They are on the window,
    // so letting go outside the slider also ends the hold.
    const end = new AbortController()
    const release = () => {
      end.abort()
      setHeld(undefined)
    }
    for (const type of ['pointerup', 'pointercancel', 'blur']) {
      addEventListener(type, release, { signal: end.signal })
    }
  }
  // The slider reports a place but onSlide wants a distance, so the present value is subtracted:
  // 2.30 from 2.00 sends 0.30. Once the moved value comes back in, the next event of the same drag
  // is measured from there. Passing onFineTune keeps the buttons enabled without end.
  return (
    <NudgeSliderRow
      {...row}
      value={value}
      min={middle - reach}
      max={middle + reach}
      step={fineStep}
      onChange={(next) => onSlide(next - value)}
      onFineTune={(direction) => onSlide(direction * fineStep)}
      formatValue={(shown) => shown.toFixed(2)}
      onPointerDown={hold}
    />
  )
}
