import type { Chapter } from '@/frontend/lib/chapters/chapter'
import type { ScriptBundle } from '@/frontend/lib/scripts/script-records'
import { chapterScriptText } from '@/frontend/lib/writing/chapter-outline'
import { countWords } from '@/frontend/lib/writing/counts'

/** How many words each chapter has, by its id. Null stands for one that isn't written; those that weren't read are missing. */
export type WrittenWords = ReadonlyMap<string, number | null>

export function writtenWords(
  chapters: readonly Chapter[],
  scripts: ReadonlyMap<string, ScriptBundle | null>,
): WrittenWords {
  return new Map(
    chapters.flatMap(({ id }) => {
      const script = scripts.get(id)
      if (!script) return []
      const text = chapterScriptText(script).trim()
      return [[id, text ? countWords(text) : null] as const]
    }),
  )
}
