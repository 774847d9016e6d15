/*
 * Opens the picker that suits a node and writes each pick back into that node. The kind and media
 * type of the node decide between the 3D, video, audio and image browsers, which share one set of
 * props. Picks go through a single toggle on the node's data, and the selection the browsers show
 * is read from the same data, so no separate selection is kept here.
 */
import { UniverseAudioBrowser } from '@/frontend/components/media/pickers/universe-audio-browser'
import { UniverseImageBrowser } from '@/frontend/components/media/pickers/universe-image-browser'
import { VideoBrowser } from '@/frontend/components/media/pickers/video-browser'
import type { WorkflowMediaType } from '@/frontend/lib/workflows/media-words'
import { supportsWorkflow3d } from '@/frontend/lib/workflows/node-kinds'
import { toggleNodeAssetUrl } from '@/frontend/lib/workflows/picked-media'
import { getAssetNodeMediaType } from '@/frontend/lib/workflows/ports'
import { getNodeAssetUrls, type WorkflowNode } from '@/frontend/lib/workflows/workflow-graph'
import { useWorkflowCanvas } from '../canvas-context'
import { Workflow3dAssetPicker } from './workflow-3d-asset-picker'

/** Picks what a library node holds, or the picture on which a mask is painted. */
export function NodeLibrary({ node, onClose }: { node: WorkflowNode; onClose: () => void }) {
  const { scope, patchNode } = useWorkflowCanvas()
  const { universeId, entityType, entityId } = scope
  const { kind } = node.data
  // Passes a function instead of finished data, so the toggle starts from the data that patchNode
  // hands it, not from those of the last render.
  const pick = (url: string, mediaType: WorkflowMediaType) =>
    patchNode(node.id, (data) => toggleNodeAssetUrl(data, url, mediaType))
  // A mask is painted on one picture, so its node is the one kind that does not select several.
  const picker = {
    isOpen: true,
    onCloseAction: onClose,
    closeOnEscape: true,
    universeId,
    multiSelect: kind !== 'image_mask',
    selectedUrls: getNodeAssetUrls(node.data),
  }

  // An entity type without 3D support gets no picker at all. A place is offered splats, every
  // other supported type GLB models.
  if (kind === 'model_3d_asset') {
    if (!supportsWorkflow3d(entityType)) return null
    return (
      <Workflow3dAssetPicker
        {...picker}
        {...{ entityType, entityId }}
        allowedKind={entityType === 'place' ? 'splat' : 'glb'}
        onSelectUrl={pick}
      />
    )
  }
  // Videos are listed for the whole universe, whatever entity the workflow belongs to. Mask nodes,
  // like any node whose type is neither video nor audio, end in the image browser.
  switch (getAssetNodeMediaType(node.data)) {
    case 'video':
      return (
        <VideoBrowser
          {...picker}
          entityType="universe"
          entityId={universeId}
          onSelectVideoAction={(url) => pick(url, 'video')}
        />
      )
    case 'audio':
      return <UniverseAudioBrowser {...picker} onSelectAudioAction={(url) => pick(url, 'audio')} />
    default:
      return <UniverseImageBrowser {...picker} onSelectImageAction={(url) => pick(url, 'image')} />
  }
}
