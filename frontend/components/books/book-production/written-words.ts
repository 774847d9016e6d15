import { pagesShowText } from '@/frontend/lib/books/book-production/pages-show-text'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import {
  chapterScriptText,
  chapterTitle,
  untitledChapter,
} from '@/frontend/lib/books/chapters/chapter-outline'
import { countWords } from '@/frontend/lib/language/counts'
import type { ScriptBundle } from '@/frontend/lib/records/script-records'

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

/** The chapters, in their order, whose pages print something else than what is written. */
export function findOutdatedPages(
  chapters: readonly Chapter[],
  scripts: ReadonlyMap<string, ScriptBundle | null>,
): string[] {
  return chapters.flatMap((chapter, index) => {
    const text = chapterScriptText(scripts.get(chapter.id) ?? null)
    const name = chapterTitle(chapter)
    const title = name === untitledChapter ? '' : name
    return text.trim() && !pagesShowText(chapter.pages, { text, title, number: index + 1 })
      ? [chapter.id]
      : []
  })
}
