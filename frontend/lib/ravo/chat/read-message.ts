/*
 * Turns one chat message into all that the chat shows of it. A person's message takes a short way
 * and keeps its wording. For a reply the steps are settled first, from its records or else from
 * its text, then freed of repeats and sorted into cards and plain steps. The text is cleaned
 * afterwards, because the cleaning needs to know which ids belong to those steps, and the failed
 * steps decide which notices would be repeats.
 */
import { removeProviderMentions } from '@/frontend/lib/making/generations/model-names'
import { isRecord } from '@/frontend/lib/values/json-record'
import { parseJsonActions, stripActionJson } from '../texts/action-json'
import { cleanToolText, protectedStepIds, stripMediaFieldLines } from '../texts/clean-tool-text'
import { takeCodeOut } from '../texts/code-blocks'
import { findFailureNotices, removeFailureNotices } from '../texts/failure-notices'
import { repairNumberedLists } from '../texts/numbered-lists'
import { cutAtStatusMarkers, parseStatusLineActions, stripCheckMarks } from '../texts/status-marks'
import { summarizeActions } from '../texts/summarize-actions'
import type {
  AgentAction,
  AgentMessage,
  CutEditPlan,
  DirectingProposal,
  SequenceAnalysis,
} from './agent-records'
import { chosenWords } from './chosen-words'
import { stripContextPreamble } from './context-preamble'
import { mentionedRecords } from './mention-tokens'
import { messageMedia, type MessageMedia } from './message-media'
import { type ModelChoiceRequest, readModelChoice } from './model-choice'
import { isCutEditPlanPayload, isDirectingProposal, isSequenceAnalysis } from './result-cards'
import { actionSucceeded } from './step-items'

/** All that a message shows. */
export interface ReadMessage {
  /** Markdown in replies, plain in what a person has written. It may refer to records with tokens. */
  text: string
  media: MessageMedia
  /** What failed, apart from steps. */
  notices: string[]
  proposals: DirectingProposal[]
  plans: CutEditPlan[]
  analyses: SequenceAnalysis[]
  /** One for each medium. */
  choices: ModelChoiceRequest[]
  /**
   * Whatever became neither a card nor a choice, failed steps included.
   */
  steps: AgentAction[]
}

export function readMessage({
  role,
  content = '',
  actions: reported = [],
  media: sent,
}: AgentMessage): ReadMessage {
  // Reads the content as it was stored, since the cleaning below can take media lines out of it.
  const media = messageMedia(sent, reported, content)
  // Returns before any search for steps or notices, so a person who quotes "Failed to draw" sees
  // no failure of their own.
  if (role === 'user') return { ...nothingElse, text: chosenWords(stripContextPreamble(content)), media }

  // The text is searched only when nothing was reported. Otherwise one step could appear twice, in
  // two shapes that do not compare as equal.
  const actions =
    reported.length > 0 ? reported : [...parseJsonActions(content), ...parseStatusLineActions(content)]
  const sorted = sortActions(withoutRepeated(actions))
  // Only plain steps count here, as cards and choices have already been sorted out.
  const failures = new Set(
    sorted.steps.filter((step) => !actionSucceeded(step)).map((step) => noticeKey(step.message ?? '')),
  )
  // Code leaves the text before any pattern runs and returns afterwards, so that words and spacing
  // inside it are neither cleaned nor taken for notices. Notices go through `putBack` too, as they
  // are cut from the same prose.
  const { prose, putBack } = takeCodeOut(content)
  const said = putBack(replyText(prose, sorted.steps))
  const notices = findFailureNotices(prose).map(putBack)
  // A reply left without words gets a summary if it has steps; with neither, its text stays empty.
  return {
    ...sorted,
    text: said || actions.length === 0 ? said : summarizeActions(reported),
    media,
    notices: notices.filter((notice) => !failures.has(noticeKey(notice))),
  }
}

const nothingElse = { notices: [], proposals: [], plans: [], analyses: [], choices: [], steps: [] }

