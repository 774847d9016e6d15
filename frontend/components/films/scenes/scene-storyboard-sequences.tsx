/*
 * Lists the storyboard sequences of a scene, with a search and ways to create, open, duplicate and
 * delete them. Reading goes through `useStoryboards` and changing through `useSequenceChanges`,
 * whose flags for work under way disable or mark the controls. The search only narrows what the
 * grid shows. A deletion is first kept in local state and is carried out once the dialog is
 * confirmed.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { StudioTabListToolbar } from '@/frontend/components/ui/tab-toolbar'
import type { StoryboardSummary } from '@/frontend/lib/films/shots/shot'
import { type SceneRoute, storyboardSequencePath } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStoryboards } from '@/frontend/lib/films/storyboards/use-storyboards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { StoryboardSequenceGrid } from './storyboard-sequence-grid'
import { useSequenceChanges } from './use-sequence-changes'

/** The sequences of a scene. Each tells the whole scene in its own way. */
export function SceneStoryboardSequences({ slugs }: { slugs: SceneRoute }) {
  const copy = useStudioCopy()
  // Requests need the ids, so they are taken out of the slugs. Links to a sequence are still made
  // from the slugs.
  const scene = {
    universeId: getIdFromSlug(slugs.id),
    projectId: getIdFromSlug(slugs.projectId),
    sceneId: getIdFromSlug(slugs.sceneId),
  }
  const query = useStoryboards(scene.universeId, scene.projectId, scene.sceneId)
  // Undefined until the first reading has arrived; the empty list lets the code below run in the
  // meantime.
  const { data: sequences = [] } = query
  // Gets the whole list, not the found part, so what is typed in the search has no influence on
  // changes.
  const changes = useSequenceChanges(slugs, scene, sequences)
  const [typed, setTyped] = useState('')
  // Holds the sequence to be deleted, and opens the confirmation by being set.
  const [deleted, setDeleted] = useState<StoryboardSummary>()

  // Blank input becomes '', which finds every sequence. It also makes `emptySearchMessage` empty,
  // so a scene without sequences isn't described as a search without results.
  const wanted = typed.trim().toLowerCase()
  // Either field is enough: "rain" finds a sequence by a description such as "In the Rain". A
  // missing one is searched as ''.
  const found = sequences.filter(({ name, description }) =>
    [name, description].some((words) => (words ?? '').toLowerCase().includes(wanted)),
  )
  // Used below both as the content and as what an empty reading shows. A scene without sequences
  // thus keeps the toolbar and its button for making the first one.
  const grid = (
    <>
      <StudioTabListToolbar
        title={copy('Storyboards')}
        count={found.length}
        countLabel={copy(found.length === 1 ? 'sequence' : 'sequences')}
        searchPlaceholder={copy('Search storyboard sequences...')}
        searchQuery={typed}
        onSearchQueryChange={setTyped}
        actions={
          <StudioButton variant="primary" disabled={changes.isCreating} onClick={changes.create}>
            <Plus aria-hidden />
            {copy(changes.isCreating ? 'Creating…' : 'New sequence')}
          </StudioButton>
        }
      />
      <StoryboardSequenceGrid
        universeId={scene.universeId}
        projectId={scene.projectId}
        sequences={found}
        getSequenceHref={({ id }) => storyboardSequencePath(slugs, id)}
        onCreateSequence={changes.create}
        onDeleteSequence={setDeleted}
        onDuplicateSequence={changes.duplicate}
        isDuplicating={changes.isDuplicating}
        isCreating={changes.isCreating}
        deletingSequenceId={changes.deletingId}
        emptySearchMessage={wanted && copy('No storyboard sequences match your search.')}
      />
    </>
  )
  // The confirmation is outside `ReadList`, so it doesn't depend on which state of the reading is
  // shown. `onConfirm` returns what `remove` gives, which lets the dialog wait if that is a
  // promise.
  return (
    <section aria-label={copy('Storyboards')}>
      <ReadList
        query={query}
        waiting={copy('Loading storyboards...')}
        failed={copy('The storyboards couldn’t be loaded.')}
        empty={grid}
        className="min-h-60"
      >
        {grid}
      </ReadList>
      <ConfirmationModal
        isOpen={deleted !== undefined}
        onClose={() => setDeleted(undefined)}
        onConfirm={() => deleted && changes.remove(deleted)}
        title={copy('Delete Storyboard Sequence')}
        description={copy(
          'Are you sure you want to delete this storyboard sequence? This action cannot be undone.',
        )}
        confirmText={copy('Delete Sequence')}
        confirmingText={copy('Deleting...')}
      />
    </section>
  )
}
