import { queryClient } from '@/frontend/lib/cache/query-client'
import { queryKeys } from '@/frontend/lib/cache/query-keys'

/** Holds the time of the last save in the universe's editor, in milliseconds. */
const lastEditKey = (universeId: string) => `universe-edit-${universeId}`

/** The page of a universe reads it again when it finds this. */
export function markUniverseEdited(universeId: string): void {
  try {
    sessionStorage.setItem(lastEditKey(universeId), String(Date.now()))
  } catch {
    // It reads the universe again a little later by itself.
  }
}

/** Whether the universe was edited in the last `maxAge` milliseconds. It answers so once. */
export function takeUniverseEdit(universeId: string, maxAge = Number.POSITIVE_INFINITY): boolean {
  try {
    const saved = sessionStorage.getItem(lastEditKey(universeId))
    if (saved === null || Date.now() - Number.parseInt(saved, 10) >= maxAge) return false
    sessionStorage.removeItem(lastEditKey(universeId))
    return true
  } catch {
    // Without storage nobody left a word.
    return false
  }
}

/** Has all that was ever read of a universe read again, and whatever lists universes. */
export async function refreshUniverse(universeId: string): Promise<void> {
  const isOfUniverse = (part: unknown) => typeof part === 'string' && part.includes(universeId)
  try {
    await Promise.all([
      queryClient.invalidateQueries({ predicate: ({ queryKey }) => queryKey.some(isOfUniverse) }, failing),
      queryClient.invalidateQueries({ queryKey: queryKeys.universes() }, failing),
      queryClient.invalidateQueries({ queryKey: queryKeys.latest() }, failing),
    ])
  } catch (failure) {
    console.error('Error invalidating cache:', failure)
  }
}

const failing = { throwOnError: true }
