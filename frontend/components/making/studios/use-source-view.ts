import { useState } from 'react'
import type { GeneratedMedia, GeneratedOutput } from '@/frontend/lib/making/generations/generated-output'

/** Whether the stage shows what is being changed: at first, and until the next result or a person's choice. */
export function useSourceView(outputs: readonly GeneratedOutput[], mediaType: GeneratedMedia['type']) {
  const newest = outputs.find(({ media }) => media?.type === mediaType)?.createdAt ?? 0
  const [newestThen, setNewestThen] = useState<number | undefined>(newest)
  return {
    // Once the newest was deleted, an older one comes first and is no news.
    isSourceShown: newestThen !== undefined && newest <= newestThen,
    showSource: () => setNewestThen(newest),
    showResults: () => setNewestThen(undefined),
  }
}
