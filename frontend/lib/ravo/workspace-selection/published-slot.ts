import { useEffect, useSyncExternalStore } from 'react'

/** One thing that the open page tells to what stands beside it. Whoever reads it is only drawn anew when it changes. */
export interface PublishedSlot<Content> {
  use: () => Content
  /** Gives the way to take it back, which does nothing once something else was published. */
  publish: (content: Content) => () => void
}

export function createPublishedSlot<Content>(none: Content): PublishedSlot<Content> {
  let published = none
  const readers = new Set<() => void>()

  function set(content: Content) {
    published = content
    for (const update of readers) update()
  }

  function follow(update: () => void) {
    readers.add(update)
    return () => readers.delete(update)
  }

  return {
    use: () => useSyncExternalStore(follow, () => published),
    publish(content) {
      set(content)
      return () => {
        // Another page may have opened before this one closed.
        if (published === content) set(none)
      }
    },
  }
}

/** Publishes a record for as long as a page is open. One that still reads the same is not published anew. */
export function usePublished<Content extends object>(
  slot: PublishedSlot<Content | undefined>,
  content: Content | undefined,
) {
  const described = JSON.stringify(content)
  useEffect(() => (described ? slot.publish(JSON.parse(described) as Content) : undefined), [slot, described])
}
