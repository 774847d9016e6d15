/*
 * Gives the graph three ways to set a profile picture, together with the dialogs they need. Each
 * action only notes which entity is meant; the picture follows later, from the gallery, a chosen
 * file or the generator. All three then meet in setPicture, which stores the address and reports
 * how it went. The returned dialogs have to be rendered, since the file input is among them.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { EntityGalleryImageBrowser } from '@/frontend/components/media/pickers/entity-gallery-image-browser'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useFileUpload } from '@/frontend/lib/media/use-file-upload'
import { buildEntityVisualSummary } from '@/frontend/lib/worlds/entity-forms/visual-identity-lines'
import { entityMediaChanges } from '@/frontend/lib/worlds/entity-media/entity-media-changes'
import { uploadEntityMedia } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { type GraphEntity, graphNodeId } from '@/frontend/lib/worlds/relationships/graph-nodes'
import type { UniverseGraphNodeData } from './graph-elements'

type Entity = UniverseGraphNodeData['entity']

/** Gives entities of the graph their profile pictures: out of the gallery, from a file, or newly made. */
export function useProfilePictures(
  universeId: string,
  entityOf: (entity: GraphEntity) => Entity | undefined,
) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  // Whose gallery is open. It is separate from the entity for which a picture is being generated,
  // and undefined closes it.
  const [picking, setPicking] = useState<GraphEntity>()
  const [generating, setGenerating] = useState<GraphEntity>()

  const targetOf = ({ kind, id }: GraphEntity) => ({ entityType: kind, entityId: id, universeId })
  // Takes the address as a function, so that an upload runs inside the try and its failure is
  // reported just like one of storing. Callers need not catch anything.
  const setPicture = async (
    entity: GraphEntity,
    address: () => string | Promise<string>,
    failure: string,
  ) => {
    try {
      // The entity is looked up at this moment, and may be undefined if it has left the graph.
      const { setProfileMedia } = entityMediaChanges(client, targetOf(entity), entityOf(entity))
      // The address is awaited first: when an upload fails, nothing is set.
      await setProfileMedia('image', await address())
      toast.success(copy('Profile image updated.'))
    } catch (reason) {
      // The caller's text goes along with the reason, so that each way can name its own failure.
      toast.error(copy(humanizeError(reason, failure)))
    }
  }

  // A ref, as nothing on the screen depends on it and it has to be readable as soon as the file
  // arrives.
  const uploadTarget = useRef<GraphEntity>(undefined)
  const { inputProps, triggerFileSelect } = useFileUpload({
    accept: 'image/*',
    onFileSelect: (file) => {
      const entity = uploadTarget.current
      if (!entity) return
      // Only wrapped here, not started: setPicture calls it. Of the upload's answer just the
      // address is used.
      const upload = async () => (await uploadEntityMedia(targetOf(entity), file, 'image')).url
      void setPicture(entity, upload, text('Could not upload image.'))
    },
  })

  // Read anew on each render, so the generator works with the entity's present name and looks.
  // Without a card for it, the generator is not shown.
  const described = generating && entityOf(generating)
  const dialogs = (
    <>
      <input {...inputProps} aria-label={copy('Upload image')} />
      {picking && (
        <EntityGalleryImageBrowser
          isOpen
          onCloseAction={() => setPicking(undefined)}
          {...targetOf(picking)}
          onSelectImageAction={(url) => {
            void setPicture(picking, () => url, text('Could not update profile image.'))
          }}
        />
      )}
      {generating && described && (
        <AiGenerateButton
          key={graphNodeId(generating.kind, generating.id)}
          type="image"
          purpose="profile"
          {...targetOf(generating)}
          entityName={described.name}
          context={buildEntityVisualSummary(described, generating.kind)}
          modalScope={`universe-graph-${graphNodeId(generating.kind, generating.id)}-profile`}
          autoOpen
          hideTrigger
          skipPersistedRestore
          joinsGallery
          pictureBefore={described.profile_image ?? ''}
          onGenerated={(url) =>
            url ? setPicture(generating, () => url, text('Could not set profile image.')) : undefined
          }
          onModalClosed={() => setGenerating(undefined)}
        />
      )}
    </>
  )
  return {
    dialogs,
    choosePicture: setPicking,
    generatePicture: setGenerating,
    uploadPicture: (entity: GraphEntity) => {
      // Before the file dialog opens, because the file comes back without a word about whom it is
      // for.
      uploadTarget.current = entity
      triggerFileSelect()
    },
  }
}
