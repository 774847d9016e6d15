/*
 * Shows each panel with its picture and lets it be generated, uploaded, chosen from the universe
 * or removed. The panels share one generator, one file input and one image browser, and state
 * tells which place each is working for. A change asked for at a panel waits for `onEdit` first. A
 * generated picture may arrive after the script has changed, so it is set where its panel lies by
 * then.
 */
import { useState } from 'react'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { UniverseImageBrowser } from '@/frontend/components/media/pickers/universe-image-browser'
import { SceneScriptView } from '@/frontend/components/writing/panel-scripts/scene-script-view'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { keepPanelArt } from '@/frontend/lib/books/chapters/keep-panel-art'
import { buildPanelArtPrompt } from '@/frontend/lib/books/chapters/panel-art'
import { followPanel } from '@/frontend/lib/books/chapters/use-panel-images'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import type { PanelScriptPanel } from '@/frontend/lib/writing/texts/panel-script'
import { PanelArtSlot } from './panel-art-slot'
import { type ShownScript, usePanelArt } from './use-panel-art'

interface ChapterPanelArtViewProps extends ChapterAddress {
  chapterTitle: string
  script: ShownScript
  /** Awaited before any picture is changed. */
  onEdit: () => Promise<unknown>
}

/** A panel whose picture is being made. It may move, or go, before that is done. */
interface PanelInMaking {
  /**
   * The panel as it was when its picture was asked for. Name and prompt come from this copy, so
   * later edits to the script don't change them.
   */
  panel: PanelScriptPanel
  place: number
  /**
   * Asked only when the picture arrives; undefined means that the panel is gone.
   */
  placeNow: () => number | undefined
}

/** The script of a comic as a storyboard: every panel with its picture. */
export function ChapterPanelArtView({ chapterTitle, script, onEdit, ...address }: ChapterPanelArtViewProps) {
  const { universeId, projectId, chapterId } = address
  const copy = useStudioCopy()
  const { project: book } = useProject(universeId, projectId, 'book')
  const art = usePanelArt(address, script)
  const [made, setMade] = useState<PanelInMaking>()
  // Undefined means closed. It is compared as such and not by truthiness, so a place of 0 would
  // open the browser too.
  const [browsed, setBrowsed] = useState<number>()
  const [uploaded, setUploaded] = useState(0)
  const { triggerFileSelect, inputProps } = useFileUpload({
    accept: 'image/*',
    onFileSelect: (file) => void shown(art.upload(uploaded, file)),
  })
  // Wraps a change so that it runs once `onEdit` has fulfilled, and not if that fails.
  const edit = (change: () => void) => () => void onEdit().then(change)
  return (
    <>
      <SceneScriptView
        value={script.text}
        emptyMessage={copy('No panel beats yet. Choose Edit script to start writing.')}
        renderPanelMedia={(panel, place) => (
          <PanelArtSlot
            number={panel.number}
            image={art.imageOf(place)}
            {...art.stateOf(place)}
            onGenerate={edit(() => setMade({ panel, place, placeNow: followPanel(chapterId, place) }))}
            onUpload={edit(() => {
              // The file input doesn't know which panel it was opened for. Its handler reads the
              // place from this state, so it is set before the dialog is opened.
              setUploaded(place)
              triggerFileSelect()
            })}
            onBrowse={edit(() => setBrowsed(place))}
            onRemove={edit(() => void shown(art.set(place, '')))}
          />
        )}
      />
      <input {...inputProps} aria-label={copy('Upload panel image')} />
      {made && (
        <AiGenerateButton
          key={made.place}
          type="image"
          purpose="gallery"
          entityType="book"
          entityId={projectId}
          entityName={`Panel ${made.panel.number}`}
          universeId={universeId}
          projectId={projectId}
          context={buildPanelArtPrompt({
            bookName: book?.name,
            chapterTitle,
            areaName: `Panel ${made.panel.number}`,
          })}
          prefillPrompt={[made.panel.headerTitle, made.panel.body].filter(Boolean).join('\n\n')}
          modalScope={`chapter-script-panel-${chapterId}-${made.place}`}
          universeImageBrowserMode="references"
          autoOpen
          hideTrigger
          skipPersistedRestore
          hasRoomForOne
          joinsGallery
          pictureBefore={art.imageOf(made.place) ?? ''}
          onGenerationStart={() => art.wait(made.place, true)}
          onGenerationError={() => art.wait(made.place, false)}
          onGenerated={async (image) => {
            // Handed over before the panel is looked up, so this also happens for a picture whose
            // panel is gone.
            void keepPanelArt(address, image)
            const place = made.placeNow()
            // The waiting was begun at the old place and has to end there. If the panel moved from
            // 2 to 3 meanwhile, 2 stops waiting and 3 gets the picture. If it is gone, 2 stops
            // waiting and no panel is set.
            if (place !== made.place) art.wait(made.place, false)
            if (place !== undefined) await art.set(place, image)
          }}
          onModalClosed={() => setMade(undefined)}
        />
      )}
      <UniverseImageBrowser
        isOpen={browsed !== undefined}
        onCloseAction={() => setBrowsed(undefined)}
        universeId={universeId}
        universeName={book?.name}
        onSelectImageAction={(image) => {
          // Closing the browser doesn't wait for the picture to be set, and a failure is left for
          // the panel to show.
          if (browsed !== undefined) void shown(art.set(browsed, image))
          setBrowsed(undefined)
        }}
      />
    </>
  )
}

/** The panel itself shows what went wrong. */
const shown = (change: Promise<void>) => change.catch(() => {})
