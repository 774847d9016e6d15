/*
 * Lists the layers of the active page under a title with their count, beside the switch for
 * snapping. The tree's rows follow from the layers and the ids of expanded layers, both held in
 * the editor. Dragging is handled for the whole list by `useLayerDrop`, which supplies the
 * handlers and the place of the drop. A newly selected layer has its holders opened, so that its
 * row exists and can scroll itself into view.
 */
import { Magnet } from 'lucide-react'
import { useEffect, useEffectEvent, useMemo } from 'react'
import { FilterChip } from '@/frontend/components/ui/chip'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { layerRows } from '@/frontend/lib/books/pages/layer-rows'
import { layerAncestors } from '@/frontend/lib/books/pages/layer-tree'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PageLayer } from '@/frontend/lib/records/page'
import { InspectorSection } from './inspector-section'
import { LayerTreeRow } from './layer-tree-row'
import { useLayerDrop } from './use-layer-drop'

/** Everything on the page by its name, from above. */
export function LayersSection() {
  const copy = useStudioCopy()
  const layers = usePageEditor((editor) => activePage(editor)?.layers)
  const isSnapping = usePageEditor((editor) => editor.snapEnabled)
  const { show } = usePageEditorActions()
  // The words of a bubble lie in its row.
  const count = useMemo(() => layerRows(layers ?? [], layers?.map(({ id }) => id) ?? []).length, [layers])
  // No active page, so no section. The return has to stay below the hooks, which must run in the
  // same order at every draw.
  if (!layers) return null
  return (
    <InspectorSection title={copy('Layers')} count={count} defaultExpanded className="flex min-h-0 flex-col">
      <div className="flex items-center gap-3 px-4 pb-2">
        <FilterChip
          active={isSnapping}
          icon={<Magnet aria-hidden className="size-3.5" />}
          label={copy(isSnapping ? 'Snap on' : 'Snap off')}
          onClick={() => show({ snapEnabled: !isSnapping })}
        />
        <p className="text-ui-11 text-ink-2">
          {copy('Drag onto a layer’s top or bottom edge to change its order.')}
        </p>
      </div>
      <LayerTree layers={layers} />
    </InspectorSection>
  )
}

function LayerTree({ layers }: { layers: readonly PageLayer[] }) {
  const copy = useStudioCopy()
  const openIds = usePageEditor((editor) => editor.expandedLayerIds)
  // Built with the ids that are open now, whereas the count in the title treats every id as open.
  // Collapsing a layer therefore shortens the list without changing the count.
  const rows = useMemo(() => layerRows(layers, openIds), [layers, openIds])
  const { place, rowEvents, listEvents } = useLayerDrop()
  useOpenSelection(layers)
  return (
    <ul {...listEvents} className="min-h-16 overflow-y-auto overscroll-contain px-2 pb-6">
      {rows.length === 0 && (
        <li className="px-2 py-3 text-ui-12 text-ink-2">{copy('No layers on this page.')}</li>
      )}
      {rows.map((row) => (
        <LayerTreeRow
          key={row.layer.id}
          {...row}
          dropPlace={place?.layerId === row.layer.id ? place.side : undefined}
          events={rowEvents}
        />
      ))}
    </ul>
  )
}

/** Whatever is selected on the page has its row in the list. */
function useOpenSelection(layers: readonly PageLayer[]) {
  const { show } = usePageEditorActions()
  const selectedId = usePageEditor((editor) => editor.selectedLayerIds[0])
  const openIds = usePageEditor((editor) => editor.expandedLayerIds)
  // An effect event sees the latest layers and open ids without making the effect depend on them.
  // As dependencies they would rerun it when a holder of the selected layer is collapsed by hand,
  // and open that holder again at once.
  const openAround = useEffectEvent((layerId: string) => {
    const layer = layers.find(({ id }) => id === layerId)
    const holders = layer ? layerAncestors(layers, layer).map(({ id }) => id) : []
    // Only holders that are still closed are added: with `a` open and the holders `a` and `b`, the
    // list becomes `a`, `b`. If none is closed, or the layer isn't on this page, nothing is
    // written.
    const closed = holders.filter((id) => !openIds.includes(id))
    if (closed.length > 0) show({ expandedLayerIds: [...openIds, ...closed] })
  })
  useEffect(() => {
    if (selectedId !== undefined) openAround(selectedId)
  }, [selectedId])
}
