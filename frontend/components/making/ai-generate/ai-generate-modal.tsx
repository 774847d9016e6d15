import { useState } from 'react'
import { PlaceSets } from '@/frontend/components/sets/workspace/place-sets'
import type { AIGenerateModalProps } from './dialog-props'
import { OpenedDialog } from './opened-dialog'

/**
 * The one dialog in which the Studio makes media and texts with AI. Every opening begins afresh, also where a page
 * keeps the dialog while it is closed.
 */
export function AIGenerateModal(props: AIGenerateModalProps) {
  const { isOpen, onClose, entityType, entityId, entityName, universeId, purpose, prefillImageUrl } = props
  const [opening, setOpening] = useState({ isOpen, number: 0 })
  const [includeContext, setIncludeContext] = useState(true)
  /** The picture of a place from which somebody goes on to build its set. */
  const [source, setSource] = useState<string>()
  if (opening.isOpen !== isOpen) {
    setOpening({ isOpen, number: opening.number + (isOpen ? 1 : 0) })
    if (isOpen) setSource(undefined)
  }
  // What is made in 3D of a place is a set, which has a workspace of its own.
  const place =
    entityType === 'place' && entityId && universeId ? { placeId: entityId, universeId } : undefined
  const isSet = place && (purpose === 'gallery_3d' || source !== undefined)
  return (
    <>
      {!(place && purpose === 'gallery_3d') && (
        <OpenedDialog
          {...props}
          key={opening.number}
          isOpen={isOpen && !isSet}
          onBuildSet={place && setSource}
          includeContext={includeContext}
          onToggleIncludeContext={setIncludeContext}
        />
      )}
      {isSet && (
        <PlaceSets
          {...place}
          key={`set ${opening.number}`}
          placeName={entityName}
          isOpen={isOpen}
          onClose={onClose}
          initialImageURL={source ?? prefillImageUrl}
        />
      )}
    </>
  )
}
