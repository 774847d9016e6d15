/*
 * Reads from a wish what should happen to part of a picture, trying replacement, removal, addition
 * and colour in that order and falling back to a new look.
 */
import type { Idea } from '../idea'
import { type ColourName, colourNames } from '../words/colours'
import { findFirst } from '../words/find-words'
import { hours, moods, weathers } from '../words/light'

/** What is to happen to a part of a picture. */
export type WantedChange =
  | { change: 'remove' }
  /** Something else comes there: alone, or before what is there already. */
  | { change: 'replace' | 'add' }
  | { change: 'colour'; colour: ColourName }
  /** Another light, weather or mood. */
  | { change: 'look' }

/**
 * These patterns hold no capitals or accents, so the wish must come in lower case without them:
 * "losch" doesn't find "lösch".
 */
const removing =
  /(?<![a-z])(remove|erase|delete|get rid|entfern|losch|supprim|enlev|effac|elimin|borra|quita|rimuov|cancell|remov|apag)|mode: remove|削除|取り除|消し/
const replacing =
  /(?<![a-z])(replace|swap|turn (it|this|them) into|ersetz|tausch|remplac|reemplaz|sustitu|sostitu|substitu|troca)|置き換|差し替/
/**
 * The lookahead keeps "address" from counting as "add".
 */
const adding =
  /(?<![a-z])(add|put|insert|place an?|fug|setze|ajout|mets|anad|agreg|pon|aggiung|metti|adicion|acrescent|coloque)(?![a-z]*ress)|追加|加え|置い/

export function wantedChange(idea: Idea, hasReference: boolean): WantedChange {
  const { wish, roles, animals, things, landmarks } = idea
  const isNamed = hasReference || [roles, animals, things, landmarks].some((found) => found.length > 0)
  // Comes before removal, since "remove the dog, replace it with a cat" holds words of both. With
  // nothing named to take its place, it becomes a removal.
  if (replacing.test(wish)) return { change: isNamed ? 'replace' : 'remove' }
  if (removing.test(wish)) return { change: 'remove' }
  if (hasReference || (isNamed && adding.test(wish))) return { change: 'add' }
  const isLight = findFirst(hours, wish) ?? findFirst(weathers, wish) ?? findFirst(moods, wish)
  const colour = findFirst(colourNames, wish)
  return colour && !isLight && !wish.includes('mode: relight')
    ? { change: 'colour', colour }
    : { change: 'look' }
}
