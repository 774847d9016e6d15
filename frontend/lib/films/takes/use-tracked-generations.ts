import { useCallback, useState } from 'react'
import { isRecord } from '@/frontend/lib/values/json-record'
import type { ShotGenerationRecord } from '../shots/shot-generation-record'

/** The last generation of each Shot, by the Shot's id. */
export type ShotGenerations = Readonly<Partial<Record<string, ShotGenerationRecord>>>

const storageKey = (storyboardId: string) => `tembrel:storyboard-generations:${storyboardId}`

/** Follows the generations of a sequence through reloads of the page. Each Shot has one at most. */
export function useTrackedGenerations(storyboardId: string) {
  const [generations, setGenerations] = useState(() => readGenerations(storyboardId))
  const track = useCallback(
    (shotId: string, edit: (now: ShotGenerationRecord | undefined) => ShotGenerationRecord | undefined) =>
      setGenerations((now) => {
        const next = { ...now, [shotId]: edit(now[shotId]) }
        keepGenerations(storyboardId, next)
        return next
      }),
    [storyboardId],
  )
  return { generations, track }
}

function readGenerations(storyboardId: string): ShotGenerations {
  try {
    const kept: unknown = JSON.parse(sessionStorage.getItem(storageKey(storyboardId)) ?? '{}')
    return Object.fromEntries(
      Object.entries(isRecord(kept) ? kept : {}).filter(([, generation]) => isGeneration(generation)),
    ) as ShotGenerations
  } catch {
    return {}
  }
}

function isGeneration(value: unknown): value is ShotGenerationRecord {
  return (
    isRecord(value) &&
    typeof value.operationId === 'string' &&
    (value.mediaType === 'image' || value.mediaType === 'video') &&
    (value.status === 'pending' || value.status === 'succeeded' || value.status === 'failed') &&
    ['string', 'undefined'].includes(typeof value.error) &&
    ['string', 'undefined'].includes(typeof value.resultUrl)
  )
}

function keepGenerations(storyboardId: string, generations: ShotGenerations): void {
  try {
    sessionStorage.setItem(storageKey(storyboardId), JSON.stringify(generations))
  } catch {
    // Without storage they are followed until the page is loaded again.
  }
}
