/*
 * Reads one clause of a request into wishes for a plan. The clause is brought into plain text with
 * digits, then tried against one reading after another, and the first that fits decides: order,
 * addition, opening or ending, then whatever concerns the shots that are named. The sequence of
 * these checks carries meaning, since a denial has to be caught before a removal, and stated
 * values before a mere "slower". An empty list says that nothing was understood. The given shots
 * are read and left unchanged.
 */
import { randomUUID } from 'node:crypto'
import { capitalized } from '@/frontend/lib/films/shots/key-words'
import { findAll, findFirst, plainText } from '../pictures/words/find-words'
import { definite } from '../pictures/words/phrases'
import { numberOf } from '../texts/amounts'
import { verbSecond } from '../texts/instruction'
import { canBeSeen } from '../texts/wished-deeds'
import { filmed } from './filmed-as'
import {
  inDigits,
  listed,
  meantBy,
  namesNumber,
  places,
  secondWord,
  shotWord,
  wishedPlace,
} from './named-shots'
import type { PlanField, PlanWish, ShownShot } from './planned-shot'
import { deeds, endings, isOnlyOf, joints, openings } from './shot-verbs'
import { movementNames } from './words'

const seconds = new RegExp(String.raw`(?<!\d)(\d+(?:[.,]\d+)?)[ -]?${secondWord}`)

/** German parts its verbs: "Lass Shot 3 weg" keeps nothing. */
const leftOut = /^(?:lass|lasse|lasst|nimm|nehmt|schneide?) (.+) (?:weg|raus|heraus)(?=\W*$)/

const paces: Partial<Record<keyof typeof deeds, number>> = { slower: 1.5, faster: 1 / 1.5 }

/** The wishes of a part that speaks of one matter. */
export function readClause(clause: string, shots: readonly ShownShot[]): PlanWish[] {
  // The pattern for parted verbs is in small letters, so it has to run on the plain text. "Lass
  // Shot 3 weg" becomes "weglassen shot 3", which the deeds can then find.
  const said = inDigits(plainText(clause)).replace(leftOut, 'weglassen $1')
  const found = findAll(deeds, said).map(({ meaning }) => meaning)
  if (found.includes('order')) return [{ do: 'keep order' }]
  // The clause goes along in its own spelling, because the purpose of the new shot is cut from it
  // and keeps its capitals.
  if (found[0] === 'add') return added(inDigits(clause), said, shots)
  const end = atEitherEnd(clause, shots)
  if (end) return [end]

  const [, length] = seconds.exec(said) ?? []
  // "The first shot 8 seconds long" speaks of no shot 8.
  const { ids, name } = meantBy(said.replace(seconds, ' '), shots)
  if (ids.length === 0) {
    const fields = keptParts(clause)
    // No shot was named, so the fields are kept for all of them. A digit forbids that: "don't
    // change the lighting of shot 9" in a plan of three must not spread to the other shots.
    return fields.length > 0 && !/\d/.test(clause)
      ? [{ do: 'keep fields', ids: shots.map(({ proposal_shot_id: id }) => id), fields }]
      : []
  }
  const wish = said.replace(name, ' ')
  // Has to come before removals and settings, or "Don't remove shot 2" would remove it.
  if (denial.test(clause)) return denied(clause, ids)
  // "Remove the lamp from shot 2" leaves the shot.
  const isOfShots = isOnlyOf(wish)
  // "Remove the shot after shot 2" finds the id of shot 2, which is not the one meant. A place
  // beside a shot therefore yields no removal.
  if (found[0] === 'remove') return isOfShots && !besideShot.test(clause) ? [{ do: 'remove', ids }] : []
  const aim = found[0] === 'move' && isOfShots && wishedPlace(said)
  if (aim) return moved(ids, aim)
  const to = filmed(wish)
  const [, told] = telling.exec(clause) ?? []
  if (told) to.direction = `${capitalized(told)}.`
  // A decimal comma is read as a point, and the length is held between 1 and 60: "2,5 seconds"
  // gives 2.5, "90 seconds" gives 60.
  if (length) to.intended_duration = Math.min(60, Math.max(1, Number(length.replace(',', '.'))))
  // A stated value ends the reading here, so "slower" beside "8 seconds" doesn't stretch the 8.
  if (Object.keys(to).length > 0) return [{ do: 'set', ids, to }]
  const kept = keptParts(clause)
  if (kept.length > 0) return [{ do: 'keep fields', ids, fields: kept }]
  const [pace, another] = found.flatMap((meaning) => paces[meaning] ?? [])
  // "Shot 1 longer shot 2 shorter" can't be parted.
  if (another && clause.split(joints).length === 1) return []
  if (pace) return ids.flatMap((id) => paced(id, pace, shots))
  return found.includes('keep') ? [{ do: 'keep', ids }] : []
}

