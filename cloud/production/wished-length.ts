import { getPanelDuration, parsePanelScript, withPanels } from '@/frontend/lib/writing/texts/panel-script'
import { plainText } from '../artists/pictures/words/find-words'
import { sentencesOf } from '../artists/talk/sentences'
import { numberOf } from '../artists/texts/amounts'
import { sentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'
import { writtenByPeople } from '../writing/scripts'
import type { Step } from './step-maker'

/** One Shot lasts about as long; most models make clips of this length. */
const usualSeconds = 5

/** What the usual models make in one clip. */
const [shortestSeconds, longestSeconds] = [4, 15]

/** As many Shots as fill a wished length; more, and shorter ones, where more happens. */
export function panelsIn(seconds: number, event: string): number {
  const told = Math.min(sentencesOf(event).length, Math.floor(seconds / shortestSeconds))
  return Math.min(24, Math.max(1, told, Math.round(seconds / usualSeconds)))
}

/** How long a new scene may be for the film to last as long as people wish. */
export function lengthOfScene(scene: StoredRecord, { project, parts, store }: Step): number | undefined {
  const own = wishedLength(sentText(scene.fields.description))
  const whole = wishedLength(sentText(project.fields.description))
  if (own || !whole) return own
  const written = parts.flatMap((part) => writtenByPeople(part, store) ?? [])
  const taken = written.reduce((sum, { fields }) => sum + lengthOfScript(sentText(fields.content)), 0)
  return Math.max(usualSeconds, (whole - taken) / Math.max(1, parts.length - written.length))
}

const lengthOfScript = (script: string) =>
  parsePanelScript(script).reduce((sum, panel) => sum + getPanelDuration(panel), 0)

/** Gives the Shots of a script whole seconds, which make up the wished length together as far as clips can. */
export function lastingFor(seconds: number, script: string): string {
  const panels = parsePanelScript(script)
  const before = lengthOfScript(script)
  const left = Math.max(0, seconds - panels.length * shortestSeconds)
  let passed = 0
  return withPanels(
    script,
    panels.map((panel) => {
      const start = Math.round((passed / before) * left)
      passed += getPanelDuration(panel)
      const more = Math.round((passed / before) * left) - start
      return { ...panel, durationSeconds: Math.min(longestSeconds, shortestSeconds + more) }
    }),
  )
}

/** The seconds of "One minute, three scenes." and of "A film of 90 seconds". What takes time in a story says nothing. */
export function wishedLength(text: string): number | undefined {
  for (const sentence of sentencesOf(text)) {
    const said = plainText(sentence)
    if (!amountsAlone.test(said) && !ofFilm.test(said)) continue
    const seconds = Array.from(said.matchAll(amounts), ([, number = '', unit = '']) => {
      const amount = numberOf(number.replace(',', '.')) ?? 0
      return /^m|分/.test(unit) ? amount * 60 : amount
    })
    const length = seconds.reduce((sum, one) => sum + one, 0)
    if (length > 0) return length
  }
  return undefined
}

const number = String.raw`(?<!\d)\d+(?:[.,]\d+)?|(?<![a-z])[a-z]+|[一二三四五六七八九十]`
const unit = 'min(?:ut[a-z]*)?|s|sec(?:ond[a-z]*)?|sek(?:und[a-z]*)?|seg(?:und[a-z]*)?|分|秒'
const amounts = new RegExp(`(${number})[ -]?(${unit})(?![a-z])`, 'g')
const amount = `(?:${number})[ -]?(?:${unit})(?![a-z])`

const film =
  '(?:film|movie|short|video|clip|trailer|teaser|spot|kurzfilm|pelicula|corto|cortometraje|court-metrage|cortometraggio|curta|filme)s?'
const amountsAlone = new RegExp(
  String.raw`^(?:(?:${amount}|[a-z\d]+ (?:scen|szen|escen|cen|shot)[a-z]*)(?:,? (?:and|in|und|et|y|e) |,? )?)+[.!。]?$`,
)
const ofFilm = new RegExp(
  [
    String.raw`${amount}(?:[ -]long)?[ -](?:[a-z]+ )?${film}(?![a-z])`,
    String.raw`(?<![a-z])${film} (?:of|lasting|lasts|should last|von|mit|dauert|de|d'|dure|dura|di|com|con)(?: about| etwa| environ| unos| circa)? ?${amount}`,
    String.raw`(?<![a-z])(?:runtime|running time|length|duration|lange|dauer|laufzeit|duree|duracion|durata|duracao)(?: of|:| von| de| di)? ?${amount}`,
    String.raw`${amount} (?:long|in all|in total|lang|insgesamt|au total|en total|in totale|no total)(?![a-z])`,
    String.raw`${amount}の(?:映画|動画|映像|短編|ビデオ)|(?:長さ|尺)は?${amount}`,
  ].join('|'),
)
