import { randomUUID } from 'node:crypto'
import { tellingWords } from '@/cloud/artists/talk/languages'
import { mostPictures, type WaitingPicture } from '@/cloud/making/generations/waiting-picture'
import { usesOfAsset } from '@/cloud/media/asset-detail'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import { sentTexts } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { knownRecords, namesIn } from '@/cloud/writing/known-records'
import { nameOf } from '@/cloud/writing/studio-address'
import { AskBack } from '../ask-back'
import type { Question } from '../question'
import { theOnlyOne } from '../wishes/the-only-one'
import { kindNamed } from '../wishes/wish'
import { writtenFirst } from './chosen-parts'
import { framesOfShot } from './frame-of-shot'
import { picturesOfPage } from './pictures-of-page'
import { whoIsShown, withName } from './who-is-shown'

interface Wanted {
  what: string
  count: number
  /** It is to stand for the record that it shows, not only to lie among its pictures. */
  isCover?: true
}

/** What a person wants drawn, in a place of its own or as a picture of somebody. */
export function wantedPictures(wanted: Wanted, question: Question, store: Store): WaitingPicture[] {
  if (wanted.isCover) {
    const book = question.shown?.kind === 'chapter' && store.find('book', question.shown.parentId ?? '')
    return picturesOfWorld(wanted, book ? { ...question, shown: book } : question, store)
  }
  const [, who, where] = within.exec(wanted.what) ?? []
  if (who) throw writtenFirst(where?.toLowerCase() === 'panel' ? 'panel' : 'Shot', who)
  const parts = framesOfShot(wanted, question, store) ?? picturesOfPage(wanted, question, store)
  if (parts) return parts
  const all = picturesOfAll(wanted, question, store)
  if (all) return all
  if (showsNothing(wanted.what, question, store)) throw nothingToDraw()
  return picturesOfWorld(wanted, question, store)
}

const nothingToDraw = () =>
  new AskBack(
    'What shall I draw? Name it, as in “Draw a lighthouse in the fog”. Where a page of a comic or a Sequence is open, I draw its panels or Shots.',
  )

/** "Mara in this shot" */
const within = /^(.+) (?:in|into|of) (?:this (?=\w+$)|(?=\w+ \d+$))(shot|frame|panel)(?: \d+)?$/i
const all = /^(?:everybody|everyone|(?:all|each|every)(?: of)?(?: (?:the|my|our))? (\w+))$/i

const parts = tellingWords('panel page shot frame keyframe still storyboard sequence art', '', 'en')
const unseen = tellingWords(
  `scene chapter film movie picture image every each whole entire missing empty selected open other another next last first second third
    fourth fifth new again two three four five everything once twice times rest both`,
  '',
  'en',
)
const pointing = /^(?:this|that|it|him|her|his|its|them|their)\b/i
/** "The panel before", "page 2 in blue": without the work that it is a part of, it can't be drawn. */
const partOfWork =
  /^(?:(?:\S+ )?(?:the|these|my|all|every|each) (?:\S+ )?(?:panels?|pages?|shots?)\b|(?:panel|page|shot)s? #?\d)/i

/** "The next page" and "one more" name nothing that a picture could show. */
function showsNothing(what: string, { universe }: Question, store: Store): boolean {
  const words = [...tellingWords(what, '', 'en')]
  const isOfParts = words.some((word) => parts.has(word))
  // Somebody may be called Will.
  const isName = words.length === 0 && /\p{Lu}/u.test(what)
  if (isName || (!isOfParts && pointing.test(what))) return false
  const [part] = partOfWork.exec(what) ?? []
  const isUnseen = part !== undefined || words.every((word) => parts.has(word) || unseen.has(word))
  return isUnseen && namesIn(part ?? what, knownRecords(universe, store)).length === 0
}

/** "Draw all characters": a picture of each. Whoever has one needs none. */
function picturesOfAll(wanted: Wanted, question: Question, store: Store): WaitingPicture[] | undefined {
  const { what } = wanted
  const only = theOnlyOne(what, question, store)
  if (only) return picturesOf([only], { ...wanted, what: nameOf(only) }, question)
  const found = all.exec(what)
  const kind = found && (found[1] ? kindNamed(found[1]) : 'character')
  // Strangers would be no answer to "Draw all characters at the harbour".
  const isOfSome = /^all (?:of )?(?:(?:the|my|our) )?characters\b./i.test(what)
  if (isOfSome || (kind && !['character', 'place', 'item'].includes(kind))) throw nothingToDraw()
  if (!kind || !question.universe) return undefined
  const records = store.children(kind, question.universe)
  const bare = records.filter(
    ({ fields }) => !fields.profile_image && sentTexts(fields.gallery_images).length === 0,
  )
  const shown = (bare.length > 0 ? bare : records).slice(0, mostPictures)
  if (shown.length === 0) return undefined
  return shown.flatMap((record) => picturesOf([record], { ...wanted, what: nameOf(record) }, question))
}

export function picturesOfWorld(wanted: Wanted, question: Question, store: Store): WaitingPicture[] {
  const meant = whoIsShown(wanted.what, question, store)
  const shown =
    meant.length > 0 ? meant : question.pictures.slice(0, 1).flatMap((url) => whoseGallery(url, store))
  return picturesOf(shown, wanted, question)
}

/** They go to those whom they show; drawings of nobody known lie in the library. */
function picturesOf(
  shown: readonly StoredRecord[],
  { what, count, isCover }: Wanted,
  { universe, pictures: references }: Question,
): WaitingPicture[] {
  const [first] = shown
  const universeId = first?.universeId ?? universe?.id
  const prompt = withName(what, first)
  return Array.from({ length: count }, () => ({
    id: randomUUID(),
    prompt,
    references,
    ...(references.length === 0 && { shape: shapeFor(first, prompt, isCover) }),
    owner: { universeId, ...(first && { entityType: first.kind, entityId: first.id }) },
    places: {
      galleries: shown.filter(({ kind }) => kind !== 'universe' || shown.length === 1).map(({ id }) => id),
      ...(isCover && { isCover }),
    },
  }))
}

/** As the pages show them: a portrait that is cut to its card would lose half of the face. */
function shapeFor(shown: StoredRecord | undefined, prompt: string, isCover = false): string | undefined {
  if (isCover) return shown?.kind === 'book' ? '3:4' : '16:9'
  return shown?.kind === 'character' && prompt === nameOf(shown) ? '3:4' : undefined
}

/** A changed picture goes to those who have the one that it was made from. */
function whoseGallery(url: string, store: Store): StoredRecord[] {
  const asset = findAssetByUrl(store, url)
  const uses = asset ? usesOfAsset(store, asset) : []
  return uses.flatMap(({ entity_type, entity_id }) => store.find(entity_type, entity_id) ?? [])
}
