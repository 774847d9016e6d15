/*
 * Lays a spinner over each placed layer whose id the page editor lists as awaiting a picture. The
 * layers and their boxes come from the parent, the ids from the editor's state, so a spinner goes
 * as soon as its id leaves that list.
 */
import { Spinner } from '@/frontend/components/ui/spinner'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import type { PlacedLayer } from '@/frontend/lib/books/pages/placed-layers'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { OnLayer } from './on-layer'

/** Shows in which layers a picture will appear. */
export function AwaitedPictures({ placed, scale }: { placed: readonly PlacedLayer[]; scale: number }) {
  const copy = useStudioCopy()
  // An id without a placed layer on this page draws nothing.
  const awaited = usePageEditor((editor) => editor.awaitedPictures)
  return placed
    .filter(({ layer }) => awaited.includes(layer.id))
    .map(({ layer, box }) => (
      // An empty panel has its name in the middle.
      <OnLayer key={layer.id} box={box} scale={scale} className="grid place-items-end justify-center pb-3">
        <span
          role="status"
          aria-label={copy('Making your picture…')}
          className="grid size-10 place-items-center rounded-full bg-glass text-white"
        >
          <Spinner variant="white" />
        </span>
      </OnLayer>
    ))
}
