import { useState } from 'react'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import type { GeneratedMedia, GeneratedOutput } from './generated-output'

/** The result on the stage: a new take comes to the front, a person's choice among the others stays. */
export function useSelectedOutput(outputs: GeneratedOutput[], mediaType?: GeneratedMedia['type']) {
  const [{ chosen, newestThen }, setSelection] = useState<{ chosen: string | null; newestThen: string }>({
    chosen: null,
    newestThen: '',
  })
  const urls = outputs.flatMap(({ media }) =>
    media && (!mediaType || media.type === mediaType) ? media.urls.map(normalizeMediaUrl) : [],
  )
  const [newest = ''] = urls
  const isCurrent = chosen !== null && newestThen === newest && urls.includes(chosen)
  return {
    selectedOutputUrl: isCurrent ? chosen : newest || null,
    setSelectedOutputUrl: (url: string | null) =>
      setSelection({ chosen: url && normalizeMediaUrl(url), newestThen: newest }),
  }
}
