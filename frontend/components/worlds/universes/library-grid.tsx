/*
 * Lays out one kind of poster card in a grid whose column width follows that kind, and gives each
 * card a menu of links. The caller decides what the menus hold through `menuFor`. The grid is
 * memoised, so it is drawn again when a prop changes identity.
 */
import { Ellipsis } from 'lucide-react'
import { memo } from 'react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { EntityCardGrid } from '@/frontend/components/ui/entity-card-grid'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { CardTypeMark } from '@/frontend/components/worlds/entity-chrome/card-type-mark'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import {
  POSTER_ASPECT_RATIOS,
  POSTER_CARD_WIDTHS,
  type PosterCardModel,
  type PosterKind,
} from '@/frontend/components/worlds/entity-chrome/poster-cards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

interface LibraryGridProps {
  kind: PosterKind
  /**
   * Keep the same array while nothing changes; a new one redraws the whole grid.
   */
  cards: readonly PosterCardModel[]
  /**
   * Should be a stable function for the same reason. It runs whenever a card's menu renders, even
   * while closed, so it has to be cheap. The links of one card must differ, because `href` is the
   * key.
   */
  menuFor: (card: PosterCardModel) => { label: string; href: string }[]
  emptyLabel: string
}

/** The cards of a shelf, each with a menu of the ways into its record. There may be thousands. */
export const LibraryGrid = memo(function LibraryGrid({ kind, cards, menuFor, emptyLabel }: LibraryGridProps) {
  return (
    <EntityCardGrid className="grid gap-x-5 gap-y-8" style={shelfColumns(kind)}>
      {cards.map((card, index) => (
        <PosterCard
          key={card.id}
          href={card.href}
          title={card.title}
          descriptor={card.descriptor}
          imageUrl={card.imageUrl}
          videoUrl={card.videoUrl}
          focalPoint={card.focalPoint}
          ratio={POSTER_ASPECT_RATIOS[kind]}
          priority={index < 6}
          emptyLabel={emptyLabel}
          emptyType={kind}
          overlay={<CardTypeMark type={kind} />}
          menu={<CardLinkMenu card={card} menuFor={menuFor} />}
        />
      ))}
    </EntityCardGrid>
  )
})

/**
 * The inner `min` keeps a column from overflowing a container narrower than the card. `auto-fill`
 * keeps empty columns, so a few cards don't stretch across the row. With a width of 12 and no
 * gaps, 50rem holds four columns of 12.5rem.
 */
export const shelfColumns = (kind: PosterKind) => ({
  gridTemplateColumns: `repeat(auto-fill, minmax(min(${POSTER_CARD_WIDTHS[kind]}rem, 100%), 1fr))`,
})

function CardLinkMenu({ card, menuFor }: { card: PosterCardModel; menuFor: LibraryGridProps['menuFor'] }) {
  const copy = useStudioCopy()
  // The trigger shows just an icon, so its label carries the card's title to tell the many menus
  // apart for screen readers.
  return (
    <DropdownMenu>
      <DropdownMenuTrigger
        render={
          <StudioButton variant="glass" size="sm" iconOnly aria-label={copy('More for {0}', card.title)} />
        }
      >
        <Ellipsis aria-hidden />
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        {menuFor(card).map(({ label, href }) => (
          <DropdownMenuItem key={href} render={<Link href={href} />}>
            {label}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
