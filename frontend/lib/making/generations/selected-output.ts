import { useState } from 'react'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { GeneratedMedia, GeneratedOutput } from './generated-output'

interface Selection {
  chosen: string | null
  /** When the newest take of that moment was made. */
  newestThen: number
}

/**
 * The result on the stage: a new take comes to the front, a person's choice among the others stays. Each medium has
 * its own, which whoever comes back from a clip to its picture finds again.
 */
export function useSelectedOutput(outputs: GeneratedOutput[], mediaType?: GeneratedMedia['type']) {
  const medium = mediaType ?? 'any'
  const [selections, setSelections] = useState<Partial<Record<typeof medium, Selection>>>({})
  const { chosen = null, newestThen = -1 } = selections[medium] ?? {}
  const takes = outputs.filter(({ media }) => media && (!mediaType || media.type === mediaType))
  const urls = takes.flatMap(({ media }) => media?.urls.map(normalizeMediaUrl) ?? [])
  const newest = takes[0]?.createdAt ?? 0
  const isCurrent = chosen !== null && newest <= newestThen && urls.includes(chosen)
  return {
    selectedOutputUrl: isCurrent ? chosen : urls[0] || null,
    setSelectedOutputUrl: (url: string | null) =>
      setSelections((current) => ({
        ...current,
        [medium]: { chosen: url && normalizeMediaUrl(url), newestThen: newest },
      })),
  }
}
