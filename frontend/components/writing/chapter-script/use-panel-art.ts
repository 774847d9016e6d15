import { useState } from 'react'
import { untilStored } from '@/frontend/lib/autosave/unsaved-work'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { movePanelImages } from '@/frontend/lib/books/chapters/panel-images'
import { replacedPanels } from '@/frontend/lib/books/chapters/replaced-panels'
import { useChapter } from '@/frontend/lib/books/chapters/use-chapter'
import { followPanel, useSetChapterPanelImage } from '@/frontend/lib/books/chapters/use-panel-images'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import { useMediaUpload } from '@/frontend/lib/media/media-operations'

/** While an earlier version is only shown, the stored pictures lie beside the panels of the draft. */
export interface ShownScript {
  text: string
  hiddenDraft?: string
}

interface PanelArtState {
  isSaving?: boolean
  /** What went wrong last. */
  error?: string
}

const notUploaded = text('Could not upload this image. Try again.')

/** The pictures of a chapter's panels, each by the panel's place from 0, and the ways to change them. */
export function usePanelArt(address: ChapterAddress, { text: script, hiddenDraft }: ShownScript) {
  const { universeId, projectId, chapterId } = address
  const { data: chapter } = useChapter(universeId, projectId, chapterId, true, 'book')
  const stored = chapter?.panel_images ?? {}
  const move = hiddenDraft === undefined ? undefined : replacedPanels(hiddenDraft, script)
  const images = move ? movePanelImages(stored, move) : stored
  const { mutateAsync: setImage } = useSetChapterPanelImage()
  const { mutateAsync: uploadFile } = useMediaUpload()
  const [states, setStates] = useState<Record<number, PanelArtState>>({})
  const show = (panel: number, state: PanelArtState) =>
    setStates((current) => ({ ...current, [panel]: state }))

  async function fill(panel: number, failure: string, findImage: () => Promise<string>) {
    const placeNow = followPanel(chapterId, panel)
    show(panel, { isSaving: true })
    try {
      const imageUrl = await findImage()
      const panelIndex = placeNow()
      if (panelIndex !== undefined) await setImage({ ...address, panelIndex, imageUrl })
      show(panel, {})
    } catch (error) {
      show(panel, { error: humanizeError(error, failure) })
      throw error
    }
  }

  return {
    imageOf: (panel: number) => images[panel],
    stateOf: (panel: number): PanelArtState => states[panel] ?? {},
    /** While a picture is being made, so that nobody orders it once more. */
    wait: (panel: number, isWaiting: boolean) => show(panel, { isSaving: isWaiting }),
    /** An empty address takes the picture away. */
    set: (panel: number, imageUrl: string) =>
      fill(panel, text('Could not save this image. Try again.'), async () => imageUrl),
    upload: (panel: number, file: File) =>
      untilStored(
        fill(panel, notUploaded, async () => {
          const { url } = await uploadFile({ file, entityType: 'book', entityId: projectId, universeId })
          if (!url) throw new Error(notUploaded)
          return url
        }),
      ),
  }
}
