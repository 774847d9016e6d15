/*
 * Lays out poster cards of one kind in a responsive grid and gives each card a menu of links. The
 * caller supplies the links through menuFor, which runs for each card whenever the grid renders.
 * The column rule is exported so that a placeholder can line up with the real shelf.
 */
import { Ellipsis } from 'lucide-react'
import { CardTypeMark } from '@/frontend/components/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/entity-chrome/poster-card'
import {
  POSTER_ASPECT_RATIOS,
  POSTER_CARD_WIDTHS,
  type PosterCardModel,
  type PosterKind,
} from '@/frontend/components/entity-chrome/poster-cards'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface CardLink {
  label: string
  href: string
}

/** The cards of a shelf, each with a menu of the ways into its record. */
export function LibraryGrid({
  kind,
  cards,
  menuFor,
  emptyLabel,
}: {
  kind: PosterKind
  cards: readonly PosterCardModel[]
  /**
   * The addresses within one menu must differ, because they serve as the keys of its items.
   */
  menuFor: (card: PosterCardModel) => CardLink[]
  emptyLabel: string
}) {
  // The id is split off to serve as the key and put back for menuFor, which expects the whole
  // card. Only the first six cards, index 0 to 5, get priority.
  return (
    <EntityCardGrid className="grid gap-x-5 gap-y-8" style={shelfColumns(kind)}>
      {cards.map(({ id, ...card }, index) => (
        <PosterCard
          key={id}
          {...card}
          ratio={POSTER_ASPECT_RATIOS[kind]}
          priority={index < 6}
          emptyLabel={emptyLabel}
          emptyType={kind}
          overlay={<CardTypeMark type={kind} />}
          menu={<CardLinkMenu name={card.title} items={menuFor({ id, ...card })} />}
        />
      ))}
    </EntityCardGrid>
  )
}

/**
 * With a card width of 12, columns are at least 12rem wide and share what is left. The inner min
 * matters in a container narrower than that: the column shrinks to 100% instead of overflowing.
 */
export const shelfColumns = (kind: PosterKind) => ({
  gridTemplateColumns: `repeat(auto-fill, minmax(min(${POSTER_CARD_WIDTHS[kind]}rem, 100%), 1fr))`,
})

function CardLinkMenu({ name, items }: { name: string; items: readonly CardLink[] }) {
  const copy = useStudioCopy()
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={<StudioButton variant="glass" size="sm" iconOnly aria-label={copy('More for {0}', name)} />}
      >
        <Ellipsis aria-hidden />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        {items.map(({ label, href }) => (
          <DropdownMenuItem key={href} render={<Link href={href} />}>
            {label}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
