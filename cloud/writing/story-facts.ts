import { isDoneByOthers } from '@/cloud/artists/talk/verbs'
import type { Tie, World, WorldRecord } from './read-world'
import { shortName, speaksOf } from './speaks-of'
import { type Told, toldOf } from './told-of-world'

export const ofKind = ({ records }: World, ...kinds: string[]): WorldRecord[] =>
  records.filter(({ kind }) => kinds.includes(kind))

export const tiesOf = ({ ties }: World, { id }: WorldRecord): Tie[] =>
  ties.filter(({ source, target }) => source.id === id || target.id === id)

export const otherEnd = ({ source, target }: Tie, { id }: WorldRecord): WorldRecord =>
  source.id === id ? target : source

const past =
  /\b(?:was|were|had|did|wasn|weren|hadn|didn|came|went|left|lost|found|wrote|drew|built|began|died|fell|stood|took|gave|made|broke|rained|\w{3,}ed)\b/
/** "The street when it rained" tells of a picture, not of what happened. */
const aside = /(?<=\S) (?:when|where|who|whose|that|which|in the (?:year|days?|time))\b.*$/
const present = /\b(?:is|are|has|have|do|does|will|can|isn|aren|hasn|haven|don|doesn|won)\b/

/** What has happened, told so that it stands on its own: "He drew it" becomes "Milo drew it". */
export function pastOf(record: WorldRecord): Told[] {
  return (
    toldOf({ ...record, script: '' })
      .filter(({ text }) => past.test(text.replace(aside, '')) && !present.test(text) && !isDetail(text))
      .filter(
        ({ text }) =>
          !text.split(/[^\p{L}]+/u).some((word) => !/^w(?:as|ere)$/.test(word) && isDoneByOthers(word)),
      )
      .map((told) => ({ ...told, text: onItsOwn(told.text, record) }))
      // "It wasn't there" doesn't say what, and "Knitted by her" is no sentence.
      .filter(({ text }) => !/^(?:He|She|It|They|That|This)\b|^\w+ by\b/.test(text))
  )
}

/** "Fear: Morning." */
export const isDetail = (text: string) => /^(?:[\w-]+ ){0,2}[\w-]+: /.test(text)

/** Of people it is "she" and "he"; "it" is something else there. */
const pronounOf = ({ kind }: Named) => (kind === 'character' ? /^(?:He|She)\b/ : /^It\b/)

type Named = Pick<WorldRecord, 'kind' | 'name'>

/** A sentence out of the lore of somebody, with their name. */
export function onItsOwn(text: string, record: Named): string {
  const name = shortName(record)
  const named = text.replace(pronounOf(record), name)
  if (speaksOf(named, record)) return named
  if (record.kind !== 'character') return named.replace(/\bits (?=\w)/, `${name}’s `)
  // The first word that speaks of them becomes their name: "What she wants", "her door", "nobody saw him".
  return named.replace(/\b(?:she|he|him|her|his)\b/, (word, at: number) =>
    /^(?:her|his)$/.test(word) && owned.test(named.slice(at + word.length)) ? `${name}’s` : name,
  )
}

/** "Her door", but not "tell her why". */
const owned = /^ (?!(?:why|where|what|how|that|to|the|an?|in|on|at|for|and|but|when|if|as|with)\b)\w/

const open =
  /\b(?:nobody|no one|none)\b.*\b(?:knows?|has|have|can|remembers?|dares?|describe)\b|\b(?:will|would|does|do|has|have|never)(?:n['’]t| not)? (?:say|tell|told|know|explain)\b|\b(?:unsolved|unanswered|unknown|missing)\b|\bwants to know\b/i
const strongest = /\bwants to know\b|\b(?:nobody|no one) (?:knows|has)\b|\bun(?:solved|answered|known)\b/i

/** What a story leaves open, the strongest questions first. */
export function openQuestionsOf(record: WorldRecord): Told[] {
  const told = toldOf({ ...record, script: '' }).filter(({ text }) => !isDetail(text))
  return told
    .flatMap((one, at) => {
      if (!open.test(one.text)) return []
      // "She will not say why" says nothing without the sentence before it.
      const isShort = one.text.split(/\s+/).length < 7
      const before = isShort ? told[at - 1] : undefined
      return [
        {
          ...one,
          text: before ? `${onItsOwn(before.text, record)} ${one.text}` : onItsOwn(one.text, record),
        },
      ]
    })
    .sort((one, other) => Number(strongest.test(other.text)) - Number(strongest.test(one.text)))
}
