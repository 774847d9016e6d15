/*
 * Small labels that tell the role, status, origin or use of a medium. Role and status are stored
 * values, which are first turned into a word and then translated, while the other badges have
 * fixed words. The classification badges combine role and status and leave the latter to the
 * status badge, so its icons are decided in one place.
 */
import { Archive, BadgeCheck, Bookmark, Sparkles, Star } from 'lucide-react'
import { Badge, type BadgeVariant } from '@/frontend/components/ui/badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { mediaBadgeWord } from '@/frontend/lib/media/media-choices'
import { cn } from '@/frontend/lib/styling/cn'

/** They say something of a medium and lie over its tile, which stays one button. */
const passive = 'pointer-events-none'

export function MediaStatusBadge({
  status,
  variant = 'onMedia',
}: {
  status: string
  variant?: BadgeVariant
}) {
  const copy = useStudioCopy()
  // Approved and archived get an icon; any other status is shown by its word alone.
  return (
    <Badge variant={variant} className={passive}>
      {status === 'approved' && <BadgeCheck aria-hidden />}
      {status === 'archived' && <Archive aria-hidden />}
      {copy(mediaBadgeWord(status))}
    </Badge>
  )
}

/**
 * Doesn't set `passive` itself: over a clickable tile, the element around it has to let the
 * pointer through, as the gallery tile's does.
 */
export function CoverBadge({ variant = 'onMedia' }: { variant?: BadgeVariant }) {
  const copy = useStudioCopy()
  return (
    <Badge variant={variant} title={copy('Currently set as cover')}>
      <Star aria-hidden className="fill-current" />
      {copy('cover')}
    </Badge>
  )
}

/** Marks what a model made. */
export function AiSourceBadge({ source, className }: { source: string; className?: string }) {
  const copy = useStudioCopy()
  // Callers can pass any source without asking first, since others draw nothing.
  if (source !== 'generated') return null
  return (
    <Badge className={cn(passive, className)}>
      <Sparkles aria-hidden />
      {copy('AI')}
    </Badge>
  )
}

export function StoryboardReferenceBadge() {
  const copy = useStudioCopy()
  return (
    <Badge variant="onMedia" title={copy('Storyboard reference image')} className={passive}>
      <Bookmark aria-hidden />
      {copy('reference')}
    </Badge>
  )
}

/** What an asset is for and how far it has come; a draft goes without saying. */
export function MediaClassificationBadges({
  asset: { role, status },
  hideStatus = false,
}: {
  /**
   * Two fields are enough, so a caller needs no complete asset.
   */
  asset: Pick<MediaAsset, 'role' | 'status'>
  hideStatus?: boolean
}) {
  const copy = useStudioCopy()
  // A role with status "draft" gives one badge. With neither to show, the empty wrapper still
  // stands.
  return (
    <span className={cn('flex flex-wrap gap-1', passive)}>
      {role && <Badge variant="onMedia">{copy(mediaBadgeWord(role))}</Badge>}
      {!hideStatus && status && status !== 'draft' && <MediaStatusBadge status={status} />}
    </span>
  )
}
