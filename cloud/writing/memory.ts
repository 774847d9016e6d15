/*
 * Answers a request for context with sentences from the chapters before a given one and from the
 * descriptions of the characters, places and items sent along. Each sentence is marked with its
 * title or name, those nearest to the query are picked, and the result is cut to a token budget.
 * The id is made from the resulting text alone.
 */
import { languageOf, tellingWords } from '../artists/talk/languages'
import { nearest } from '../artists/talk/nearest'
import { sentencesOf } from '../artists/talk/sentences'
import { contentHash } from '../records/content-hash'
import { notFound } from '../records/refusal'
import { sentNumber, sentText, sentTexts } from '../records/sent-values'
import type { Store, StoredRecord } from '../records/store'
import type { Call, RouteGroup } from '../requests/family'
import { scriptVersionIds } from './scripts'

/** Tells what a story holds so far about something, for pictures that are to agree with it. */
export const memory: RouteGroup = {
  routes: [{ method: 'POST', path: '/memory/context', run: remember }],
}

const lettersPerToken = 4

function remember({ store, body }: Call) {
  const chapter = store.find('chapter', sentText(body.chapter_id))
  const book = store.find('book', chapter?.parentId ?? '')
  if (!chapter || !book) throw notFound('chapter')
  // The comparison is strict: a limit of 2 takes in positions 0 and 1, and the chapter asked about
  // stays out of its own context.
  const earlier = store
    .children('chapter', book)
    .filter(({ position }) => position < sentNumber(body.as_of_chapter, chapter.position))
  const cast = ['character', 'place', 'item'].flatMap((kind) =>
    sentTexts(body[`${kind}_ids`]).flatMap((id) => store.find(kind, id) ?? []),
  )
  // An id may belong to another universe; such records are dropped here.
  const told = [
    ...earlier.map((chapter) => ({ source: chapter.fields.title, text: writtenIn(chapter, store) })),
    ...cast
      .filter(({ universeId }) => universeId === book.universeId)
      .map(({ fields }) => ({ source: fields.name, text: fields.description })),
  ]
  const sentences = told.flatMap(({ source, text }) =>
    sentencesOf(text).map((sentence) => ({ text: `${sentText(source)}: ${sentence}`, of: 'self' as const })),
  )

  const query = sentText(body.query) || sentText(body.objective)
  const found = nearest(sentences, query, tellingWords(query, '', languageOf(query)))
  const assembled_content = within(sentNumber(body.token_budget, 3500) * lettersPerToken, found)
  return { context_package_id: contentHash(assembled_content), assembled_content }
}

/** What somebody is writing counts before what they have saved as a version. */
function writtenIn(chapter: StoredRecord, store: Store): unknown {
  // A draft is chosen before its content is looked at, so an empty one leads to the chapter's
  // description.
  const [draft] = store.children('scriptDraft', chapter)
  const { script_current_revision_id: newest } = scriptVersionIds(chapter, store)
  const script = draft ?? store.find('scriptRevision', sentText(newest))
  return script?.fields.content || chapter.fields.description
}

/** As many whole sentences as there is room for. */
function within(letters: number, sentences: readonly { text: string }[]): string {
  const all = sentences.map(({ text }) => text).join('\n')
  // With room for 8 letters, lines of 5 and 6 are cut to the first. If not even one line fits,
  // nothing is left.
  return all.length <= letters ? all : all.slice(0, Math.max(0, all.lastIndexOf('\n', letters)))
}
