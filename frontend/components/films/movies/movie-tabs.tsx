/*
 * Reads a movie's scenes, cuts and final cuts once and deals them out to the tabs, along with
 * counts for the tab bar. Scenes pass from useScenes through useSceneOrdering, and the tabs get
 * the sorted list together with the function that moves a scene. One useNewScene serves four tabs,
 * each with its own way to create. Most tab contents are loaded by lazyScreen, while the overview
 * is imported directly. Galleries and picture previews come ready-made from the parent.
 */
import { useMemo, useRef } from 'react'
import { MediaGallerySkeleton } from '@/frontend/components/library/gallery/media-gallery-skeleton'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { EntityTabs } from '@/frontend/components/worlds/entity-chrome/entity-tabs'
import { useOpenTabUrl } from '@/frontend/components/worlds/entity-pages/use-entity-tab'
import type { ProjectTabsProps } from '@/frontend/components/worlds/project-pages/project-tabs'
import { useCuts } from '@/frontend/lib/films/cuts/use-cuts'
import { useFinalCuts } from '@/frontend/lib/films/cuts/use-final-cuts'
import { useSceneOrdering } from '@/frontend/lib/films/scenes/use-scene-ordering'
import { useScenes } from '@/frontend/lib/films/scenes/use-scenes'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import type { Scene } from '@/frontend/lib/records/scene'
import { useProjectTabs } from '@/frontend/lib/worlds/projects/use-project-tabs'
import { sceneHref } from './movie-links'
import { MovieOverview } from './movie-overview'
import { useNewScene } from './use-new-scene'

/**
 * Loaded through a dynamic import, so the code of a tab stays out of this module. The second
 * argument has to match the name of the export, as the imported component is picked by it.
 */
const LorePage = lazyScreen(() => import('@/frontend/components/lore/lore-page'), 'LorePage', '')
/**
 * Image, video and audio tabs share this one screen, and a gallery skeleton fills its place while
 * it loads.
 */
const ProjectGallery = lazyScreen(
  () => import('@/frontend/components/worlds/project-pages/project-gallery'),
  'ProjectGallery',
  MediaGallerySkeleton,
)
const MovieCutsTab = lazyScreen(() => import('./movie-cuts-tab'), 'MovieCutsTab', '')
const MovieProductionTab = lazyScreen(() => import('./movie-production-tab'), 'MovieProductionTab', '')
const MovieScenesTab = lazyScreen(() => import('./movie-scenes-tab'), 'MovieScenesTab', '')
const MovieScriptOutline = lazyScreen(() => import('./movie-script-outline'), 'MovieScriptOutline', '')

const FinalCutsTab = lazyScreen(
  () => import('@/frontend/components/films/final-cuts/final-cuts-tab'),
  'FinalCutsTab',
  '',
)

