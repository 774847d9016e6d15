import { randomFrom } from './random'
import { filledSchema, toldBeside } from './texts/filled-schema'
import { nameFor } from './texts/names'
import { outline, prose } from './texts/prose'
import { readFacts } from './texts/request'
import { reworded } from './texts/rewording'
import { sceneScript } from './texts/scene-script'
import { factsOfWork, readWork } from './texts/written-work'

export interface TextOrder {
  kind: 'name' | 'description' | 'title' | 'content'
  /** What is asked for, together with the names and facts that it is about. */
  context: string
  genre?: string
  /** Says the form of the answer: scene scripts as "# Panel N:" blocks, JSON of a schema. */
  systemPrompt?: string
  /** Earlier turns of a talk, the newest last. */
  messages?: readonly { role: string; content: string }[]
  /** Another seed gives another wording. */
  seed: number
}

/** The text as an editor's request quotes it, and what is to be done with it. */
const selection =
  /Selected text to rewrite: "([\s\S]*?)"\n\nFull document context:[\s\S]*?\n\nInstruction:\n([\s\S]*)$/
const whole = /Current content: "([\s\S]*?)"\n\nInstruction:\n([\s\S]*)$/

/** A text made of the names and facts in its context, in the form that is asked for. */
export function makeText({
  kind,
  context,
  genre = '',
  systemPrompt = '',
  messages = [],
  seed,
}: TextOrder): string {
  const talk = messages.map(({ content }) => content).join('\n')
  const request = [systemPrompt, talk, context].filter(Boolean).join('\n\n')
  const random = randomFrom(`${request}${seed}`)
  const [, selected, change] = selection.exec(context) ?? []
  if (selected !== undefined) return reworded(selected, change ?? '', readFacts(selected, genre, random))

  if (/schema/i.test(request) && /json/i.test(request)) {
    return filledSchema(request, readFacts(toldBeside(request), genre, random))
  }

  const work = kind === 'description' || kind === 'content' ? readWork(context) : undefined
  if (work) {
    const known = factsOfWork(work, genre, random)
    if (work.isScene || /^# Panel \d+:/m.test(work.text)) {
      return sceneScript(context, known, work.text, work.isScene)
    }
    return work.text ? `${work.text}\n\n${prose(known, 1)}` : prose(known, 3)
  }

  const [, content = '', wish = ''] = whole.exec(context) ?? []
  const facts = readFacts(wish ? `${content}\n${wish}` : [talk, context].join('\n'), genre, random)
  if (/# Panel N/.test(request) && kind !== 'name' && kind !== 'title') return sceneScript(context, facts)
  if (
    content.trim() &&
    /\b(rewrite|shorten|shorter|longer|expand|improve|rephrase|simplify|fix|correct)/i.test(wish)
  ) {
    return reworded(content, wish, facts)
  }
  if (kind === 'name' || kind === 'title' || /return only the (name|title)/i.test(request))
    return nameFor(context, facts)
  return outline(context, facts) ?? prose(facts, kind === 'description' ? 2 : 3)
}
