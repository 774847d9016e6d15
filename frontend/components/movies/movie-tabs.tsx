/*
 * Fills the shared tab frame with a movie's description and its galleries of pictures, clips and
 * sounds. The open tab comes from `useProjectTabs`, the media counts from the galleries that the
 * parent owns, and the scene count from the movie's own scenes. `EntityTabs` receives the panels
 * as an object keyed by tab name, along with the parent's function for drawing the header around
 * the tab bar.
 */
import type { ReactNode } from 'react'
import { EntityTabs } from '@/frontend/components/entity-chrome/entity-tabs'
import type { EntityGalleries } from '@/frontend/components/entity-media/use-entity-galleries'
import type { EntityPictures } from '@/frontend/components/entity-media/use-entity-pictures'
import type { GalleryMediaType } from '@/frontend/components/media/gallery-files'
import { MediaGallerySkeleton } from '@/frontend/components/media-gallery/media-gallery-skeleton'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import type { Project, Universe } from '@/frontend/lib/entities/entity-records'
import { useProjectTabs } from '@/frontend/lib/projects/use-project-tabs'
import { useSceneOrdering } from '@/frontend/lib/scenes/use-scene-ordering'
import { useScenes } from '@/frontend/lib/scenes/use-scenes'
import type { MovieParams } from './movie-links'

const LorePage = lazyScreen(() => import('@/frontend/components/lore/lore-page'), 'LorePage', '')
const EntityGallery = lazyScreen(
  () => import('@/frontend/components/entity-media/entity-gallery'),
  'EntityGallery',
  MediaGallerySkeleton,
)

/** The media tab holds these. Which of them is open doesn't stand in the address. */
const mediaTabs = ['images', 'videos', 'audios']

interface MovieTabsProps {
  params: MovieParams
  movie: Project
  universe: Universe | undefined
  media: { galleries: EntityGalleries; pictures: EntityPictures }
  renderHeader: (tabBar: ReactNode) => ReactNode
}

/** All that a movie holds, tab by tab. */
export function MovieTabs({ movie, universe, media, renderHeader }: MovieTabsProps) {
  // Taken from the movie, since `universe` may be undefined.
  const universeId = movie.universe_id
  const { activeTab, mediaSubTab, handleSwitchTab } = useProjectTabs()
  const { galleries } = media
  const { scenes, saveSceneOrder } = useScenes(universeId, movie.id, true, 'movie')
  // Only the length is used here, for the count on the scenes tab.
  const { sortedScenes } = useSceneOrdering(scenes, saveSceneOrder)

  // The three galleries differ in `mediaType` alone, apart from sounds, which can't be offered as
  // a profile image.
  const galleryOf = (mediaType: GalleryMediaType) => (
    <EntityGallery
      entityType="movie"
      entityId={movie.id}
      universeId={universeId}
      mediaType={mediaType}
      galleries={galleries}
      entity={movie}
      universeName={universe?.name}
      showProfileOption={mediaType !== 'audio'}
    />
  )
  // The address state and the tab names differ: "media" with the sub-tab "audio" becomes "audios",
  // while other sub-tabs pass through unchanged. A switch to one of `mediaTabs` is not handed to
  // `handleSwitchTab`; other tabs are.
  return (
    <EntityTabs
      entityType="movie"
      value={activeTab === 'media' ? (mediaSubTab === 'audio' ? 'audios' : mediaSubTab) : activeTab}
      onValueChange={(tab) => {
        if (!mediaTabs.includes(tab)) handleSwitchTab(tab)
      }}
      counts={{ ...galleries.mediaCounts, scenes: sortedScenes.length }}
      renderHeader={renderHeader}
    >
      {{
        description: (
          <LorePage
            name={movie.name}
            markdown={movie.description}
            createdAt={movie.created_at}
            updatedAt={movie.updated_at}
          />
        ),
        images: galleryOf('image'),
        videos: galleryOf('video'),
        audios: galleryOf('audio'),
      }}
    </EntityTabs>
  )
}
