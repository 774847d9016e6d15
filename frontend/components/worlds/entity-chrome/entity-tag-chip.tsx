import type { KeyboardEvent } from 'react'
import { ENTITY_TYPE_COLOR_CLASSES } from '@/frontend/components/entity-marks/entity-tints'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'

export interface EntityTag {
  label: string
  entityType?: string
  /** In the place of the kind's sign. */
  imageUrl?: string | null
  className?: string
}

/** Records may hold what is no address; a picture of it would be a request for some page of the Studio. */
export function loadableAddress(stored: string | null | undefined): string {
  const address = toProxyMediaUrl(stored ?? '')
  return /^(https?:\/)?\//.test(address) ? address : ''
}

interface EntityTagChipProps {
  tag: EntityTag
  /** What it lies on: a picture, or the page. */
  surface?: 'media' | 'card'
  onClick?: () => void
  className?: string
}

const surfaces = {
  // In a dark surrounding the colours of the kinds are light.
  media: 'dark border-white/20 bg-glass text-white text-shadow-2xs',
  card: 'border-hairline bg-surface-2 text-ink',
}

/** Says in a word or two what something is, or where it belongs. */
export function EntityTagChip({ tag, surface = 'media', onClick, className }: EntityTagChipProps) {
  const picture = loadableAddress(tag.imageUrl)
  const pressOnKey = (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return
    event.preventDefault()
    onClick?.()
  }
  return (
    <span
      {...(onClick && { role: 'button', tabIndex: 0, onClick, onKeyDown: pressOnKey })}
      className={cn(
        'inline-flex h-6 max-w-full min-w-0 items-center gap-1.5 rounded-full border px-2 text-ui-11 font-medium',
        surfaces[surface],
        onClick && 'cursor-pointer transition-opacity hover:opacity-80 motion-reduce:transition-none',
        tag.className,
        className,
      )}
    >
      {picture ? (
        <img src={picture} alt="" className="size-3.5 shrink-0 rounded-full object-cover" />
      ) : (
        <EntityTypeIcon
          type={tag.entityType}
          className={cn('size-3 shrink-0', ENTITY_TYPE_COLOR_CLASSES[tag.entityType ?? '']?.text)}
        />
      )}
      <span className="truncate">{tag.label}</span>
    </span>
  )
}
