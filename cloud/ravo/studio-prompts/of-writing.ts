/*
 * Answers what a writing field or a lore editor sends, with whatever its pattern captured handed
 * on as words. A passage is explained or rewritten, a title gets drafts, and lore or longer texts
 * get questions in return. A request for a name or title fits the general “Help me write” pattern
 * as well, so the narrower one stands before it.
 */
import { sentencesOf } from '@/cloud/artists/talk/sentences'
import { editIn } from '@/cloud/artists/texts/edits'
import { sentText } from '@/cloud/records/sent-values'
import { draftText } from '@/cloud/writing/draft-text'
import type { WorldRecord } from '@/cloud/writing/read-world'
import { linkTo } from '@/cloud/writing/studio-address'
import { inLines, tellAbout } from '../world/tell-about'
import { type Asked, prompt, type StudioPrompt } from './studio-prompt'

/** What writing fields and lore editors ask. */
export const writingPrompts: StudioPrompt[] = [
  prompt(/^About this passage in (.+?):\s+“([^\n]*)”\s*([\s\S]*)$/, 'told', aboutPassage),
  prompt(/^Help me with the lore for (\w+) “(.*)”\.$/, 'asked back', missingLore),
  prompt(/^Help me write (.+ (?:name|title))\.$/, 'drafted', threeNames),
  prompt(/^Help me write (.+?)(?: script)?\.$/, 'asked back', ({ words: [what = 'this'] }) => ({
    content: `What should happen in ${what}, and to whom? Tell me in a sentence, as in “Write two paragraphs about the evening when the lamps went out”.\n\nI can also change what is there: select it, ask me about it, and say “Make it shorter”.`,
  })),
]

function threeNames({ about, world, store }: Asked) {
  // Only the first sentence of the script goes along with the name. The three drafts differ by
  // their seed alone, and equal ones are shown once, so there may be fewer than three.
  const story = `A title for “${about.name}”. ${sentencesOf(about.script)[0] ?? ''}`
  const drafts = [1, 2, 3].map((seed) =>
    draftText(story, { kind: 'title', seed, universe: world.universe }, store),
  )
  return { content: `Perhaps one of these:\n\n${inLines([...new Set(drafts)])}` }
}

function aboutPassage({ words, question, world, store }: Asked) {
  const [title = '', passage = '', wish = ''] = words
  // The passage came without a request, so there is nothing to look up or change yet.
  if (!wish.trim()) {
    return {
      content: `What would you like to know about it? You can ask “Who is she?”, or have it changed with “Make it shorter” or “Make it sadder”.`,
    }
  }
  // A wish that reads as an edit but ends in a question mark is answered as a question, and the
  // passage is left as it is.
  if (editIn(wish) && !wish.trim().endsWith('?')) {
    const context = `Current content: "${passage}"\n\nInstruction:\n${wish}`
    return { content: draftText(context, { universe: world.universe }, store) }
  }
  const found = tellAbout(wish, question, store, passage)
  return (
    found ?? {
      content: `I found nothing else about that in ${linkTo(world.universe, store)}; ${title} is the only place that tells of it.`,
    }
  )
}

/**
 * Each question belongs to the field that would answer it, and they are asked in this order. A
 * kind that isn't listed here gets only the general questions below.
 */
const questions: Record<string, readonly (readonly [field: string, question: string])[]> = {
  character: [
    ['motivation', 'What do they want more than anything?'],
    ['fear', 'What are they afraid of?'],
    ['occupation', 'What do they do all day?'],
    ['speech_style', 'How do they speak?'],
  ],
  place: [
    ['atmosphere', 'What does one feel first on arriving?'],
    ['population', 'Who is there, and who isn’t?'],
    ['notable_features', 'What is there that is nowhere else?'],
  ],
  item: [
    ['origin', 'Who made it, and for whom?'],
    ['abilities', 'What can it do, and what does that cost?'],
    ['material', 'What is it made of?'],
  ],
}
const ofPeople = [
  'What has changed for them lately?',
  'What does nobody know about them?',
  'Who would miss them?',
]
const always = [
  'What has changed there lately?',
  'What does nobody talk about?',
  'What would be lost without it?',
]

/** Asks for what the record doesn't tell yet. */
function missingLore({ words: [kind = '', name = ''], question, world, store }: Asked) {
  // The name in the prompt goes first, then the universe if that is the kind, then the record on
  // the page. If none is found, the reply quotes the name without a link.
  const named = world.records.find((one) => one.kind === kind && one.name === name)
  const shown = world.records.find(({ id }) => id === question.shown?.id)
  const record = named ?? (kind === 'universe' ? world.universe : shown)
  const open = (questions[kind] ?? [])
    .filter(([field]) => !isTold(record, field))
    .map(([, question]) => question)
  // Open fields come first and general questions fill up. A character with motivation and fear
  // told is asked about occupation and speech, then what has changed lately. Each general list
  // needs at least three entries, because the reply promises three questions even when all fields
  // are told.
  const asked = [...open, ...(kind === 'character' ? ofPeople : always)].slice(0, 3)
  return {
    content: `Three questions that the lore of ${record ? linkTo(record, store) : `“${name}”`} could answer:\n\n${asked.map((one, at) => `${at + 1}. ${one}`).join('\n')}\n\nI can also draft it: say “Write two paragraphs about ${name}”.`,
  }
}

/**
 * A list is told once it has an entry; any other value once sentText makes some text of it.
 */
const isTold = (record: WorldRecord | undefined, field: string) => {
  const value = record?.fields[field]
  return Array.isArray(value) ? value.length > 0 : sentText(value) !== ''
}
