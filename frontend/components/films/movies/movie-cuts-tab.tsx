/*
 * Lists the Cuts of a movie with search, creation and deletion, below the panel of its
 * composition. One reading feeds the list, the count and the states of the buttons, while
 * `useCutChanges` does the creating and removing. Typed text filters the loaded Cuts here, without
 * a new request. Deleting takes two steps: a card puts its Cut into `deleted`, which opens the
 * dialog, and only confirming there calls `remove`.
 */
import { Plus } from 'lucide-react'
import { useDeferredValue, useState } from 'react'
import { CutIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { CompositionPanel } from '@/frontend/components/films/compositions/composition-panel'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { StudioEmptyState, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import { entityListLayouts } from '@/frontend/components/ui/entity-list-layouts'
import { EntityListSkeletonGrid } from '@/frontend/components/ui/entity-list-skeleton'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { StudioTabListToolbar } from '@/frontend/components/ui/tab-toolbar'
import type { ProjectParams } from '@/frontend/components/worlds/project-pages/project-tabs'
import { type CutSummary, useCuts } from '@/frontend/lib/films/cuts/use-cuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { CutCard } from './cut-card'
import { cutHref } from './movie-links'
import { useCutChanges } from './use-cut-changes'

/** The Cuts of a movie, below the composition that they can be made of. */
export function MovieCutsTab({ params }: { params: ProjectParams }) {
  const copy = useStudioCopy()
  // The route carries slugs, and the requests need the ids within them. `hrefOf` goes on using the
  // params as they are, so links keep the slugs.
  const project = { universeId: getIdFromSlug(params.id), projectId: getIdFromSlug(params.projectId) }
  const reading = useCuts(project.universeId, project.projectId, true, 'movie')
  // Stands in for a list that isn't there yet. Whether it has been read is told by `reading.data`
  // alone, which is why the button for a new Cut looks at that and not at the length.
  const cuts = reading.data ?? []
  // Names this tab as the one that the page of a Cut leads back to.
  const hrefOf = (id: string) => cutHref(params, id, 'edition')
  const { isCreating, createBlankCut, remove } = useCutChanges(project, cuts, hrefOf)
  const [typed, setTyped] = useState('')
  // Deferred, so that typing stays quick while the list catches up. The field shows `typed`
  // unchanged: " Trailer " stays as written there and is searched as "trailer".
  const query = useDeferredValue(typed.trim().toLowerCase())
  // The Cut that is waiting for confirmation. Nothing has been removed yet while it is set.
  const [deleted, setDeleted] = useState<CutSummary>()
  // State and not a ref, because the panel needs the element as a prop. The span mounts only with
  // the first commit, and setting the state then renders the panel again with its target.
  const [compositionSlot, setCompositionSlot] = useState<HTMLElement | null>(null)
  // A blank search finds every Cut, since each string includes the empty one. The toolbar counts
  // these matches, not the whole list.
  const found = cuts.filter(({ name }) => name.toLowerCase().includes(query))
  return (
    <section aria-label={copy('Cuts')}>
      <CompositionPanel {...project} emptyActionTarget={compositionSlot} />
      <StudioTabListToolbar
        title={copy('Cuts')}
        count={found.length}
        countLabel={copy(found.length === 1 ? 'cut' : 'cuts')}
        searchPlaceholder={copy('Search cuts…')}
        searchQuery={typed}
        onSearchQueryChange={setTyped}
        actions={
          <>
            <span ref={setCompositionSlot} className="contents" />
            {/* Its name counts the Cuts that there are. */}
            <StudioButton
              // An empty tab offers it below, in ink.
              variant={reading.data?.length === 0 ? 'secondary' : 'primary'}
              disabled={isCreating || !reading.data}
              onClick={createBlankCut}
            >
              <Plus aria-hidden />
              {copy(isCreating ? 'Creating…' : 'New cut')}
            </StudioButton>
          </>
        }
      />
      <ReadList
        query={reading}
        isEmpty={found.length === 0}
        waiting={<EntityListSkeletonGrid layout="railWide" count={6} />}
        empty={
          query ? (
            <StudioEmptyState icon={<CutIcon />} label={copy('No cuts match your search.')} />
          ) : (
            <StudioEmptyState
              icon={<CutIcon />}
              label={copy('No cuts yet.')}
              hint={copy('Get started by creating your first video cut to start editing.')}
              cta={
                <StudioEmptyStateCta
                  tone="cut"
                  spaced={false}
                  showIcon={!isCreating}
                  disabled={isCreating}
                  onClick={createBlankCut}
                >
                  {copy(isCreating ? 'Creating...' : 'Create First Cut')}
                </StudioEmptyStateCta>
              }
            />
          )
        }
      >
        <EntityCardGrid className={entityListLayouts.railWide.grid}>
          {found.map((cut) => (
            <CutCard key={cut.id} cut={cut} href={hrefOf(cut.id)} onDelete={() => setDeleted(cut)} />
          ))}
        </EntityCardGrid>
      </ReadList>
      {deleted && (
        <ConfirmationModal
          isOpen
          onClose={() => setDeleted(undefined)}
          onConfirm={() => remove(deleted)}
          title={copy('Delete Cut')}
          itemName={deleted.name}
          confirmText={copy('Delete')}
          confirmingText={copy('Deleting...')}
        />
      )}
    </section>
  )
}
