/*
 * Draws a list entry as one link, with a picture, a clip or a type icon behind its words. The
 * pointer sets `isHovered`, which drives both the clip and the delayed prefetch. `dateOf` reads
 * the time of the last change for two uses, the label and the picture's address in `versioned`.
 * Both media addresses pass through `loadableAddress`, and an empty one moves the card on to the
 * next kind of background.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { entityTint } from '@/frontend/components/entity-marks/entity-tints'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { Image } from '@/frontend/components/media/tiles/image'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'
import { usePrefetch } from '@/frontend/lib/worlds/entities/use-prefetch'
import { type EntityTag, EntityTagChip, loadableAddress } from './entity-tag-chip'
import { PosterCardHoverVideo } from './poster-card-hover-video'

const aspects = {
  fixed: 'aspect-square',
  responsive: 'aspect-square',
  rail: 'aspect-square',
  railWide: 'aspect-video',
  railTall: 'aspect-2/3',
  wide: 'aspect-4/3 sm:aspect-video lg:aspect-3/1',
}

interface EntityCardProps {
  href: string
  title: string
  imageUrl?: string | null
  video?: string | null
  description?: string | null
  /**
   * Off unless asked for. A description of nothing but blanks is left out even then.
   */
  showDescription?: boolean
  tags?: readonly EntityTag[]
  /**
   * Chooses the tint and the icon of a card without picture and clip. Where it is left out, the
   * colours of the tags decide.
   */
  entityType?: string
  updated_at?: string
  focalPoint?: FocalPoint | null
  layout?: keyof typeof aspects
  /**
   * Replaces the aspect of `layout` and does not add to it, since that one is only its default.
   */
  mediaAspectClassName?: string
  /** In place of the date. */
  metaLabel?: string
  /** For the first pictures that a person sees. */
  priority?: boolean
  disablePrefetch?: boolean
  /** How long the pointer rests on the card before its page is read ahead, in milliseconds. */
  prefetchDelay?: number
  onClick?: () => void
  className?: string
  children?: ReactNode
}

/** An entity in a list, with all words on its picture. */
export function EntityCard({
  href,
  title,
  imageUrl,
  video,
  description,
  showDescription = false,
  tags = [],
  entityType = typeByColour(tags),
  updated_at: updatedAt,
  focalPoint,
  layout = 'fixed',
  mediaAspectClassName = aspects[layout],
  metaLabel,
  priority = false,
  disablePrefetch = false,
  prefetchDelay = 300,
  onClick,
  className,
  children,
}: EntityCardProps) {
  const copy = useStudioCopy()
  const [isHovered, setHovered] = useState(false)
  const { prefetchFromPath } = usePrefetch()
  // The cleanup stops the wait when the pointer leaves, the card goes or a dependency changes, so
  // a pointer that sweeps over a grid reads nothing ahead. With the default of 300 ms, leaving
  // after 200 ms prefetches nothing, and coming back starts again from zero.
  useEffect(() => {
    if (!isHovered || disablePrefetch) return undefined
    const timer = setTimeout(() => void prefetchFromPath(href), prefetchDelay)
    return () => clearTimeout(timer)
  }, [isHovered, disablePrefetch, prefetchFromPath, href, prefetchDelay])

  const picture = versioned(loadableAddress(imageUrl), updatedAt)
  // With a picture the clip plays only under the pointer; without one it stands in for the picture
  // all the time.
  const clip = loadableAddress(video)
  // The day in UTC, so a change at 23:30 two hours west of Greenwich counts as the next day. It is
  // undefined for a missing or unreadable time, and the label then says "Recently updated".
  const changed = dateOf(updatedAt)?.toISOString().slice(0, 10)
  return (
    <Link
      href={href}
      onClick={onClick}
      onPointerEnter={() => setHovered(true)}
      onPointerLeave={() => setHovered(false)}
      className={cn(
        // Its words are light, whatever the theme.
        'dark relative block overflow-hidden rounded-surface bg-surface-2 text-white',
        mediaAspectClassName,
        className,
      )}
    >
      {picture && (
        <Image
          src={picture}
          alt={title}
          width={400}
          height={400}
          priority={priority}
          style={{ objectPosition: focalPoint ? `${focalPoint.x}% ${focalPoint.y}%` : undefined }}
          className="absolute inset-0 size-full object-cover"
        />
      )}
      {clip && (isHovered || !picture) && <PosterCardHoverVideo src={clip} focalPoint={focalPoint} />}
      {!picture && !clip && (
        <span
          role="img"
          aria-label={copy('No image for {0}', title)}
          className={cn('absolute inset-0 grid place-items-center', entityTint(entityType))}
        >
          <EntityTypeIcon type={entityType} className="size-8" />
        </span>
      )}
      <span className="absolute inset-x-0 bottom-0 flex flex-col items-start gap-1.5 bg-linear-to-t from-black/80 to-transparent p-3 pt-10 text-white">
        <span className="line-clamp-2 text-ui-15 font-semibold">{title}</span>
        {tags.length > 0 && (
          <span className="flex max-w-full flex-wrap gap-1">
            {tags.map((tag) => (
              <EntityTagChip key={tag.label} tag={tag} />
            ))}
          </span>
        )}
        {showDescription && description?.trim() && (
          <span className="line-clamp-2 text-ui-12 text-white/85">{description}</span>
        )}
        <span className="text-ui-11 text-white/75">
          {metaLabel ?? (changed ? copy('Last updated {0}', changed) : copy('Recently updated'))}
        </span>
      </span>
      {children}
    </Link>
  )
}

/** A tag without a type may still wear a type's colour. */
const colours: [RegExp, string][] = [
  [/purple|violet/, 'character'],
  [/cyan|blue/, 'place'],
  [/emerald|teal|green/, 'item'],
  [/indigo/, 'universe'],
  [/fuchsia|pink/, 'project'],
  [/orange|amber/, 'scene'],
]

/**
 * The first tag with a known colour decides, and within a tag the order of `colours` does. A class
 * of `text-blue-300 bg-violet-500` gives "character", as violet is tested before blue.
 */
function typeByColour(tags: readonly EntityTag[]): string {
  for (const { className = '' } of tags) {
    const colour = colours.find(([words]) => words.test(className))
    if (colour) return colour[1]
  }
  // Reached without tags and with tags of other colours or no class.
  return 'universe'
}

function dateOf(text: string | undefined): Date | undefined {
  // Missing text becomes an empty string, which gives an invalid date just as unreadable text
  // does. Both must end as undefined here, because `toISOString` throws on an invalid date.
  const date = new Date(text ?? '')
  return Number.isNaN(date.getTime()) ? undefined : date
}

/** A replaced picture keeps its address. Those of the service are never kept by the web view. */
function versioned(address: string, updatedAt: string | undefined): string {
  const changed = dateOf(updatedAt)?.getTime()
  // Compared with undefined and not merely tested for truth, since 0 is a valid time.
  if (!address || changed === undefined || address.startsWith('/api/')) return address
  // The new query makes the browser fetch the picture again after a change. At time 1000, `a.png`
  // becomes `a.png?v=1000`, and `a.png?w=4` becomes `a.png?w=4&v=1000`.
  return `${address}${address.includes('?') ? '&' : '?'}v=${changed}`
}
