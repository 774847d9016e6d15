/*
 * Draws a volume slider from a range input and paints the filled part as a gradient that ends at
 * the value: 0.25 fills the first 25%. It keeps no value, so the caller has to pass the new
 * `volume` back for the slider to move.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

export function SoundVolume({
  volume,
  onChange,
  className,
}: {
  /** From 0 to 1. */
  volume: number
  /**
   * Called during a drag as well, not just on release.
   */
  onChange: (volume: number) => void
  className?: string
}) {
  const copy = useStudioCopy()
  return (
    <input
      type="range"
      aria-label={copy('Audio volume')}
      min={0}
      max={1}
      step={0.01}
      value={volume}
      onChange={({ target }) => onChange(target.valueAsNumber)}
      style={{
        backgroundImage: `linear-gradient(to right, var(--color-ink-2) ${volume * 100}%, transparent 0)`,
      }}
      className={cn(
        // The track is the middle of a taller area, which is easier to hit.
        'h-4 cursor-pointer appearance-none rounded-full bg-ink/20 bg-clip-content py-1.5',
        '[&::-webkit-slider-thumb]:size-2.5 [&::-webkit-slider-thumb]:appearance-none',
        '[&::-webkit-slider-thumb]:rounded-full [&::-webkit-slider-thumb]:bg-ink',
        className,
      )}
    />
  )
}
