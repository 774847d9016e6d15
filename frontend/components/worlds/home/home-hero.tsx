/*
 * Shows the top of the studio home: a picture beside either the work to go on with or an
 * invitation to create a first universe. `continueCreating` in the feed alone decides between the
 * two, and the picture receives the same value, so both halves change together. The texts come
 * from `continueCreatingCard` and the menu from `createChoices`. Nothing is kept in state here.
 */
import { Plus } from 'lucide-react'
import '@/frontend/components/studio-frame/sign-in/horizon.css'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import type { HomeFeedCard, StudioHome } from '@/frontend/lib/worlds/universes/studio-home'
import { createChoices } from './create-choices'
import { continueCreatingCard } from './home-card-texts'
import { HomeCreateMenu } from './home-create-menu'
import { homeHeroGrid } from './home-layout'

/** The work to go on with, or the first step of all. */
export function HomeHero({ feed }: { feed: StudioHome }) {
  const copy = useStudioCopy()
  const { continueCreating: work } = feed
  return (
    <section
      aria-label={copy('Continue creating')}
      data-onboarding-target={onboardingTargets.homeHero}
      className={homeHeroGrid}
    >
      <HeroPicture work={work} />
      {work ? <WorkToContinue work={work} feed={feed} /> : <FirstUniverse />}
    </section>
  )
}

/**
 * Without work the frame gets no source, the empty look of a universe and the decorative horizon.
 * With work a link covers the whole frame. It has no text inside, so its `aria-label` is what
 * names it to a screen reader.
 */
function HeroPicture({ work }: { work: HomeFeedCard | null | undefined }) {
  const copy = useStudioCopy()
  // An image wins over a clip when a card has both. `src` below chooses in the same order, and the
  // two must agree, or the address of a video would be handed over as an image. Empty addresses
  // count as missing in both places.
  const isClip = Boolean(!work?.imageUrl && work?.videoUrl)
  return (
    <MediaFrame
      src={work?.imageUrl || work?.videoUrl || undefined}
      kind={isClip ? 'video' : 'image'}
      live={isClip}
      ratio={16 / 9}
      fit={work?.type === 'chapter' ? 'auto' : 'cover'}
      focalPoint={work?.focalPoint ?? undefined}
      rounded="sheet"
      priority
      sizes="(min-width: 48rem) min(58vw, 57rem), 100vw"
      emptyType={work?.type ?? 'universe'}
      emptyLabel={copy(emptyLabel(work?.type))}
      errorLabel={copy('Picture unavailable')}
    >
      {work ? (
        <Link
          href={work.href}
          data-card-transition=""
          aria-label={copy('Continue {0}', work.title)}
          className="absolute inset-0 rounded-sheet"
        />
      ) : (
        <div aria-hidden className="horizon absolute! [--radius:56rem]!" />
      )}
    </MediaFrame>
  )
}

/**
 * Returns English text, which `HeroPicture` translates. A missing type means that there is no work
 * at all, not that its type is unknown.
 */
function emptyLabel(type: HomeFeedCard['type'] | undefined): string {
  if (!type) return text('Your first world starts here')
  return type === 'chapter' ? text('No chapter or book image yet') : text('No picture yet')
}

function WorkToContinue({ work, feed }: { work: HomeFeedCard; feed: StudioHome }) {
  const copy = useStudioCopy()
  // The summary may be empty, and its paragraph is then left out so that no gap remains.
  const { kicker, title, summary, href } = continueCreatingCard(work, copy)
  // Both lists may be absent from the feed, and `createChoices` then works with empty ones.
  // Without universes a "New movie" action becomes a plain link to its own address; without
  // actions the menu is left out.
  const choices = createChoices(feed.createEntityActions, feed.universes)
  // Three at most, however many the feed holds. An absent list counts as empty, which removes the
  // navigation element as well.
  const quickActions = (feed.quickActions ?? []).slice(0, 3)
  return (
    <div className="min-w-0">
      <p className="mb-2 text-ui-13 wrap-anywhere text-ink-2">{kicker}</p>
      <h1 className="text-ui-24 wrap-anywhere lg:text-ui-32">{title}</h1>
      {summary && (
        <p className="mt-3 max-w-[48ch] text-ui-15 text-pretty wrap-anywhere text-ink-2">{summary}</p>
      )}
      <div className="mt-6 flex flex-wrap items-center gap-2">
        <Link href={href} className={studioButtonVariants({ variant: 'primary' })}>
          {copy('Continue')}
        </Link>
        {choices.length > 0 && <HomeCreateMenu choices={choices} variant="secondary" />}
      </div>
      {quickActions.length > 0 && (
        <nav className="mt-4 -ml-3 flex flex-wrap gap-1">
          {quickActions.map(({ id, label, description, href: target }) => (
            <Tooltip key={id} label={copy(description)}>
              <Link href={target} className={studioButtonVariants({ variant: 'ghost', size: 'sm' })}>
                {copy(label)}
              </Link>
            </Tooltip>
          ))}
        </nav>
      )}
    </div>
  )
}

/**
 * The link carries the same onboarding target as the create menu in `WorkToContinue`. The hero
 * renders one or the other, so a guide that looks for the target doesn't meet it twice here.
 */
function FirstUniverse() {
  const copy = useStudioCopy()
  return (
    <div className="min-w-0">
      <h1 className="text-ui-24 lg:text-ui-32">{copy('Create your first universe')}</h1>
      <p className="mt-3 max-w-[48ch] text-ui-15 text-pretty text-ink-2">
        {copy('Build the world first. Characters, places, movies and books grow from it.')}
      </p>
      <Link
        href="/studio/universes/new"
        data-onboarding-target={onboardingTargets.createGrid}
        className={studioButtonVariants({ variant: 'primary', className: 'mt-6' })}
      >
        <Plus aria-hidden />
        {copy('New universe')}
      </Link>
    </div>
  )
}
