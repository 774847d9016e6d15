/*
 * Turns an open page into what the chat panel says about it: a kind, a name, a subject, a preamble
 * for the assistant and suggestions. The cases are tried from the most specific to the most
 * general, and the first that fits returns, so their order decides what wins. Names and subjects
 * go through the translator, whereas preambles are put together in English. Every case ends in the
 * same helper, which derives the suggestions from the kind.
 */
import { describeEditorialTarget } from '@/frontend/lib/films/compositions/editorial-target'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type {
  CompositionContext,
  CompositionProposalReview,
  DocumentContext,
  ProposalReview,
  SelectedShot,
} from '../workspace-selection/workspace-selection'
import { ravoContextSuggestions } from './context-suggestions'

/** What the panel beside a page says that it knows. */
export interface RavoPanelContext {
  /** In a word, such as "Universe", to be translated where it is shown. Empty where nothing is known. */
  kind: string
  name: string
  /** What a question is about, within a sentence. */
  subject: string
  /** The page as it is described to the assistant, in English. */
  preamble: string
  suggestions: readonly string[]
}

/**
 * One step of the trail that leads to the open page, outermost first: the last record is taken as
 * the one shown.
 */
interface Crumb {
  label: string
  /**
   * True for a heading such as `Media`, which is no record and is left out of names and preambles.
   */
  isCategory: boolean
  /** Of records whose siblings can be listed. */
  entityType?: string
}

interface OpenPage {
  path: string
  trail: readonly Crumb[]
  shot?: Pick<SelectedShot, 'shotLabel'>
  composition?: Pick<CompositionContext, 'surface' | 'compositionName' | 'cutLinked'>
  compositionReview?: Pick<CompositionProposalReview, 'revisionNumber'>
  sequenceReview?: Pick<ProposalReview, 'revisionNumber' | 'selectedShotLabel'>
  document?: DocumentContext
}

/**
 * Keyed by the `entityType` of a crumb. A type that isn't listed here gives an empty kind, and so
 * no name and no suggestions.
 */
const recordKinds: Record<string, string> = {
  universes: text('Universe'),
  characters: text('Character'),
  places: text('Place'),
  items: text('Item'),
  movies: text('Movie'),
  books: text('Book'),
  scenes: text('Scene'),
  cuts: text('Cut'),
  chapters: text('Chapter'),
}

const documentKinds = { manga: text('Manga'), comic: text('Comic'), book: text('Book') }

/** Tells from the open page what a question is most likely about. What is selected counts before the page itself. */
export function buildRavoPanelContext(page: OpenPage, copy = englishTranslator): RavoPanelContext {
  const { path, trail, shot, composition, compositionReview, sequenceReview, document } = page
  // Reviews come before the composition, because both can be given at once: the proposal is then
  // what a question is about.
  if (compositionReview) {
    const { label } = describeEditorialTarget({ proposalRevision: compositionReview.revisionNumber })
    const name = copy('Proposal v{0}', compositionReview.revisionNumber)
    return about(text('Composition'), name, label, copy('this proposal'))
  }
  if (sequenceReview) {
    const { revisionNumber, selectedShotLabel } = sequenceReview
    // A label of nothing but spaces counts as no selected shot.
    const part = selectedShotLabel.trim() || 'Full plan'
    const preamble = `Sequence proposal v${revisionNumber} / ${part}`
    return about(text('Sequence'), copy('Proposal v{0}', revisionNumber), preamble, copy('this proposal'))
  }
  if (composition) return aboutFilm(composition, copy)

  const records = trail.filter(({ isCategory }) => !isCategory)
  // Only records with an `entityType` are places, so a crumb without one can be the name shown and
  // still be absent from the preamble.
  const places = joined(records.filter(({ entityType }) => entityType).map(({ label }) => label))
  if (shot) {
    const preamble = joined([places, 'Direct · Finish the shot', shotTitle(shot.shotLabel)])
    return about(text('Direct'), shotName(shot.shotLabel, copy), preamble, copy('this shot'))
  }
  // The chapter's own crumb is taken out, since the document adds `Chapter 2: Rain` itself and the
  // chapter would be named twice.
  if (document) {
    return aboutDocument(
      document,
      records.filter(({ entityType }) => entityType !== 'chapters'),
      copy,
    )
  }
  // Matches `/movies/m/production` with or without more behind it, but not
  // `/movies/m/productions`. The first group tells movies from books.
  const production = /\/(movies|books)\/[^/]+\/production(\/|$)/.exec(path)
  if (production) {
    const name = copy(production[1] === 'movies' ? 'Movie Production' : 'Book Production')
    return about(text('Factory'), name, places, copy('this production'))
  }
  const shown = records.at(-1)
  // Needs something after `/storyboards/`: the bare list falls through to the kind of the record.
  if (shown && /\/storyboards\/[^/]/.test(path)) {
    return about(text('Sequence'), shown.label, places, shown.label)
  }
  const kind = recordKinds[shown?.entityType ?? '']
  return shown && kind ? about(kind, shown.label, places, shown.label) : about('', '', places, '')
}

