import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'

/** The universe that a chat is about. */
export interface UniverseChoice {
  /** Null when the person chose none. */
  universeId: string | null
  /** Whether somebody chose it, so that it doesn't follow the page. */
  isExplicit: boolean
}

const keyOf = (userId: string, conversationId: string) => `ravo.context.${userId}.${conversationId}`

/** Forgets a universe that is gone, once that can be told. */
export function keepKnownUniverse(
  universeId: string | null | undefined,
  universes: readonly { id: string }[] | undefined,
  areLoaded: boolean,
): string | undefined {
  const isKnown = !areLoaded || universes?.some(({ id }) => id === universeId)
  return (isKnown && universeId) || undefined
}

export function parseRavoContextChoice(
  conversationUniverseId: string | null | undefined,
  stored: string | null | undefined,
): UniverseChoice {
  try {
    const choice: unknown = JSON.parse(stored ?? '')
    if (choice === null || typeof choice === 'string') return { universeId: choice, isExplicit: true }
  } catch {
    // Nothing was chosen here, or it can't be read any more.
  }
  return { universeId: conversationUniverseId || null, isExplicit: Boolean(conversationUniverseId) }
}

export function readRavoContextChoice(userId: string | undefined, conversationId: string) {
  return userId ? readLocalStorage(keyOf(userId, conversationId)) : null
}

export function saveRavoContextChoice(
  userId: string | undefined,
  conversationId: string | null | undefined,
  universeId: string | null,
) {
  if (userId && conversationId) writeLocalStorage(keyOf(userId, conversationId), JSON.stringify(universeId))
}
