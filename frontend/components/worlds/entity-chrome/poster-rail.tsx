import { type ReactNode, useId, useLayoutEffect, useRef } from 'react'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { CardTypeMark } from './card-type-mark'
import { PosterCard } from './poster-card'
import {
  POSTER_ASPECT_RATIOS,
  POSTER_CARD_WIDTHS,
  type PosterCardModel,
  type PosterKind,
} from './poster-cards'

export interface PosterRailCard extends PosterCardModel {
  /** Where the record lies. */
  context?: string
  cardType?: string
  assetType?: string
}

export interface PosterRailProps {
  title: string
  kind: PosterKind
  /** Width to height of the pictures. */
  ratio: number
  cards: readonly PosterRailCard[]
  /** Marks the cards that don't name a type of their own. */
  cardType?: string
  seeAllHref?: string
  onSeeAll?: () => void
  /** How many there are, beyond the cards shown. */
  total?: number
  /** How many pictures load at once. */
  priorityCount?: number
  emptyLabel?: string
}

/** A row of cards that scrolls sideways. */
export function PosterRail({
  title,
  kind,
  ratio,
  cards,
  cardType,
  seeAllHref,
  onSeeAll,
  total,
  priorityCount = 0,
  emptyLabel,
}: PosterRailProps) {
  const copy = useStudioCopy()
  return (
    <section aria-label={title} data-kind={kind} data-card-reveal-enter="" className="min-w-0">
      <RailHeading
        title={title}
        total={total}
        href={seeAllHref}
        onOpen={onSeeAll}
        openLabel={copy(total !== undefined && total > cards.length ? 'See all' : 'Open')}
      />
      <PosterRailRow firstId={cards[0]?.id}>
        {cards.map((card, index) => {
          const mark = card.cardType ?? card.assetType ?? cardType
          const isChapter = card.cardType === 'chapter'
          return (
            <PosterRailSlot key={card.id} kind={kind}>
              <PosterCard
                href={card.href}
                title={card.title}
                descriptor={card.descriptor}
                context={card.context}
                imageUrl={card.imageUrl}
                videoUrl={card.videoUrl}
                focalPoint={card.focalPoint}
                ratio={ratio}
                fit={isChapter ? 'auto' : 'cover'}
                priority={index < priorityCount}
                emptyLabel={isChapter ? copy('No chapter or book image yet') : emptyLabel}
                emptyType={mark ?? kind}
                overlay={mark && <CardTypeMark type={mark} />}
              />
            </PosterRailSlot>
          )
        })}
      </PosterRailRow>
    </section>
  )
}

/** Scrolls on beyond the page's margins, so that rings and shadows of its cards aren't cut off. */
export function PosterRailRow({ firstId, children }: { firstId?: string; children: ReactNode }) {
  const row = useRef<HTMLDivElement>(null)
  const isAtStart = useRef(true)
  const first = useRef(firstId)
  // The browser holds on to the card that it stood at, so that a new first one would lie out of sight.
  useLayoutEffect(() => {
    const isNew = first.current !== firstId
    first.current = firstId
    if (isNew && isAtStart.current) row.current?.scrollTo({ left: 0, behavior: 'instant' })
  }, [firstId])
  return (
    <div
      ref={row}
      onScroll={({ currentTarget }) => {
        isAtStart.current = currentTarget.scrollLeft < 1
      }}
      className="quiet-scroll-bar -mx-3 flex snap-x scroll-px-3 gap-5 overflow-x-auto px-3 pt-1.5 pb-3 [--scroll-bar-inset:--spacing(3)] sm:-mx-4 sm:scroll-px-4 sm:px-4 sm:[--scroll-bar-inset:--spacing(4)]"
    >
      {children}
    </div>
  )
}

export function PosterRailSlot({ kind, children }: { kind: PosterKind; children: ReactNode }) {
  return (
    <div
      // Lays out only the cards in the window. Their rings and shadows lie a little outside.
      className="shrink-0 snap-start [contain-intrinsic-height:auto_8rem] [content-visibility:auto] [overflow-clip-margin:0.75rem]"
      style={{ width: `${POSTER_CARD_WIDTHS[kind] + 1}rem` }}
    >
      {children}
    </div>
  )
}

/** Heads a row of what there is more of, with the way to the rest. */
export function RailHeading({
  title,
  total,
  href,
  onOpen,
  openLabel,
}: {
  title: string
  total?: number
  href?: string
  onOpen?: () => void
  openLabel: string
}) {
  // A page has many links that read "Open".
  const titleId = useId()
  const look =
    'shrink-0 rounded-control text-ui-13 font-medium text-ink-2 transition-colors duration-150 hover:text-ink motion-reduce:transition-none'
  return (
    <div className="mb-3 flex items-baseline justify-between gap-4">
      <h3 id={titleId} className="min-w-0 truncate text-ui-18">
        {title}
        {total !== undefined && (
          <span className="ml-2 text-ui-13 font-normal text-ink-2 tabular-nums">{total}</span>
        )}
      </h3>
      {onOpen && (
        <button type="button" aria-describedby={titleId} onClick={onOpen} className={look}>
          {openLabel}
        </button>
      )}
      {!onOpen && href && (
        <Link href={href} aria-describedby={titleId} className={look}>
          {openLabel}
        </Link>
      )}
    </div>
  )
}

/** Stands in for a row that is still loading. */
export function PosterRailLoadingState({ kind, cards = 5 }: { kind: PosterKind; cards?: number }) {
  return (
    <div aria-hidden className="min-w-0">
      <Skeleton className="mb-3 h-6 w-32" />
      <PosterRailRow>
        {Array.from({ length: cards }, (_, card) => (
          <PosterRailSlot key={card} kind={kind}>
            <PosterCardLoadingState ratio={POSTER_ASPECT_RATIOS[kind]} />
          </PosterRailSlot>
        ))}
      </PosterRailRow>
    </div>
  )
}

/** Stands in for a card that is still loading. */
export function PosterCardLoadingState({ ratio = 2 / 3, className }: { ratio?: number; className?: string }) {
  return (
    <div aria-hidden className={cn('w-full', className)}>
      <Skeleton className="w-full rounded-surface" style={{ aspectRatio: ratio }} />
      <Skeleton className="mt-3 h-3.5 w-3/4" />
      <Skeleton className="mt-2 h-3 w-1/2" />
    </div>
  )
}
