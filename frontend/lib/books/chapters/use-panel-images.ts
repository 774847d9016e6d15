import { type QueryClient, useMutation } from '@tanstack/react-query'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { changeRecord, plainFailure } from '@/frontend/lib/api/record-request'
import { RequestError } from '@/frontend/lib/api/request-error'
import { changeAddress, recordInRefusal } from '@/frontend/lib/api/seen-state'
import { isSameWritten } from '@/frontend/lib/autosave/same-written'
import { markUnsaved } from '@/frontend/lib/autosave/unsaved-work'
import type { Chapter } from './chapter'
import { cachedChapter, chapterKey, editCachedChapter, stopReadingChapter } from './chapter-cache'
import { type ChapterAddress, chapterEndpoint } from './chapter-requests'
import {
  movePanelImages,
  type PanelImages,
  type PanelMove,
  shiftedPanels,
  withPanelImage,
} from './panel-images'

/** One after the other: each starts from the pictures that the one before has left. */
const scope = { id: 'chapter-panel-images' }

interface PanelImage extends ChapterAddress {
  /** The panel's place in the script, from 0. */
  panelIndex: number
  /** Empty, it takes the picture away. */
  imageUrl: string
}

export function useSetChapterPanelImage() {
  return useMutation({
    scope,
    mutationFn: (image: PanelImage, { client }) =>
      changeImages(client, image, 'Failed to save panel image', (images) =>
        withPanelImage(images, image.panelIndex, image.imageUrl),
      ),
  })
}

/** For a panel that was deleted: the pictures behind it move up. */
export const useRemoveChapterPanelImage = () =>
  useImageMove(({ removedIndex }: ChapterAddress & { removedIndex: number }) =>
    shiftedPanels({ place: removedIndex, removed: 1 }),
  )

/** For any other change of a script: pictures go where their panels are. */
export const useMovePanelImages = () => useImageMove(({ move }: ChapterAddress & { move: PanelMove }) => move)

function useImageMove<Change extends ChapterAddress>(moveOf: (change: Change) => PanelMove) {
  return useMutation({
    scope,
    mutationFn: (change: Change, { client }) =>
      changeImages(client, change, 'Failed to update panel images', (images) =>
        movePanelImages(images, moveOf(change)),
      ),
    onMutate(change) {
      moves.set(change.chapterId, [...movesOf(change.chapterId), moveOf(change)])
      markUnsaved(change, true)
    },
    // Given up, it would leave every later picture beside a wrong panel.
    retry: (_failures, failure) => mayStillSucceed(failure),
    onSettled: (_stored, _failure, change) => markUnsaved(change, false),
  })
}

/** Once the service can be reached, or works again. */
export const mayStillSucceed = (failure: unknown) =>
  !(failure instanceof RequestError) || (failure.status ?? 500) >= 500

/** What happened to the panels of each chapter since the Studio was opened. */
const moves = new Map<string, readonly PanelMove[]>()
const movesOf = (chapterId: string) => moves.get(chapterId) ?? []

/** For a picture that takes its time: tells where its panel stands by then, or that it is gone. */
export function followPanel(chapterId: string, panel: number): () => number | undefined {
  const { length } = movesOf(chapterId)
  return () => {
    let place: number | undefined = panel
    for (const move of movesOf(chapterId).slice(length)) {
      place = place === undefined ? undefined : move(place)
    }
    return place
  }
}

/** What each change comes to. Sent again after a lost answer, it must not be reckoned from its own result. */
const results = new WeakMap<object, PanelImages>()

async function changeImages(
  client: QueryClient,
  change: ChapterAddress,
  failure: string,
  edit: (images: PanelImages) => PanelImages,
  newest?: Chapter,
): Promise<void> {
  const path = chapterEndpoint(change.universeId, change.projectId, change.chapterId)
  await stopReadingChapter(client, change)
  const chapter =
    newest ?? cachedChapter(client, change) ?? (await fetchWithTimeout<Chapter>(path, {}, 10_000))
  const images = results.get(change) ?? edit(chapter.panel_images ?? {})
  results.set(change, images)
  let stored: Chapter
  try {
    stored = await changeRecord<Chapter>(changeAddress(path, chapter.updated_at), {
      method: 'PUT',
      body: { panel_images: images },
      failure: plainFailure(failure),
    })
  } catch (refusal) {
    const held = recordInRefusal(refusal) as Chapter | undefined
    if (!held) throw refusal
    // Unless it was taken, and only the answer got lost, it starts from the pictures that others have left.
    if (!isSameWritten(images, held.panel_images)) {
      results.delete(change)
      await changeImages(client, change, failure, edit, held)
      return
    }
    stored = held
  }
  editCachedChapter(client, change, { panel_images: stored.panel_images })
  void client.invalidateQueries({ queryKey: chapterKey(change), exact: true })
}
