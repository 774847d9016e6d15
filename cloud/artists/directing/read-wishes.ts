import { randomUUID } from 'node:crypto'
import { inferDirectionSuggestions } from '@/frontend/lib/films/shots/infer-direction'
import { capitalized } from '@/frontend/lib/films/shots/key-words'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { FramingKey } from '@/frontend/lib/films/shots/shot-intents'
import { movements } from '../pictures/moving/camera-moves'
import { findAll, findFirst, plainText, type Vocabulary } from '../pictures/words/find-words'
import { hours, weathers } from '../pictures/words/light'
import { definite } from '../pictures/words/people'
import { angles, framings } from '../pictures/words/style'
import { numberOf } from '../texts/amounts'
import { verbSecond } from '../texts/instruction'
import { canBeSeen } from '../texts/wished-deeds'
import {
  atPlace,
  exceptions,
  holdsMore,
  inDigits,
  isIdle,
  listed,
  meantBy,
  namesNumber,
  namesPlace,
  placeNames,
  places,
  secondWord,
  shotWord,
  speaksOfAll,
  wishedPlace,
} from './named-shots'
import type { PlanField, PlanWish, ShotTelling, ShownShot } from './planned-shot'
import { movementNames, angleNames, framingNames, hourNames, weatherNames } from './words'

/** What people ask of a plan. */
const deeds: Vocabulary<'add' | 'remove' | 'order' | 'move' | 'slower' | 'faster' | 'keep'> = {
  order:
    'keep the order, leave the order, same order / Reihenfolge behalten, behalte die Reihenfolge, Reihenfolge lassen / garde l’ordre, garder l’ordre, même ordre / mantén el orden, mantener el orden, mismo orden / mantieni l’ordine, stesso ordine / mantém a ordem, manter a ordem, mesma ordem / 順番はそのまま, 順序を保',
  add: 'add, insert / ergänze, ergänzen, füge, einfügen / ajoute, ajouter, insère / añade, añadir, agrega, inserta / aggiungi, aggiungere, inserisci / adiciona, adicionar, acrescenta, insere / 追加, 加え',
  remove:
    'remove, delete, drop, leave out, cut out, take out / entferne, entfernen, streiche, streichen, lösche, löschen, weglassen / supprime, supprimer, enlève, enlever, retire / elimina, eliminar, quita, quitar, borra / elimina, eliminare, togli, togliere / remove, remover, elimina, apaga, tira / 削除, 消し, 外し',
  move: 'move, put, place, bring / verschiebe, verschieben, setze, stelle / déplace, déplacer, mets, place / mueve, mover, pon, coloca / sposta, spostare, metti / move, mover, coloca, põe / 移動, 移し',
  slower:
    'slower, longer, linger / langsamer, länger / plus lent, plus lente, plus long, plus longue / más lento, más lenta, más largo, más larga / più lento, più lenta, più lungo, più lunga / mais lento, mais lenta, mais longo, mais longa / ゆっくり, 長く, 遅く',
  faster:
    'faster, shorter, quicker / schneller, kürzer / plus rapide, plus court, plus courte / más rápido, más rápida, más corto, más corta / più veloce, più breve, più corto, più corta / mais rápido, mais rápida, mais curto, mais curta / 速く, 短く',
  keep: 'keep, leave, unchanged / behalte, behalten, lass, lasse / garde, garder, laisse / mantén, mantener, deja, conserva / mantieni, lascia, tieni / mantém, mantenha, deixa / そのまま, 残し',
}

/** How a further wish begins: "and make …", "und mach …". */
const beginnings: Vocabulary<'make'> = {
  make: 'make, turn, give, let, change, set, film, show / mach, mache, gib, ändere, zeig, zeige, filme / fais, rends, change, donne, montre, filme / haz, vuelve, cambia, da, muestra, filma / rendi, fai, cambia, dai, mostra, filma / faz, faça, torna, torne, muda, dá, mostra, filma / する, して',
}

