/*
 * Loads a universe and connects its header, tabs, picture dialogs and deletion. The overview feeds
 * the tabs, while the media actions are shared by the header, the tabs and the dialogs, so these
 * act on the same state. The header is passed down as a function, because the tab bar it has to
 * contain is made further below. Parts that need a universe are rendered only once there is one;
 * the tabs are there from the start and show their own loading states.
 */
import { type ReactNode, useState } from 'react'
import { genreName } from '@/frontend/components/worlds/entity-chrome/descriptors'
import { EntityHeader, EntityHeaderSkeleton } from '@/frontend/components/worlds/entity-chrome/entity-header'
import { EntityTagChip } from '@/frontend/components/worlds/entity-chrome/entity-tag-chip'
import { EntityPictureDialogs } from '@/frontend/components/worlds/entity-media/entity-picture-dialogs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { resolveBackTo } from '@/frontend/lib/navigation/back-links'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'
import { useDeleteUniverse } from '@/frontend/lib/worlds/universes/use-universe-mutations'
import { useUniverseOverview } from '@/frontend/lib/worlds/universes/use-universe-overview'
import { UniverseDeletion } from './universe-deletion'
import { UniverseTabs } from './universe-tabs'
import { UnreadUniverse } from './unread-universe'
import { useUniverseMediaActions } from './use-universe-media-actions'
import { useUniverseRefresh } from './use-universe-refresh'

/** The page of a universe: its tabs, what can be done with it as a whole, and all that opens over it. */
export function UniverseView({ universeId, onDeleted }: { universeId: string; onDeleted: () => void }) {
  const copy = useStudioCopy()
  const overview = useUniverseOverview(universeId)
  const { universe, isLoading, isFetching } = overview
  // Called with undefined while the universe loads. It can't wait for it, because the hooks have
  // to run before the early return below.
  const media = useUniverseMediaActions(universeId, universe)
  const refresh = useUniverseRefresh(universeId)
  // The address may name the page to return to; the list of universes is the fallback. The label
  // further down says "Home" only for exactly '/studio'.
  const backHref = resolveBackTo(useSearchParams(), '/studio/universes')
  const [isDeleting, setDeleting] = useState(false)
  // onDeleted goes to the mutation and is not called in this component, so leaving the page is not
  // tied to the dialog.
  const { mutateAsync: deleteUniverse } = useDeleteUniverse(onDeleted)

  // Only a universe that is missing after loading has ended counts as unread. One that is already
  // there stays on the page, even if a later refresh fails.
  if (!universe && !isLoading.universe) return <UnreadUniverse overview={overview} />

  const genre = genreName(universe?.genre, copy)
  // While the universe loads, the tab bar is left out together with the real header. The skeleton
  // is only visual, so a hidden status line tells screen readers what is going on.
  const renderHeader = (tabBar: ReactNode) =>
    universe ? (
      <EntityHeader
        {...media.pictures.header}
        entity={universe}
        entityType="universe"
        universeId={universeId}
        badge={genre && <EntityTagChip surface="card" tag={{ label: genre, entityType: 'universe' }} />}
        backHref={backHref}
        backLabel={backHref === '/studio' ? text('Home') : text('Universes')}
        tabBar={tabBar}
        onFocalPointChange={media.pictures.saveFocalPoint}
        isRefreshing={isFetching}
        onRefresh={refresh}
        onDelete={() => setDeleting(true)}
      />
    ) : (
      <>
        <p role="status" className="sr-only">
          {copy('Loading universe details...')}
        </p>
        <EntityHeaderSkeleton />
      </>
    )
  // Confirming starts the deletion and gives its promise to orSay with the words for a failure.
  // The catch at the end turns a rejection into undefined, so onConfirm never passes one on to the
  // dialog. The dialog's open state lives here because the header opens it and the dialog closes
  // it.
  return (
    <>
      {media.galleries.errorBanner}
      <UniverseTabs universeId={universeId} overview={overview} media={media} renderHeader={renderHeader} />
      {universe && (
        <>
          <EntityPictureDialogs
            pictures={media.pictures}
            entity={universe}
            entityType="universe"
            universeId={universeId}
          />
          <UniverseDeletion
            name={universe.name}
            isOpen={isDeleting}
            onClose={() => setDeleting(false)}
            onConfirm={() =>
              media.galleries
                .orSay(text('Failed to delete universe'), deleteUniverse(universeId))
                .catch(() => undefined)
            }
          />
        </>
      )}
    </>
  )
}
