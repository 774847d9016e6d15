import type { VideoModelCapability } from '../shots/shot-generation'

/** The formats that a Frame can have, as they are offered. */
export const frameSizeAspectLabels: Readonly<Record<string, string>> = {
  portrait_4_3: '3:4',
  landscape_16_9: '16:9',
  landscape_4_3: '4:3',
  square: '1:1',
  portrait_16_9: '9:16',
}

/** The lengths that a model makes, in whole seconds. */
export function modelDurationOptions({
  duration_options_sec = [],
  min_duration_sec: shortest,
  max_duration_sec: longest,
}: Pick<VideoModelCapability, 'duration_options_sec' | 'min_duration_sec' | 'max_duration_sec'>): number[] {
  if (duration_options_sec.length > 0) return duration_options_sec
  return Array.from({ length: Math.max(0, longest - shortest + 1) }, (_, index) => shortest + index)
}
