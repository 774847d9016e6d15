/*
 * Lays out the top of a movie's overview: cover, title, premise, standing and the buttons that
 * lead on. It keeps no state and fetches nothing; the page passes in what is known, and clicks go
 * back through the callbacks or follow a link. Which buttons appear, and which one is primary,
 * follows from `continueHref`, `hasScenes` and `hasCuts`.
 */
import { WideCover } from '@/frontend/components/entity-chrome/wide-cover'
import { wideHeroGrid } from '@/frontend/components/entity-chrome/wide-hero-grid'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import type { Project } from '@/frontend/lib/entities/entity-records'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { moviePremise } from './movie-overview-model'

interface MovieHeroProps {
  movie: Project
  /**
   * Ready-made text; when empty, its paragraph is left out.
   */
  standing: string
  editHref: string
  /** The scene to go on with. Without scenes, there is none. */
  continueHref?: string
  /** Unknown while the scenes are being read, or can't be. */
  hasScenes: boolean | undefined
  /**
   * Gates the button to the "edition" tab, so a movie without cuts doesn't offer it.
   */
  hasCuts: boolean
  /**
   * Disables the scene button and takes precedence in its label: "Adding…" shows whether or not
   * there are scenes.
   */
  isCreatingScene: boolean
  onNewScene: () => void
  /**
   * Handed to the cover only when the movie has a profile image, as there is nothing to enlarge
   * otherwise.
   */
  onPreviewCover: () => void
  /**
   * Called here with "description", "production" and "edition", so the receiver has to know these
   * tab names.
   */
  onNavigateTab: (tab: string) => void
}

/** What a movie looks like, what it is about, and where to go on with it. */
export function MovieHero({ movie, standing, editHref, onNavigateTab, ...props }: MovieHeroProps) {
  const copy = useStudioCopy()
  // The length of the name also sets its size: 59 characters still get the larger heading on wide
  // screens, 60 don't.
  const { name, description } = movie
  // When this comes back empty, an invitation to write the premise takes its place and leads to
  // the description tab.
  const premise = moviePremise(description, name)
  // `hasScenes` has three states. `undefined` hides the scene button, `false` makes it the primary
  // "Add the first scene", and `true` makes it a secondary "New scene", which leaves the primary
  // look to "Continue". Testing it for mere truth would offer a first scene before the scenes are
  // known.
  const { continueHref, hasScenes, isCreatingScene, onNewScene } = props
  return (
    <section aria-label={copy('{0}, overview', name)} className={wideHeroGrid}>
      <WideCover
        src={movie.profile_image}
        focalPoint={movie.focal_point}
        entityType="movie"
        previewLabel={copy('View the cover of {0} full size', name)}
        onPreview={movie.profile_image ? props.onPreviewCover : undefined}
      />
      <div data-card-reveal-enter="" className="min-w-0">
        <h2
          data-testid="movie-title"
          className={cn('text-ui-24 text-balance wrap-anywhere', name.length < 60 && 'lg:text-ui-32')}
        >
          {name}
        </h2>
        {premise ? (
          <p
            data-testid="movie-premise"
            className="mt-3 max-w-[56ch] text-ui-15 text-pretty wrap-anywhere text-ink-2"
          >
            {premise}
          </p>
        ) : (
          <p className="mt-3 text-ui-15 text-ink-2">
            {copy('Nothing written about this movie yet.')}{' '}
            <button
              type="button"
              onClick={() => onNavigateTab('description')}
              className="rounded-control font-medium text-ink underline decoration-ink/30 underline-offset-4 hover:decoration-ink"
            >
              {copy('Write the premise')}
            </button>
          </p>
        )}
        {standing && (
          <p data-testid="movie-standing" className="mt-3 text-ui-13 text-ink-2 tabular-nums">
            {standing}
          </p>
        )}
        <div className="mt-6 flex flex-wrap items-center gap-2">
          {continueHref && (
            <Link
              href={continueHref}
              data-testid="movie-continue"
              className={studioButtonVariants({ variant: 'primary' })}
            >
              {copy('Continue')}
            </Link>
          )}
          {hasScenes !== undefined && (
            <StudioButton
              data-testid={hasScenes ? 'movie-new-scene' : 'movie-first-scene'}
              variant={hasScenes ? 'secondary' : 'primary'}
              disabled={isCreatingScene}
              onClick={onNewScene}
            >
              {copy(isCreatingScene ? 'Adding…' : hasScenes ? 'New scene' : 'Add the first scene')}
            </StudioButton>
          )}
          <StudioButton variant="ghost" onClick={() => onNavigateTab('production')}>
            {copy('Production')}
          </StudioButton>
          {props.hasCuts && (
            <StudioButton variant="ghost" onClick={() => onNavigateTab('edition')}>
              {copy('Cuts')}
            </StudioButton>
          )}
          <Link href={editHref} className={studioButtonVariants({ variant: 'ghost' })}>
            {copy('Edit')}
          </Link>
        </div>
      </div>
    </section>
  )
}
