/*
 * Fills the hero of a project with what belongs to a movie: its cover, premise, standing and the
 * ways on. It holds no state: the parent decides what is known about scenes and Cuts and carries
 * out each action. Those facts choose which buttons appear and which of them stands out.
 */
import { AskRavoButton } from '@/frontend/components/entity-marks/ask-ravo-button'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { ProjectHero } from '@/frontend/components/worlds/project-pages/project-hero'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { Project } from '@/frontend/lib/records/entity-records'
import { moviePremise } from './movie-overview-model'

interface MovieHeroProps {
  movie: Project
  standing: string
  editHref: string
  /** The scene to go on with. Without scenes, there is none. */
  continueHref?: string
  /** Unknown while the scenes are being read, or can't be. */
  hasScenes: boolean | undefined
  /**
   * Shows the way to the Cuts, which would otherwise lead to an empty tab.
   */
  hasCuts: boolean
  isCreatingScene: boolean
  onNewScene: () => void
  onPreviewCover: () => void
  /**
   * Called here with "description", "production" and "edition", which must match the names of the
   * tabs.
   */
  onNavigateTab: (tab: string) => void
}

/** What a movie looks like, what it is about, and where to go on with it. */
export function MovieHero({ movie, standing, editHref, onNavigateTab, ...props }: MovieHeroProps) {
  const copy = useStudioCopy()
  const { continueHref, hasScenes, isCreatingScene, onNewScene } = props
  // With scenes, going on is the primary button and a new scene is secondary. Without them there
  // is nothing to continue, so the first scene becomes primary. While `hasScenes` is undefined its
  // button is left out, since either label could be wrong. Without a cover there is no preview
  // handler either.
  return (
    <ProjectHero
      shelf="movie"
      project={movie}
      coverUrl={movie.profile_image}
      onPreviewCover={movie.profile_image ? props.onPreviewCover : undefined}
      premise={moviePremise(movie.description, movie.name)}
      noPremise={copy('Nothing written about this movie yet.')}
      addPremise={copy('Write the premise')}
      onOpenLore={() => onNavigateTab('description')}
      standing={standing}
      actions={
        <>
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
          <AskRavoButton data-testid="movie-ask-ravo" prompt={nextScenePrompt(movie.name, hasScenes)} />
          <Link href={editHref} className={studioButtonVariants({ variant: 'ghost' })}>
            {copy('Edit')}
          </Link>
        </>
      }
    />
  )
}

/**
 * Unknown counts as having scenes, because the default replaces undefined: only a plain `false`
 * asks for the first scene.
 */
const nextScenePrompt = (title: string, hasScenes = true) =>
  hasScenes
    ? `Help me with “${title}”. What should the next scene be?`
    : `Help me begin “${title}”. What is the first scene?`
