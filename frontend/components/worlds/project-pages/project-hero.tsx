/*
 * Draws the top of a movie's or book's overview: the cover beside the title, the premise or an
 * invitation to write one, an optional standing line, the actions and whatever children are passed
 * in. The shelf picks a row from one table of shapes, and both the hero and its loading
 * placeholder take their grid, cover width and aspect ratio from that row, so the layout holds
 * when the data arrives. The hero keeps no state of its own; clicks leave through the callbacks it
 * is given.
 */
import type { ReactNode } from 'react'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { bookHeroGrid, wideHeroGrid } from '@/frontend/components/worlds/entity-chrome/hero-grids'
import { PageCover } from '@/frontend/components/worlds/entity-chrome/page-cover'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { cn } from '@/frontend/lib/styling/cn'

interface ProjectHeroProps {
  shelf: Shelf
  project: Project
  coverUrl: string | null | undefined
  onPreviewCover: (() => void) | undefined
  /**
   * An empty string counts as no premise: the noPremise sentence and the addPremise button, which
   * calls onOpenLore, then take its place.
   */
  premise: string
  /** Say that there is no premise, and what leads to writing one. */
  noPremise: string
  addPremise: string
  onOpenLore: () => void
  /**
   * Left out or empty, its paragraph isn't drawn at all.
   */
  standing?: string
  /** Where to go on with it. */
  actions: ReactNode
  /** What else stands beside the cover. */
  children?: ReactNode
}

/**
 * Ratios are width divided by height: 16 / 9 is about 1.78 and lies wide, 2 / 3 is about 0.67 and
 * stands upright. Below the md breakpoint the book's cover is held to a fixed width, as an upright
 * cover is one and a half times as tall as it is wide and would fill a narrow screen.
 */
const shapes = {
  movie: { ratio: 16 / 9, grid: wideHeroGrid, cover: '' },
  book: { ratio: 2 / 3, grid: bookHeroGrid, cover: 'max-md:w-44' },
}

/** What a movie or a book looks like, what it is about, and where to go on with it. */
export function ProjectHero({
  shelf,
  project,
  premise,
  standing,
  actions,
  children,
  ...props
}: ProjectHeroProps) {
  const copy = useStudioCopy()
  // The length of the name also sets the size of the heading: up to 59 characters it grows on
  // large screens, from 60 on it keeps the smaller size.
  const { name, focal_point: focalPoint } = project
  const { ratio, grid, cover } = shapes[shelf]
  return (
    <section aria-label={copy('{0}, overview', name)} className={grid}>
      <div className={cover}>
        <PageCover
          src={props.coverUrl}
          focalPoint={focalPoint}
          entityType={shelf}
          ratio={ratio}
          previewLabel={copy('View the cover of {0} full size', name)}
          onPreview={props.onPreviewCover}
        />
      </div>
      <div className="flex min-w-0 flex-col gap-8">
        <div data-card-reveal-enter="">
          <h2
            data-testid={`${shelf}-title`}
            className={cn('text-ui-24 text-balance wrap-anywhere', name.length < 60 && 'lg:text-ui-32')}
          >
            {name}
          </h2>
          {premise ? (
            <p
              data-testid={`${shelf}-premise`}
              className="mt-3 max-w-[56ch] text-ui-15 text-pretty wrap-anywhere text-ink-2"
            >
              {premise}
            </p>
          ) : (
            <p className="mt-3 text-ui-15 text-ink-2">
              {props.noPremise}{' '}
              <button
                type="button"
                onClick={props.onOpenLore}
                className="rounded-control font-medium text-ink underline decoration-ink/30 underline-offset-4 hover:decoration-ink"
              >
                {props.addPremise}
              </button>
            </p>
          )}
          {standing && (
            <p data-testid={`${shelf}-standing`} className="mt-3 text-ui-13 text-ink-2 tabular-nums">
              {standing}
            </p>
          )}
          <div className="mt-6 flex flex-wrap items-center gap-2">{actions}</div>
        </div>
        {children}
      </div>
    </section>
  )
}

/**
 * Hidden from screen readers, so whoever shows it has to announce the loading in another way, as
 * OneProjectPage does with its status paragraph.
 */
export function ProjectHeroSkeleton({ shelf }: { shelf: Shelf }) {
  const { ratio, grid, cover } = shapes[shelf]
  return (
    <div aria-hidden className={grid}>
      <div className={cover}>
        <Skeleton className="w-full rounded-sheet" style={{ aspectRatio: ratio }} />
      </div>
      <div className="flex min-w-0 flex-col gap-4">
        <Skeleton className="h-9 w-72 max-w-full" />
        <Skeleton className="h-11 max-w-[56ch]" />
        <Skeleton className="mt-4 h-9 w-56 rounded-full" />
      </div>
    </div>
  )
}
