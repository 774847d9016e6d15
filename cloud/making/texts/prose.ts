import { personName, thingName } from './names'
import { capital, type Facts, pick } from './request'

type Lines = readonly [string, ...string[]]

const openings: Lines = [
  'It begins with the {subject}, and with {name}, who has waited longer than anyone knows.',
  'In {place} nobody speaks of the {subject} aloud, and {name} has learned to hear what they leave out.',
  'Long before {name} came to {place}, people had stopped asking about the {subject}.',
]
const middles: Lines = [
  '{name} keeps one promise and breaks another, and both have to do with the {subject}.',
  'By day {place} looks ordinary. By lamplight there is a second shadow beside the {subject}.',
  'There is a price for the {subject}. {name} knows it, and has begun to pay.',
  'Whoever asks about the {subject} is sent to {name}, and {name} sends them home.',
  'Old maps of {place} show a door where the {subject} should be.',
]
const endings: Lines = [
  'What {name} decides next will outlast them both.',
  'And still the door stays open, just a little, every night.',
  'Some say it ends there. {name} knows better.',
]
/** For worlds: how things are done there. */
const customs: Lines = [
  'Nobody is born to it. It is learned at night, from whoever was there before.',
  'It follows the {subject}, and fails when people forget why.',
  'Every family in {place} tells it differently, and each is right about one part.',
  'What is taken must be given back before winter, or it takes something itself.',
  'It is written down once in a lifetime and read aloud only once.',
  'The oldest law is the shortest: leave the {subject} as you found it.',
  'Those who rule it never see it; those who see it never rule.',
  'It was a gift at first. Only later did anyone ask from whom.',
  'There are three ways in and one way out, and the way out moves.',
  'Two peoples claim it, and a third keeps it running.',
  'It grows quiet when {name} is near, and nobody has dared to ask why.',
  'Children sing about it. Their parents have stopped.',
  'It ended a war once, by being lost at the right moment.',
  'The price is never money. It is time, and always somebody else’s.',
  'Beyond the last houses it still works as it did in the beginning.',
  'A prophecy names the day. It doesn’t say of which year.',
]
const roles: Lines = [
  'keeps the keys and the secrets; wants to be forgiven',
  'left as a child and has come back with a question',
  'trades in favours and never forgets one',
  'was told to obey and has begun to doubt',
  'maps what others fear; believes none of the legends',
  'lost everything to the {subject} and still protects it',
  'laughs easily, sleeps badly, knows the way',
  'speaks for those who are no longer heard',
]
const purposes: Lines = [
  'where people meet who must not be seen together',
  'quiet by day; nobody goes there alone at night',
  'the oldest part, built around something older',
  'a border in all but name',
  'where the {subject} was seen for the first time',
  'warm, loud, and watched',
  'half of it has not been entered for years',
  'gives shelter to anyone who tells a true story',
]
const powers: Lines = [
  'opens what was closed by a promise',
  'grows heavier the closer one comes to the truth',
  'worth nothing to its owner, everything to a thief',
  'remembers the last hand that held it',
  'must never be lit twice in one night',
  'was made to be broken',
]

/** Lines one after the other in a new order, none of them twice before all were used. */
function deal({ random }: Facts, lines: Lines): () => string {
  let left: string[] = []
  return () => {
    if (left.length === 0) left = [...lines]
    return left.splice(Math.floor(random() * left.length), 1)[0] ?? lines[0]
  }
}

/** Paragraphs about what is known; facts keep their own words. */
export function prose(facts: Facts, paragraphs: number): string {
  const middle = deal(facts, middles)
  return Array.from({ length: paragraphs }, (_, index) => {
    const own = facts.sentences
      .slice(index * 2, index * 2 + 2)
      .map((sentence) => (/[.!?]$/.test(sentence) ? sentence : `${sentence}.`))
    const first = index === 0 ? [pick(facts.random, openings)] : []
    const last = index === paragraphs - 1 ? [pick(facts.random, endings)] : []
    return [
      ...[...first].map((line) => filled(line, facts)),
      ...own,
      filled(middle(), facts),
      ...last.map((line) => filled(line, facts)),
    ].join(' ')
  }).join('\n\n')
}

/** Answers a list of headings with points, as requests for whole worlds give it: "• Label: [what to say]". */
export function outline(request: string, facts: Facts): string | undefined {
  const sections = request.match(/^[A-Z][A-Z &,'’/-]+:\n(?:[•-] .+\n?)+/gm)
  if (!sections) return undefined
  const custom = deal(facts, customs)
  const role = deal(facts, roles)
  const purpose = deal(facts, purposes)
  const power = deal(facts, powers)
  const answer = (label: string): string => {
    const list = (count: number, known: readonly string[], name: () => string, line: () => string) =>
      Array.from(
        { length: count },
        (_, index) => `  - **${known[index] ?? name()}:** ${filled(line(), facts)}`,
      )
    if (/character/i.test(label))
      return ['', ...list(5, facts.people, () => personName(facts.random), role)].join('\n')
    if (/important place|locations/i.test(label))
      return ['', ...list(8, facts.places, () => thingName('place', facts), purpose)].join('\n')
    if (/item|artefact|artifact/i.test(label))
      return ['', ...list(6, [], () => thingName('item', facts), power)].join('\n')
    return ` ${filled(custom(), facts)}`
  }
  return sections
    .map((section) => {
      const [heading = '', ...points] = section.trim().split('\n')
      const labels = points.map((point) => /^[•-] ([^:[]+)/.exec(point)?.[1]?.trim() ?? '')
      return [
        `### ${capital(heading.replace(':', '').toLowerCase())}`,
        ...labels.map((label) => `- **${label}:**${answer(label)}`),
      ].join('\n')
    })
    .join('\n\n')
}

function filled(line: string, { random, people, places, subjects }: Facts): string {
  return line
    .replaceAll('{name}', people[Math.floor(random() * Math.min(2, people.length))] ?? 'the stranger')
    .replaceAll('{place}', places[0] ?? 'the old quarter')
    .replaceAll('{subject}', subjects[Math.floor(random() * Math.min(6, subjects.length))] ?? 'silence')
    .replace(/(?:^|[.!?] )\p{Ll}/gu, (start) => start.toUpperCase())
}
