import { useState } from 'react'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { GeneratedMedia, GeneratedOutput } from './generated-output'

interface Selection {
  chosen: string | null
  /** The newest take when it was chosen. */
  newestThen: string
}

/**
 * The result on the stage: a new take comes to the front, a person's choice among the others stays. Each medium has
 * its own, which whoever comes back from a clip to its picture finds again.
 */
export function useSelectedOutput(outputs: GeneratedOutput[], mediaType?: GeneratedMedia['type']) {
  const medium = mediaType ?? 'any'
  const [selections, setSelections] = useState<Partial<Record<typeof medium, Selection>>>({})
  const { chosen = null, newestThen } = selections[medium] ?? {}
  const urls = outputs.flatMap(({ media }) =>
    media && (!mediaType || media.type === mediaType) ? media.urls.map(normalizeMediaUrl) : [],
  )
  const [newest = ''] = urls
  const isCurrent = chosen !== null && newestThen === newest && urls.includes(chosen)
  return {
    selectedOutputUrl: isCurrent ? chosen : newest || null,
    setSelectedOutputUrl: (url: string | null) =>
      setSelections((current) => ({
        ...current,
        [medium]: { chosen: url && normalizeMediaUrl(url), newestThen: newest },
      })),
  }
}
