import { isRecord } from '@/frontend/lib/values/json-record'

/** What a person looked at before they came to the assistant's own page. */
export interface LastWorkspaceHint {
  pathname: string
  subject: string
  /** The page as it is described to the assistant. */
  preamble: string
  suggestions: string[]
  universeId?: string
  /** Milliseconds since the epoch. */
  savedAt: number
}

const longestMs = 8 * 60 * 60 * 1000
const keyOf = (userId: string) => `ravo.last-workspace.${userId}`
const isWorkspace = (path: unknown): path is string =>
  typeof path === 'string' && path.startsWith('/studio') && !path.startsWith('/studio/agent')

export function saveLastWorkspaceHint(userId: string, hint: Omit<LastWorkspaceHint, 'savedAt'>) {
  if (!isWorkspace(hint.pathname)) return
  try {
    sessionStorage.setItem(keyOf(userId), JSON.stringify({ ...hint, savedAt: Date.now() }))
  } catch {
    return
  }
}

export function readLastWorkspaceHint(userId: string, now = Date.now()): LastWorkspaceHint | undefined {
  try {
    const hint: unknown = JSON.parse(sessionStorage.getItem(keyOf(userId)) ?? 'null')
    return isHint(hint) && hint.savedAt <= now && now - hint.savedAt <= longestMs ? hint : undefined
  } catch {
    return undefined
  }
}

function isHint(value: unknown): value is LastWorkspaceHint {
  return (
    isRecord(value) &&
    isWorkspace(value.pathname) &&
    typeof value.subject === 'string' &&
    typeof value.preamble === 'string' &&
    Array.isArray(value.suggestions) &&
    value.suggestions.every((suggestion) => typeof suggestion === 'string') &&
    typeof value.savedAt === 'number' &&
    (value.universeId === undefined || typeof value.universeId === 'string')
  )
}

/** The hint, where it belongs to the universe of the chat. A universe that somebody chose must be the hint's own. */
export function hintForUniverse(
  hint: LastWorkspaceHint | undefined,
  universeId: string | null | undefined,
  isChosen: boolean,
): LastWorkspaceHint | undefined {
  if (!hint || (!universeId && !isChosen)) return hint
  return universeId && hint.universeId === universeId ? hint : undefined
}
