import { cn } from '@/frontend/lib/styling/cn'

const tones = {
  brand: 'bg-linear-to-t from-[#5aa9ff] to-[#7a68ff]',
  ink: 'bg-ink',
}

export type SoundBarsTone = keyof typeof tones

/** A waveform whose played part is coloured; a thin line until it is known. */
export function SoundBars({
  heights,
  played,
  tone,
}: {
  /** From 0 to 1. */
  heights: readonly number[]
  /** The share that was played. */
  played: number
  tone: SoundBarsTone
}) {
  if (heights.length === 0) return <span className="h-px w-full bg-ink/25" />
  const last = Math.max(1, heights.length - 1)
  return heights.map((height, index) => (
    <span
      // oxlint-disable-next-line react/no-array-index-key -- A bar is its place.
      key={index}
      style={{ height: `${Math.max(4, height * 100)}%` }}
      className={cn(
        'max-w-2 min-w-0 flex-1 rounded-full',
        index / last <= played ? tones[tone] : 'bg-ink/25',
      )}
    />
  ))
}
