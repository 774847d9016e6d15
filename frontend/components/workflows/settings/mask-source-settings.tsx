/*
 * Shows the picture behind a mask, opens the library to pick another and clears a pick. Two
 * origins compete: the asset fields in the node's data and the image that comes in over a link.
 * One source address is worked out from both for the preview, while a separate test for a pick
 * decides on the note below it and on the clear button. The library is opened with the node's id;
 * the only write made here is the clearing.
 */
import { Images } from 'lucide-react'
import { useRef } from 'react'
import { Image } from '@/frontend/components/media/tiles/image'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { getMaskSourceUrl } from '@/frontend/lib/workflows/mask-settings'
import { getPrimaryAssetUrl, type WorkflowNode } from '@/frontend/lib/workflows/workflow-graph'
import { useNodeSurroundings, useWorkflowCanvas } from '../canvas-context'
import { usePatchNode } from '../use-patch-node'

/** Over which picture a mask is painted. A picked one takes the place of the linked one. */
export function MaskSourceSettings({ node }: { node: WorkflowNode }) {
  const copy = useStudioCopy()
  const { id, data } = node
  const { openLibrary } = useWorkflowCanvas()
  const { incomingImageUrl } = useNodeSurroundings(id)
  const patch = usePatchNode(id)
  const source = getMaskSourceUrl(data, incomingImageUrl)
  // An address alone doesn't make a pick, since a result can fill the asset fields too. With an
  // address but no assetMediaType this is false, and the clear button stays away.
  const hasPick = data.assetMediaType !== undefined && getPrimaryAssetUrl(data) !== ''
  // The browse button is drawn with or without a pick, so it can take the focus when the clear
  // button goes.
  const browseButton = useRef<HTMLButtonElement>(null)
  const clearPick = () => {
    // The pressed button goes with the pick.
    browseButton.current?.focus()
    // Everything goes in one patch, so the node is never stored half cleared, say without an
    // address but still marked as a pick. The status then follows the link: 'ready' if an image
    // comes in, 'idle' if none does.
    patch({
      assetUrl: undefined,
      assetUrls: [],
      // Otherwise the next result would count as a pick.
      assetMediaType: undefined,
      mediaType: undefined,
      status: incomingImageUrl ? 'ready' : 'idle',
    })
  }
  // The two notes exclude each other, and with neither pick nor link only the placeholder is left.
  return (
    <LabeledField
      label={copy('Source image')}
      description={copy(
        'Background for the mask painter. Connect an image upstream, or pick one from the library to override.',
      )}
    >
      <div className="flex flex-col gap-3">
        {source ? (
          <Image
            src={normalizeMediaUrl(source)}
            alt={copy('Mask source preview')}
            className="max-h-64 w-full rounded-control bg-ink/5 object-contain"
          />
        ) : (
          <p className="grid h-32 place-items-center rounded-control border border-dashed border-hairline text-ui-13 text-ink-2">
            {copy('No source image yet')}
          </p>
        )}
        {hasPick && <p className="text-ui-12 text-ink-2">{copy('Using the image selected below.')}</p>}
        {!hasPick && incomingImageUrl && (
          <p className="text-ui-12 text-ink-2">{copy('Using the image from the connected upstream node.')}</p>
        )}
        <div className="flex flex-wrap gap-2">
          <StudioButton ref={browseButton} size="sm" onClick={() => openLibrary(id)}>
            <Images aria-hidden />
            {copy('Browse images')}
          </StudioButton>
          {hasPick && (
            <StudioButton variant="ghost" size="sm" onClick={clearPick}>
              {copy('Clear library pick')}
            </StudioButton>
          )}
        </div>
      </div>
    </LabeledField>
  )
}
