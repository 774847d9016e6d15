/*
 * Gathers what an entity's overview shows and hands it to `EntityOverview`. From the entity it
 * derives the cover, the row of pictures and, with the two shelves, the cards for movies and
 * books; the kind decides which detail sections there are and in what order. Shelves and picture
 * dialogs come in as props, shared with the rest of the page. Several actions end in a change of
 * tab, some after preparing a dialog for the tab that opens.
 */
import type { UseQueryResult } from '@tanstack/react-query'
import { preopenAiGenerateModal } from '@/frontend/components/making/ai-generate/persisted-modal-state'
import type { DetailsSection } from '@/frontend/components/ui/details-sheet'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import type { EntityPictures } from '@/frontend/components/worlds/entity-media/use-entity-pictures'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import type { Character, Item, Place } from '@/frontend/lib/records/entity-records'
import { entityPageHref } from '@/frontend/lib/worlds/entities/entity-page-href'
import type { EntityProjectUsage } from '@/frontend/lib/worlds/entities/entity-shelves'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { characterDetailPanels } from './character-panels'
import { buildEntityDetailSections, buildMoreWaysSection } from './entity-detail-sections'
import { EntityOverview } from './entity-overview'
import { buildEntityOverviewModel } from './entity-overview-model'
import { entityPageKinds } from './entity-page-kinds'
import { CharacterVoiceCard } from './entity-page-tabs'
import { KeyRelationships } from './key-relationships'
import { pickGalleryImages } from './pick-gallery-images'
import { buildPresenceCards } from './presence-cards'
import { useCurrentUrl, useEntityTab } from './use-entity-tab'

interface OverviewTabProps {
  kind: ConnectedKind
  entity: Character | Place | Item
  universeId: string
  editHref: string
  /**
   * The queries are passed whole, not just their data, because loading and failure are shown here
   * too.
   */
  movies: UseQueryResult<EntityProjectUsage[]>
  books: UseQueryResult<EntityProjectUsage[]>
  pictures: EntityPictures
  onRefresh: () => unknown
}

/** What the page of an entity opens with. */
export function OverviewTab({
  kind,
  entity,
  universeId,
  editHref,
  movies,
  books,
  pictures,
  onRefresh,
}: OverviewTabProps) {
  const copy = useStudioCopy()
  const overviewUrl = useCurrentUrl()
  const { setActiveTab } = useEntityTab()
  const { sceneHint, modelHint } = entityPageKinds[kind]
  // This same array is drawn as the row and later given to `showPictures`, which is why the index
  // of a pressed picture fits.
  const looks = pickGalleryImages(entity)
  const hero = buildEntityOverviewModel(kind, entity, copy)
  /** Where no picture was chosen, another stands in. */
  const previewCover = () =>
    entity.profile_image ? pictures.showProfile() : pictures.showPictures([hero.coverUrl ?? ''], 0)

  /** The tab that opens finds its dialog open already. */
  const make = (type: 'image' | 'video', tab: string, modalScope?: string) => () => {
    // Comes before the change of tab, so that the dialog's state is in place by the time the new
    // tab looks for it. All this waits for the press: `make` itself only returns the handler.
    preopenAiGenerateModal({ type, entityType: kind, entityId: entity.id, modalScope })
    setActiveTab(tab, 'view')
  }
  // Making a 3D model begins with an image, hence the type `image` together with the `threed` tab
  // and a scope of its own. For places and items the last entry is `false`, not a missing element.
  const moreWays = buildMoreWaysSection(
    [
      { label: copy('Make a scene'), hint: copy(sceneHint), onClick: make('video', 'videos') },
      {
        label: copy('Make a 3D model'),
        hint: copy(modelHint),
        onClick: make('image', 'threed', 'gallery_3d'),
      },
      kind === 'character' && {
        label: copy('Talk'),
        hint: copy('Start a conversation as this character'),
        onClick: () => setActiveTab('chat'),
      },
    ],
    copy,
  )
  // Built once for each kind; only its position among the sections differs further down.
  const relationships = {
    id: 'connections',
    node: <KeyRelationships universeId={universeId} kind={kind} entityId={entity.id} />,
  }
  // A function and not a ready section, because it reads fields that only characters have. It is
  // called solely in the branch for characters.
  const voiceOf = (character: Character) => ({
    id: 'voice',
    node: (
      <CharacterVoiceCard
        voiceId={character.voice_id}
        profileAudio={character.profile_audio}
        editHref={editHref}
        mediaHref={`${entityPageHref(universeId, kind, entity.id)}?tab=audios`}
        universeId={universeId}
        characterId={entity.id}
        characterName={entity.name}
        characterDescription={entity.description}
        onVoiceGenerated={onRefresh}
        embedded
      />
    ),
  })
  // Characters get relationships, voice and then the ways to make more. Places and items get those
  // ways first, then relationships, and no voice. The filter drops a section that came out as
  // null.
  const sections =
    kind === 'character'
      ? characterDetailPanels(entity, [relationships, voiceOf(entity), moreWays].filter(isThere), copy)
      : buildEntityDetailSections(kind, entity, [moreWays, relationships].filter(isThere), copy)
  // Loading lasts until both shelves are through, yet the cards of the first to arrive are passed
  // on meanwhile. `isLoadingError` is true only for a query that failed without ever having data,
  // so a failed refetch keeps its cards and brings no notice. With no notice at all, the wrapper
  // is empty and hides itself, leaving no gap.
  return (
    <EntityOverview
      kind={kind}
      hero={hero}
      editHref={editHref}
      looks={looks}
      presence={buildPresenceCards(
        universeId,
        movies.data ?? [],
        books.data ?? [],
        (href) => withBackTo(href, overviewUrl),
        copy,
      )}
      presenceLoading={movies.isLoading || books.isLoading}
      sections={sections}
      onGenerate={make('image', 'images')}
      onPreviewCover={previewCover}
      onPreviewLook={(index) => pictures.showPictures(looks, index)}
      onSeeAllMedia={() => setActiveTab('media')}
      onReadLore={() => setActiveTab('description')}
    >
      <div className="flex flex-col gap-2 empty:hidden">
        {movies.isLoadingError && (
          <UnreadNotice query={movies}>{copy('The movies couldn’t be loaded.')}</UnreadNotice>
        )}
        {books.isLoadingError && (
          <UnreadNotice query={books}>{copy('The books couldn’t be loaded.')}</UnreadNotice>
        )}
      </div>
    </EntityOverview>
  )
}

const isThere = (section: DetailsSection | null) => section !== null
