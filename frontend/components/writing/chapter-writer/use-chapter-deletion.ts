import { useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { useListWith } from '@/frontend/components/writing/writer-frame/use-list-with'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { useDeleteChapter } from '@/frontend/lib/books/chapters/use-chapter-mutations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useRouter } from '@/frontend/lib/navigation/navigation'

interface OpenChapter extends ChapterAddress {
  chapters: readonly Chapter[]
  /** Where the person goes when the open chapter is deleted. */
  backHref: string
}

export type ChapterDeletion = ReturnType<typeof useChapterDeletion>

/** Deletes chapters of a book while one of them is open. */
export function useChapterDeletion({ chapters, backHref, ...address }: OpenChapter) {
  const { universeId, projectId, chapterId } = address
  const copy = useStudioCopy()
  const router = useRouter()
  const { mutateAsync: deleteChapter } = useDeleteChapter('book')
  const [asked, setAsked] = useState<Pick<Chapter, 'id' | 'title'>>()
  const [deletedId, setDeletedId] = useState<string>()

  const last = useListWith(chapters, chapterId)
  const list = deletedId === chapterId ? last : chapters

  return {
    /** The open chapter, also while it is being deleted. */
    chapter: list.find(({ id }) => id === chapterId),
    /** The chapter about which the person is asked. */
    asked,
    ask: setAsked,
    cancel: () => setAsked(undefined),
    confirm: async () => {
      if (!asked) return true
      const { id } = asked
      setDeletedId(id)
      try {
        await deleteChapter({ universeId, projectId, chapterId: id })
      } catch {
        toast.error(copy('Could not delete the chapter. Please try again.'))
        return false
      }
      if (id === chapterId) router.replace(backHref)
      return true
    },
  }
}
