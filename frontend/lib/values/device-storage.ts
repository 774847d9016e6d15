/**
 * The preferences that a device keeps. A browser may refuse its storage, or have it full:
 * a value then lasts as long as the page.
 */
export function readLocalStorage(key: string) {
  try {
    return localStorage.getItem(key)
  } catch {
    return null
  }
}

export function writeLocalStorage(key: string, text: string) {
  try {
    localStorage.setItem(key, text)
  } catch {
    return
  }
}

export function removeLocalStorage(key: string) {
  try {
    localStorage.removeItem(key)
  } catch {
    return
  }
}

/** Removes all entries whose names begin like this. */
export function removeStoredUnder(prefix: string) {
  try {
    for (const key of Object.keys(localStorage)) if (key.startsWith(prefix)) localStorage.removeItem(key)
  } catch {
    return
  }
}
