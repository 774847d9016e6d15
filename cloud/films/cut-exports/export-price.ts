import type { CutExportQuote, ExportQuality } from '@/frontend/lib/films/cut-exports/cut-export'

const dollarsPerSecond = 0.05 / 60

const qualityFactors: Record<ExportQuality, number> = { draft: 1, standard: 1, high: 1.5 }

export interface FilmMeasures {
  width: number
  height: number
  fps: number
  /** In seconds. */
  duration: number
  quality: ExportQuality
}

/**
 * A second of Full HD at 30 frames takes a second of the month's allowance, what is more than that takes more. Both
 * the allowance and what is used of it are in seconds.
 */
export function exportPrice(
  { width, height, fps, duration, quality }: FilmMeasures,
  { allowance, used }: { allowance: number; used: number },
): Pick<CutExportQuote, 'cost_usd' | 'multiplier' | 'seconds' | 'allowance_seconds' | 'remaining_seconds'> {
  const larger = Math.max(1, (width * height) / (1920 * 1080))
  const multiplier = larger * Math.max(1, fps / 30) * qualityFactors[quality]
  // Lengths are sums of rounded times, which may lie a hair above a whole second.
  const seconds = Math.ceil(duration * multiplier - 0.001)
  const remaining = Math.max(0, allowance - used)
  const cost = Math.max(0, seconds - remaining) * dollarsPerSecond
  return {
    cost_usd: Math.round(cost * 1_000_000) / 1_000_000,
    multiplier,
    seconds,
    allowance_seconds: allowance,
    remaining_seconds: remaining,
  }
}
