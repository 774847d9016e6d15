/*
 * Wraps a range input and paints its fill as a background gradient, worked out from the value prop
 * at each render. Without that prop the slider looks empty. A style passed in is spread last, so
 * it can replace the gradient.
 */
import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

type EditorSliderProps = Omit<ComponentProps<'input'>, 'type'>

const sliderClass =
  'h-2 w-full cursor-pointer appearance-none rounded-full bg-ink/15 hover:bg-ink/20 disabled:cursor-not-allowed ' +
  'disabled:opacity-60 [&::-webkit-slider-thumb]:size-4 [&::-webkit-slider-thumb]:appearance-none ' +
  '[&::-webkit-slider-thumb]:rounded-full [&::-webkit-slider-thumb]:border-2 ' +
  '[&::-webkit-slider-thumb]:border-surface-1 [&::-webkit-slider-thumb]:bg-ink ' +
  '[&::-webkit-slider-thumb]:shadow-raised'

/** A slider whose track fills up to the thumb, the stronger the further it has come. */
export function EditorSlider({ className, style, ...input }: EditorSliderProps) {
  return (
    <input
      {...input}
      type="range"
      className={cn(sliderClass, className)}
      style={{ backgroundImage: sliderFill(input), ...style }}
    />
  )
}

export function sliderFill({ min = 0, max = 100, value = min }: EditorSliderProps): string {
  const [low, high, wanted] = [Number(min), Number(max), Number(value)]
  // Attributes may come as strings: '7' on a range from '0' to '1' is held at 1, and 'x' counts as
  // the low end.
  const reached = Number.isFinite(wanted) ? Math.min(Math.max(wanted, low), high) : low
  // A range whose ends meet would divide by zero, so it counts as empty.
  const percent = high === low ? 0 : ((reached - low) / (high - low)) * 100
  // Follows the percentage, but stays between 0.08 and 0.95: half way gives 0.50.
  const strength = Math.min(Math.max(percent / 100, 0.08), 0.95)
  const fill = `rgb(from var(--color-ink) r g b / ${strength.toFixed(2)})`
  return `linear-gradient(to right, ${fill} ${percent}%, transparent ${percent}%)`
}
