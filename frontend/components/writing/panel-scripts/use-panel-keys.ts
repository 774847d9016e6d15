import { useState } from 'react'
import { alignParagraphs } from '@/frontend/lib/autosave/align-paragraphs'

/**
 * Tells panels apart that have no names of their own: those behind a deleted one keep their fields and histories, and
 * whoever types in one stays there when somebody else adds another before it.
 */
export function usePanelKeys(texts: readonly string[]) {
  const [last, setLast] = useState<{ keys: readonly number[]; texts: readonly string[] }>({ keys: [], texts })
  const shown = last.keys.length === texts.length ? last : { keys: keysOf(texts, last), texts }
  if (shown !== last || texts.some((text, index) => text !== last.texts[index])) setLast({ ...shown, texts })
  return {
    keys: shown.keys,
    forgetKey: (index: number) =>
      setLast(({ keys, texts }) => ({ keys: keys.toSpliced(index, 1), texts: texts.toSpliced(index, 1) })),
  }
}

function keysOf(texts: readonly string[], last: { keys: readonly number[]; texts: readonly string[] }) {
  const kept = new Map(alignParagraphs(last.texts, texts).map(([before, now]) => [now, last.keys[before]]))
  const taken = new Set(kept.values())
  let unused = Math.max(-1, ...last.keys) + 1
  return texts.map((_, index) => {
    const former = last.keys[index]
    const key = kept.get(index) ?? (taken.has(former) ? undefined : former) ?? unused++
    taken.add(key)
    return key
  })
}
