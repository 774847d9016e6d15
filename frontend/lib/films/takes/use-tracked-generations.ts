import { useCallback, useRef, useState } from 'react'
import { isRecord } from '@/frontend/lib/values/json-record'
import type { ShotGenerationRecord } from '../shots/shot-generation-record'

/** The last generation of each Shot, by the Shot's id. */
export type ShotGenerations = Readonly<Partial<Record<string, ShotGenerationRecord>>>

const storageKey = (storyboardId: string) => `tembrel:storyboard-generations:${storyboardId}`

/** Follows the generations of a sequence through reloads of the page. Each Shot has one at most. */
export function useTrackedGenerations(storyboardId: string) {
  const [generations, setGenerations] = useState(() => readGenerations(storyboardId))
  const latest = useRef(generations)
  const track = useCallback(
    (shotId: string, edit: (now: ShotGenerationRecord | undefined) => ShotGenerationRecord | undefined) => {
      latest.current = { ...latest.current, [shotId]: edit(latest.current[shotId]) }
      // At once: what is sent next may be on its way when the window is loaded anew.
      keepGenerations(storyboardId, latest.current)
      setGenerations(latest.current)
    },
    [storyboardId],
  )
  return { generations, track }
}

function readGenerations(storyboardId: string): ShotGenerations {
  try {
    const kept: unknown = JSON.parse(sessionStorage.getItem(storageKey(storyboardId)) ?? '{}')
    return Object.fromEntries(
      Object.entries(isRecord(kept) ? kept : {}).flatMap(([shotId, generation]) =>
        isGeneration(generation) ? [[shotId, leftBehind(generation)]] : [],
      ),
    )
  } catch {
    return {}
  }
}

/** Whoever awaited the answer is gone. */
const leftBehind = (generation: ShotGenerationRecord): ShotGenerationRecord =>
  generation.answer ? { ...generation, answer: 'lost' } : generation

function isGeneration(value: unknown): value is ShotGenerationRecord {
  return (
    isRecord(value) &&
    typeof value.operationId === 'string' &&
    (value.mediaType === 'image' || value.mediaType === 'video') &&
    (value.status === 'pending' || value.status === 'succeeded' || value.status === 'failed') &&
    [undefined, 'awaited', 'lost'].includes(value.answer as undefined) &&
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
