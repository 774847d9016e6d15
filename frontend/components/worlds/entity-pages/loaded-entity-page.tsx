/*
 * Puts together the page of an entity whose record is already at hand: a header with tabs, and
 * beside them the dialogs for pictures and deletion. The hooks at the top hold what the parts
 * share. Galleries, movies and books are read once here and serve both the tab counts and the
 * panels, so the two agree. The chat panel exists for characters alone; the other panels are built
 * for each kind, with hints and refreshing taken from `entityPageKinds`.
 */
import { useState } from 'react'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { useTalkWhileOnPage } from '@/frontend/components/worlds/character-chat/character-voices'
import { formatCharacterRole } from '@/frontend/components/worlds/entity-chrome/character-roles'
import { EntityHeader } from '@/frontend/components/worlds/entity-chrome/entity-header'
import { EntityTabs } from '@/frontend/components/worlds/entity-chrome/entity-tabs'
import { EntityTagChip } from '@/frontend/components/worlds/entity-chrome/entity-tag-chip'
import { EntityPictureDialogs } from '@/frontend/components/worlds/entity-media/entity-picture-dialogs'
import { useEntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import { useEntityPictures } from '@/frontend/components/worlds/entity-media/use-entity-pictures'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import { wayBackLabel } from '@/frontend/lib/navigation/way-back-label'
import type { Character, Item, Place, Universe } from '@/frontend/lib/records/entity-records'
import { entityPageHref } from '@/frontend/lib/worlds/entities/entity-page-href'
import { useEntityShelf } from '@/frontend/lib/worlds/entities/entity-shelves'
import { useCharacterConversations } from '@/frontend/lib/worlds/entities/use-character-conversations'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { EntityConnections } from './entity-connections'
import { EntityDeletion } from './entity-deletion'
import { entityPageKinds } from './entity-page-kinds'
import { CharacterChatPanel, Entity3DMediaGallery, EntityGallery, LorePage } from './entity-page-tabs'
import { EntityProjectShelf } from './entity-project-shelf'
import { OverviewTab } from './overview-tab'
import { useOpenTabUrl, useTabOfKind } from './use-entity-tab'
import { ViewGraphButton } from './view-graph-button'

interface LoadedEntityPageProps {
  kind: ConnectedKind
  entity: Character | Place | Item
  universe: Universe
  /**
   * Also decides the wording of the way back, through `wayBackLabel`.
   */
  backHref: string
  isRefreshing: boolean
  onDeleted: () => void
}

/** The tabs of an entity's page, and all that opens over them. */
export function LoadedEntityPage({
  kind,
  entity,
  universe,
  backHref,
  isRefreshing,
  onDeleted,
}: LoadedEntityPageProps) {
  const copy = useStudioCopy()
  // What changes with the kind. Here it supplies the reload of the records and the hints for empty
  // shelves.
  const differences = entityPageKinds[kind]
  const universeId = universe.id
  // Spread into several children as props, so its keys have to match their prop names.
  const target = { entityType: kind, entityId: entity.id, universeId }
  const { activeTab, setActiveTab } = useTabOfKind(kind)
  // Has to come before `useEntityPictures`, which takes the result. The picture dialogs and the
  // gallery tabs thus work on the same state.
  const galleries = useEntityGalleries(target, entity)
  const pictures = useEntityPictures({ entity, galleries })
  // Both shelves are read whichever tab is open, because the tab counts and the overview need them
  // as well as their own tabs.
  const movies = useEntityShelf(kind, 'movies', universeId, entity.id)
  const books = useEntityShelf(kind, 'books', universeId, entity.id)
  // Hooks must run on every render, so the call is made for places and items too, just without an
  // entity's id. Here the result is used only for the count on the chat tab.
  const talks = useCharacterConversations(universeId, kind === 'character' ? entity.id : '')
  useTalkWhileOnPage(entity.id)
  // Opens and closes the dialog, no more. The deletion belongs to `EntityDeletion`, which gets
  // `onDeleted` straight from the caller.
  const [isDeleting, setDeleting] = useState(false)
  // Carries the address of the open tab, so that the edit page can lead back to it. The lore panel
  // appends `#description` to this, so the address must not already end in a fragment.
  const editHref = withBackTo(`${entityPageHref(universeId, kind, entity.id)}/edit`, useOpenTabUrl())

  // Sets off both reloads together instead of one after the other. The promise is fulfilled when
  // both are done and rejects as soon as either fails.
  const refresh = () => Promise.all([differences.refresh(universeId), galleries.refresh()])

  // Called for images, videos and audio, with the one shared `galleries`. The profile option is
  // missing only for audio on places and items: with `audio` and `place`, both halves of the
  // condition are false.
  const galleryOf = (mediaType: GalleryMediaType) => (
    <EntityGallery
      {...target}
      mediaType={mediaType}
      galleries={galleries}
      entity={entity}
      universeName={universe.name}
      // Only characters are known by a sound.
      showProfileOption={mediaType !== 'audio' || kind === 'character'}
    />
  )
  // A plain function called while rendering, not a component, so it must not use hooks itself.
  // Until data arrives the shelf gets an empty list; `isLoading` and `error` go along so that
  // waiting and failure can be told from a shelf that is really empty.
  const shelfOf = (shelf: 'movie' | 'book', { data, isLoading, error, refetch }: typeof movies) => (
    <EntityProjectShelf
      universeId={universeId}
      entityLabel={kind}
      entityName={entity.name}
      projects={data ?? []}
      {...{ isLoading, error, refetch }}
      emptyHint={copy(shelf === 'movie' ? differences.movieHint : differences.bookHint)}
      shelf={shelf}
    />
  )
  // `EntityTabs` takes a function for the header, to which it gives the tab bar, and an object of
  // panels keyed by tab. For places and items the spread of `false` adds nothing, so there is no
  // `chat` key. The counts of conversations, movies and books are undefined until loaded, which
  // keeps "not known yet" apart from 0. The dialogs stand outside the tabs, so a change of tab
  // doesn't unmount them.
  return (
    <>
      {galleries.errorBanner}
      <EntityTabs
        entityType={kind}
        value={activeTab}
        onValueChange={setActiveTab}
        counts={{
          ...galleries.mediaCounts,
          threed: galleries.gallery3D.length,
          chat: talks.data?.length,
          movies: movies.data?.length,
          books: books.data?.length,
        }}
        renderHeader={(tabBar) => (
          <EntityHeader
            {...pictures.header}
            entity={entity}
            entityType={kind}
            universeId={universeId}
            badge={<Badges universe={universe} entity={entity} />}
            backHref={backHref}
            backLabel={wayBackLabel(backHref)}
            tabBar={tabBar}
            onFocalPointChange={pictures.saveFocalPoint}
            isRefreshing={isRefreshing}
            onRefresh={() => void refresh()}
            onDelete={() => setDeleting(true)}
          />
        )}
      >
        {{
          overview: (
            <OverviewTab
              kind={kind}
              entity={entity}
              universeId={universeId}
              editHref={editHref}
              movies={movies}
              books={books}
              pictures={pictures}
              onRefresh={refresh}
            />
          ),
          description: (
            <LorePage
              name={entity.name}
              markdown={entity.description}
              editHref={`${editHref}#description`}
              createdAt={entity.created_at}
              updatedAt={entity.updated_at}
              actions={<ViewGraphButton />}
              related={<EntityConnections {...target} entityType={kind} embedded />}
            />
          ),
          ...(kind === 'character' && {
            chat: (
              <div className="min-h-0 grow pt-3">
                <CharacterChatPanel universeId={universeId} character={entity} />
              </div>
            ),
          }),
          movies: shelfOf('movie', movies),
          books: shelfOf('book', books),
          images: galleryOf('image'),
          videos: galleryOf('video'),
          audios: galleryOf('audio'),
          threed: (
            <Entity3DMediaGallery
              {...target}
              entityType={kind}
              entityName={entity.name}
              galleryImages={galleries.galleryImages}
              gallery3D={galleries.gallery3D}
              onRefresh={galleries.refresh}
              onDeleteMedia={galleries.deleteMediaFile}
            />
          ),
        }}
      </EntityTabs>
      <EntityPictureDialogs pictures={pictures} entity={entity} entityType={kind} universeId={universeId} />
      <EntityDeletion
        kind={kind}
        entity={entity}
        universeId={universeId}
        isOpen={isDeleting}
        onClose={() => setDeleting(false)}
        orSay={galleries.orSay}
        onDeleted={onDeleted}
      />
    </>
  )
}

/** Where an entity lives, and what part a character plays there. */
function Badges({ universe, entity }: Pick<LoadedEntityPageProps, 'universe' | 'entity'>) {
  const copy = useStudioCopy()
  // The check narrows the union to records that carry a `role`. For the others the text is empty
  // and the second badge is left out.
  const role = 'role' in entity ? copy(formatCharacterRole(entity.role)) : ''
  return (
    <>
      {universe.name && (
        <EntityTagChip surface="card" tag={{ label: universe.name, entityType: 'universe' }} />
      )}
      {role && <EntityTagChip surface="card" tag={{ label: role, entityType: 'character' }} />}
    </>
  )
}