/**
 * Makes a notice in the text comparable with a step's message. "⚠️ Failed to create place: it has
 * no name." gives the same key with or without its sign.
 */
const noticeKey = (text: string) =>
  removeProviderMentions(text)
    .replace(/^⚠️\s*/u, '')
    .trim()

/** A step can be told twice: when it began and when it ended, or as a record and in the text. */
function withoutRepeated(actions: readonly AgentAction[]): AgentAction[] {
  // Holds serialized steps and operation ids side by side; a match on either makes a step a
  // repeat.
  const seen = new Set<unknown>()
  return actions.filter(({ type, entity, message, data }) => {
    const operation = isRecord(data) ? data.operation_id : undefined
    // Missing data serializes to undefined and is treated like an empty record. The comparison is
    // by text, so equal fields in another order count as different.
    const content = JSON.stringify(data) ?? '{}'
    // Of two records that were deleted, only the message tells which they were.
    const said = type === 'generate' || content === '{}' ? message : ''
    // The operation id joins two reports of one generation even if their status differs. The
    // earlier one in the list is kept, so the order of the steps matters.
    const keys = [JSON.stringify([type, entity, content, said]), ...(operation ? [operation] : [])]
    if (keys.some((key) => seen.has(key))) return false
    for (const key of keys) seen.add(key)
    return true
  })
}

function sortActions(actions: readonly AgentAction[]): Omit<ReadMessage, 'text' | 'media' | 'notices'> {
  const proposals: DirectingProposal[] = []
  const plans: CutEditPlan[] = []
  const analyses: SequenceAnalysis[] = []
  const choices: ModelChoiceRequest[] = []
  const steps: AgentAction[] = []
  for (const action of actions) {
    const { type, entity, data } = action
    // A payload that fails its check falls through to the steps, so it is not lost.
    if (entity === 'ravo_directing_proposal' && isDirectingProposal(data)) proposals.push(data)
    else if (entity === 'cut_edit_plan' && isCutEditPlanPayload(data)) plans.push(data)
    else if (entity === 'ravo_sequence_analysis' && isSequenceAnalysis(data)) analyses.push(data)
    else if (type === 'choose' && entity === 'generation_model') {
      // Unlike the cards, a choice that cannot be read is dropped altogether and does not become a
      // step.
      const choice = readModelChoice(action)
      if (choice) choices.push(choice)
    } else steps.push(action)
  }
  // Proposals, plans and choices can differ in content and still share an id or medium, which
  // `withoutRepeated` does not notice. Analyses are passed on as they are.
  return {
    proposals: firstOfEach(proposals, ({ proposal_id }) => proposal_id),
    plans: firstOfEach(plans, ({ plan }) => plan.id),
    choices: firstOfEach(choices, ({ mediaType }) => mediaType),
    analyses,
    steps,
  }
}

/**
 * Keeps the order and the first card of each id: a, b, a leaves the first a and b. It searches the
 * list anew for each card, which suits short lists.
 */
const firstOfEach = <Card>(cards: readonly Card[], idOf: (card: Card) => string) =>
  cards.filter((card, at) => cards.findIndex((one) => idOf(one) === idOf(card)) === at)

/** What a reply says, without what the assistant has written for itself. */
function replyText(content: string, steps: readonly AgentAction[]): string {
  // Without their ids, tokens would stand in the text instead of the records that they name.
  const mentionedIds = mentionedRecords(content).flatMap(({ id, universeId }) => [id, universeId ?? ''])
  const prose = cutAtStatusMarkers(removeFailureNotices(stripActionJson(content)))
  // The innermost call runs first, so numbered lists are repaired before marks and lines are taken
  // out. `cleanToolText` comes last and spares the ids in the list it is given.
  return cleanToolText(
    stripMediaFieldLines(stripCheckMarks(removeProviderMentions(repairNumberedLists(prose)))),
    [...protectedStepIds(steps), ...mentionedIds],
  )
}
