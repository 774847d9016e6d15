import { useState } from 'react'
import { untitledChapter } from '@/frontend/lib/books/chapters/chapter-outline'
import { firstPages } from '@/frontend/lib/books/chapters/first-pages'
import { useCreateChapter } from '@/frontend/lib/books/chapters/use-chapter-mutations'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'

interface NewChapterOptions {
  universeId: string
  projectId: string
  /** Where a chapter is written. */
  hrefOf: (chapterId: string) => string
  /** Saves the text that is open. False when that fails: the person then stays with it. */
  saveText: () => Promise<boolean>
}

/** Adds a chapter to the book and opens it, ready to be named. */
export function useNewChapter({ universeId, projectId, hrefOf, saveText }: NewChapterOptions) {
  const router = useRouter()
  const { project: book } = useProject(universeId, projectId, 'book')
  const { mutateAsync: createChapter } = useCreateChapter('book')
  const [isCreating, setIsCreating] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)

  async function create() {
    if (!book || isCreating) return
    setHasFailed(false)
    setIsCreating(true)
    try {
      if (!(await saveText())) return
      const { id } = await createChapter({
        universeId,
        projectId,
        title: untitledChapter,
        pages: firstPages(book),
      })
      router.push(hrefOf(id))
    } catch {
      setHasFailed(true)
    } finally {
      setIsCreating(false)
    }
  }
  return { create, isReady: book !== undefined, isCreating, hasFailed }
}
