/*
 * Lays out a finished film as a player beside a column with its name, meta line, links and
 * whatever the caller puts in as children. It holds no state of its own. Without a src the frame
 * is forced into its missing state, and the text that the film can't be played is used only when
 * isLoading is false, so an address still on its way isn't reported as a failure.
 */
import type { ReactNode } from 'react'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { Card } from '@/frontend/components/ui/card'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { OutcomeAction } from '@/frontend/lib/production/run-outcome'

interface FinishedMovieCardProps {
  name: string
  /** As stored. */
  src?: string
  /** Whether the film’s address is on its way. */
  isLoading?: boolean
  poster?: string
  /** Its size, length and date in one line. */
  meta?: string
  /**
   * May hold commands too, but the card has no handler for them and draws the links alone.
   */
  actions: readonly OutcomeAction[]
  /**
   * Left out, there is no Details button.
   */
  onDetails?: () => void
  children?: ReactNode
}

/** The film that a run has made, to be watched right there. */
export function FinishedMovieCard({
  name,
  src,
  isLoading = false,
  poster,
  meta,
  actions,
  onDetails,
  children,
}: FinishedMovieCardProps) {
  const copy = useStudioCopy()
  // Filtering comes before counting places, so the first link is the primary one even when a
  // command stood before it: of a command, link A and link B, A turns primary and B secondary.
  const links = actions.filter((action) => action.kind === 'link')
  return (
    <Card
      aria-label={copy('Your movie')}
      className="grid gap-6 p-4 sm:p-5 @3xl:grid-cols-[minmax(0,1fr)_17rem]"
    >
      <MediaFrame
        kind="video"
        live
        controls
        muted={false}
        src={src}
        poster={poster}
        alt={name}
        fit="contain"
        blurredBackdrop={false}
        forced={src ? undefined : 'missing'}
        emptyLabel={isLoading ? '' : copy('This movie can’t be played from here')}
        showEmptyLabel
        errorLabel={copy('The movie couldn’t be loaded')}
        className="self-start bg-black"
      />
      <div className="flex min-w-0 flex-col gap-4">
        <div>
          <StatusDot tone="ready" label={copy('Your movie is ready')} />
          <h2 title={name} className="mt-1.5 line-clamp-3 text-ui-18 break-all">
            {name}
          </h2>
          {meta && <p className="mt-1 text-ui-12 text-ink-2 tabular-nums">{meta}</p>}
        </div>
        <div className="flex flex-col gap-2">
          {links.map(({ id, href, label }, place) => (
            <Link
              key={id}
              href={href}
              className={studioButtonVariants({ variant: place === 0 ? 'primary' : 'secondary' })}
            >
              {label}
            </Link>
          ))}
          {onDetails && (
            <StudioButton variant="ghost" onClick={onDetails}>
              {copy('Details')}
            </StudioButton>
          )}
        </div>
        {children}
      </div>
    </Card>
  )
}
