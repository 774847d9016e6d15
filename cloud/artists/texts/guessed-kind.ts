/*
 * Guesses from the wording of a wish whether it asks for a world, person, place or item, and
 * whether a person is female or male. The kind is decided by which sort of word comes first, with
 * an exception for people named after a place or thing.
 */
import { unlistedPeople } from '../pictures/words/callings'
import { findAll, plainText, type Vocabulary } from '../pictures/words/find-words'
import { landmarks, settings } from '../pictures/words/settings'
import { roles, things } from '../pictures/words/subjects'
import { type EntityKind, type KnownWorld, mentionedIn } from './known-world'

/** Places where people work or sell have names in all languages, more than any list holds. */
const shops = '[a-z]*(?:backerei|wirtschaft|erie|eria|aria)|inn.|shops?.|pub.'

/** What a wish names first: "an inn where a captain waits" is a place. */
export function kindGuessed(
  wish: string,
  { name, people }: KnownWorld,
  otherwise: EntityKind = 'character',
): EntityKind {
  // A world without a name has to be described itself before anything in it.
  if (!name) return 'universe'
  if (mentionedIn(wish.split(/\s+/).slice(0, 3).join(' '), people, true).length > 0) return 'character'
  const plain = plainText(wish)
  // Math.min of nothing is Infinity, so a kind that isn't found sorts behind those that are.
  const first = (...vocabularies: Vocabulary<string>[]) =>
    Math.min(...vocabularies.flatMap((vocabulary) => findAll(vocabulary, plain).map(({ at }) => at)))
  const found = [
    { kind: 'place' as const, at: first(settings, landmarks, { shops }) },
    {
      kind: 'character' as const,
      at: Math.min(first(roles), ...unlistedPeople(plain, []).map(({ at }) => at)),
    },
    { kind: 'item' as const, at: first(things) },
  ].sort((a, b) => a.at - b.at)
  // A lighthouse keeper is no lighthouse.
  const [one, next] = found
  // In "a lighthouse keeper" the place is at 2 and the person at 13, within the 14 characters, so
  // the person wins. In "an inn where a captain waits" they are at 3 and 15, but "where" right
  // after the inn keeps it a place.
  if (
    next?.kind === 'character' &&
    one &&
    next.at < one.at + 14 &&
    !/^\S+ (?:with|where|of|for|by|in|at) /.test(plain.slice(one.at))
  )
    return 'character'
  return one && one.at < Infinity ? one.kind : otherwise
}

/**
 * Letters on either side rule out a match, so "woman" doesn't count as "man" below. The Japanese
 * signs match anywhere, as no spaces set them apart.
 */
const women =
  /(?<!\p{L})(?:wom[ae]n|girl|lady|queen|princess|mother|daughter|sister|aunt|grandmother|witch|she|her|frau|mädchen|königin|mutter|tochter|schwester|hexe|\p{Lu}\p{Ll}{3,}(?:er|eur|ist|ent|and)in|mujer|chica|niña|reina|madre|hija|hermana|bruja|femme|fille|reine|mère|sœur|sorcière|donna|ragazza|regina|figlia|sorella|strega|mulher|menina|rainha|mãe|filha|irmã)(?!\p{L})|女|娘|姫|母/iu
const men =
  /(?<!\p{L})(?:m[ae]n|boy|lord|king|prince|father|son|brother|uncle|grandfather|wizard|he|his|mann|junge|könig|vater|sohn|bruder|zauberer|hombre|chico|niño|rey|padre|hijo|hermano|homme|garçon|roi|père|fils|frère|uomo|ragazzo|re|figlio|fratello|homem|menino|rei|pai|filho|irmão)(?!\p{L})|男|少年|王|父/iu

/**
 * Female words are tested first and win where both occur: "a queen and her son" gives 'female'.
 */
export const genderIn = (wish: string) => (women.test(wish) ? 'female' : men.test(wish) ? 'male' : undefined)
