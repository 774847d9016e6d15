import { useOpenTitle } from '@/frontend/lib/autosave/use-open-title'
import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { useUpdateChapter } from '@/frontend/lib/books/chapters/use-chapter-mutations'

/** The title of a chapter, empty while it has none of its own. It is saved when somebody has done with its field. */
export function useChapterTitle(address: ChapterAddress, storedTitle: string) {
  const { mutateAsync: updateChapter } = useUpdateChapter('book')
  return useOpenTitle({
    key: `chapter/${address.chapterId}`,
    stored: storedTitle.trim() === untitledChapter ? '' : storedTitle.trim(),
    delay: false,
    save: (title) => updateChapter({ ...address, updatedData: { title } }),
  })
}
