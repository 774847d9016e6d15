import { randomUUID } from 'node:crypto'
import type { WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { resolvePanelPromptSource } from '@/frontend/lib/books/page-editor/panel-prompt'
import {
  getPanelReadingOrder,
  panelDisplayName,
  readingDirectionForFormat,
} from '@/frontend/lib/books/pages/panels'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'

export interface PanelPicture {
  layerId: string
  page: number
  /** Its place on the page, from 1. */
  number: number
  /** As the Studio calls the panel: "Panel 3", or its own name. */
  label: string
  hasArt: boolean
  picture: WaitingPicture
}

export const pagesOf = ({ fields }: StoredRecord) => (fields.pages ?? []) as ChapterPage[]

/** What the panels of a chapter are to show, as their parts of the script tell it, in reading order. */
export function panelPictures(chapter: StoredRecord, book: StoredRecord, script: string): PanelPicture[] {
  const direction = readingDirectionForFormat(sentText(book.fields.format))
  const panels = pagesOf(chapter).flatMap((page, at) =>
    getPanelReadingOrder(page, direction).map((panel) => ({ ...panel, page: at + 1 })),
  )
  const written = parsePanelScript(script)
  const ids = panels.map(({ layer }) => layer.id)
  return panels.flatMap(({ layer, number, hasArt, page }) => {
    const { prompt } = resolvePanelPromptSource(layer, written, ids)
    if (!prompt) return []
    const picture: WaitingPicture = {
      id: randomUUID(),
      prompt,
      references: [],
      // Each model takes the nearest that it can make.
      shape: `${layer.width}:${layer.height}`,
      owner: {
        universeId: book.universeId ?? undefined,
        projectId: book.id,
        entityType: 'book',
        entityId: book.id,
      },
      // A picture that is there stays. The new one waits in the book's gallery.
      places: hasArt
        ? { galleries: [book.id] }
        : { galleries: [], panel: { chapterId: chapter.id, layerId: layer.id } },
    }
    return { layerId: layer.id, page, number, label: panelDisplayName(layer, number), hasArt, picture }
  })
}
