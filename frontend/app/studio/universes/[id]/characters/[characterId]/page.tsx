import { EntityGallery } from '@/frontend/components/entity-media/entity-gallery'
import { useEntityGalleries } from '@/frontend/components/entity-media/use-entity-galleries'
import type { GalleryMediaType } from '@/frontend/components/media/gallery-files'
import { MediaGallerySkeleton } from '@/frontend/components/media-gallery/media-gallery-skeleton'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { PanelEmptyState } from '@/frontend/components/ui/panel-state'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import type { Character } from '@/frontend/lib/entities/entity-records'
import { useCharacter } from '@/frontend/lib/entities/use-character'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useParams, useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { tabLabels } from '@/frontend/lib/navigation/tabs'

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
  return (
    <LoadedCharacter
      // What is under way in one character's galleries doesn't show in the next one's.
      key={character.id}
      character={character}
      universeId={universeId}
      universeName={detail.universe?.name}
    />
  )
}

const mediaTabs = new Map<string, GalleryMediaType>([
  ['images', 'image'],
  ['videos', 'video'],
  ['audios', 'audio'],
])

interface LoadedCharacterProps {
  character: Character
  universeId: string
  universeName?: string
}

function LoadedCharacter({ character, universeId, universeName }: LoadedCharacterProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const query = useSearchParams()
  const named = query.get('tab') ?? ''
  const target = { entityType: 'character', entityId: character.id, universeId }
  const galleries = useEntityGalleries(target, character)
  const openTab = (tab: string) => {
    const next = new URLSearchParams(query)
    next.set('tab', tab)
    router.push(`?${next}`, { scroll: false })
  }
  return (
    <div className="flex flex-col gap-6">
      <StudioPageHeader title={character.name} />
      <Tabs value={mediaTabs.has(named) ? named : 'images'} onValueChange={openTab}>
        <TabsList className="mb-6">
          {[...mediaTabs.keys()].map((tab) => (
            <TabsTrigger key={tab} value={tab}>
              {copy(tabLabels[tab] ?? tab)}
            </TabsTrigger>
          ))}
        </TabsList>
        {[...mediaTabs].map(([tab, mediaType]) => (
          <TabsContent key={tab} value={tab}>
            <EntityGallery
              {...target}
              mediaType={mediaType}
              galleries={galleries}
              entity={character}
              universeName={universeName}
            />
          </TabsContent>
        ))}
      </Tabs>
    </div>
  )
}

function LoadingCharacter() {
  return (
    <div className="flex flex-col gap-6">
      <Skeleton className="h-8 w-56" />
      <Skeleton className="h-10 w-64 rounded-full" />
      <MediaGallerySkeleton mediaType="image" />
    </div>
  )
}
