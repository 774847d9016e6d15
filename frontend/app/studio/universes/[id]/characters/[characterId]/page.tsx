import { AiGenerateButton } from '@/frontend/components/ai-generate/ai-generate-button'
import { useAskedDeletion } from '@/frontend/components/media/delete-generated-media-dialog'
import { ImageGrid } from '@/frontend/components/media-gallery/image-grid'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { PanelEmptyState } from '@/frontend/components/ui/panel-state'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import type { Character } from '@/frontend/lib/entities/entity-records'
import { useCharacter } from '@/frontend/lib/entities/use-character'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useEntityMedia } from '@/frontend/lib/media/use-entity-media'
import { useParams, useRouter } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'

/** One character of a universe. */
export function CharacterPage() {
  const copy = useStudioCopy()
  const router = useRouter()
  const params = useParams()
  const universeId = getIdFromSlug(params.id)
  const detail = useCharacter(universeId, getIdFromSlug(params.characterId))
  const { character, error, isLoading, refetch } = detail

  if (error.character) {
    return (
      <ErrorStateBlock
        className="min-h-[60vh] justify-center"
        reason={copy(humanizeError(error.character))}
        onRetry={() => void refetch.character()}
      />
    )
  }
  if (isLoading.character) return <LoadingCharacter />
  if (!character) {
    const backToCharacters = () => router.push(`/studio/universes/${params.id}?tab=characters`)
    return (
      <PanelEmptyState
        title={copy('Character not found')}
        description={copy('This character may have been deleted or you may not have access.')}
        primaryAction={{ label: copy('Back to characters'), onClick: backToCharacters }}
      />
    )
  }
  return <LoadedCharacter character={character} universeId={universeId} />
}

function LoadedCharacter({ character, universeId }: { character: Character; universeId: string }) {
  const { id, name, description } = character
  const copy = useStudioCopy()
  const { galleryImages, appendMedia, deleteMediaFile } = useEntityMedia({
    detail: {},
    entity: character,
    entityType: 'character',
    entityId: id,
    universeId,
  })
  const { askToDelete, deletionDialog } = useAskedDeletion(deleteMediaFile)
  const scope = {
    entityType: 'character',
    entityId: id,
    entityName: name,
    universeId,
    purpose: 'gallery',
    context: description ?? undefined,
  }
  return (
    <div className="flex flex-col gap-6">
      <StudioPageHeader title={name} />
      <section aria-label={copy('Images')} className="flex flex-col gap-3">
        <div className="flex items-center gap-3">
          <h2 className="text-ui-15 font-semibold">{copy('Images')}</h2>
          <span className="text-ui-13 text-ink-2">{galleryImages.length}</span>
          <AiGenerateButton
            {...scope}
            type="image"
            triggerLayout="toolbar"
            onGenerated={(url) => appendMedia('image', url)}
            onDeleteGenerated={(url) => askToDelete(url, 'image')}
          />
        </div>
        {galleryImages.length > 0 ? (
          <ImageGrid images={galleryImages} name={name} />
        ) : (
          <EmptyStateMessage
            title={copy('No images yet')}
            hint={copy('Describe what you want, then Generate.')}
          />
        )}
      </section>
      {deletionDialog}
    </div>
  )
}

function LoadingCharacter() {
  return (
    <div aria-hidden className="flex flex-col gap-6">
      <Skeleton className="h-8 w-56" />
      <div className="grid grid-cols-[repeat(auto-fill,minmax(min(100%,11rem),1fr))] gap-3">
        {Array.from({ length: 6 }, (_, index) => (
          <Skeleton key={index} className="aspect-square rounded-surface" />
        ))}
      </div>
    </div>
  )
}
