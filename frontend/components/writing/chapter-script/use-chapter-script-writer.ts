import { toast } from '@/frontend/components/ui/toast'
import { useUnsavedScriptNotice } from '@/frontend/components/writing/texts/use-unsaved-script-notice'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { shiftedPanels } from '@/frontend/lib/books/chapters/panel-images'
import { useChapterScriptDraft } from '@/frontend/lib/books/chapters/use-chapter-script-draft'
import { useRemoveChapterPanelImage } from '@/frontend/lib/books/chapters/use-panel-images'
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
  const { panelImages, panelLinks } = writing
  const isComic = !isProseBook(bookFormat)
  const hasPanels = isComic || parsePanelScript(writing.text).length > 0
  return {
    ...writing,
    isComic,
    /** Whether it is written in panels; otherwise it is prose. */
    hasPanels,
    isUnreadable: writing.isUnread && !writing.isOpen,
    status: mostUrgent(scriptSaveStatus(writing), ...[removal, panelImages, panelLinks].map(statusOf)),
    onPanelRemoved: (removedIndex: number) => {
      removal.mutate({ ...address, removedIndex })
      panelLinks.mutate({ address, move: shiftedPanels({ place: removedIndex, removed: 1 }) })
    },
    onPanelsInserted: (place: number, added: number) => {
      const move = shiftedPanels({ place, added })
      panelImages.mutate({ ...address, move })
      panelLinks.mutate({ address, move })
    },
    /** For whoever changes the pictures of an earlier version that was only shown: it becomes the draft. */
    goOnFromVersion: () => {
      writing.takeUp()
      return writing.flush()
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
