/*
 * Turns the scenes of a movie into a grid of cards with a search field above it. What is typed
 * becomes a deferred query, and that one query decides both which cards are shown and whether they
 * can be dragged. Moves go through useMoves, which gives the cards a function to call and this
 * component the flag for the failure notice. Creating a scene is left to the parent, which also
 * tells when one is on its way.
 */
import { Film } from 'lucide-react'
import { useDeferredValue, useState } from 'react'
import { StudioEmptyState, StudioEmptyStateCta } from '@/frontend/components/ui/empty-state'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import { entityListLayouts } from '@/frontend/components/ui/entity-list-layouts'
import { EntityListSkeletonGrid } from '@/frontend/components/ui/entity-list-skeleton'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioTabListToolbar, StudioTabListToolbarSkeleton } from '@/frontend/components/ui/tab-toolbar'
import { OrderFailure } from '@/frontend/components/worlds/project-pages/order-failure'
import { useMoves } from '@/frontend/components/worlds/project-pages/use-moves'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { text } from '@/frontend/lib/language/text'
import type { Scene } from '@/frontend/lib/records/scene'
import { NewSceneButton } from './new-scene-button'
import { SceneCard } from './scene-card'

interface MovieScenesTabProps {
  scenes: readonly Scene[]
  /**
   * The state of reading the scenes, kept apart from the scenes themselves so that an empty list
   * can be told from one still being read.
   */
  reading: Reading
  /**
   * Builds the link of a card. The parent decides which tab that link leads back to.
   */
  getSlugUrl: (scene: Scene) => string
  onCreateScene: () => void
  isCreatingScene: boolean
  /**
   * Takes two positions and settles once the move is done or has failed. The cards get it wrapped
   * by useMoves, not directly.
   */
  moveScene: (from: number, to: number) => Promise<void>
}

/** The scenes of a movie as cards, which can be searched and dragged into another order. */
export function MovieScenesTab({
  scenes,
  reading,
  getSlugUrl,
  onCreateScene,
  isCreatingScene,
  moveScene,
}: MovieScenesTabProps) {
  const { copy, language } = useLanguage()
  // Holds the raw text, spaces and capitals included, because the field shows it back. Only the
  // query is trimmed and put in lower case, so " Rain " finds "rainfall".
  const [typed, setTyped] = useState('')
  // Letters appear at once; the cards follow when there is time.
  const query = useDeferredValue(typed.trim().toLowerCase())
  // The move given to the cards and hasFailed belong together: calling moveScene directly would
  // leave the notice without its cause.
  const { move, hasFailed } = useMoves(moveScene)
  // Matches the title or the content, and a scene without content is searched as if it were empty
  // text. An empty query matches every scene, because every string includes the empty one. The
  // index of a card is then its position in scenes, which a search would break: the third scene
  // could be card 0.
  const found = scenes.filter(({ title, content = '' }) =>
    [title, content].some((words) => words.toLowerCase().includes(query)),
  )
  // Among the scenes that a search has found, nobody could tell what a new place means.
  const canReorder = query === '' && scenes.length > 1
  return (
    <section aria-label={copy('Scenes')}>
      <ReadList
        query={reading}
        isEmpty={scenes.length === 0}
        waiting={<LoadingScenes />}
        empty={
          <>
            <StudioTabListToolbar title={copy('Scenes')} />
            <StudioEmptyState
              icon={<Film />}
              label={copy('No scenes yet.')}
              hint={copy('Create a scene to start planning shots and storyboards.')}
              cta={
                <StudioEmptyStateCta
                  tone="scene"
                  spaced={false}
                  disabled={isCreatingScene}
                  onClick={onCreateScene}
                >
                  {copy(isCreatingScene ? 'Creating scene...' : 'New scene')}
                </StudioEmptyStateCta>
              }
            />
          </>
        }
      >
        <StudioTabListToolbar
          title={copy('Scenes')}
          count={found.length}
          countLabel={labelWithinSentence(
            copy(found.length === 1 ? text('Scene') : text('Scenes')),
            language,
          )}
          searchQuery={typed}
          onSearchQueryChange={setTyped}
          actions={<NewSceneButton size="md" isLoading={isCreatingScene} onClick={onCreateScene} />}
        />
        {hasFailed && <OrderFailure kind="scene" />}
        {canReorder && <p className="-mt-3 mb-4 text-ui-12 text-ink-2">{copy('Drag scenes to reorder')}</p>}
        {found.length === 0 ? (
          <StudioEmptyState icon={<Film />} label={copy('No scenes match your search.')} />
        ) : (
          <EntityCardGrid className={entityListLayouts.railWide.grid}>
            {found.map((scene, index) => (
              <SceneCard
                key={scene.id}
                scene={scene}
                index={index}
                getSlugUrl={getSlugUrl}
                enableDragDrop={canReorder}
                moveScene={move}
              />
            ))}
          </EntityCardGrid>
        )}
      </ReadList>
    </section>
  )
}

/**
 * Stands in while the scenes are read. It uses the same railWide layout as the real cards, so the
 * placeholders take the columns that the cards will have.
 */
function LoadingScenes() {
  return (
    <div aria-busy>
      <StudioTabListToolbarSkeleton action="label" />
      <EntityListSkeletonGrid layout="railWide" count={6} />
    </div>
  )
}