/**
 * Drops empty parts first, so a missing place or panel leaves no stray separator.
 */
const joined = (parts: readonly string[]) => parts.filter(Boolean).join(' / ')

function about(kind: string, name: string, preamble: string, subject: string): RavoPanelContext {
  return { kind, name, subject, preamble, suggestions: ravoContextSuggestions(kind) }
}

function aboutFilm(
  { surface, compositionName, cutLinked }: NonNullable<OpenPage['composition']>,
  copy: StudioCopy,
) {
  const { label } = describeEditorialTarget({ surface, compositionName, linked: cutLinked })
  if (surface === 'cut') return about(text('Cut'), copy('Timeline'), label, copy('this cut'))
  // The kind already says Composition, so `Composition · Main Edit` is shortened to `Main Edit`
  // for the name, while the preamble keeps the whole label.
  const name = copy(label.replace('Composition · ', ''))
  return about(text('Composition'), name, label, name)
}

function aboutDocument(document: DocumentContext, records: readonly Crumb[], copy: StudioCopy) {
  const { surface, format, chapterNumber, chapterTitle, pageNumber = 1, panelLabel } = document
  const chapter = `Chapter ${chapterNumber}`
  const page = `Page ${pageNumber}`
  const title = chapterTitle.trim()
  const place = [title ? `${chapter}: ${title}` : chapter]
  // A missing panel becomes an empty text, which is dropped when the parts are joined.
  if (surface === 'page') place.push(page, panelLabel ?? '')
  const name =
    surface === 'chapter'
      ? copy('Chapter {0}', chapterNumber)
      : [copy('Page {0}', pageNumber), panelLabel].filter(Boolean).join(' · ')
  return about(documentKinds[format], name, joined([...records.map(({ label }) => label), ...place]), name)
}

/** A label of a place and a name: `03 · Wide establishing`. */
const numbered = /^(\d+)\s*·\s*(.*)$/

/**
 * Gives `Shot 03` for `03 · Wide establishing`, `Shot` for an empty label, and leaves a label
 * alone that begins with "shot" in any case. Other labels get `Shot ` in front.
 */
function shotName(label: string, copy = englishTranslator): string {
  const written = label.trim()
  const number = numbered.exec(written)?.[1]
  if (number) return copy('Shot {0}', number)
  if (!written) return copy('Shot')
  return /^shot/i.test(written) ? written : `Shot ${written}`
}

/**
 * Leaves out the translator, so the name stays English for the preamble. A title that only repeats
 * the name is dropped: `03 · Shot 03` gives `Shot 03`.
 */
function shotTitle(label: string): string {
  const name = shotName(label)
  const title = numbered.exec(label.trim())?.[2]
  return title && title.toLowerCase() !== name.toLowerCase() ? `${name} · ${title}` : name
}
