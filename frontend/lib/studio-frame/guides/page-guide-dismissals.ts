/** The part of the browser's local storage that dismissals need. Any of it may throw. */
export type GuideStorage = Pick<Storage, 'length' | 'key' | 'getItem' | 'setItem' | 'removeItem'>

type UserKey = string | null | undefined

const prefix = 'tembrel-studio-tour:v3'
/** Entries under the product's former name still count. */
const formerPrefix = 'velmora-studio-tour:v3'
const dismissed = 'dismissed'

/** Notes on this device that a person has seen a guide; a storage that refuses is passed over. */
export function markPageGuideDismissed(storage: GuideStorage | undefined, userKey: UserKey, guideId: string) {
  try {
    storage?.setItem(pageGuideDismissalKey(prefix, userKey, guideId), dismissed)
    storage?.removeItem(pageGuideDismissalKey(formerPrefix, userKey, guideId))
  } catch {
    return
  }
}

export function isPageGuideDismissedLocally(
  storage: GuideStorage | undefined,
  userKey: UserKey,
  guideId: string,
): boolean {
  try {
    if (storage?.getItem(pageGuideDismissalKey(prefix, userKey, guideId)) === dismissed) return true
    if (storage?.getItem(pageGuideDismissalKey(formerPrefix, userKey, guideId)) !== dismissed) return false
  } catch {
    return false
  }
  markPageGuideDismissed(storage, userKey, guideId)
  return true
}

/** The guides that this person has dismissed on this device. */
export function listDismissedPageGuides(storage: GuideStorage | undefined, userKey: UserKey): string[] {
  const beginnings = [prefix, formerPrefix].map((name) => `${name}:${encodedUser(userKey)}:`)
  try {
    const keys = Array.from({ length: storage?.length ?? 0 }, (_, index) => storage?.key(index) ?? '')
    const guideIds = keys
      .filter((key) => storage?.getItem(key) === dismissed)
      .flatMap((key) =>
        beginnings.filter((beginning) => key.startsWith(beginning)).map(({ length }) => key.slice(length)),
      )
      .map(decoded)
    return [...new Set(guideIds)].filter(Boolean)
  } catch {
    return []
  }
}

/** Both parts are encoded, so that a colon always divides them. */
export function pageGuideDismissalKey(prefix: string, userKey: UserKey, guideId: string) {
  return `${prefix}:${encodedUser(userKey)}:${encodeURIComponent(guideId.trim() || 'studio-generic')}`
}

const encodedUser = (userKey: UserKey) => encodeURIComponent(userKey?.trim() || 'anonymous')

function decoded(guideId: string) {
  try {
    return decodeURIComponent(guideId)
  } catch {
    return ''
  }
}
