/*
 * Opens the AI image generator for one layer, with a prompt, a cast and an aspect ratio drawn from
 * the chapter. Just before generation starts, it records which script panel the picture is for;
 * when the picture arrives, it asks where that panel is now. The picture then goes on its page
 * first and into the script second. The layer is marked as awaiting a picture from the start of
 * generation until the picture is placed or generation fails.
 */
import { useRef } from 'react'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { toast } from '@/frontend/components/ui/toast'
import { useFreshReferences } from '@/frontend/components/writing/entity-references/use-fresh-references'
import { useChapterMemory } from '@/frontend/lib/books/chapters/chapter-memory'
import { keepPanelArt } from '@/frontend/lib/books/chapters/keep-panel-art'
import { buildPanelArtPrompt } from '@/frontend/lib/books/chapters/panel-art'
import { followPanel, useSetChapterPanelImage } from '@/frontend/lib/books/chapters/use-panel-images'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import {
  nearestImageAspectRatio,
  resolvePanelPromptSource,
} from '@/frontend/lib/books/page-editor/panel-prompt'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useScriptPanels } from '@/frontend/lib/books/page-editor/use-script-panels'
import type { Frame } from '@/frontend/lib/books/pages/frame-outline'
import { getPanelReadingOrder, readingDirectionForFormat } from '@/frontend/lib/books/pages/panels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ReferenceImage } from '@/frontend/lib/making/generations/frame-references'
import type { SceneContext, SceneReference } from '@/frontend/lib/records/scene'
import { textIn } from '@/frontend/lib/values/stored-values'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { usePagesTitle } from '../use-pages-title'
import { useAwaitedPicture } from './use-awaited-picture'
import { usePlacePicture } from './use-place-picture'

interface PanelPictureDialogProps {
  address: PagesAddress
  layer: Frame
  onClose: () => void
}

/** Makes a picture for a layer with AI, from what the chapter's script tells of its panel. */
export function PanelPictureDialog({ address, layer, onClose }: PanelPictureDialogProps) {
  const { universeId, projectId, chapterId, side } = address
  const copy = useStudioCopy()
  const { project: book, isLoading } = useProject(universeId, projectId, 'book')
  const document = usePageEditor((editor) => editor.document)
  const cast = useFreshReferences(universeId, document.context)
  const title = usePagesTitle(address)
  const { contextPackageId, continuity } = useChapterMemory(address, document)
  const { reading, scriptPanels, scriptRevisionId } = useScriptPanels(address)
  const direction = readingDirectionForFormat(book?.format)
  // One flat list runs through the whole chapter: pages in document order, and the panels of each
  // page in reading order. If the first page has 2 panels and the second has 3, the first panel of
  // the second page is at index 2.
  const panelIds = document.pages.flatMap((page) =>
    getPanelReadingOrder(page, direction).map((panel) => panel.layer.id),
  )
  // `panelIndex` can be undefined, when the layer has no counterpart in the script. The picture
  // can still be made then, but isn't linked to a script panel.
  const { prompt, panelIndex } = resolvePanelPromptSource(layer, scriptPanels, panelIds)
  const { mutateAsync: setPanelImage } = useSetChapterPanelImage()
  const place = usePlacePicture(address)
  const awaited = useAwaitedPicture(layer.id)

  /** What the picture was asked for with. The script may have changed by the time it is there. */
  const asked = useRef<{ placeNow: () => number | undefined; origin: Record<string, unknown> }>(undefined)

  // Has to run before each generation. Clearing the ref matters as much as filling it: otherwise a
  // picture without a script panel would inherit the origin of the one before.
  function remember() {
    if (!chapterId || panelIndex === undefined) asked.current = undefined
    else {
      const origin = { sourceScriptRevisionId: scriptRevisionId ?? null, panelScript: prompt }
      // `followPanel` is given the index of this moment and returns a function that is asked again
      // on arrival. Prompt and revision, in contrast, are frozen here, since they describe what
      // was asked for.
      asked.current = { placeNow: followPanel(chapterId, panelIndex), origin }
    }
  }

  // The picture is placed before the script learns of it, and the mark on the layer ends in
  // between, whether placing worked or not. When placing fails, `place` has already told the
  // person, so this returns silently.
  async function takeOver(imageUrl: string) {
    void keepPanelArt(address, imageUrl)
    const sourcePanelIndex = asked.current?.placeNow()
    // If the script panel is gone by now, `placeNow` gives undefined: the picture still goes on
    // the page, but with an empty origin and without a change to the script.
    const isLinked = chapterId !== undefined && sourcePanelIndex !== undefined
    const origin = isLinked ? { ...asked.current?.origin, sourcePanelIndex } : {}
    const isPlaced = await place(layer.id, imageUrl, origin)
    awaited.end()
    if (!isPlaced || !isLinked) return
    try {
      // A failure here has its own message, because the picture is already on its page and stays
      // there.
      await setPanelImage({ universeId, projectId, chapterId, panelIndex: sourcePanelIndex, imageUrl })
    } catch {
      toast.error(copy('The picture is on its page, but couldn’t be added to the script.'))
    }
  }

  // It takes its prompt over as it opens, and later ones would come too late.
  if (reading.isLoading || isLoading.project) return null
  return (
    <AiGenerateButton
      type="image"
      purpose="gallery"
      entityType="book"
      entityId={projectId}
      entityName={layer.name || 'Panel'}
      universeId={universeId}
      projectId={projectId}
      context={buildPanelArtPrompt({
        bookName: book?.name,
        chapterTitle: title,
        areaName: layer.name || layer.type,
        continuity,
      })}
      prefillPrompt={prompt}
      sceneData={{
        context: cast,
        shotReferencePrefill: castPictures(cast),
        imageAspectRatioPrefill: nearestImageAspectRatio(layer.width, layer.height),
      }}
      modalScope={`chapter-panel-${chapterId ?? side}-${layer.id}`}
      universeImageBrowserMode="references"
      autoOpen
      hideTrigger
      skipPersistedRestore
      hasRoomForOne
      joinsGallery
      onBeforeGenerate={(request) => {
        // Remembers first, whatever the type of the request. The lines after it change the request
        // in place, so that generation uses the chapter's context package and, where the request
        // has a memory, the chapter as its scope.
        remember()
        if (request?.type !== 'image') return
        request.contextPackageId = contextPackageId
        if (request.memory) request.memory.scope.chapterId = chapterId
      }}
      onGenerationStart={awaited.begin}
      pictureBefore={textIn(layer.settings?.imageUrl) ?? ''}
      onGenerated={takeOver}
      onGenerationError={awaited.end}
      onModalClosed={onClose}
    />
  )
}

/**
 * The order is fixed: characters, then places, then items.
 */
const castPictures = ({ characters, places, items }: SceneContext): ReferenceImage[] => [
  ...picturesOf('character', characters),
  ...picturesOf('place', places),
  ...picturesOf('item', items),
]

/**
 * References without a picture drop out: of three characters, one of them without a profile image,
 * two entries remain.
 */
const picturesOf = (entityType: ReferenceImage['entityType'], references: readonly SceneReference[]) =>
  references.flatMap(({ name, profile_image: imageUrl }) =>
    imageUrl ? [{ entityType, entityName: name, imageUrl }] : [],
  )
