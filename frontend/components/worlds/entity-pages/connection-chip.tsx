/*
 * Draws the rounded chips that stand for an entity's ties: one that links to the other entity's
 * page and shows its picture, and a plain one for a tie without such a page. Both share the same
 * base style and the same relation label. The avatar falls back to an icon when it has no usable
 * picture address.
 */
import { UsersRound } from 'lucide-react'
import type { ReactNode } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { FallbackImage } from '@/frontend/components/media/tiles/fallback-image'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'

/**
 * `min-w-0` and `max-w-full` let a chip shrink to its container, without which long names wouldn't
 * be cut. The narrow left padding suits the round avatar; the chip without one asks for `pl-3`.
 */
const chip =
  'inline-flex min-w-0 max-w-full items-center gap-2 rounded-full bg-ink/6 py-1 pr-3 pl-1 text-ui-13 text-ink'

interface ConnectionChipProps {
  href: string
  name: string
  kind: ConnectedKind
  /** What the other one is to the page's entity. */
  relationLabel?: string
  profileImage?: string | null
  focalPoint?: FocalPoint | null
  className?: string
}

/** Leads to what is tied to the page's entity. */
export function ConnectionChip({
  href,
  name,
  kind,
  relationLabel,
  profileImage,
  focalPoint,
  className,
}: ConnectionChipProps) {
  // The tooltip gives the whole relation label, since the chip may cut it. Where there is none, it
  // gives the name.
  return (
    <Link
      href={href}
      title={relationLabel ?? name}
      className={cn(
        chip,
        'transition-colors duration-150 hover:bg-ink/12 motion-reduce:transition-none',
        className,
      )}
    >
      <EntityAvatar {...{ kind, name, profileImage, focalPoint }} />
      <span className="truncate">{name}</span>
      {relationLabel && <RelationLabel>{relationLabel}</RelationLabel>}
    </Link>
  )
}

/** A tie whose other end has no page. */
export function PlainConnectionChip({ line, relationLabel }: { line: string; relationLabel: string }) {
  return (
    <span title={line} className={cn(chip, 'pl-3')}>
      <span className="truncate [font-variant-ligatures:none]">{line}</span>
      <RelationLabel>{relationLabel}</RelationLabel>
    </span>
  )
}

function RelationLabel({ children }: { children: ReactNode }) {
  // The label doesn't shrink but is capped at 45% of the chip, so a long name gives way first and
  // a long label can't push the name out.
  return <span className="max-w-[45%] shrink-0 truncate text-ui-12 text-ink-2">{children}</span>
}

/**
 * Picked from the chip's own properties, so that a change of their types reaches the avatar too.
 */
type EntityAvatarProps = Pick<ConnectionChipProps, 'kind' | 'name' | 'profileImage' | 'focalPoint'>

/** People are mostly shown upright: a circle from the middle would cut off their heads. */
const face = { x: 50, y: 10 }

function EntityAvatar({ kind, name, profileImage, focalPoint }: EntityAvatarProps) {
  // Decides both the crop and the icon. A stored focal point comes first; without one a
  // character's picture is centred at 50% across and 10% down, and other kinds pass no point at
  // all.
  const isPerson = kind === 'character'
  return (
    <span className="grid size-6 shrink-0 place-items-center overflow-hidden rounded-full bg-ink/8 text-ink-2">
      <FallbackImage
        imageUrl={isDisplayableImageUrl(profileImage) ? profileImage : undefined}
        alt={name}
        size={24}
        focalPoint={focalPoint ?? (isPerson ? face : undefined)}
        fallback={
          isPerson ? (
            <UsersRound aria-hidden className="size-3.5" />
          ) : (
            <EntityTypeIcon type={kind} className="size-3.5" />
          )
        }
      />
    </span>
  )
}

/** Some records hold a bare storage key that leads nowhere. */
function isDisplayableImageUrl(address: string | null | undefined): boolean {
  return /^(https?:\/\/|\/)/.test(toProxyMediaUrl(address ?? ''))
}
