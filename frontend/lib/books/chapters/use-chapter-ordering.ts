import { useOrdering } from '@/frontend/lib/writing/story-order/use-ordering'
import type { Chapter } from './chapter'

/** The chapters in their order, and a way to move one of them. `save` takes the whole list in its new order. */
export function useChapterOrdering(
  chapters: readonly Chapter[],
  save: (chapters: Chapter[]) => Promise<unknown>,
) {
  const { sorted: sortedChapters, move: moveChapter } = useOrdering(chapters, save)
  return { sortedChapters, moveChapter }
}
