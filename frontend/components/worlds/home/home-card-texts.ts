/*
 * Builds the texts of the cards on the home page: the label of a type, the line that describes a
 * card, and the fuller texts of the work to continue. Labels stay in English until a `copy`
 * function translates them, while the names of projects and universes are passed on as written.
 * Comparisons ignore case, so that a line doesn't say the same thing twice.
 */
import { bookKindOf } from '@/frontend/components/studio-frame/launcher/launcher-index'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { GENRE_OPTIONS } from '@/frontend/lib/worlds/genres/genres'
import type { HomeFeedCard } from '@/frontend/lib/worlds/universes/studio-home'
import { descriptionBlurb } from '@/frontend/lib/writing/texts/description-texts'

/**
 * `book` is absent because its label depends on the format. The `undefined` in the type makes
 * callers provide for a type that isn't listed.
 */
const HOME_TYPE_LABELS: Record<string, string | undefined> = {
  universe: text('Universe'),
  movie: text('Movie'),
  scene: text('Scene'),
  chapter: text('Chapter'),
  character: text('Character'),
  place: text('Place'),
  item: text('Item'),
  project: text('Project'),
}

const bookLabels = { book: text('Book'), comic: text('Comic'), manga: text('Manga') }

/** In English. */
export function homeTypeLabel({ type, format }: Pick<HomeFeedCard, 'type' | 'format'>): string {
  return type === 'book' ? bookLabels[bookKindOf(format)] : (HOME_TYPE_LABELS[type] ?? text('Project'))
}

/** `Movie · Ash and Ivory`. */
export function homeCardDescriptor(card: HomeFeedCard, copy: StudioCopy = englishTranslator): string {
  const label = homeTypeLabel(card)
  const detail = card.type === 'universe' ? genreIn(card.subtitle?.trim() ?? '', copy) : placeOf(card)
  // The detail is compared with the English label, before translation. A movie in a universe
  // called "MOVIE" is therefore just "Movie".
  return detail && !isSame(detail, label) ? `${copy(label)} · ${detail}` : copy(label)
}

/** What a card lies in, as closely as it is known. */
export function placeOf({ projectName, universeName }: HomeFeedCard): string {
  // `||` and not `??`, so that a project name of nothing but spaces gives way to the universe.
  return projectName?.trim() || universeName?.trim() || ''
}

export interface ContinueCreatingCard {
  kicker: string
  title: string
  summary: string
  href: string
  imageUrl?: string | null
  videoUrl?: string | null
  focalPoint?: FocalPoint | null
}

/** The work to go on with: what it is, where it lies and how it begins. */
export function continueCreatingCard(
  card: HomeFeedCard,
  copy: StudioCopy = englishTranslator,
): ContinueCreatingCard {
  const { title, href, imageUrl, videoUrl, focalPoint } = card
  const project = card.projectName?.trim() ?? ''
  const universe = card.universeName?.trim() ?? ''
  // A universe named like its project is blanked, and blank parts are filtered out before joining:
  // project "Vell" in universe "VELL" gives "Scene · Vell".
  const kicker = [copy(homeTypeLabel(card)), project, isSame(universe, project) ? '' : universe]
  return {
    kicker: kicker.filter(Boolean).join(' · '),
    title,
    summary: descriptionBlurb(card.description, 160, title),
    href,
    imageUrl,
    videoUrl,
    focalPoint,
  }
}

/** Genres are translated, a person's own words are not. */
function genreIn(subtitle: string, copy: StudioCopy): string {
  // The option with an empty value is no genre and is skipped. If the translation equals the
  // English label, the subtitle keeps its own spelling: "noir" stays "noir" where "Noir"
  // translates to "Noir".
  const genre = GENRE_OPTIONS.find(({ value, label }) => value && isSame(label, subtitle))
  const translated = genre && copy(genre.label)
  return translated && translated !== genre.label ? translated : subtitle
}

const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()
