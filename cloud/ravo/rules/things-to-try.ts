/*
 * Builds the answer for messages that need guidance: an introduction and up to three example
 * sentences. `possible` gathers the candidates with the open page's own first, `thingsToTry` drops
 * those the last assistant message quoted, and `introduction` words the opening after what was
 * asked. Two cases end earlier: an owed name gives an empty reply, and a Studio without a universe
 * gets an invitation to create one.
 */
import type { Store } from '@/cloud/records/store'
import { linkTo, nameOf } from '@/cloud/writing/studio-address'
import { loadStudioCopy } from '@/frontend/lib/language/studio-catalogues'
import { ravoContextSuggestions } from '@/frontend/lib/ravo/chat/context-suggestions'
import { languageAsked } from '../language-asked'
import type { Question } from '../question'
import type { Reply } from '../rule'
import { pageKind } from '../studio-prompts/page-kind'
import { asksOfWorld } from './nearest-sentences'

/** Says honestly what Ravo is here, and what it would understand on this page. Whoever hears it again hears of more. */
export async function thingsToTry(question: Question, store: Store): Promise<Reply> {
  const { universe, former } = question
  // What is asked again stands by itself.
  if (former.at(-1)?.asksFor === 'name') return { content: '' }
  const copy = await loadStudioCopy(await languageAsked(question.text))
  const onlyEnglish = copy('I understand only English here. Try, for example:')
  // The notice about English comes once for each language in a chat: an earlier message that
  // starts with the same translated line turns it off.
  const isNews = copy.language !== 'en' && !former.some(({ content }) => content?.startsWith(onlyEnglish))
  if (!isNews && !universe && store.all('universe').length === 0) {
    return {
      content:
        'Let’s begin with a world, since everything else lives in one. Say, for example, “Create a universe called Saltmere, a coast where the tide brings letters”.\n\nThen I add its people and places, draw them, and write the scenes of a film with you.',
    }
  }
  const all = possible(question, store)
  const last = former.findLast(({ role }) => role === 'assistant')?.content ?? ''
  // The quotation marks belong to the comparison, so only a whole suggestion counts as said. Only
  // the last answer is compared: with ten candidates, three such answers in a row show 1 to 3, 4
  // to 6, and 1 to 3 again.
  const others = all.filter((thing) => !last.includes(`“${thing}”`))
  const things = (others.length > 0 ? others : all).slice(0, 3).map((thing) => `- “${thing}”`)
  const intro = isNews ? onlyEnglish : introduction(question, last, store)
  return { content: `${intro}\n\n${things.join('\n')}` }
}

/** "What can you do?" is understood, and so is a greeting. */
const asksForHelp =
  /^(?:help|(?:hi|hello|hey|good \w+)\b.{0,12})[.!?]*$|\b(?:what|how|who)\b.*\b(?:can|could|do|are) (?:you|i|we)\b|\bhow does (?:this|it) work\b|\bhelp me\b/i

function introduction({ text, universe }: Question, last: string, store: Store): string {
  // A line break, dash and opening quotation mark are how `thingsToTry` writes its list. If that
  // format changes, this test must change with it, or a repeated answer reads like the first.
  const isAgain = last.includes('\n- “')
  const able = isAgain
    ? 'You can also say:'
    : 'I work by rules here, and understand plain requests in English. Try, for example:'
  // Only the first 200 characters are searched, so “can you” deep in a long story isn't taken for
  // a call for help.
  if (asksForHelp.test(text.slice(0, 200))) return able
  if (universe && asksOfWorld(text)) {
    return `I found nothing about that in what is written of ${linkTo(universe, store)}. ${able}`
  }
  return `I didn’t understand ${last.startsWith('I didn’t understand') ? 'this either' : 'that'}. ${able}`
}

/** The page's own suggestions first, then what can be ordered there, then what holds everywhere. */
function possible(question: Question, store: Store): string[] {
  const { universe } = question
  if (!universe) return withoutWorld(store)
  // There may be fewer than two suggestions. The gaps are filtered out at the end, and the orders
  // for the open record move up.
  const [first, second, ...more] = ravoContextSuggestions(pageKind(question, store))
  const here = ordersFor(question)
  const everywhere = [
    'Create a character called Mara, a smith who is afraid of water',
    `Who lives in ${nameOf(universe)}?`,
    'Create a place called The Salt Stair',
    'What is missing?',
    'Create a movie called The Last Ferry',
  ]
  return [first, second, ...here, ...more, ...everywhere].filter((thing) => thing !== undefined)
}

/** A world that isn't chosen can be named. */
function withoutWorld(store: Store): string[] {
  const newWorld = 'Create a universe called Saltmere, a coast where the tide brings letters'
  const world = store.all('universe').at(-1)
  if (!world) return [newWorld]
  const name = nameOf(world)
  return [
    `Who lives in ${name}?`,
    `Create a character called Mara in ${name}, a smith who is afraid of water`,
    newWorld,
    `What is missing in ${name}?`,
    `Create a movie called The Last Ferry in ${name}`,
  ]
}

/**
 * An open Shot counts before a Cut, and both before the record of the page.
 */
function ordersFor({ shown, shot, cut }: Question): string[] {
  if (shot) return ['Make it a close-up with a slow push', 'Draw this shot']
  if (cut) return ['Let the title rise']
  if (shown?.kind === 'scene') return ['Write this scene']
  if (shown?.kind === 'movie') return ['Write the next scene: somebody comes home late']
  return shown && ['character', 'place', 'item'].includes(shown.kind) ? [`Draw ${nameOf(shown)}`] : []
}
