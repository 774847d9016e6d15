/*
 * Draws how a universe, its reusable ingredients, books and movies nest, as a fixed arrangement of
 * cards. Panels group the cards under headings, and a connector stands between the ingredients and
 * the two paths that use them. Titles, hints and the connector's label are translated at render,
 * while the details are plain English strings. Nothing is passed in or fetched, so a new kind of
 * content has to be added to the markup by hand.
 */
import {
  BookOpen,
  Box,
  Clapperboard,
  Film,
  Images,
  type LucideIcon,
  MapPin,
  Network,
  ScrollText,
  User,
} from 'lucide-react'
import type { ReactNode } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { wikiArticleHref } from '@/frontend/lib/studio-frame/guides/contextual-wiki'
import { cn } from '@/frontend/lib/styling/cn'

interface HierarchyCardProps {
  icon: LucideIcon
  title: string
  /** Stays English in every language. */
  detail: string
  /**
   * Only 'media' changes how HierarchyCard draws, by a dashed border. The other tones look alike.
   */
  tone: 'world' | 'entity' | 'book' | 'movie' | 'media'
  /**
   * Without an address the card is a plain box and doesn't react to the pointer.
   */
  href?: string
}

/** How the content of the Studio nests. Each box leads to the article about it. */
export function ContentHierarchySchematic() {
  // Needed for titles, hints and labels only. The details stay out of it on purpose, as their type
  // says.
  const copy = useStudioCopy()
  // From the md width on, the middle row has three columns: ingredients, connector and paths. The
  // connector takes the width it needs, and the rest is shared 1 to 1.3, so 460 pixels would give
  // 200 to the ingredients and 260 to the paths. The zero minimum lets the columns shrink below
  // the width of their content. On narrower screens the three are stacked.
  return (
    <Card aria-label={copy('Tembrel content hierarchy schematic')} className="flex flex-col gap-3 p-4">
      <HierarchyCard
        icon={Network}
        title={copy('Universe')}
        detail="The world container: lore, tone, rules, relationships, and shared media."
        tone="world"
        href={wikiArticleHref('universes')}
      />
      <div className="grid gap-3 md:grid-cols-[minmax(0,1fr)_auto_minmax(0,1.3fr)]">
        <Panel
          title={copy('Reusable world ingredients')}
          hint={copy(
            'Create these once, then bring them into chapters, scenes, prompts, references, and media.',
          )}
          className="sm:grid-cols-3 md:grid-cols-1"
        >
          <HierarchyCard
            icon={User}
            title={copy('Characters')}
            detail="People, roles, voices, traits, reference images."
            tone="entity"
            href={wikiArticleHref('characters')}
          />
          <HierarchyCard
            icon={MapPin}
            title={copy('Places')}
            detail="Locations, settings, splats, atmosphere."
            tone="entity"
            href={wikiArticleHref('places')}
          />
          <HierarchyCard
            icon={Box}
            title={copy('Items')}
            detail="Props, artifacts, objects, visual anchors."
            tone="entity"
            href={wikiArticleHref('items')}
          />
        </Panel>
        <HierarchyConnector label={copy('used as context')} />
        <div className="grid gap-3 md:grid-cols-2">
          <Panel title={copy('Book path')}>
            <HierarchyCard
              icon={BookOpen}
              title={copy('Book')}
              detail="A written project inside the universe."
              tone="book"
              href={wikiArticleHref('books')}
            />
            <HierarchyCard
              icon={ScrollText}
              title={copy('Chapters')}
              detail="Pages and prose that use universe lore and entities."
              tone="book"
              href={wikiArticleHref('chapters')}
            />
          </Panel>
          <Panel title={copy('Movie path')}>
            <HierarchyCard
              icon={Film}
              title={copy('Movie')}
              detail="A visual production inside the universe."
              tone="movie"
              href={wikiArticleHref('movies')}
            />
            <HierarchyCard
              icon={Clapperboard}
              title={copy('Scenes')}
              detail="Script, storyboard, stage, shots, clips, cuts."
              tone="movie"
              href={wikiArticleHref('scenes')}
            />
          </Panel>
        </div>
      </div>
      <HierarchyCard
        icon={Images}
        title={copy('Media connects to every level')}
        detail="Upload or generate images, video, audio, 3D models, and splats at the universe, entity, project, scene, storyboard, and cut levels."
        tone="media"
        href={wikiArticleHref('media-galleries')}
      />
    </Card>
  )
}

interface PanelProps {
  title: string
  hint?: string
  /**
   * Goes to the grid around the cards and not to the panel as a whole. The ingredients use it for
   * three columns from the sm width and one from md, where the panel itself becomes a narrow
   * column.
   */
  className?: string
  children: ReactNode
}

const Panel = ({ title, hint, className, children }: PanelProps) => (
  <div className="min-w-0">
    <h3 className="text-ui-13 font-semibold">{title}</h3>
    {hint && <p className="mt-0.5 text-ui-12 text-pretty text-ink-2">{hint}</p>}
    <div className={cn('mt-2 grid gap-2', className)}>{children}</div>
  </div>
)

/**
 * Builds the content once and wraps it in a link or a plain box, so both kinds of card stay alike
 * inside.
 */
function HierarchyCard({ icon: Icon, title, detail, tone, href }: HierarchyCardProps) {
  // The hover classes depend on the address, so a card that leads nowhere doesn't look pressable.
  const look = cn(
    'block rounded-control border border-hairline px-3 py-2.5',
    tone === 'media' && 'border-dashed border-ink/30',
    href && 'transition-colors duration-150 hover:bg-ink/5 motion-reduce:transition-none',
  )
  // The detail is marked as English because it isn't translated. On a page in another language, a
  // screen reader would otherwise pronounce it by that language's rules.
  const content = (
    <>
      <span className="flex items-center gap-2 text-ui-13 font-medium">
        <Icon aria-hidden className="size-4 shrink-0 text-ink-2" />
        {title}
      </span>
      <span lang="en" className="mt-0.5 block text-ui-12 text-pretty text-ink-2">
        {detail}
      </span>
    </>
  )
  return href ? (
    <Link href={href} className={look}>
      {content}
    </Link>
  ) : (
    <div className={look}>{content}</div>
  )
}

/**
 * Puts its label between two short lines. They run sideways in a row on narrow screens, where the
 * parts are stacked, and stand upright in a column from the md width on.
 */
function HierarchyConnector({ label }: { label: string }) {
  // One set of classes serves both directions: 24 by 1 pixels at the usual root size, then 1 by 32
  // from md.
  const line = 'h-px w-6 bg-ink/20 md:h-8 md:w-px'
  return (
    <div className="flex items-center justify-center gap-2 text-ui-12 text-ink-2 md:w-16 md:flex-col md:text-center">
      <span aria-hidden className={line} />
      {label}
      <span aria-hidden className={line} />
    </div>
  )
}
