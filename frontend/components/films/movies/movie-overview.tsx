/*
 * Composes the home of a movie from a hero, a rail of scenes and its pictures. Scenes and their
 * reading come from the parent, and the model functions turn them into cards, a standing line and
 * the scene to continue with. The hero and the empty list share one handler for adding a scene and
 * one flag that locks both buttons meanwhile. Navigation goes back up through the callbacks.
 */
import { Film } from 'lucide-react'
import { useMemo } from 'react'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { POSTER_ASPECT_RATIOS } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { PosterRail, PosterRailLoadingState } from '@/frontend/components/worlds/entity-chrome/poster-rail'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { Scene } from '@/frontend/lib/records/scene'
import { MovieHero } from './movie-hero'
import { latestUpdatedScene, movieStandingLine, sceneOverviewCards } from './movie-overview-model'
import { MoviePictures } from './movie-pictures'

interface MovieOverviewProps {
  movie: Project
  editHref: string
  scenes: readonly Scene[]
  /**
   * The state of reading `scenes`. It tells an empty movie from one whose scenes are still loading
   * or couldn't be loaded.
   */
  reading: Reading
  cutCount: number
  finalCutCount: number
  galleryImages: readonly string[]
  getSceneHref: (scene: Scene) => string
  onPreviewCover: () => void
  onPreviewImage: (urls: readonly string[], index: number) => void
  onNavigateTab: (tab: string) => void
  onNewScene: () => void
  isCreatingScene: boolean
}

/** A movie at a glance, and the way on from where the work stopped. */
export function MovieOverview(props: MovieOverviewProps) {
  const { scenes, reading, cutCount, finalCutCount, getSceneHref, onNewScene, isCreatingScene } = props
  const copy = useStudioCopy()
  // Kept only as long as the list, the link function and the translator stay the same objects. A
  // parent that passes a new `getSceneHref` each time has the cards built anew with each render.
  const cards = useMemo(() => sceneOverviewCards(scenes, getSceneHref, copy), [scenes, getSceneHref, copy])
  const latest = latestUpdatedScene(scenes)
  // An empty list proves nothing while it is loading or after an error, so the hero then gets
  // undefined and offers no button for a scene. Scenes already at hand count as known even if a
  // later reading fails: 3 scenes and an error still give `true`.
  const isUnknown = scenes.length === 0 && (reading.isLoading || Boolean(reading.error))
  /** What a row leads to begins far above that row. */
  const openFromRow = (tab: string) => {
    // The rows stand far down the page, and the window would otherwise keep that scroll position
    // in the new tab. The hero is at the top and passes `onNavigateTab` on directly.
    window.scrollTo(0, 0)
    props.onNavigateTab(tab)
  }
  return (
    <div data-testid="movie-home" data-card-reveal-overview="" className="flex flex-col gap-8">
      <MovieHero
        movie={props.movie}
        standing={movieStandingLine(
          { scenes: scenes.length, cuts: cutCount, finalCuts: finalCutCount },
          copy,
        )}
        editHref={props.editHref}
        continueHref={latest && getSceneHref(latest)}
        hasScenes={isUnknown ? undefined : scenes.length > 0}
        hasCuts={cutCount > 0}
        isCreatingScene={isCreatingScene}
        onNewScene={onNewScene}
        onPreviewCover={props.onPreviewCover}
        onNavigateTab={props.onNavigateTab}
      />
      <ReadList
        query={reading}
        isEmpty={scenes.length === 0}
        waiting={<PosterRailLoadingState kind="project" />}
        failed={copy('Couldn’t load scenes')}
        empty={
          <EmptyStateMessage
            icon={<Film />}
            title={copy('No scenes yet')}
            hint={copy('Start with a scene. You can write it, shape it into shots, then direct each one.')}
            action={
              <StudioButton disabled={isCreatingScene} onClick={onNewScene}>
                {copy(isCreatingScene ? 'Adding…' : 'Add a scene')}
              </StudioButton>
            }
          />
        }
      >
        <PosterRail
          title={copy('Scenes')}
          kind="project"
          ratio={POSTER_ASPECT_RATIOS.project}
          cards={cards}
          cardType="scene"
          total={cards.length}
          priorityCount={4}
          onSeeAll={() => openFromRow('scenes')}
        />
      </ReadList>
      <MoviePictures
        gallery={props.galleryImages}
        onOpenMedia={() => openFromRow('media')}
        onPreview={props.onPreviewImage}
      />
    </div>
  )
}
