import { AiGenerateButton } from '@/frontend/components/making/ai-generate/ai-generate-button'
import { buildEntityVisualSummary } from '@/frontend/lib/worlds/entity-forms/visual-identity-lines'

export interface ProfileGenerationProps {
  entity: { id: string; name: string; profile_image?: string | null }
  entityType: string
  universeId?: string
  projectId?: string
  onGenerated: (url: string) => void | Promise<void>
}

/** The dialog that makes a profile picture, open as soon as it is here. */
export function ProfileGeneration({ entity, entityType, onGenerated, ...place }: ProfileGenerationProps) {
  return (
    <AiGenerateButton
      {...place}
      type="image"
      purpose="profile"
      entityType={entityType}
      entityId={entity.id}
      entityName={entity.name}
      context={buildEntityVisualSummary(entity, entityType)}
      modalScope={`entity-header-profile-${entityType}-${entity.id}`}
      hideTrigger
      autoOpen
      skipPersistedRestore
      joinsGallery
      pictureBefore={entity.profile_image ?? ''}
      // A picture that was deleted is no profile picture any more.
      onGenerated={(url) => (url ? onGenerated(url) : undefined)}
    />
  )
}
