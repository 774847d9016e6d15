import { toast } from '@/frontend/components/ui/toast'
import { useUnsavedScriptNotice } from '@/frontend/components/writing/texts/use-unsaved-script-notice'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { useChapterScriptDraft } from '@/frontend/lib/books/chapters/use-chapter-script-draft'
import {
  useMakeRoomForPanelImages,
  useRemoveChapterPanelImage,
} from '@/frontend/lib/books/chapters/use-panel-images'
import { useShiftPanelLinks } from '@/frontend/lib/books/page-editor/use-shift-panel-links'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import {
  mostUrgent,
  scriptSaveStatus,
  type WriterSaveStatus,
} from '@/frontend/lib/writing/scripts/script-status'
import { normalizePanelScript } from '@/frontend/lib/writing/texts/normalize-panel-script'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'

/** The script of a chapter that somebody writes, and the pictures of its panels, which move along with them. */
export function useChapterScriptWriter(address: ChapterAddress, bookFormat: string | null | undefined) {
  const copy = useStudioCopy()
  const writing = useChapterScriptDraft(address, { retries: true, tellFailure: useUnsavedScriptNotice() })
  const removal = useRemoveChapterPanelImage()
  const insertion = useMakeRoomForPanelImages()
  const links = useShiftPanelLinks()
  const isComic = !isProseBook(bookFormat)
  const hasPanels = isComic || parsePanelScript(writing.text).length > 0
  return {
    ...writing,
    isComic,
    /** Whether it is written in panels; otherwise it is prose. */
    hasPanels,
    isUnreadable: writing.isUnread && !writing.isOpen,
    status: mostUrgent(scriptSaveStatus(writing), statusOf(removal), statusOf(insertion), statusOf(links)),
    onPanelRemoved: (removedIndex: number) => {
      removal.mutate({ ...address, removedIndex })
      links.mutate({ address, shift: { place: removedIndex, removed: 1 } })
    },
    onPanelsInserted: (place: number, added: number) => {
      insertion.mutate({ ...address, place, added })
      links.mutate({ address, shift: { place, added } })
    },
    // Nothing else tells a model that a comic is written in panels.
    textForRavo: isComic && !writing.text.trim() ? '# Panel 1:' : writing.text,
    /** Puts a text of the assistant in place of the present one, which stays as a version. */
    takeOver: async (text: string) => {
      if (!text.trim()) return
      if (await writing.replace(hasPanels ? normalizePanelScript(text) : text)) return
      toast.error(copy('Your own text couldn’t be saved, so Ravo’s didn’t replace it.'))
    },
  }
}

export type ChapterScriptWriter = ReturnType<typeof useChapterScriptWriter>

interface PictureMove {
  isPending: boolean
  isError: boolean
  /** Tries that came to nothing. */
  failureCount: number
}

function statusOf({ isPending, isError, failureCount }: PictureMove): WriterSaveStatus {
  if (isError || (isPending && failureCount > 0)) return 'error'
  return isPending ? 'saving' : 'saved'
}