/** All that a movie holds, tab by tab. */
export function MovieTabs({ params, project: movie, universe, media, renderHeader }: ProjectTabsProps) {
  // Ids are used to read and save data, the slugs in params to build addresses. The two are not
  // interchangeable.
  const universeId = movie.universe_id
  const projectId = movie.id
  const { tabProps, handleSwitchTab } = useProjectTabs()
  const { galleries, pictures } = media
  // Stays the same object until one of its four strings changes, so a render for another reason
  // does not hand a new route to useNewScene and the tabs. The production tab takes it as its
  // movie.
  const route = useMemo(
    () => ({ universeId, projectId, universeSlug: params.id, projectSlug: params.projectId }),
    [universeId, projectId, params.id, params.projectId],
  )
  // Everything except the scenes and the saving function is gathered into reading, which the tabs
  // use to tell loading and failure.
  const { scenes, saveSceneOrder, ...reading } = useScenes(universeId, projectId, true, 'movie')
  // The tabs show sortedScenes, and moveScene belongs to that order. Passing the unsorted scenes
  // beside it could move the wrong one.
  const { sortedScenes, moveScene } = useSceneOrdering(scenes, saveSceneOrder)
  // The creators differ by the tab they start from but share isCreatingScene, so a creation begun
  // in one tab shows as running in the others too.
  const newScene = useNewScene(route)
  const cuts = useCuts(universeId, projectId, true, 'movie')
  const finalCuts = useFinalCuts(universeId, projectId, true, 'movie')
  // Kept here and lent to the final cuts tab, so its value does not depend on how long that tab
  // stays mounted. Changing it causes no render.
  const openedShare = useRef<string>(null)
  // Carries the address of the open tab as the way back. The description tab appends
  // "#description", so this must not end in a fragment of its own.
  const editHref = withBackTo(
    `/studio/universes/${params.id}/movies/${params.projectId}/edit`,
    useOpenTabUrl(),
  )

  // Both link builders keep their identity while params does, instead of being new functions at
  // each render. Each names the tab that its links start from.
  const sceneFrom = useMemo(
    () => ({
      overview: ({ id }: Scene) => sceneHref(params, id, 'overview'),
      scenes: ({ id }: Scene) => sceneHref(params, id, 'scenes'),
    }),
    [params],
  )
  const { isCreatingScene } = newScene
  // What the script and scenes tabs have in common. Each adds its own way to create a scene.
  const listed = { scenes: sortedScenes, reading, moveScene, isCreatingScene }
  // A plain function that returns an element, not a component. Called as a component, it would be
  // a new type at each render and the gallery would lose its state.
  const galleryOf = (mediaType: GalleryMediaType) => (
    <ProjectGallery
      shelf="movie"
      mediaType={mediaType}
      galleries={galleries}
      entity={movie}
      universeId={universeId}
      universeName={universe?.name}
    />
  )
  // Undefined means unknown: still loading, or failed with nothing to show. If a later reading
  // fails while 4 scenes are held, the count stays 4, and a movie read as empty counts 0.
  const sceneCount = reading.isLoading || (reading.error && scenes.length === 0) ? undefined : scenes.length
  return (
    <EntityTabs
      entityType="movie"
      {...tabProps}
      counts={{
        ...galleries.mediaCounts,
        script: sceneCount,
        scenes: sceneCount,
        edition: cuts.data?.length,
        finalCuts: finalCuts.data?.length,
      }}
      renderHeader={renderHeader}
    >
      {{
        overview: (
          <MovieOverview
            movie={movie}
            editHref={editHref}
            scenes={sortedScenes}
            reading={reading}
            cutCount={cuts.data?.length ?? 0}
            finalCutCount={finalCuts.data?.length ?? 0}
            galleryImages={galleries.galleryImages}
            getSceneHref={sceneFrom.overview}
            onPreviewCover={pictures.showProfile}
            onPreviewImage={pictures.showPictures}
            onNavigateTab={handleSwitchTab}
            onNewScene={newScene.createFromOverview}
            isCreatingScene={isCreatingScene}
          />
        ),
        description: (
          <LorePage
            name={movie.name}
            markdown={movie.description}
            createdAt={movie.created_at}
            updatedAt={movie.updated_at}
            editHref={`${editHref}#description`}
          />
        ),
        script: <MovieScriptOutline {...listed} route={route} onCreateScene={newScene.createAndWrite} />,
        scenes: (
          <MovieScenesTab
            {...listed}
            getSlugUrl={sceneFrom.scenes}
            onCreateScene={newScene.createAmongScenes}
          />
        ),
        production: (
          <MovieProductionTab
            params={params}
            movie={route}
            scenes={sortedScenes}
            reading={reading}
            cuts={cuts.data}
            finalCutCount={finalCuts.data?.length}
            orSay={galleries.orSay}
            onNewScene={newScene.createFromProduction}
            isCreatingScene={isCreatingScene}
          />
        ),
        edition: <MovieCutsTab params={params} />,
        finalCuts: (
          <FinalCutsTab
            universeId={universeId}
            projectId={movie.id}
            universeName={universe?.name ?? ''}
            openedShareRef={openedShare}
            onSaveToEntity={galleries.galleryOf('video').onSaveToEntity}
          />
        ),
        images: galleryOf('image'),
        videos: galleryOf('video'),
        audios: galleryOf('audio'),
      }}
    </EntityTabs>
  )
}