/** "The first shot shows the empty harbour." */
const telling = /\S\s+(?:shows|should show|zeigt|montre|muestra|mostra)\s+(.+?)[.!]?$/i

/** "Begin with the empty harbour." */
function atEitherEnd(clause: string, shots: readonly ShownShot[]): PlanWish | undefined {
  const [opening, ending] = [openings, endings].map((words) => words.exec(clause)?.[1])
  const purpose = opening ?? ending
  // "Begin with shot 3" speaks of a shot that has a number already, so it adds no new one.
  if (!purpose || namesNumber(purpose.toLowerCase())) return undefined
  // "End on a cliffhanger" tells of no shot.
  const said = plainText(purpose)
  const isKnown = definite.test(`${said.split(' ')[0]} `) || new RegExp(shotWord).test(said)
  if (!isKnown && !canBeSeen(purpose)) return undefined
  // An ending, or an opening in an empty plan, leaves this undefined, and the new shot goes last.
  const [first] = opening ? shots : []
  return {
    do: 'add',
    id: randomUUID(),
    purpose: `${capitalized(purpose)}.`,
    place: first ? { before: first.proposal_shot_id } : 'last',
  }
}

/**
 * A "no" at the start denies, except before words like "camera movement": "No camera movement" is
 * a wish for a still camera.
 */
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

function paced(id: string, pace: number, shots: readonly ShownShot[]): PlanWish[] {
  // A missing length or one of zero counts as 3 seconds. From 4 seconds, slower gives 6 and faster
  // gives 2.67, rounded to 3; a shot of 1 second can't get shorter.
  const now = shots.find((shot) => shot.proposal_shot_id === id)?.intended_duration || 3
  const intended_duration = Math.max(1, Math.round(now * pace))
  return [{ do: 'set', ids: [id], to: { intended_duration } }]
}

function moved(ids: readonly string[], place: 'before' | 'after' | 'first' | 'last'): PlanWish[] {
  if (place === 'first' || place === 'last') return [{ do: 'move', ids: [...ids], place }]
  // Ids stand in the order in which they were named, so the last is the neighbour and those before
  // it move: "Move shot 3 before shot 1" moves the third. A single id has no neighbour and gives
  // no wish.
  const others = ids.slice(0, -1)
  const beside = ids.at(-1) ?? ''
  if (others.length === 0) return []
  return [{ do: 'move', ids: others, place: place === 'before' ? { before: beside } : { after: beside } }]
}

/**
 * What follows must be the end of the clause or the start of a description. "A lamp at the end of
 * the pier" thus keeps its pier.
 */
const atAnEnd =
  /,?\s+(?:at|to|in|as|am|ans?|zum|als|à|au|en|al|como|come|alla|all|no|ao)\s+(?:the |very |la |l[’'])*(?:end|last|beginning|start|first|ende|anfang|fin|début|final|principio|inicio|fine|inizio|fim|início)(?=[.!]?$|,? (?:where|in which|showing|with|wo|in de[mr]|où|donde|dove|in cui|onde|en (?:el|la) que|em que|an?|eine?|une?|una?|uma?) )/i

export const besideShot = new RegExp(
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
  // "After shot 9" in a plan of three is a place that can't be found. The addition is then given
  // up instead of landing at the end.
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
