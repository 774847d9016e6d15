import type { LanguageCode } from '@/frontend/lib/language/languages'
import {
  getPanelDuration,
  panelScriptPreamble,
  parsePanelScript,
} from '@/frontend/lib/writing/texts/panel-script'
import type { Random } from '../random'
import { amountOf } from './amounts'
import { capital } from './capital'
import type { Edit } from './edits'
import { further, type Wish } from './instruction'
import { phrasebooks } from './phrases/all-phrasebooks'
import type { Mood } from './phrases/phrasebook'
import { type Cast, tellerOf } from './teller'

export interface ScriptOrder {
  /** As it was typed. It says how many panels there are to be, and how long they last. */
  request: string
  wish: Wish
  mood?: Mood
  cast: Cast
  written: string
  /** What is to be done with the panels that are written already. */
  edit?: Edit
  /** The panels of a comic have none. */
  hasDurations: boolean
  random: Random
}

interface Panel {
  title: string
  seconds: number
  text: string
}

const most = 24

/**
 * A scene in panels, each of which can become a picture: those that are written already, below their note, its events one
 * by one, then what leads on from them.
 */
export function writtenSceneScript(order: ScriptOrder): string {
  const { request, wish, written, edit, hasDurations } = order
  const kept = parsePanelScript(written)
    .filter(({ headerTitle, body }) => headerTitle || body)
    .map((panel): Panel => ({ title: panel.headerTitle, seconds: getPanelDuration(panel), text: panel.body }))
  const named = amountOf(request, 'panel')
  const wanted =
    named &&
    new RegExp(
      String.raw`(?<!\p{L})(?:add|another|further|ergänze?|weitere|füge|añade|ajoute|aggiungi|adicione|${further})(?!\p{L})`,
      'iu',
    ).test(request)
      ? kept.length + named
      : named
  const isShorter = edit?.change === 'shorter' || (wanted !== undefined && wanted < kept.length)
  const count = Math.min(
    most,
    wanted ??
      (isShorter
        ? Math.ceil(kept.length / 2)
        : kept.length +
          (kept.length > 0 ? Math.max(1, wish.events.length) : Math.max(5, wish.events.length))),
  )
  const panels = isShorter
    ? spread(kept, count)
    : [...kept, ...newPanels(order, Math.max(0, count - kept.length), kept.length)]
  return [panelScriptPreamble(written).trim(), asScript(panels, runtimeIn(request), hasDurations)]
    .filter(Boolean)
    .join('\n\n')
}

/** The first, the last and some between. */
const spread = (panels: readonly Panel[], count: number) =>
  panels.filter((_, index) => {
    const place = (index * (count - 1)) / Math.max(1, panels.length - 1)
    const before = ((index - 1) * (count - 1)) / Math.max(1, panels.length - 1)
    return index === 0 || Math.floor(place + 1e-9) > Math.floor(before + 1e-9)
  })

/** Moments that want to be seen in one way, by their places in every phrasebook: "From above" is no close-up. */
const fittingShots = new Map([
  [1, 2],
  [4, 2],
  [6, 5],
  [7, 5],
  [11, 0],
])

function newPanels(
  { wish, mood, cast, written, random, request, hasDurations }: ScriptOrder,
  count: number,
  before: number,
): Panel[] {
  const { language, topic, events } = wish
  const book = phrasebooks[language]
  const teller = tellerOf({ ...cast, topic }, random, [written, ...events].join('\n'))
  const told = [...events, ...(topic ? [inNominative(teller.fill('{topic}.'))] : [])].slice(0, count)
  const titles = new Map(book.panels.map(([title, action]) => [action, title]))
  const actions = [...teller.choose([...titles.keys()], count - told.length), ...book.details]
  const moods = mood ? teller.tell(book.moods[mood]) : []
  const spoken = linesFor(request, cast, written, book.talk, random)
  // Bubbles find what is said in a comic by the bold name before it.
  const said = ({ name, line }: Spoken) => (hasDurations ? `${name}: ${line}` : `**${name}:** ${line}`)
  return Array.from({ length: count }, (_, index) => {
    const event = told[index]
    const action = actions[index - told.length] ?? ''
    const shown = event ?? teller.fill(action)
    const [colon, end] = marks[language] ?? [': ', '.']
    const moment = event ? -1 : book.panels.findIndex(([, told]) => told === action)
    const shot = book.shots[fittingShots.get(moment) ?? (before + index) % book.shots.length]
    // What is added to a finished script is all that was asked for.
    const isSpoken = (!event || before === 0) && (index % 2 === 1 || count === 1)
    const line = isSpoken ? spoken.shift() : undefined
    return {
      title: (!event && titles.get(action)) || headline(shown),
      seconds: 4 + Math.floor(random() * 4),
      text: [
        `${shot}${colon}${shown.replace(/[.!?。]+$/, '')}${end}`,
        ...(index === count - 1 ? moods : []),
        ...(line ? [said(line)] : []),
      ].join('\n'),
    }
  })
}

/** "Einen alten Hund", as somebody asks for it, is "ein alter Hund" once it is there. */
const inNominative = (shown: string) =>
  shown.replace(
    /^(e)inen (?:(\p{Ll}+)en )?/iu,
    (_, e: string, kind?: string) => `${e}in ${kind ? `${kind}er ` : ''}`,
  )

const marks: Partial<Record<LanguageCode, readonly [string, string]>> = { ja: ['：', '。'], fr: [' : ', '.'] }

interface Spoken {
  name: string
  line: string
}

/** What is said, by two people in turn. Whoever answers does so to the question before. */
function linesFor(
  request: string,
  { people }: Cast,
  written: string,
  talk: readonly string[],
  random: Random,
): Spoken[] {
  const isSilent =
    /\b(?:no dialog|without (?:dialog|words)|silent|stumm|ohne dialog|sin diálogo|sans dialogue|senza dialog|sem diálogo)/iu.test(
      request,
    )
  // Nobody answers themselves.
  if (isSilent || people.length < 2) return []
  const lines = talk.filter((line) => !written.includes(line))
  const from = Math.floor((random() * lines.length) / 4) * 2
  return lines.slice(from).map((line, index) => ({ name: people[index % 2] ?? '', line }))
}

const runtimeIn = (request: string) =>
  Number(
    Array.from(
      request.matchAll(
        /(?:total|runtime|runs?|exactly|lasting|insgesamt|durée)\D{0,24}(\d+(?:\.\d+)?)\s*(?:s\b|sec|sek|seg)/gi,
      ),
    ).at(-1)?.[1] ?? 0,
  )

function asScript(panels: readonly Panel[], runtime: number, hasDurations: boolean): string {
  const sum = panels.reduce((total, { seconds }) => total + seconds, 0)
  return panels
    .map(({ title, seconds, text }, index) => {
      const share = runtime ? Math.max(0.5, Math.round(((seconds * runtime) / sum) * 10) / 10) : seconds
      const duration = hasDurations ? [`Duration: ${share}s`] : []
      return [`# Panel ${index + 1}: ${title}`, ...duration, text].join('\n')
    })
    .join('\n\n')
}

/** The first words of a sentence that stand for it, without a loose end such as "in the". */
export function headline(sentence: string): string {
  const plain = sentence.replace(/["“”„«».,;:!?。、「」]/g, '')
  if (/[\p{Script=Han}\p{Script=Hiragana}]/u.test(plain)) return plain.slice(0, 12)
  const all = plain.trim().split(/\s+/)
  const words = all.slice(0, 5)
  while (all.length > 5 && words.length > 2 && (words.at(-1)?.length ?? 9) < 4) words.pop()
  return capital(words.join(' '))
}
