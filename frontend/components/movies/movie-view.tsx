/*
 * Assembles a movie's page from its header, tabs, picture dialogs and deletion dialog. One
 * `galleries` object and one `pictures` object are created here and shared, so header, tabs and
 * dialogs work on the same state. The tabs decide where the tab bar goes by calling
 * `renderHeader`, and the header's delete action only opens the dialog; the deletion itself
 * happens in `MovieDeletion`, which then calls `onDeleted`.
 */
import { useState } from 'react'
import { EntityHeader } from '@/frontend/components/entity-chrome/entity-header'
import { EntityTagChip } from '@/frontend/components/entity-chrome/entity-tag-chip'
import { EntityPictureDialogs } from '@/frontend/components/entity-media/entity-picture-dialogs'
import { useEntityGalleries } from '@/frontend/components/entity-media/use-entity-galleries'
import { useEntityPictures } from '@/frontend/components/entity-media/use-entity-pictures'
import type { Project, Universe } from '@/frontend/lib/entities/entity-records'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { wayBackLabel } from '@/frontend/lib/navigation/way-back-label'
import type { MovieParams } from './movie-links'
import { MovieDeletion } from './movie-deletion'
import { MovieTabs } from './movie-tabs'

interface MovieViewProps {
  params: MovieParams
  movie: Project
  /** Unknown while it loads, and where it couldn't be read: the movie stands without it. */
  universe: Universe | undefined
  backHref: string
  isRefreshing: boolean
  onDeleted: () => void
}

/** The header and the tabs of a movie's page, and all that opens over them. */
export function MovieView({ params, movie, universe, backHref, isRefreshing, onDeleted }: MovieViewProps) {
  // Read from the movie rather than from `universe`, which may be missing.
  const universeId = movie.universe_id
  const router = useRouter()
  // Also supplies `errorBanner`, drawn above the tabs, and the `orSay` through which a failed
  // deletion is reported.
  const galleries = useEntityGalleries({ entityType: 'movie', entityId: movie.id, universeId }, movie)
  // Builds on `galleries`, so it has to come after it.
  const pictures = useEntityPictures({ entity: movie, galleries })
  // Nothing is deleted when this turns true; it only opens the question.
  const [isDeleting, setDeleting] = useState(false)
  // `pictures.header` is spread first, so props named after it win over any of the same name. The
  // badge needs a universe with a name, and the header stands without it otherwise.
  return (
    <>
      {galleries.errorBanner}
      <MovieTabs
        params={params}
        movie={movie}
        universe={universe}
        media={{ galleries, pictures }}
        renderHeader={(tabBar) => (
          <EntityHeader
            {...pictures.header}
            entity={movie}
            entityType="movie"
            universeId={universeId}
            params={params}
            badge={
              universe?.name && (
                <EntityTagChip surface="card" tag={{ label: universe.name, entityType: 'universe' }} />
              )
            }
            backHref={backHref}
            backLabel={wayBackLabel(backHref)}
            tabBar={tabBar}
            onFocalPointChange={pictures.saveFocalPoint}
            isRefreshing={isRefreshing}
            onRefresh={router.refresh}
            onDelete={() => setDeleting(true)}
          />
        )}
      />
      <EntityPictureDialogs pictures={pictures} entity={movie} entityType="movie" universeId={universeId} />
      <MovieDeletion
        movie={movie}
        universeId={universeId}
        isOpen={isDeleting}
        onClose={() => setDeleting(false)}
        orSay={galleries.orSay}
        onDeleted={onDeleted}
      />
    </>
  )
}
