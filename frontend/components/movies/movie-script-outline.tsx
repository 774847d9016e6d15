/*
 * Shows a movie's scenes as a script outline with progress, search, reordering and deletion. Two
 * reads feed it: `reading` covers the list of scenes, while `useSceneRows` turns the scenes into
 * rows and reports on their scripts. As long as there are rows they are shown, even if a read has
 * failed; without rows, the state of `reading` decides between skeleton, error and empty message.
 * Reordering and creating are passed in by the parent, and the search text lives in the inner
 * list.
 */
import { Plus, ScrollText } from 'lucide-react'
import { useState } from 'react'
import { SceneRowsSkeleton } from '@/frontend/components/outlines/scene-rows-skeleton'
import { ScriptOutline, ScriptOutlineHeader } from '@/frontend/components/outlines/script-outline'
import { DeleteSceneDialog } from '@/frontend/components/scene-writer/delete-scene-dialog'
import type { MovieRoute } from '@/frontend/components/scene-writer/scene-routes'
import { OrderFailure } from '@/frontend/components/project-pages/order-failure'
import { useMoves } from '@/frontend/components/project-pages/use-moves'
import { EmptyStateMessage, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/scenes/scene'
import { nextSceneToWrite } from '@/frontend/lib/writing/scene-outline'
import { useSceneRows } from './use-scene-rows'

interface MovieScriptOutlineProps {
  route: MovieRoute
  scenes: readonly Scene[]
  /**
   * State of the scene list itself, consulted only when there are no rows to show.
   */
  reading: Reading
  onCreateScene: () => void
  isCreatingScene: boolean
  moveScene: (from: number, to: number) => Promise<void>
}

/** So many scenes are seen at a glance. */
const searchedFrom = 6

/** The scenes of a movie as an outline, which tells how far the writing of each has come. */
export function MovieScriptOutline({
  route,
  scenes,
  reading,
  onCreateScene,
  isCreatingScene,
  moveScene,
}: MovieScriptOutlineProps) {
  const copy = useStudioCopy()
  // `scripts` is the state of the scripts behind the rows, not of the scene list. It can fail
  // while the rows are still usable.
  const { rows, reading: scripts } = useSceneRows(route, scenes)
  // Lies outside of the list, which goes with its last scene, and comes back when that couldn't be deleted.
  const [deleted, setDeleted] = useState<Scene>()
  // Held back while scripts load, since the choice depends on rows that may still change;
  // "Continue writing" would otherwise point at one scene and then jump to another.
  const next = scripts.loading ? undefined : nextSceneToWrite(rows)
  // Until each script is read, the number of started scenes may be too low. A total of 0 makes the
  // header leave out its progress line, so no wrong count is shown.
  const isKnown = !scripts.loading && !scripts.error
  // The new-scene button stands in the header only when there are rows; the empty message carries
  // its own, so the two never show together.
  return (
    <section data-testid="movie-script-outline" className="flex flex-col gap-4">
      <ScriptOutlineHeader
        kind="scene"
        totalCount={isKnown ? rows.length : 0}
        startedCount={rows.filter(({ started }) => started).length}
        actions={
          <>
            {next && (
              <Link href={next.href} className={studioButtonVariants({ variant: 'primary' })}>
                {copy('Continue writing')}
              </Link>
            )}
            {rows.length > 0 && (
              <StudioButton disabled={isCreatingScene} onClick={onCreateScene}>
                <Plus aria-hidden />
                {copy(isCreatingScene ? 'Adding…' : 'New scene')}
              </StudioButton>
            )}
          </>
        }
      />
      {rows.length > 0 && (
        <OutlinedScenes
          rows={rows}
          scripts={scripts}
          moveScene={moveScene}
          onDelete={(id) => setDeleted(scenes.find((scene) => scene.id === id))}
        />
      )}
      {rows.length === 0 && reading.isLoading && <SceneRowsSkeleton />}
      {rows.length === 0 && !reading.isLoading && Boolean(reading.error) && (
        <ErrorStateBlock
          title={copy('Couldn’t load scenes')}
          reason={copy('The studio could not reach your scenes. Try again when the connection is back.')}
          retryLabel={copy('Try again')}
          onRetry={() => void reading.refetch()}
        />
      )}
      {rows.length === 0 && !reading.isLoading && !reading.error && (
        <EmptyStateMessage
          className="min-h-56"
          icon={<ScrollText />}
          title={copy('No scenes yet')}
          hint={copy('Start with a scene, then write its beats in the script editor.')}
          action={
            <StudioEmptyStateCta
              tone="scene"
              spaced={false}
              disabled={isCreatingScene}
              onClick={onCreateScene}
            >
              {copy('New scene')}
            </StudioEmptyStateCta>
          }
        />
      )}
      {deleted && (
        <DeleteSceneDialog
          route={route}
          scene={deleted}
          onDeleted={() => undefined}
          onClose={() => setDeleted(undefined)}
        />
      )}
    </section>
  )
}

type SceneRows = ReturnType<typeof useSceneRows>

/**
 * Only `moveScene` is shared with the outer props; the rest comes from `useSceneRows` or the
 * parent's deletion state.
 */
interface OutlinedScenesProps extends Pick<MovieScriptOutlineProps, 'moveScene'> {
  rows: SceneRows['rows']
  scripts: SceneRows['reading']
  onDelete: (sceneId: string) => void
}

/**
 * Rendered only while there is at least one row, so an empty result here can come only from a
 * search. When the last row goes, this component goes too, and its search text and failure notice
 * are lost with it.
 */
function OutlinedScenes({ rows, scripts, moveScene, onDelete }: OutlinedScenesProps) {
  const copy = useStudioCopy()
  // Kept as typed for the field and the no-match message; the trimmed, lower-case form is derived
  // from it below.
  const [typed, setTyped] = useState('')
  const { move, hasFailed } = useMoves(moveScene)
  // A search that nobody sees any more narrows nothing.
  const hasSearch = rows.length >= searchedFrom
  // With six rows, " Rain " searches for "rain". With five, the field is gone and the query is
  // empty, which matches every row because any string includes the empty one.
  const query = hasSearch ? typed.trim().toLowerCase() : ''
  // Only the query is lower-cased here, so `searchText` must already be in lower case to match.
  const found = rows.filter(({ searchText }) => searchText.includes(query))
  // Reordering stops during a search because places in the narrowed list differ from those in the
  // full one: if the scenes at 2 and 5 match, they stand at 0 and 1. Fewer than two rows leave
  // nothing to reorder.
  return (
    <div>
      {hasSearch && (
        <StudioSearchField
          query={typed}
          onQueryChange={setTyped}
          label={copy('Search scenes')}
          placeholder={copy('Search scenes…')}
          className="mb-4"
        />
      )}
      {Boolean(scripts.error) && (
        <UnreadNotice query={scripts} className="mb-4">
          {copy('Some scripts couldn’t be loaded.')}
        </UnreadNotice>
      )}
      {hasFailed && <OrderFailure kind="scene" />}
      {found.length > 0 ? (
        <ScriptOutline
          rows={found}
          kind="scene"
          onReorder={move}
          reorderDisabled={query !== '' || rows.length < 2}
          onDelete={({ id }) => onDelete(id)}
        />
      ) : (
        <p className="py-12 text-center text-ui-13 wrap-anywhere text-ink-2">
          {copy('No scenes match “{0}”.', typed.trim())}
        </p>
      )}
    </div>
  )
}
