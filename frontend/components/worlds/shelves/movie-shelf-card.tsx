/*
 * Draws a movie project as a 16:9 poster card whose link and context the caller chooses.
 */
import { memo } from 'react'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import { posterCardFromEntity } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Project } from '@/frontend/lib/records/entity-records'
import { projectFormatLabel } from '@/frontend/lib/worlds/projects/project-options'

export const MovieShelfCard = memo(function MovieShelfCard({
  movie,
  href,
  context,
  priority,
}: {
  movie: Project
  href: string
  /** Where the movie lies. */
  context?: string
  priority: boolean
}) {
  const copy = useStudioCopy()
  // Compared below before translation, so the check holds in every language.
  const format = projectFormatLabel(movie.format, movie.custom_format)
  // A format labelled "Movie" leaves the descriptor empty, as the type mark says it already;
  // another label is translated and shown. `title` follows the spread, so a nameless movie still
  // gets one.
  return (
    <PosterCard
      {...posterCardFromEntity(movie, href, format.toLowerCase() === 'movie' ? '' : copy(format))}
      title={movie.name || copy('Untitled movie')}
      context={context}
      ratio={16 / 9}
      priority={priority}
      emptyLabel={copy('No movie cover yet')}
      emptyType="movie"
      overlay={<CardTypeMark type="movie" />}
    />
  )
})
