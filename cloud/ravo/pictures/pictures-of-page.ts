import { panelPictures } from '@/cloud/books/panel-pictures'
import type { WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import type { Store } from '@/cloud/records/store'
import { readWorld } from '@/cloud/writing/read-world'
import { AskBack } from '../ask-back'
import type { Question } from '../question'

const panelOrPage = /^(?:(?:this|the|my|it)(?: selected)?\b ?)?(?:(panel|page)s?(?: (\d+))?)?$/i

/** "Draw this panel", "draw page 2": said where a comic is laid out. */
export function picturesOfPage(
  { what }: { what: string },
  { shown, place, universe }: Pick<Question, 'shown' | 'place' | 'universe'>,
  store: Store,
): WaitingPicture[] | undefined {
  const [found, noun = '', number] = panelOrPage.exec(what) ?? []
  const openPage = Number(/ \/ Page (\d+)/.exec(place)?.[1])
  const book = shown?.kind === 'chapter' ? store.find('book', shown.parentId ?? '') : undefined
  if (found === undefined || !openPage || !book || !shown || !universe) return undefined
  const script = readWorld(universe, store).records.find(({ id }) => id === shown.id)?.script ?? ''
  const panels = panelPictures(shown, book, script)
  const isPage = noun.toLowerCase() === 'page'
  const page = (isPage && Number(number)) || openPage
  const label = !isPage && number ? `Panel ${number}` : place.split(' / ').at(-1)?.trim()
  const wanted = panels.filter((panel) => panel.page === page && (isPage || panel.label === label))
  if (wanted.length > 0) return wanted.map(({ picture }) => picture)
  throw new AskBack(
    isPage || number
      ? `I can only draw what is written, and for ${found} there is nothing yet.`
      : 'Select a panel that has its part in the script, and I can draw it.',
  )
}
