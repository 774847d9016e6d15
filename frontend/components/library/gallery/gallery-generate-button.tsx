/*
 * Connects a gallery to the shared generate button: the entity, the collection and the callbacks
 * come from the gallery's props, the rest is fixed for use in a toolbar. canGenerate tells
 * beforehand whether the button makes sense; the button does not check this itself.
 */
import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { hasStudioFor } from '@/frontend/components/making/ai-generate/studios'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaGalleryProps } from './gallery-props'

/**
 * Stands in when a gallery has no onGenerate, so that the button still gets a function to call.
 */
const ignore = () => undefined

/** Whether the gallery's own medium can be made here. */
export function canGenerate({ mediaType, showGenerateButton = true }: MediaGalleryProps): boolean {
  // Both are needed: the gallery must not have switched the button off, and a studio must exist
  // for its media type.
  return showGenerateButton && hasStudioFor(mediaType)
}

/** Makes more of what the gallery holds. */
export function GalleryGenerateButton({
  context,
  onDeleteGenerated,
  ...gallery
}: MediaGalleryProps & { context: string; onDeleteGenerated: (url: string) => Promise<boolean> }) {
  const copy = useStudioCopy()
  return (
    <AiGenerateButton
      type={gallery.mediaType}
      purpose="gallery"
      entityType={gallery.entityType}
      entityId={gallery.entityId}
      entityName={gallery.entityName}
      universeId={gallery.universeId}
      projectId={gallery.projectId}
      context={context}
      triggerLayout="toolbar"
      menuRowLabel={copy('Generate')}
      clusterMode
      isMainAction
      collectionName={gallery.collectionName}
      collectionMembers={gallery.collectionMembers}
      prefillVoiceId={gallery.mediaType === 'audio' ? gallery.prefillVoiceId : undefined}
      joinsGallery
      onGenerated={gallery.onGenerate ?? ignore}
      onDeleteGenerated={onDeleteGenerated}
      onGenerationStart={gallery.onGenerationStart}
      onGenerationError={gallery.onGenerationError}
      onGenerationCancel={gallery.onGenerationCancel}
    />
  )
}