const seconds = new RegExp(String.raw`(?<!\d)(\d+(?:[.,]\d+)?)[ -]?${secondWord}`)

export interface ReadWishes {
  wishes: PlanWish[]
  /** What wasn't understood, in the person's words. */
  unread: string[]
}

/** A part of what somebody has asked, with what it wishes; nothing where it wasn't understood. */
export interface ReadPart {
  words: string
  wishes: PlanWish[]
}

const joints = /,?\s+(?:and|then|but|und|aber|et|mais|y|pero|e|ma|mas)\s+|,\s+|、/gi

/** Reads what a person asks of the plan that they see. Numbers mean its shots, in its order. */
export function readWishes(instruction: string, shots: readonly ShownShot[]): ReadWishes {
  const read = readParts(instruction, shots)
  return {
    wishes: read.flatMap(({ wishes }) => wishes),
    unread: read.flatMap(({ words, wishes }) => (wishes.length === 0 ? [words] : [])),
  }
}

const politeness =
  /,?\s*(?<!\p{L})(?:please|bitte|por favor|per favore|s[’']il (?:te|vous) plaît)(?!\p{L})/giu

export const readParts = (instruction: string, shots: readonly ShownShot[]): ReadPart[] =>
  instruction
    .replace(politeness, '')
    .split(/(?<=[.;!?])\s+|[\n。]+/)
    .flatMap((sentence) => splitBeforeVerbs(sentence.trim()))
    .flatMap((sentence) => readSentence(sentence, shots))
    .map(({ words, wishes }) => ({ words: words.replace(/[.!?;]+$/, ''), wishes }))

/**
 * What follows another verb is a wish of its own, understood or not: "remove shot 1 and make all of them darker" must
 * not remove all.
 */
export function splitBeforeVerbs(sentence: string): string[] {
  for (const { index, 0: joint } of sentence.matchAll(joints)) {
    const rest = sentence.slice(index + joint.length)
    if (beginsWithVerb(rest) && !told.test(rest)) return [sentence.slice(0, index), ...splitBeforeVerbs(rest)]
  }
  return sentence ? [sentence] : []
}

/** "Pim opens the door and shows her the lamp" orders nothing. */
const told = /^[a-z]+(?<!fai|met|rend)s /

const beginsWithVerb = (sentence: string): boolean =>
  findAll({ ...deeds, ...beginnings }, plainText(sentence))[0]?.at === 0 ||
  openings.test(sentence) ||
  endings.test(sentence)

/** Whether a sentence can only mean shots themselves: "Remove a panel", "The last shot …", "Begin with …". */
export function isAboutShots(sentence: string, titles: readonly string[] = []): boolean {
  const said = inDigits(plainText(sentence))
  const isNamed = namesNumber(said) || placeNames(said).length > 0
  const isTold =
    new RegExp(`${shotWord}|close-?up|nahaufnahme|primo piano`).test(said) ||
    titles.some((title) => title && said.includes(plainText(title)))
  return isNamed || (isTold && beginsWithVerb(said)) || openings.test(sentence) || endings.test(sentence)
}

/** Whether something is asked of shots that are there already, as in "Swap shots 1 and 2". */
export function isOfKnownShots(sentence: string): boolean {
  const said = inDigits(plainText(sentence))
  const [deed] = findAll(deeds, said)
  const isDeed = deed?.at === 0 && deed.meaning !== 'add' && new RegExp(shotWord).test(said)
  return namesNumber(said) || isDeed || (beginsWithVerb(said) && placeNames(said).length > 0)
}

/**
 * A sentence may hold several wishes. What names shots of its own is one, understood or not: "remove shot 1 and shorten
 * shot 2" must not remove both. So is whatever else follows a wish that says all of its shots.
 */
function readSentence(sentence: string, shots: readonly ShownShot[]): ReadPart[] {
  const clauses: string[] = []
  let begin = 0
  for (const { index, 0: joint } of sentence.matchAll(joints)) {
    const clause = sentence.slice(begin, index)
    if (!isApart(sentence.slice(index + joint.length), clause, shots)) continue
    clauses.push(clause)
    begin = index + joint.length
  }
  return [...clauses, sentence.slice(begin)].flatMap((clause) =>
    partByPart(clause, readClause(clause, shots), shots),
  )
}

function isApart(rest: string, before: string, shots: readonly ShownShot[]): boolean {
  const [next = ''] = rest.split(joints)
  const wishes = readClause(before, shots)
  if (wishes.length > 0 && readClause(next, shots).length > 0) return true
  // "Shots 1 and 2 …" goes on with its numbers, and "… shot 2 too" with what is said already.
  if (/^\d/.test(next) || !saysMore(rest)) return false
  return (saysMore(before) && namesShots(next)) || (wishes.some(isOfWholeShots) && saysMore(next))
}

const isOfWholeShots = (wish: PlanWish) => ['remove', 'move', 'keep'].includes(wish.do)

function namesShots(part: string): boolean {
  const said = inDigits(plainText(part.replace(besideShot, '')))
  return namesNumber(said) || placeNames(said).length > 0
}

const { slower: _slower, faster: _faster, ...orders } = { ...deeds, ...beginnings }

/** Whether a part holds more than a verb and the shots that it is about. */
function saysMore(part: string): boolean {
  const said = inDigits(plainText(part))
  const [verb] = findAll(orders, said)
  // "Shot 4 to the start", "everything after it"
  const aim = wishedPlace(said)
  const isPlaced = aim === 'before' || aim === 'after' || (aim && namesNumber(said))
  return isPlaced || holdsMore(verb ? said.slice(0, verb.at) + said.slice(verb.end) : said)
}

/** "Remove the lamp from shot 2" isn't about the whole shot. What is told behind it, such as why, changes nothing. */
function isOnlyOf(said: string): boolean {
  const [verb] = findAll(orders, said)
  const behind = said.slice(verb?.end)
  const told = /\p{L}/u.test(behind) ? behind : said.slice(0, verb?.at)
  return !holdsMore(speaksOfAll(told) ? told : (upToLastShot.exec(told)?.[0] ?? told))
}

const upToLastShot = new RegExp(`^.*${shotWord}`)

const additions = /,?\s+(?:with|mit|avec|con|com)\s+/gi

/** "Make shot 2 brighter, from above": each part is asked of the same shots, and may not be understood. */
function partByPart(words: string, wishes: PlanWish[], shots: readonly ShownShot[]): ReadPart[] {
  const set = wishes.flatMap((wish) => (wish.do === 'set' && !wish.to.direction ? wish.ids : []))
  const parts = words.split(new RegExp(`${joints.source}|${additions.source}`, 'i'))
  const leavesSome = set.length < shots.length && speaksOfAll(plainText(words))
  if (set.length === 0 || parts.length === 1 || leavesSome) return [{ words, wishes }]
  const { name } = meantBy(inDigits(plainText(words)), shots)
  const numbers = set.map((id) => shots.findIndex((shot) => shot.proposal_shot_id === id) + 1)
  const read = parts.flatMap((part, at) => {
    const said = plainText(part).replace(name, ' ')
    // "The second one", "the others"
    if (at > 0 && (namesPlace(said) || remaining.test(said))) return [{ words: part, wishes: [] }]
    const own = said
      .match(/[^\s\d.,]+/g)
      ?.some((word) => !isIdle(word) && !numberOf(word) && !findFirst(beginnings, word))
    // "From above" is all of small words.
    if (!own && Object.keys(filmed(said)).length === 0) return []
    return [{ words: part, wishes: readClause(`Shot ${numbers.join(' and ')}: ${said}`, shots) }]
  })
  return read.some((part) => part.wishes.length > 0) ? read : [{ words, wishes }]
}

/** German parts its verbs: "Lass Shot 3 weg" keeps nothing. */
const leftOut = /^(?:lass|lasse|lasst|nimm|nehmt|schneide?) (.+) (?:weg|raus|heraus)(?=\W*$)/

function readClause(clause: string, shots: readonly ShownShot[]): PlanWish[] {
  const said = inDigits(plainText(clause)).replace(leftOut, 'weglassen $1')
  const found = findAll(deeds, said).map(({ meaning }) => meaning)
  if (found.includes('order')) return [{ do: 'keep order' }]
  if (found[0] === 'add') return added(inDigits(clause), said, shots)
  const end = atEitherEnd(clause, shots)
  if (end) return [end]

  const [, length] = seconds.exec(said) ?? []
  // "The first shot 8 seconds long" speaks of no shot 8.
  const { ids, name } = meantBy(said.replace(seconds, ' '), shots)
  if (ids.length === 0) {
    const fields = keptParts(clause)
    return fields.length > 0 && !/\d/.test(clause)
      ? [{ do: 'keep fields', ids: shots.map(({ proposal_shot_id: id }) => id), fields }]
      : []
  }
  const wish = said.replace(name, ' ')
  if (denial.test(clause)) return denied(clause, ids)
  // "Remove the lamp from shot 2" leaves the shot.
  const isOfShots = isOnlyOf(wish)
  if (found[0] === 'remove') return isOfShots && !besideShot.test(clause) ? [{ do: 'remove', ids }] : []
  const aim = found[0] === 'move' && isOfShots && wishedPlace(said)
  if (aim) return moved(ids, aim)
  const to = filmed(wish)
  const [, told] = telling.exec(clause) ?? []
  if (told) to.direction = `${capitalized(told)}.`
  if (length) to.intended_duration = Math.min(60, Math.max(1, Number(length.replace(',', '.'))))
  if (Object.keys(to).length > 0) return [{ do: 'set', ids, to }]
  const kept = keptParts(clause)
  if (kept.length > 0) return [{ do: 'keep fields', ids, fields: kept }]
  const pace = found.includes('slower') ? 1.5 : found.includes('faster') ? 1 / 1.5 : undefined
  if (pace) return ids.flatMap((id) => paced(id, pace, shots))
  return found.includes('keep') ? [{ do: 'keep', ids }] : []
}

/** "The first shot shows the empty harbour." */
const telling = /\S\s+(?:shows|should show|zeigt|montre|muestra|mostra)\s+(.+?)[.!]?$/i

const openings =
  /^(?:(?:begin|start|open) (?:with|on)|beginne? mit|commence par|(?:empieza|comienza) con|inizia con|começa com)\s+(.+?)[.!]?$/i
const endings =
  /^(?:(?:end|close|finish) (?:with|on)|(?:ende|schließe?) mit|(?:termine|finis) par|termina con|(?:finisci|concludi) con|termina com)\s+(.+?)[.!]?$/i

/** "Begin with the empty harbour." */
function atEitherEnd(clause: string, shots: readonly ShownShot[]): PlanWish | undefined {
  const [opening, ending] = [openings, endings].map((words) => words.exec(clause)?.[1])
  const purpose = opening ?? ending
  if (!purpose || namesNumber(purpose.toLowerCase())) return undefined
  // "End on a cliffhanger" tells of no shot.
  const said = plainText(purpose)
  const isKnown = definite.test(`${said.split(' ')[0]} `) || new RegExp(shotWord).test(said)
  if (!isKnown && !canBeSeen(purpose)) return undefined
  const [first] = opening ? shots : []
  return {
    do: 'add',
    id: randomUUID(),
    purpose: `${capitalized(purpose)}.`,
    place: first ? { before: first.proposal_shot_id } : 'last',
  }
}

const denial = /\b(?:don['’]t|do not|never|nicht|pas)\b|^(?:no|non|não) (?!\w+ ?mov)|ないで/i

/** What somebody doesn't want of a shot. Nothing else of the sentence is a wish. */
function denied(clause: string, ids: string[]): PlanWish[] {
  // A plain text would leave out what is said not to be.
  if (findAll(deeds, clause.toLowerCase()).some(({ meaning }) => meaning === 'remove'))
    return [{ do: 'keep', ids }]
  if (/\bmove the camera\b/i.test(clause)) return [{ do: 'set', ids, to: { movement: movementNames.still } }]
  const fields = keptParts(clause)
  return fields.length > 0 ? [{ do: 'keep fields', ids, fields }] : []
}

const parts: readonly (readonly [PlanField, RegExp])[] = [
  ['lighting', /\blight/i],
  ['movement', /\bmovements?\b|\bcamera moves?\b/i],
  ['lens', /\blens/i],
  ['camera', /\bangles?\b/i],
  ['framing', /\bframing/i],
]

/** "Don't change my lighting": the plan then says nothing of it. */
const keptParts = (clause: string): PlanField[] =>
  /\b(?:don['’]t|do not|never) (?:change|touch|alter)\b|\b(?:keep|leave)\b/i.test(clause)
    ? parts.flatMap(([field, words]) => (words.test(clause) ? field : []))
    : []

function filmed(said: string): Partial<ShotTelling> {
  const [framing, angle, movement] = [
    findFirst(framings, said),
    findFirst(angles, said),
    findFirst(movements, said),
  ]
  const [hour, weather] = [findFirst(hours, said), findFirst(weathers, said)]
  const light = [hour && hourNames[hour], weather && weatherNames[weather]].filter(Boolean).join(', ')
  const [lens] = /\b\d{2,3} ?mm\b/.exec(said) ?? []
  const wanted = {
    framing: framing && framingKey(framingNames[framing]),
    camera: angle && angleNames[angle],
    movement: movement && movementNames[movement],
    lighting: light,
    lens: lens?.replace(' ', ''),
  }
  return Object.fromEntries(Object.entries(wanted).filter(([, value]) => value))
}

export function framingKey(shotSize: string | undefined): FramingKey | null {
  const [framing] = inferDirectionSuggestions({ shotSize }, {} as Shot, [])
  return (framing?.patch?.key as FramingKey | undefined) ?? null
}

function paced(id: string, pace: number, shots: readonly ShownShot[]): PlanWish[] {
  const now = shots.find((shot) => shot.proposal_shot_id === id)?.intended_duration || 3
  const intended_duration = Math.max(1, Math.round(now * pace))
  return [{ do: 'set', ids: [id], to: { intended_duration } }]
}

function moved(ids: readonly string[], place: 'before' | 'after' | 'first' | 'last'): PlanWish[] {
  if (place === 'first' || place === 'last') return [{ do: 'move', ids: [...ids], place }]
  const others = ids.slice(0, -1)
  const beside = ids.at(-1) ?? ''
  if (others.length === 0) return []
  return [{ do: 'move', ids: others, place: place === 'before' ? { before: beside } : { after: beside } }]
}

const atAnEnd =
  /,?\s+(?:at|to|in|as|am|ans?|zum|als|à|au|en|al|como|come|alla|all|no|ao)\s+(?:the |very |la |l[’'])*(?:end|last|beginning|start|first|ende|anfang|fin|début|final|principio|inicio|fine|inizio|fim|início)(?=[.!]?$|,? (?:where|in which|showing|with|wo|in de[mr]|où|donde|dove|in cui|onde|en (?:el|la) que|em que|an?|eine?|une?|una?|uma?) )/i

const besideShot = new RegExp(
  String.raw`,?\s+(?:before|after|behind|vor|nach|hinter|avant|après|devant|derrière|antes|después|tras|prima|dopo|depois|após)\s+(?:\S+\s+){0,2}?${shotWord}(?:\s*#?\d+)?`,
  'i',
)
const countedShots = new RegExp(String.raw`(?<!\S)(\S+) (?:(\S+) )?${shotWord}`)

/** "Add a shot of the empty harbour after Shot 2": what isn't said of its place is what it shows. */
function added(clause: string, said: string, shots: readonly ShownShot[]): PlanWish[] {
  const [where = ''] = besideShot.exec(clause) ?? []
  const shown =
    /\s(?:of|in which|where|with|in de[mr]|wo|où|donde|en (?:el|la) que|dove|in cui|onde|em que|von|vom|mit|avec|de|du|des|con|di|del|com|do|da)\s+(.+?)[.!]?$/i.exec(
      clause.replace(where, '').replace(atAnEnd, ''),
    )
  const purpose = shown?.[1]?.trim()
  const [beside] = listed(inDigits(plainText(where)), shots)
  const isMissing = where !== '' && !beside
  const areSeveral = countedShots.exec(said)?.some((word) => (numberOf(word ?? '') ?? 1) > 1)
  if (!shown || !purpose || isMissing || areSeveral) return []
  const place = findFirst(places, plainText(where || clause))
  const [opening] = atAnEnd.test(clause) && place === 'first' ? shots : []
  const before = opening?.proposal_shot_id ?? (place === 'before' ? beside : undefined)
  const to = filmed(said)
  return [
    {
      do: 'add',
      id: randomUUID(),
      purpose: capitalized(/^\s(?:in de[mr]|wo)\s/.test(shown[0]) ? verbSecond(purpose) : purpose),
      place: before ? { before } : beside ? { after: beside } : 'last',
      ...(Object.keys(to).length > 0 && { to }),
    },
  ]
}

/** People speak of clips, of "number 3", "shots 2-4" and "the last two". */
const inShots = (note: string): string =>
  plainText(note)
    .replace(/(?<![a-z])(?:clip|take|number|nummer|nr)(s?)\.?(?![a-z])/g, 'shot$1')
    .replace(
      /(?<=the (?:[a-z]+ and (?:the )?)?)(first|second|third|fourth|fifth|last)( (?:two|three|four))?(?=[,.;!?]|$| (?:is|are|was|were|as|looks?|needs?|has|have|feels?|again)(?![a-z]))/g,
      '$1$2 shot',
    )

const spaced = (text: string) => ` ${text.replace(/[^\p{L}\p{N}]+/gu, ' ').trim()} `
const praise =
  /(?<![a-z])(?:fine|good|great|perfect|ok(?:ay)?|nice|like|love|gut|super|bien|bon|bene|bom)(?![a-z])/
const remaining = /(?<![a-z])(?:rest|others|anderen|ubrigen|autres|otr[oa]s|altr[ei]|outr[oa]s)(?![a-z])/

/**
 * The shots that a note is about, by number, place or title: "Shot 5 is dull", "All but the last shot". Without any, it is
 * about all of them.
 */
export function shotsInNote(note: string, shots: readonly ShownShot[]): string[] {
  const words = inShots(note)
  const said = inDigits(words)
  const [before = '', behind = ''] = said.split(exceptions)
  // "All are fine except the last one"
  if (behind && praise.test(before)) return shotsInNote(behind, shots)
  const [named = '', ...others] = said.split(remaining)
  const left = readParts(words, shots).flatMap(({ words, wishes }) =>
    isOfKnownShots(words) ? wishes.flatMap((wish) => (wish.do === 'keep' ? wish.ids : [])) : [],
  )
  const kept = new Set([
    ...listed(behind, shots),
    ...left,
    ...(others.length > 0 ? listed(named, shots) : []),
  ])
  const titled = shots.filter(
    ({ label }) => label && (note.includes(label) || spaced(said).includes(spaced(plainText(label)))),
  )
  const numbered = listed(before, shots)
  const placed = numbered.length > 0 || speaksOfAll(before) ? numbered : atPlace(before, shots)
  const all = [...placed, ...titled.map(({ proposal_shot_id: id }) => id)]
  const meant = all.filter((id) => !kept.has(id))
  if (meant.length > 0 || (kept.size === 0 && namesNumber(said))) return meant
  return shots.map(({ proposal_shot_id: id }) => id).filter((id) => !kept.has(id))
}
