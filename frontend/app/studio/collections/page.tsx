/*
 * Lists the collections as a grid of cards, with their number in the title and a dialog for making
 * a new one. One query feeds the count, the cards and the refresh button, and goes whole to
 * ReadList together with the content for an empty list. The button in the header and the one in
 * the empty state open the same dialog through one flag.
 */
import { Folder, Plus } from 'lucide-react'
import { useMemo, useState } from 'react'
import { CollectionCard } from '@/frontend/components/library/collections/collection-card'
import { NewCollectionDialog } from '@/frontend/components/library/collections/new-collection-dialog'
import { StudioEmptyState, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { ReadList } from '@/frontend/components/ui/read-list'
import { RefreshButton } from '@/frontend/components/ui/refresh-button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Collection } from '@/frontend/lib/library/collections/collections-api'
import { useCollections } from '@/frontend/lib/library/collections/use-collections'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'

/**
 * A single shared array, because a new `[]` as the default would differ on each render and defeat
 * the memo below until data arrives.
 */
const none: Collection[] = []

/** A person's boards of media. */
export function CollectionsPage() {
  const copy = useStudioCopy()
  const query = useCollections()
  // The default stands in only while there is no data, so an unread list and an empty one both
  // count 0 here. ReadList gets the query itself and can tell them apart.
  const { data: collections = none, isFetching, refetch } = query
  // While the dialog is open, the empty state drops its own button.
  const [isCreating, setCreating] = useState(false)
  // Opening the dialog or a change of `isFetching` renders the page again; the memo hands back the
  // same card elements then, so React can skip them. They are rebuilt when the list changes
  // identity.
  const cards = useMemo(
    () => collections.map((collection) => <CollectionCard key={collection.id} collection={collection} />),
    [collections],
  )
  // Shown only above zero, so the title doesn't claim "0 collections" before the first read is
  // done. A count of 1 takes the singular, 2 the plural, and on narrow screens the number stands
  // without its noun.
  const count = collections.length
  return (
    <div data-ws-root="" className="flex flex-col gap-6">
      <StudioPageHeader
        icon={Folder}
        wrapActionsOnMobile
        title={
          <>
            {copy('Collections')}
            {count > 0 && (
              <span className="ml-2.5 text-ui-13 font-normal tracking-normal text-ink-2">
                <span className="font-mono">{count}</span>{' '}
                <span className="max-sm:hidden">
                  {count === 1 ? copy('collection') : copy('collections')}
                </span>
              </span>
            )}
          </>
        }
        subtitle={copy('Keep references and media together in one place.')}
        actions={
          <div data-onboarding-target={onboardingTargets.listControls} className="flex items-center gap-2">
            <RefreshButton
              label={copy('Refresh collections')}
              isRefreshing={isFetching}
              onRefresh={refetch}
            />
            <StudioButton variant="primary" onClick={() => setCreating(true)}>
              <Plus aria-hidden />
              {copy('New collection')}
            </StudioButton>
          </div>
        }
      />
      <div data-onboarding-target={onboardingTargets.listContent} className="flex flex-col gap-6">
        <ReadList
          room="page"
          query={query}
          empty={
            <StudioEmptyState
              icon={<Folder />}
              label={copy('No collections yet')}
              hint={copy(
                'Create your first board to organize media from galleries and the media detail drawer.',
              )}
              cta={
                !isCreating && (
                  <StudioEmptyStateCta tone="collection" spaced={false} onClick={() => setCreating(true)}>
                    {copy('New collection')}
                  </StudioEmptyStateCta>
                )
              }
            />
          }
        >
          <EntityCardGrid className="grid gap-4 sm:grid-cols-[repeat(auto-fill,minmax(15rem,17rem))]">
            {cards}
          </EntityCardGrid>
        </ReadList>
      </div>
      <NewCollectionDialog open={isCreating} onClose={() => setCreating(false)} />
    </div>
  )
}
