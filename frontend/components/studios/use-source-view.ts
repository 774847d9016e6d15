import { useState } from 'react'
import type { GeneratedMedia, GeneratedOutput } from '@/frontend/lib/generations/generated-output'

/** Whether the stage shows what is being changed: at first, and until the next result or a person's choice. */
export function useSourceView(outputs: readonly GeneratedOutput[], mediaType: GeneratedMedia['type']) {
  const newest = outputs.find(({ media }) => media?.type === mediaType)?.id ?? 'none'
  const [newestThen, setNewestThen] = useState<string | undefined>(newest)
  return {
    isSourceShown: newestThen === newest,
    showSource: () => setNewestThen(newest),
    showResults: () => setNewestThen(undefined),
  }
}
