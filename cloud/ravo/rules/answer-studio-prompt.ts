import type { Store } from '@/cloud/records/store'
import { createEnglishForm } from '@/cloud/requests/english-form'
import { readWorld, type World, type WorldRecord } from '@/cloud/writing/read-world'
import { ravoContextSuggestions } from '@/frontend/lib/ravo/chat/context-suggestions'
import { AskBack, askForUniverse } from '../ask-back'
import type { Question } from '../question'
import type { Rule } from '../rule'
import { findPrompt, studioPrompts } from '../studio-prompts/all-prompts'
import { closeSuggestion } from '../studio-prompts/close-suggestion'
import { pageKind } from '../studio-prompts/page-kind'
import { firstPrompts } from '../studio-prompts/starters'
import type { StudioPrompt } from '../studio-prompts/studio-prompt'
import { usualQuestion } from '../studio-prompts/usual-questions'
import { politely } from '../wishes/read-wishes'
import { article } from '../wishes/wish'

const englishForm = createEnglishForm(
  studioPrompts.flatMap(({ says }) => (typeof says === 'string' ? says : [])),
)

/** Answers what the Studio itself has asked: a suggestion, a button or a command of a page. */
export const answerStudioPrompt: Rule = async (question, hands) => {
  const { store } = hands.call
  const found =
    findPrompt(await englishForm(question.text)) ??
    findPrompt(usualQuestion(question) ?? '') ??
    findPrompt(closeSuggestion(question.text.replace(politely, ''), suggestionsFor(question, store)) ?? '')
  if (!found?.prompt.reply) return undefined
  const { prompt, words } = found
  const universe = question.universe
  if (!universe && !firstPrompts.includes(prompt)) {
    if (store.all('universe').length > 0) throw askForUniverse()
    throw new AskBack('There is no universe yet. Say “Create a universe called …”, and we begin.')
  }
  const world = readWorld(universe ?? { id: '' }, store)
  const about = subjectOf(prompt, question, words, world, store)
  return prompt.reply?.({ question, hands, store, world, about, words })
}

/** What the Studio offers where somebody is. */
function suggestionsFor(question: Question, store: Store): string[] {
  const kind = pageKind(question, store)
  const kinds = [kind, kind === 'Scene' ? 'Sequence' : '', question.production ? 'Factory' : '']
  return kinds.flatMap(ravoContextSuggestions)
}

/** The record whose page is open, or the one that the prompt names. */
function subjectOf(
  { about: kinds }: StudioPrompt,
  { mentioned, shown, shot, cut, spokenOf }: Question,
  words: readonly string[],
  world: World,
  store: Store,
): WorldRecord {
  if (!kinds) return world.records.find(({ id }) => id === (cut?.parentId ?? shown?.id)) ?? world.universe
  const fits = ({ kind }: { kind: string }) => kinds.includes(kind)
  const scene = store.find('storyboard', shot?.parentId ?? '')?.parentId
  const ids = [...mentioned.map(({ id }) => id), scene, shown?.id, spokenOf?.id, shown?.parentId]
  const open = ids.flatMap((id) => world.records.find((record) => record.id === id && fits(record)) ?? [])[0]
  // A film and a book may have one name. The open one is meant.
  const called = world.records.filter((record) => fits(record) && words.includes(record.name))
  const named = called.find((record) => record === open) ?? called[0]
  const all = world.records.filter(fits)
  const subject = named ?? open ?? (all.length === 1 ? all[0] : undefined)
  if (subject) return subject
  const [kind = 'character'] = kinds
  throw new AskBack(
    all.length === 0
      ? `There is no ${kind} in ${world.universe.name} yet. Say “Create ${article(kind)} ${kind} called …” first.`
      : `Which ${kind} do you mean? Open it, or type @ to point at it.`,
    'record',
  )
}
