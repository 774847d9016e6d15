/*
 * Lays out the tabs of a scene: script, storyboard, stage and one gallery for each medium.
 * useSceneTabs reports a single 'media' section with a sub-tab, while the tab bar treats each
 * medium as a tab of its own, so two maps translate between them, one for each direction. A switch
 * goes back through handleSwitchTab, so this component keeps no tab state itself. Storyboard,
 * stage and gallery come in through lazyScreen; the script tab is imported directly.
 */
import type { ReactNode } from 'react'
import { MediaGallerySkeleton } from '@/frontend/components/library/gallery/media-gallery-skeleton'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { StudioTabListToolbarSkeleton } from '@/frontend/components/ui/tab-toolbar'
import { EntityTabs } from '@/frontend/components/worlds/entity-chrome/entity-tabs'
import type { EntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import type { Reading } from '@/frontend/lib/cache/reading'
import type { SceneRoute } from '@/frontend/lib/films/storyboards/storyboard-routes'
import { useStoryboards } from '@/frontend/lib/films/storyboards/use-storyboards'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { parseSceneStageData } from '@/frontend/lib/sets/stages/scene-stage'
import type { PlaceInMovie } from './place-in-movie'
import { SceneScriptTab } from './scene-script-tab'
import { useSceneTabs } from './use-scene-tabs'

const SceneStoryboardSequences = lazyScreen(
  () => import('./scene-storyboard-sequences'),
  'SceneStoryboardSequences',
  '',
)
const SceneStageTab = lazyScreen(
  () => import('@/frontend/components/films/scene-stages/scene-stage-tab'),
  'SceneStageTab',
  () => <StudioTabListToolbarSkeleton action="label" />,
)
const SceneGallery = lazyScreen(() => import('./scene-gallery'), 'SceneGallery', MediaGallerySkeleton)

interface SceneTabsProps {
  /** The scene as it stands in the address. */
  route: SceneRoute
  address: SceneAddress
  /**
   * The name is required here, so the caller has to settle what a scene without one is called.
   */
  scene: Scene & { name: string }
  universeName: string | undefined
  /**
   * Read by the script tab alone, as is `script`; both reach it in the rest props `page`.
   */
  place: PlaceInMovie
  script: Reading
  scriptText: string
  galleries: EntityGalleries
  renderHeader: (tabBar: ReactNode) => ReactNode
}

/** The media of a scene by the names that they have in its address. */
const mediaTabs = new Map([
  ['gallery', 'images'],
  ['video', 'videos'],
  ['audio', 'audios'],
])
/**
 * The same pairs turned round, 'images' to 'gallery'. Built from mediaTabs so that the two
 * directions can't drift apart.
 */
const addressOf = new Map([...mediaTabs].map(([address, tab]) => [tab, address]))

/** All that belongs to a scene, tab by tab. */
export function SceneTabs({ route, address, galleries, renderHeader, ...page }: SceneTabsProps) {
  const { universeId, projectId, sceneId } = address
  const { activeTab, mediaSubTab, handleSwitchTab } = useSceneTabs()
  const storyboards = useStoryboards(universeId, projectId, sceneId)
  const galleryOf = (mediaType: GalleryMediaType) => (
    <SceneGallery
      address={address}
      scene={page.scene}
      universeName={page.universeName}
      scriptText={page.scriptText}
      galleries={galleries}
      mediaType={mediaType}
    />
  )
  // With activeTab 'media' and mediaSubTab 'video' the bar gets 'videos', and a press on that tab
  // sends 'video' back. Names outside the map, such as 'stage', pass unchanged. The storyboard
  // count is undefined, not 0, until the list has arrived.
  return (
    <EntityTabs
      entityType="scene"
      value={activeTab === 'media' ? mediaTabs.get(mediaSubTab) : activeTab}
      onValueChange={(tab) => handleSwitchTab(addressOf.get(tab) ?? tab)}
      counts={{
        ...galleries.mediaCounts,
        storyboard: storyboards.data?.length,
        stage: parseSceneStageData(page.scene.stage_data).stages.length,
      }}
      renderHeader={renderHeader}
    >
      {{
        script: <SceneScriptTab address={address} {...page} />,
        storyboard: <SceneStoryboardSequences slugs={route} />,
        stage: (
          <SceneStageTab route={route} address={address} scene={page.scene} scriptText={page.scriptText} />
        ),
        images: galleryOf('image'),
        videos: galleryOf('video'),
        audios: galleryOf('audio'),
      }}
    </EntityTabs>
  )
}
