/*
 * Draws the inspector's fields for the picture in a layer: where it comes from, whether it breaks
 * out of a panel, how it fits and how far it is zoomed. What is offered follows from the layer's
 * type, from whether it has a picture and from the panel it is tied to. Browse and Generate hand
 * the whole editor and the layer's id to `beginPicture`, while fit and zoom are patched straight
 * into the layer's settings.
 */
import { Image as ImageIcon, Images, Sparkles } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { beginPicture } from '@/frontend/lib/books/page-editor/picture-commands'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { getBreakoutPanelId } from '@/frontend/lib/books/pages/breakouts'
import type { Frame } from '@/frontend/lib/books/pages/frame-outline'
import { getImageZoom, pictureAddress, pictureFit } from '@/frontend/lib/books/pages/picture-frame'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { EditorSection } from '../controls/editor-section'
import { SelectRow } from '../controls/select-row'
import { SliderRow } from '../controls/slider-row'
import { ApplyToPanels } from './apply-to-panels'
import { BreakOutBox } from './break-out-box'
import { BreakoutFields } from './breakout-fields'
import { ScriptPicture } from './script-picture'

interface ImageSectionProps {
  address: PagesAddress
  page: ChapterPage
  layer: Frame
}

/** Which picture fills a layer, and how it lies in there. */
export function ImageSection({ address, page, layer }: ImageSectionProps) {
  const copy = useStudioCopy()
  const editor = useOpenPageEditor()
  const { updateLayerSettings } = editor.actions
  const { type, settings } = layer
  // Decides more than the select's value: with `stretch` the zoom slider is left out, even if the
  // layer has a picture.
  const fit = pictureFit(settings)
  // A layer without a picture gives an empty address, not null, hence the comparison with an empty
  // string.
  const hasPicture = pictureAddress(settings) !== ''
  const panelId = getBreakoutPanelId(layer)
  // Undefined in two cases: the layer has no breakout panel, or its panel isn't among the layers
  // of this page. With a null id the box to break out is offered; with a panel found, an image
  // gets the breakout fields; with an id but no panel, neither is shown.
  const panel = page.layers.find(({ id }) => id === panelId)
  // Zoom is stored as a factor and shown in percent: 1.5 is shown as 150, and moving the slider to
  // 175 stores 1.75. The rounding is for display and doesn't touch the stored factor.
  return (
    <EditorSection title={copy('Image')} icon={ImageIcon} defaultExpanded>
      {address.chapterId && type !== 'shape' && !panel && <ScriptPicture address={address} layer={layer} />}
      <div className="grid grid-cols-2 gap-2">
        <StudioButton size="sm" onClick={() => beginPicture(editor, 'browse', layer.id)}>
          <Images aria-hidden />
          {copy('Browse')}
        </StudioButton>
        <StudioButton size="sm" onClick={() => beginPicture(editor, 'generate', layer.id)}>
          <Sparkles aria-hidden className="text-ravo" />
          {copy('Generate')}
        </StudioButton>
      </div>
      {!hasPicture && (
        <p className="text-ui-12 text-ink-2">{copy('Your own pictures can be dropped on the page.')}</p>
      )}
      {type !== 'shape' && panelId === null && <BreakOutBox layerId={layer.id} hasPicture={hasPicture} />}
      {panel && layer.type === 'image' && <BreakoutFields layer={layer} panel={panel} />}
      <SelectRow
        label={copy('Fit in the frame')}
        afterLabel={
          type === 'placeholder' && (
            <ApplyToPanels panelId={layer.id} label={copy('Fit in the frame')} setting="fit" />
          )
        }
        value={fit}
        options={[
          { value: 'cover', label: copy('Fill the frame') },
          { value: 'contain', label: copy('Contain') },
          { value: 'stretch', label: copy('Stretch') },
        ]}
        onChange={(chosen) => updateLayerSettings({ fit: chosen })}
      />
      {fit !== 'stretch' && hasPicture && (
        <div>
          <SliderRow
            label={copy('Image zoom')}
            min={100}
            max={400}
            step={5}
            suffix="%"
            value={Math.round(getImageZoom(settings) * 100)}
            onChange={(percent, step) => updateLayerSettings({ imageZoom: percent / 100 }, step)}
          />
          {layer.locked && (
            <p className="mt-1 text-ui-12 text-ink-2">
              {copy('Drag to reposition, or scroll over the image to zoom inside the locked frame.')}
            </p>
          )}
        </div>
      )}
    </EditorSection>
  )
}
