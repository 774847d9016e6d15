import { namesOf } from '../talk/names'

/** A character, place or item as its author has described it. */
export interface KnownRecord {
  name: string
  /** Its lore. */
  story: string
  gender?: string
  clothing?: string
}

/** The world that a text belongs to. Names come from here, and only for a world without any are new ones made up. */
export interface KnownWorld {
  name: string
  people: readonly KnownRecord[]
  places: readonly KnownRecord[]
  items: readonly KnownRecord[]
  /** What the text is about, where that is known. */
  about?: KnownRecord & { kind: EntityKind }
}

export type EntityKind = 'character' | 'place' | 'item' | 'universe'

export const nowhere: KnownWorld = { name: '', people: [], places: [], items: [] }

/** Those whom a text speaks of, in its order. People are also known by a part of their names. */
export function mentionedIn(text: string, records: readonly KnownRecord[], arePeople = false): KnownRecord[] {
  const said = text.toLowerCase()
  return records
    .map((record) => {
      const names = arePeople ? namesOf(record.name) : [record.name.replace(/^The /, '')]
      // Most of a large world isn't spoken of, and a pattern for each name would take long.
      const possible = names.filter((name) => said.includes(name.toLowerCase()))
      const found = possible.map((name) => text.search(nameIn(name, arePeople))).filter((at) => at >= 0)
      return { record, at: Math.min(...found) }
    })
    .filter(({ at }) => at < Infinity)
    .sort((a, b) => a.at - b.at)
    .map(({ record }) => record)
}

function nameIn(name: string, isPerson: boolean): RegExp {
  const letters = name.replace(/[.*+?^${}()|[\]\\]/g, String.raw`\$&`)
  // Japanese knows no spaces.
  if (/[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}]/u.test(name)) return new RegExp(letters, 'u')
  return new RegExp(`(?<!\\p{L})${letters}(?:s|['’]s)?(?!\\p{L})`, isPerson ? 'u' : 'iu')
}
