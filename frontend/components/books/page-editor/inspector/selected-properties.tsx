/*
 * Picks what the inspector shows from the current selection. Several selected layers lead to the
 * alignment tools, one layer to the sections that suit its type, and no layer to the properties of
 * the page. The three cases render the same section component in the same place, so their keys are
 * what makes React start it afresh when the selection moves from one to another.
 */
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { hasCoverImage } from '@/frontend/lib/books/pages/book-pages'
import { isFrame } from '@/frontend/lib/books/pages/frame-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { BubbleAppearance } from './bubble-appearance'
import { FrameAppearance } from './frame-appearance'
import { ImageSection } from './image-section'
import { InspectorSection } from './inspector-section'
import { PageProperties } from './page-properties'
import { SelectionProperties } from './selection-properties'
import { TextSection } from './text-section'
import { TransformSection } from './transform-section'
import { WordsSection } from './words-section'

/** What can be set of the selected layers, or else of the page. Another selection begins with its sections as usual. */
export function SelectedProperties({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const page = usePageEditor(activePage)
  // With nothing selected, layerId is undefined and others is empty.
  const [layerId, ...others] = usePageEditor((editor) => editor.selectedLayerIds)
  const isLayingOut = usePageEditor((editor) => editor.isLayingOut)
  if (!page) return null
  // The key is the same for any number of layers, so adding a third to two keeps the section as
  // the user left it.
  if (others.length > 0) {
    return (
      <InspectorSection key="several" title={copy('Selection')} defaultExpanded>
        <SelectionProperties page={page} />
      </InspectorSection>
    )
  }
  // An id that the open page does not hold finds nothing, and the properties of the page are shown
  // instead.
  const layer = page.layers.find(({ id }) => id === layerId)
  if (layer) {
    return (
      <InspectorSection key={layer.id} title={copy('Layer properties')} defaultExpanded>
        <LayerProperties address={address} page={page} layer={layer} />
      </InspectorSection>
    )
  }
  // Besides the sides of a cover, this takes in other pages that have a cover image. It opens the
  // section by default, as laying out does.
  const isCover = address.side !== undefined || hasCoverImage(page)
  return (
    <InspectorSection key="page" title={copy('Page properties')} defaultExpanded={isCover || isLayingOut}>
      <PageProperties address={address} page={page} isCover={isCover} />
    </InspectorSection>
  )
}

interface LayerPropertiesProps {
  address: PagesAddress
  page: ChapterPage
  layer: PageLayer
}

/**
 * The place and size come first for every type. The checks on the type also narrow the layer to
 * what each section accepts.
 */
function LayerProperties({ address, page, layer }: LayerPropertiesProps) {
  return (
    <>
      <TransformSection page={page} layer={layer} />
      {layer.type === 'bubble' && <WordsSection address={address} page={page} bubble={layer} />}
      {layer.type === 'bubble' && <BubbleAppearance address={address} bubble={layer} />}
      {isFrame(layer) && <ImageSection address={address} page={page} layer={layer} />}
      {isFrame(layer) && <FrameAppearance layer={layer} />}
      {layer.type === 'text' && <TextSection address={address} layer={layer} />}
    </>
  )
}
