import { useEffect, useState } from 'react'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { markUnsaved, useSaveOnLeaving } from '@/frontend/lib/autosave/unsaved-work'
import type { ChapterAddress } from '@/frontend/lib/chapters/chapter-requests'
import { useUpdateChapter } from '@/frontend/lib/chapters/use-chapter-mutations'
import type { WriterSaveStatus } from '@/frontend/lib/scripts/script-status'
import { untitledChapter } from '@/frontend/lib/writing/chapter-outline'

/** The title of a chapter, which is saved when somebody has done with its field. */
export function useChapterTitle(address: ChapterAddress, storedTitle: string) {
  const { mutateAsync: updateChapter, isPending: isRenaming } = useUpdateChapter()
  const [written, setWritten] = useState<string>()
  const [hasFailed, setHasFailed] = useState(false)
  const stored = storedTitle.trim() === untitledChapter ? '' : storedTitle.trim()
  const title = written?.trim() || stored
  const isUnsaved = title !== stored

  async function store(): Promise<boolean> {
    setHasFailed(false)
    try {
      if (isUnsaved) await updateChapter({ ...address, updatedData: { title } })
      return true
    } catch {
      setHasFailed(true)
      return false
    }
  }

  const work = useSteadyFunctions({ flush: store, leave: store })
  useSaveOnLeaving(work)
  useEffect(() => {
    markUnsaved(work, isUnsaved)
    return () => markUnsaved(work, false)
  }, [work, isUnsaved])

  return {
    /** What the field shows; empty while the chapter has no title of its own. */
    written: written ?? stored,
    title,
    isUnsaved,
    isRenaming,
    hasFailed,
    status: statusOf({ hasFailed, isRenaming, isUnsaved }),
    write: setWritten,
    /** For a field that is left: from then on it shows what is stored. */
    async finish() {
      if (await store()) setWritten((now) => (now === written ? undefined : now))
    },
    cancel() {
      setWritten(undefined)
      setHasFailed(false)
    },
  }
}

interface Renaming {
  hasFailed: boolean
  isRenaming: boolean
  isUnsaved: boolean
}

function statusOf({ hasFailed, isRenaming, isUnsaved }: Renaming): WriterSaveStatus {
  if (hasFailed) return 'error'
  if (isRenaming) return 'saving'
  return isUnsaved ? 'unsaved' : 'saved'
}
