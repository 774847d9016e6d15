import { type PanelPicture, panelPictures } from '@/cloud/books/panel-pictures'
import { mostPictures, type WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import type { Store } from '@/cloud/records/store'
import { readWorld } from '@/cloud/writing/read-world'
import { AskBack } from '../ask-back'
import type { Question } from '../question'
import { toldOtherwise, writtenFirst } from './told-otherwise'

interface Open {
  page: number
  /** The selected panel, as the Studio calls it. */
  label: string
}

const numbers = String.raw`(#?\d+(?:(?:,| and|, and) \d+)*)`
const isIn = (list: string, number: number) => (list.match(/\d+/g) ?? []).map(Number).includes(number)
const several = '(?:(?:all|every|each|the)(?: (?:of|the|missing|empty))* )?(?:panels?|pictures|images)'

/** Which panels of the open chapter some words mean. */
const meanings: readonly {
  said: RegExp
  isMeant: (panel: PanelPicture, open: Open, ...words: string[]) => boolean
  /** Those that have a picture are only meant where all have one. */
  isOfBare?: true
}[] = [
  {
    said: /^(?:this|it|(?:(?:this|the|my) )?(?:selected )?panel)$/i,
    isMeant: ({ page, label }, open) => page === open.page && label === open.label,
  },
  {
    said: new RegExp(`^panels? ${numbers}(?: (?:on|of) page (\\d+))?$`, 'i'),
    isMeant: ({ page, label }, open, list = '', other = '') =>
      page === (Number(other) || open.page) && isIn(list, Number(/^Panel (\d+)$/.exec(label)?.[1])),
  },
  {
    said: /^(?:(?:this|the) )?(?:(?:whole|entire) )?page$/i,
    isMeant: ({ page }, open) => page === open.page,
  },
  { said: new RegExp(`^pages? ${numbers}$`, 'i'), isMeant: ({ page }, _open, list = '') => isIn(list, page) },
  {
    said: new RegExp(`^${several}(?: (?:on|in|of) (?:(?:this|the) page|page (\\d+)))?$`, 'i'),
    isMeant: ({ page }, open, other = '') => page === (Number(other) || open.page),
    isOfBare: true,
  },
  {
    said: new RegExp(`^(?:${several} (?:in|of) )?(?:this|the) (?:(?:whole|entire) )?chapter$`, 'i'),
    isMeant: () => true,
    isOfBare: true,
  },
]

/** Only parts of a book, and no subject: "the next page", "panel 2 with rain". */
const partOfBook = new RegExp(
  `^(?:(?:(?:all|every|each|this|the|my|its|these|of|selected|whole|entire|missing|empty|other|next|first|last) )+(?:panel|page|chapter|(?:picture|image)(?=s))s?|(?:panel|page|chapter)s?(?= \\d|$))(?: ${numbers})?(?:(${toldOtherwise})| of (?:(?:this|the|my) )?(?:page|chapter|book|comic)\\b.*)?$`,
  'i',
)

/** "Draw this panel", "draw page 2": said where a comic is laid out. Elsewhere, nothing tells what they show. */
export function picturesOfPage(
  { what }: { what: string },
  { shown, place, universe, hasJustNamed, pictures }: Question,
  store: Store,
): WaitingPicture[] | undefined {
  const [part, , change] = partOfBook.exec(what) ?? []
  const book = shown?.kind === 'chapter' ? store.find('book', shown.parentId ?? '') : undefined
  const open = {
    page: Number(/ \/ Page (\d+)/.exec(place)?.[1]),
    label: place.split(' / ').at(-1)?.trim() ?? '',
  }
  if (!open.page || !book || !shown || !universe) {
    // A chapter of prose has a picture of its own.
    if (!part || (shown?.kind === 'chapter' && /^this chapter$/i.test(what))) return undefined
    throw new AskBack(
      'I draw panels and pages where a page of a comic is open. Elsewhere, tell me what the picture shows, as in “Draw a lighthouse in the fog”.',
    )
  }
  if (/^(?:this|it)$/i.test(what) && (hasJustNamed || pictures.length > 0)) return undefined
  const meaning = meanings.find(({ said }) => said.test(what))
  if (!meaning) {
    if (change) throw writtenFirst('panel', change)
    if (!part) return undefined
    throw new AskBack('Which panels do you mean? Say “Draw this page”, “Draw page 2” or “Draw panel 3”.')
  }

  const { said, isMeant, isOfBare } = meaning
  const script = readWorld(universe, store).records.find(({ id }) => id === shown.id)?.script ?? ''
  const [, ...words] = said.exec(what) ?? []
  const meant = panelPictures(shown, book, script).filter((panel) => isMeant(panel, open, ...words))
  if (meant.length === 0) {
    throw new AskBack(
      meaning === meanings[0]
        ? 'Select a panel that has its part in the script, and I can draw it.'
        : `I can only draw what is written, and for ${what} there is nothing yet.`,
    )
  }
  const bare = isOfBare ? meant.filter(({ hasArt }) => !hasArt) : []
  if (bare.length === 0 && /\b(?:missing|empty)\b/i.test(what)) throw new AskBack('No panel is empty here.')
  const wanted = bare.length > 0 ? bare : meant
  if (wanted.length > mostPictures) {
    throw new AskBack(
      `These are ${wanted.length} pictures, and I draw up to ${mostPictures} at once. Say “Draw this page”.`,
    )
  }
  return wanted.map(({ picture }) => picture)
}
