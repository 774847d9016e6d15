import { parsePanelScript, getPanelDuration } from '@/frontend/lib/writing/panel-script'
import { capital, type Facts, pick } from './request'

const shots = [
  'Wide shot',
  'Medium shot',
  'Close-up',
  'Low angle',
  'Over-the-shoulder shot',
  'Wide shot',
  'Close-up',
  'High angle',
] as const

const bridges = [
  [
    'Arrival',
    (who: string) => `${who} steps into the frame and stops, taking in the place, warm light from the left`,
  ],
  ['A detail', (who: string) => `a hand, ${who}’s, rests on the one thing here that doesn’t belong`],
  ['The other side', (who: string) => `${who} looks back over a shoulder, half in shadow, listening`],
  ['Decision', (who: string) => `${who} takes a breath and walks on, jaw set, the light behind`],
  ['What remains', (who: string) => `the place without ${who}, a door still moving, dust in the last light`],
] as const

const lines = [
  'I thought nobody would still be awake.',
  'Say it again. Slowly, this time.',
  'We have until the light goes.',
  'It was here. I would swear to it.',
  'Then we do it together, or not at all.',
] as const

/**
 * A scene in panels, each of which can become a picture: those that are written already, its sentences one by one,
 * then what leads on from them. The panels of a comic have no durations.
 */
export function sceneScript(request: string, facts: Facts, written = '', hasDurations = true): string {
  const { sentences, people, random } = facts
  const kept = parsePanelScript(written).filter(({ headerTitle, body }) => headerTitle || body)
  const who = people[0] ?? 'The stranger'
  // What a template asks for in general comes before what is wanted this time.
  const wanted = Number(Array.from(request.matchAll(/(\d+)\s*panels?\b/gi)).at(-1)?.[1] ?? 0)
  const count = Math.min(24, Math.max(1, wanted || Math.min(8, Math.max(5, sentences.length))))
  const added = kept.length > 0 ? Math.max(1, count - kept.length) : count
  const runtime = Number(
    /(?:total|runtime|runs?|exactly|lasting)\D{0,24}(\d+(?:\.\d+)?)\s*(?:s\b|sec)/i.exec(request)?.[1] ?? 0,
  )
  const next = Array.from({ length: added }, (_, index) => {
    const told = sentences[index]
    const [bridge, action] = bridges[(index + count) % bridges.length] ?? bridges[0]
    const speaks = people.length > 0 && index % 2 === 1
    const visual = told
      ? `${shots[index % shots.length]}: ${told.replace(/[.!?]+$/, '')}`
      : `${shots[index % shots.length]}: ${action(who)}`
    return {
      title: told ? headline(told) : bridge,
      seconds: 4 + Math.floor(random() * 4),
      text: [
        `${visual}.`,
        ...(speaks ? [`${people[(index >> 1) % people.length] ?? who}: ${pick(random, lines)}`] : []),
      ],
    }
  })
  const panels = [
    ...kept.map((panel) => ({
      title: panel.headerTitle,
      seconds: getPanelDuration(panel),
      text: [panel.body],
    })),
    ...next,
  ]
  const sum = panels.reduce((total, { seconds }) => total + seconds, 0)
  return panels
    .map(({ title, seconds, text }, index) => {
      const share = runtime ? Math.max(0.5, Math.round(((seconds * runtime) / sum) * 10) / 10) : seconds
      const duration = hasDurations ? [`Duration: ${share}s`] : []
      return [`# Panel ${index + 1}: ${title}`, ...duration, ...text].join('\n')
    })
    .join('\n\n')
}

/** The first words of a sentence that stand for it, without a loose end such as "in the". */
function headline(sentence: string): string {
  const words = sentence
    .replace(/["“”.,;:!?]/g, '')
    .split(/\s+/)
    .slice(0, 5)
  while (words.length > 2 && (words.at(-1)?.length ?? 9) < 4) words.pop()
  return capital(words.join(' '))
}
