/*
 * Shows the source or a result at full size, with the mask canvas laid over the source when the
 * mode calls for painting. Below follow the brush tools, the actions and the strip of results.
 * Source, mode and mask belong to the edit state from the parent; the brush is kept here. Which
 * picture is in front follows from `result`: null means the source, and picking from the strip
 * switches the view back to results.
 */
import { ArrowLeft, ImageIcon, Images } from 'lucide-react'
import { useState } from 'react'
import { UnsavedHere } from '@/frontend/components/ui/unsaved-here'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { GeneratedImageStrip } from '../generated-image-strip'
import { MaskPaintCanvas } from '../mask-paint-canvas'
import { MaskPaintToolbar } from '../mask-paint-toolbar'
import type { MaskDrawMode } from '../mask-paint/painted-mask'
import { StudioHero } from '../studio-hero'
import { StudioToolbar, StudioToolbarButton } from '../studio-toolbar'
import type { useSourceView } from '../use-source-view'
import type { ImageEdit } from './use-image-edit'

interface EditStageProps extends DialogStudioProps {
  /**
   * The tray is given the same object, so a mode chosen there changes the stage at once.
   */
  edit: ImageEdit
  view: ReturnType<typeof useSourceView>
  /** None while the source is shown. */
  result: string | null
}

export function EditStage(props: EditStageProps) {
  const { edit, view, result, generatedOutputs, setSelectedOutputUrl, selectedOutputUrl } = props
  const { source, mode, mask, setMask } = edit
  const copy = useStudioCopy()
  const { openUniverseImageBrowser, canBrowseUniverseImages } = useGenerationContext()
  // Brush and draw mode are held here and not in the canvas, which is unmounted whenever a result
  // is shown, so they are the same when painting goes on.
  const [drawMode, setDrawMode] = useState<MaskDrawMode>('paint')
  const [brushSize, setBrushSize] = useState(28)
  // Painting needs a mode with a mask, a source to paint on and no result in front. With inpaint
  // and a source, selecting a result makes this false: canvas and brush tools go, and the result
  // is shown. Once `result` is null again they return, and the canvas is given the mask held in
  // `edit`.
  const isPainting = mode.needsMask && source !== '' && !result

  // The warning about closing is there only while a painted mask is on show and nothing is being
  // generated.
  return (
    <>
      {isPainting && mask !== '' && !props.isGenerating && (
        <UnsavedHere
          title={copy('Close without editing?')}
          description={copy('The area that you painted will be lost.')}
        />
      )}
      <StudioHero
        src={normalizeMediaUrl(result ?? source)}
        alt={copy(result ? 'Edited result' : 'Source image')}
        media={
          isPainting ? (
            <MaskPaintCanvas
              sourceImageUrl={source}
              maskImageUrl={mask}
              onMaskChange={setMask}
              drawMode={drawMode}
              brushSize={brushSize}
              minHeight={0}
              maxHeight="100%"
              className="absolute inset-0"
            />
          ) : undefined
        }
        busy={props.isGenerating}
        busyLabel={copy('Editing your image…')}
        emptyTitle={copy('Choose an image to edit')}
        emptyHint={copy('Pick a source, then describe the change.')}
        compactEmpty
      />
      {isPainting && (
        <MaskPaintToolbar
          drawMode={drawMode}
          brushSize={brushSize}
          onDrawModeChange={setDrawMode}
          onBrushSizeChange={setBrushSize}
          onClear={() => setMask('')}
        />
      )}
      <StudioToolbar label={copy('Image edit actions')}>
        {props.onExitEditMode && (
          <StudioToolbarButton
            icon={<ArrowLeft aria-hidden />}
            label={copy('Back to image studio')}
            onClick={props.onExitEditMode}
          />
        )}
        {canBrowseUniverseImages() && (
          <StudioToolbarButton
            icon={<Images aria-hidden />}
            label={copy(source ? 'Change source' : 'Pick source')}
            onClick={() => openUniverseImageBrowser('flux-2-edit-source')}
          />
        )}
        {result && source && (
          <StudioToolbarButton
            icon={<ImageIcon aria-hidden />}
            label={copy('Show source')}
            onClick={view.showSource}
          />
        )}
      </StudioToolbar>
      <GeneratedImageStrip
        generatedOutputs={generatedOutputs}
        selectedOutputUrl={result && selectedOutputUrl}
        onSelectOutput={(url) => {
          // `result` is null as long as the view shows the source, whatever is selected. Setting
          // the address alone would thus leave the source in front. For the same reason the strip
          // marks no tile while the source is shown.
          view.showResults()
          // Can be null: the strip clears the selection this way when the selected picture fails
          // to load.
          setSelectedOutputUrl(url)
        }}
        onDeleteGenerated={props.onDeleteGenerated}
      />
    </>
  )
}
