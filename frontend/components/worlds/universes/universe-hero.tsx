/*
 * Draws the head of the overview: cover, genre, name, an excerpt of the description and the
 * actions that follow from them. The excerpt steers the text, since an empty one brings an
 * invitation to write and also renames the lore button. Opening the lore and previewing the cover
 * are left to the callbacks, while editing and creating are plain links. CreateMenu builds its
 * links from the fixed list createChoices.
 */
import { ChevronDown, Plus } from 'lucide-react'
import { AskRavoButton } from '@/frontend/components/entity-marks/ask-ravo-button'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { genreName } from '@/frontend/components/worlds/entity-chrome/descriptors'
import { wideHeroGrid } from '@/frontend/components/worlds/entity-chrome/hero-grids'
import { PageCover } from '@/frontend/components/worlds/entity-chrome/page-cover'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { Universe } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'
import { descriptionExcerpt } from '@/frontend/lib/writing/texts/description-texts'

interface UniverseHeroProps {
  universe: Universe
  editHref: string
  /**
   * Reaches PageCover only when the universe has a profile_image. A cover borrowed from the
   * gallery gets undefined instead, because it is not the picture this callback would show.
   */
  onPreviewCover: () => void
  onOpenLore: () => void
}

/** What a world looks like, what it is about, and where to go on with it. */
export function UniverseHero({ universe, editHref, onPreviewCover, onOpenLore }: UniverseHeroProps) {
  const copy = useStudioCopy()
  const { id, name, genre, description } = universe
  const kicker = genreName(genre, copy)
  // Both the paragraph and the label of the lore button depend on this one value, so they can't
  // disagree: an empty excerpt gives the invitation together with "Write the lore".
  const summary = descriptionExcerpt(description, 340, name)
  // The cover is the profile image or else the first gallery entry that isn't empty, so ['',
  // 'b.png'] yields 'b.png'. The larger heading size is for names under 60 characters: 59 still
  // get it on wide screens, 60 don't.
  return (
    <section aria-label={copy('{0}, the world', name)} className={wideHeroGrid}>
      <PageCover
        src={universe.profile_image || universe.gallery_images?.find(Boolean)}
        focalPoint={universe.focal_point}
        entityType="universe"
        previewLabel={copy('View {0} cover', name)}
        onPreview={universe.profile_image ? onPreviewCover : undefined}
      />
      <div data-card-reveal-enter="" className="min-w-0">
        {kicker && <p className="mb-2 text-ui-13 wrap-anywhere text-ink-2">{kicker}</p>}
        <h2 className={cn('text-ui-24 text-balance wrap-anywhere', name.length < 60 && 'lg:text-ui-32')}>
          {name}
        </h2>
        <p className="mt-3 max-w-[56ch] text-ui-15 text-pretty wrap-anywhere text-ink-2">
          {summary ||
            copy('Write the lore that grounds every character, place, movie and book in this world.')}
        </p>
        <div className="mt-6 flex flex-wrap items-center gap-2">
          <CreateMenu universeId={id} />
          <StudioButton onClick={onOpenLore}>
            {copy(summary ? 'Read the lore' : 'Write the lore')}
          </StudioButton>
          <AskRavoButton />
          <Link href={editHref} className={studioButtonVariants({ variant: 'ghost' })}>
            {copy('Edit')}
          </Link>
        </div>
      </div>
    </section>
  )
}

/**
 * Each segment becomes part of an address, so it must match a route. The labels are only marked
 * with text() here, since copy comes from a hook and can't be called outside a component;
 * CreateMenu translates them when it renders.
 */
const createChoices = [
  { segment: 'characters', label: text('New character') },
  { segment: 'places', label: text('New place') },
  { segment: 'items', label: text('New item') },
  { segment: 'movies', label: text('New movie') },
  { segment: 'books', label: text('New book') },
]

/**
 * Offers links, not actions: for universe "u" the segment "places" gives
 * /studio/universes/u/places/new, which withBackTab ties to the overview tab.
 */
function CreateMenu({ universeId }: { universeId: string }) {
  const copy = useStudioCopy()
  return (
    <DropdownMenu>
      <DropdownMenuTrigger render={<StudioButton variant="primary" />}>
        <Plus aria-hidden />
        {copy('Create')}
        <ChevronDown aria-hidden className="-mr-1 opacity-70" />
      </DropdownMenuTrigger>
      <DropdownMenuContent className="w-48">
        {createChoices.map(({ segment, label }) => (
          <DropdownMenuItem
            key={segment}
            render={<Link href={withBackTab(`/studio/universes/${universeId}/${segment}/new`, 'overview')} />}
          >
            {copy(label)}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
