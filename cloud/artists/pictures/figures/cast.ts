/*
 * Decides how one person in a picture looks, from the words of the wish, the notes about them, an
 * earlier picture and the costume of their calling. `cast` asks these sources trait by trait, and
 * the first that answers wins. The small functions below it each read one trait out of text and
 * give undefined or a usual value when the words say nothing. What stays open is filled in two
 * ways: lasting traits from a hash of who they are, passing ones such as gesture from the idea's
 * random source. Casting can advance that source, so the order in which people are cast matters.
 */
import { hash, type Random } from '@/cloud/artists/random'
import { dimmed, light } from '../colour'
import type { Idea } from '../idea'
import type { Known } from '../known'
import type { Colour } from '../render/mesh'
import { yearsOf } from '../words/ages'
import { colourAt, colourNear, dyed, nameNear } from '../words/colour-near'
import { type ColourName, colourNames, colourOf } from '../words/colours'
import { findAll, findFirst, plainText } from '../words/find-words'
import {
  ageWords,
  expressionWords,
  type Feature,
  featureWords,
  garmentWords,
  genderWords,
  hairWords,
  hatWords,
  skinWords,
  strangeSkins,
} from '../words/looks'
import { nounsOf } from '../words/nouns'
import type { Who } from '../words/people'
import { type Role, roles, type Thing } from '../words/subjects'
import type { HairStyle } from './hair'
import type { Hat } from './hats'
import type { Expression } from './head'
import type { Look } from './look'
import { type Accessory, type Garment, type Person, usualShoes } from './person'

interface Costume {
  garment?: Garment
  skin?: string
  head?: Person['head']
  cloth?: string
  trousers?: string
  hat?: [Hat, string]
  /**
   * Also serves as a clue: a calling with a beard counts as grown up in `ageOf`, and as male in
   * `isFeminine` when nothing else tells.
   */
  beard?: Person['beard']
  scarf?: string
  cape?: string
  glasses?: boolean
  gesture?: Person['gesture']
  /** What is in the hand when the words name nothing else. */
  holds?: Thing
}

const costumes: Partial<Record<Role, Costume>> = {
  captain: { garment: 'jacket', cloth: '#1f2f50', hat: ['captain', '#1f2f50'], beard: 'short' },
  sailor: { garment: 'jacket', cloth: '#d3a02c', hat: ['beanie', '#2c3f58'], beard: 'short' },
  knight: { garment: 'armour', cloth: '#a7adb5', cape: '#7f2328', holds: 'sword' },
  servant: { garment: 'shirt', cloth: '#efeae0', trousers: '#23232a' },
  hunter: { garment: 'jacket', cloth: '#5d6b3c', hat: ['brim', '#4a3b28'], trousers: '#4a3b30' },
  robot: { garment: 'armour', cloth: '#b5bcc0', trousers: '#6f777c', head: 'robot' },
  skeleton: { garment: 'robe', cloth: '#3d3640', hat: ['hood', '#2c2730'], skin: '#e3dac3', head: 'skull' },
  goblin: { garment: 'shirt', cloth: '#7a5230', skin: '#6d8f46' },
  demon: { garment: 'robe', cloth: '#2b2330', hat: ['horns', '#3a2a22'], skin: '#a8402f' },
  wizard: { garment: 'robe', cloth: '#3b4a86', hat: ['pointed', '#3b4a86'], beard: 'long' },
  witch: { garment: 'robe', cloth: '#3a2a4d', hat: ['pointed', '#2b2038'] },
  queen: { garment: 'dress', cloth: '#8a2f4c', hat: ['crown', '#e0b040'], cape: '#5a2a6a' },
  king: { garment: 'robe', cloth: '#7a2430', hat: ['crown', '#e0b040'], beard: 'short', cape: '#3c2a5a' },
  detective: { garment: 'coat', cloth: '#a3865c', hat: ['brim', '#4a3c30'] },
  monk: { garment: 'robe', cloth: '#8a5a34', hat: ['hood', '#7a4f2e'] },
  farmer: { garment: 'shirt', cloth: '#a34a38', hat: ['brim', '#c9a862'] },
  soldier: { garment: 'coat', cloth: '#56614a', hat: ['helmet', '#56614a'] },
  scientist: { garment: 'coat', cloth: '#e6e3da', glasses: true },
  thief: { garment: 'coat', cloth: '#34343f', hat: ['hood', '#2d2d38'] },
  astronaut: { garment: 'jacket', cloth: '#e4e4e2', trousers: '#d6d6d4', hat: ['space', '#e4e4e0'] },
  dancer: { garment: 'dress', cloth: '#c0475c', gesture: 'raises' },
  artist: { garment: 'coat', cloth: '#4f8a88', scarf: '#dd9a2a' },
  ghost: { garment: 'robe', cloth: '#dfe6ee', hat: ['hood', '#d3dbe6'] },
}

const belowTie = (garment: Garment) => (garment === 'shirt' ? '#e6e3da' : '#2f3846')
/**
 * Runs from light to dark, and `cast` relies on that order. Fair hair allows only the first three,
 * a place after the third brings dark hair, and the sixth is reached only through a word for dark
 * skin.
 */
const skins = ['#f0c7a9', '#e6b494', '#cf9a78', '#a97a5c', '#83604b', '#624a3c']
const skinOf = { fair: '#f0c7a9', olive: '#cf9a78', brown: '#a97a5c', dark: '#624a3c' }
const hairs = ['#2a1c15', '#4b2e1d', '#7a4526', '#8f5c38', '#c99a55', '#1a1718', '#6b3420']
const darkHairs = ['#2a1c15', '#1a1718', '#33211a']
const cloths = ['#4f8a88', '#a8473c', '#3f5f8c', '#c08a35', '#5b7a4a', '#7a5585', '#b86a4a', '#55606e']

export const holdingOf = (role: Role): Thing | undefined => costumes[role]?.holds

/**
 * Callings in neither set, such as knight or captain, leave the question to the later clues in
 * `isFeminine`.
 */
const women = new Set<Role>(['queen', 'witch', 'dancer', 'woman'])
const men = new Set<Role>(['king', 'wizard', 'man'])

/**
 * Dresses somebody as the wish says, then as is noted of them, then as on the picture that stands for them, then as suits
 * their calling. What is open even then follows from who they are, or from chance for somebody without a name. Of several who are alike, `number` tells which one it is.
 */
export function cast({ callings, told, known }: Who, idea: Idea, number = 0): Person {
  // Only the first calling dresses them. The others are still searched below for a skin or head of
  // their own.
  const [role = 'person'] = callings
  const costume = costumes[role] ?? {}
  // A goblin who sells potions is still green.
  const being = callings.map((calling) => costumes[calling]).find((one) => one?.skin ?? one?.head)
  const fact = (name: Exclude<keyof Known, 'look' | 'tints' | 'site'>) =>
    plainText(String(known?.[name] ?? ''))
  const story = fact('told')
  // A known person hangs on the id alone, so the wording of a wish can't change what is chosen for
  // them. A stranger takes a draw from the idea, so casting the same one twice may give two
  // different people.
  const own = known ? known.id : `${idea.text}${Math.floor(idea.random() * 1e9)}`
  // The same person, number and trait give the same value each time. Renaming a trait or changing
  // the length of its list therefore alters people who have been drawn before. A value listed
  // twice is twice as likely, as "long" is in the hair styles. The list must not be empty.
  const choose = <Value>(trait: string, values: readonly Value[]): Value =>
    values[hash(`${own} ${number} ${trait}`) % values.length]!
  const share = (trait: string) => (hash(`${own} ${number} ${trait}`) % 1000) / 1000
  const mentions = (feature: Feature, ...texts: string[]) =>
    texts.some((text) => findFirst({ [feature]: featureWords[feature] }, text) !== undefined)

  const seen = known?.look
  // "Yann as a knight" wears armour.
  const isDressedUp = findAll(roles, told).some(
    ({ meaning }) =>
      costumes[meaning]?.garment &&
      !findFirst({ [meaning]: roles[meaning] }, `${fact('occupation')}\n${story}`),
  )
  // From here on, `seen` answers for the body and `worn` for the clothes. Reading clothes from
  // `seen` would keep the old ones on somebody who is dressed up.
  const worn = isDressedUp ? undefined : seen
  const tints = known?.tints
  const wornTints = isDressedUp ? undefined : tints

  // The first two of a family are its parents.
  const isChild = number > 1 && /(?<![a-z])famil|家族/.test(told)
  // Turns a first word such as "nine" into a number. If it isn't one, the whole note is kept, so
  // that `ageOf` can still look for words like "old" in it.
  const years = yearsOf(fact('age').split(/[ ,.]/)[0]!) ?? fact('age')
  const age = isChild
    ? 'child'
    : ageOf([told, String(years), fact('occupation')], callings, costume.beard !== undefined, story, seen)
  const feminine =
    isFeminine({
      callings,
      told,
      gender: fact('gender'),
      story: known ? story : storyBeside(idea),
      beard: costume.beard,
    }) ?? share('sex') > 0.5
  // In a couple or a family, they aren't all alike.
  const isWoman = role === 'person' && number > 0 && !known ? number % 2 === (feminine ? 0 : 1) : feminine

  // "Long and auburn, under a cap" is said of hair.
  const ownHair = fact('hair').replace(/^[^,.;\n]+/, '$& hair')
  // The first text that speaks of hair supplies the style, unless the wish names one. The story is
  // left out when there is an earlier picture, which then decides instead.
  const hairTexts = [told, ownHair, seen ? '' : story]
  const hairText = hairTexts.find((text) => mentions('hair', text) || findFirst(hairWords, text)) ?? ''
  const hairName =
    nameNear(told, featureWords.hair) ??
    nameNear(told, featureWords.beard) ??
    findFirst(colourNames, fact('hair')) ??
    nameNear(hairText, featureWords.hair)
  // Common hair colours are swapped for natural shades, so "red" becomes a brownish #8a3a1c. A
  // colour without such a shade, like blue, is used as it is.
  const hairColour = hairName
    ? naturalHair[hairName]
      ? light(naturalHair[hairName])
      : colourOf(hairName)
    : (seen?.hair.colour ?? tints?.hair)
  const style =
    findFirst(hairWords, told) ??
    findFirst(hairWords, hairText) ??
    seen?.hair.style ??
    choose<HairStyle>(
      'hair style',
      isWoman
        ? age === 'old'
          ? ['bun', 'curly', 'bob']
          : ['long', 'bob', 'long', 'curly']
        : age === 'old'
          ? ['short', 'bald', 'short']
          : ['short', 'curly', 'short'],
    )

  const clothes = fact('clothes')
  /** The colour of something that they have on, where they do. */
  const coloured = (feature: Accessory, usual: string): Colour | undefined => {
    // Once the words mention the thing, they settle it: without a colour beside it, it gets the
    // usual one, even if the earlier picture showed another. Only when they are silent does `worn`
    // answer.
    const text = [told, clothes].find((text) => mentions(feature, text))
    return text ? (colourNear(text, featureWords[feature]) ?? light(usual)) : worn?.[feature]
  }
  const hasTie = mentions('tie', told, clothes)
  const garmentIn = (text: string) => findFirst(garmentWords, text)
  // The wish comes before the notes, then the earlier picture, then the calling. A tie or an apron
  // implies a shirt only if none of these names a garment.
  const garment =
    garmentIn(told) ??
    garmentIn(clothes) ??
    worn?.garment ??
    costume.garment ??
    (hasTie || mentions('apron', told, clothes) ? 'shirt' : undefined) ??
    choose<Garment>('garment', isWoman ? ['dress', 'coat', 'dress', 'jacket'] : ['coat', 'jacket', 'shirt'])
  // Catches "in red" or "dressed in dark blue", where no garment is named. The word caught may be
  // no colour at all, as in "in rain", and then `colourOfWord` finds nothing and the next source
  // is asked.
  const inColour =
    /(?<![a-z])(?:dressed |clad |wearing |all )?(?:in|ganz in|en|vestid[oa] de|vestit[oa] di|de) ((?:dark |light )?[a-z]+)(?= *(?:$|[,.;\n]|and |with |on |at |in ))/.exec(
      told,
    )
  const cloth =
    colourNear(told, garmentWords[garment]) ??
    (inColour ? colourOfWord(inColour[1] ?? '') : undefined) ??
    colourNear(clothes, garmentWords[garment]) ??
    (isOfAccessory(clothes) ? undefined : colourOfWord(clothes)) ??
    worn?.cloth ??
    wornTints?.cloth ??
    light(costume.cloth ?? (hasTie ? belowTie(garment) : choose('cloth', cloths)))

  // The hair note is searched too, since a cap may be mentioned there.
  const hat = findFirst(hatWords, told) ?? findFirst(hatWords, `${fact('hair')}\n${clothes}`)
  // With an earlier picture its answer stands, even if that is no beard. Otherwise chance gives
  // one to about 70 in 100 old people and 25 in 100 others, before women and the young are sorted
  // out below.
  const beard = beardOf(
    [told, fact('hair'), story],
    seen
      ? seen.beard
      : (costume.beard ?? (share('beard') > (age === 'old' ? 0.3 : 0.75) ? 'short' : undefined)),
  )
  const isTeenager = (yearsIn(String(years)) ?? 18) < 18
  const skin =
    findFirst(skinWords, told) ??
    skinOfCalling(told) ??
    findFirst(skinWords, `${fact('skin')} skin\n${fact('skin')}`) ??
    skinOfCalling(fact('occupation'))
  const strange = [nameNear(told, featureWords.skin), findFirst(colourNames, fact('skin'))].find(
    (name) => name && strangeSkins.has(name),
  )
  const isFairHaired = hairName && fairHair.has(hairName)
  const skinTone = being?.skin ?? (skin ? skinOf[skin] : choose('skin', skins.slice(0, isFairHaired ? 3 : 5)))
  // An unusual colour such as green comes first, then the skin of a being or one told in words,
  // then the earlier picture, and chance last.
  const skinColour = strange
    ? dyed(strange)
    : being?.skin || skin
      ? light(skinTone)
      : (seen?.skin ?? tints?.skin ?? light(skinTone))
  const isDark = skins.indexOf(skinTone) > 2
  // The draws below happen in the order of the properties, and an expression told in the wish
  // saves one. Moving a property that draws changes the figure for the same seed.
  const { random } = idea
  // A hat of another kind than the costume's takes its colour from the words, or else a darker
  // shade of the cloth. In the remaining cases the earlier picture decides, even if it shows a
  // bare head, and the costume's hat serves only when there is no such picture. A beard found
  // above is dropped for women, children and teenagers.
  return {
    head: being?.head,
    age,
    build: buildOf(
      `${told}\n${fact('build')}`,
      seen?.build ?? (isWoman ? share('build') * 0.25 : 0.45 + share('build') * 0.5),
    ),
    skin: skinColour,
    hair: {
      style,
      colour:
        hairColour ?? light(age === 'old' ? '#d6d1c8' : choose('hair colour', isDark ? darkHairs : hairs)),
    },
    beard: isWoman || age === 'child' || isTeenager ? undefined : beard,
    glasses: costume.glasses || seen?.glasses || mentions('glasses', told, clothes, story),
    hat:
      hat && hat !== costume.hat?.[0]
        ? {
            kind: hat,
            colour:
              colourNear(told, featureWords.hat) ??
              colourNear(clothes, featureWords.hat) ??
              dimmed(cloth, 0.75),
          }
        : worn
          ? worn.hat
          : costume.hat && {
              kind: costume.hat[0],
              colour: colourNear(told, featureWords.hat) ?? light(costume.hat[1]),
            },
    garment,
    cloth: visibleOn(skinColour, cloth),
    trousers:
      colourNear(told, featureWords.trousers) ??
      worn?.trousers ??
      wornTints?.trousers ??
      light(costume.trousers ?? choose('trousers', ['#3a3733', '#4a3b30', '#2f3846', '#5b5346'])),
    scarf: coloured('scarf', '#dd9a2a') ?? (costume.scarf ? light(costume.scarf) : undefined),
    cape: coloured('cape', '#8a2a2a') ?? (costume.cape ? light(costume.cape) : undefined),
    apron: coloured('apron', '#e4ddcf'),
    tie: coloured('tie', '#7f2328'),
    gloves: coloured('gloves', '#4a3324'),
    shoes: coloured('shoes', usualShoes),
    expression:
      findFirst(expressionWords, told) ??
      (idea.moods.includes('dark') || idea.moods.includes('tense')
        ? 'stern'
        : pickFrom<Expression>(random, ['calm', 'smile', 'calm'])),
    eyes:
      colourNear(told, featureWords.eyes) ??
      colourOfWord(fact('eyes')) ??
      seen?.eyes ??
      light(choose('eyes', ['#5a3a20', '#3f6a8a', '#4f7a4a', '#6a5a3a'])),
    look: (random() - 0.5) * 0.7,
    bow: (random() - 0.5) * 0.16,
    gesture: costume.gesture ?? pickFrom<Person['gesture']>(random, ['down', 'down', 'hip']),
    pose: 'stands',
  }
}

/** "A Black judge" and "une juge noire" tell of skin, but "a black-haired judge" doesn't, and black knights wear it. */
function skinOfCalling(text: string): keyof typeof skinOf | undefined {
  // Cuts out pairs such as "black-haired" first, so that their colour can't be taken for that of
  // the calling beside them.
  const plain = text.replace(/(?<![a-z])[a-z]+[ -][a-z]+ed(?![a-z])/g, ' ')
  const noun = nounsOf(plain).find(({ kind }) => kind === 'role')
  if (noun?.kind !== 'role' || costumes[noun.what]?.garment === 'armour') return undefined
  const colour = colourAt(plain, noun)
  return colour === 'black' ? 'dark' : colour === 'white' ? 'fair' : undefined
}

/** On skin of nearly its colour, a leather apron would look like no clothes at all. */
function visibleOn(skin: Colour, cloth: Colour): Colour {
  // Compares the channels after a power of 0.45, close to how a screen encodes light. Channels of
  // 0.5 and 0.4 become 0.73 and 0.66, and three such gaps add up to about 0.21, enough to keep the
  // cloth. Equal colours give 0, and the cloth is dimmed.
  const difference = cloth.reduce((sum, part, at) => sum + Math.abs(part ** 0.45 - skin[at]! ** 0.45), 0)
  return difference > 0.18 ? cloth : dimmed(cloth, 0.3)
}

/**
 * Unlike `choose`, this advances the random source, so the result may change from one picture of
 * somebody to the next.
 */
const pickFrom = <Value>(random: Random, values: readonly Value[]): Value =>
  values[Math.floor(random() * values.length)]!

const accessories = ['scarf', 'cape', 'apron', 'tie', 'gloves', 'shoes', 'hat'] as const

/** "A red apron" says nothing of what is worn below it. */
function isOfAccessory(clothes: string): boolean {
  // If the first colour named is the one nearest to an accessory, it belongs to that and not to
  // the garment. Clothes without a colour give false.
  const first = findFirst(colourNames, clothes)
  return accessories.some((feature) => first && nameNear(clothes, featureWords[feature]) === first)
}

function colourOfWord(text: string) {
  const name = findFirst(colourNames, text)
  return name && dyed(name)
}

function ageOf(
  texts: readonly string[],
  callings: readonly Role[],
  isGrown: boolean,
  story: string,
  seen?: Look,
): Person['age'] {
  // The order of the texts is their rank, and within one a number goes before a word: 13 is a
  // child, 14 an adult and 60 old.
  for (const text of texts) {
    const years = yearsIn(text)
    if (years !== undefined) return years < 14 ? 'child' : years >= 60 ? 'old' : 'adult'
    const found = findAll(ageWords, text).map(({ meaning }) => meaning)
    // "A young girl" is a child.
    if (found[0] === 'young') return found.includes('child') ? 'child' : 'adult'
    if (found[0]) return found[0]
  }
  if (seen) return seen.age
  if (callings.includes('child')) return 'child'
  if (callings.includes('elder')) return 'old'
  // Only the first sixty characters count, and only up to a full stop, so a child who turns up
  // later in the story doesn't make this person one.
  return !isGrown && /^[^.]{0,60}(?<![a-z])(?:boy|girl|child)(?![a-z])/.test(story) ? 'child' : 'adult'
}

/** "34", "a boy of seven", "72 Jahre". Only where an age is noted, a number alone is one: "Elf" is somebody else. */
function yearsIn(text: string): number | undefined {
  // The digits must be followed by the end, a comma, a full stop or a word for years. A year such
  // as 1920 has four digits and never matches.
  const digits = /(?<!\d)\d{1,3}(?=$|,|\.| ?(?:years?|jahre|ans|anos|anni)(?![a-z]))/.exec(text)
  const [, word = ''] = /(?:aged? |(?:boy|girl|child) of )([a-z-]+)(?= ?(?:$|years?|,|\.))/.exec(text) ?? []
  return yearsOf(digits?.[0] ?? word)
}

/** Whoever is still being written has no record yet, but their name and story come along with the wish. */
function storyBeside({ text, wish, people }: Idea): string {
  // Relies on the text starting with the wish, followed by a single separator and then the story.
  const story = text.slice(wish.length + 1)
  const [name = ''] = story.split(/[.\n]/)
  const isNamed = name.split(' ').some((word) => word.length > 3 && wish.includes(word))
  // With several people in the wish, the pronouns of the story couldn't be assigned to one of
  // them.
  return people.length === 1 && isNamed ? story : ''
}

interface Clues extends Pick<Who, 'callings' | 'told'> {
  gender: string
  story: string
  beard: Person['beard']
}

/**
 * Asks the callings, then the noted gender, the wish, the pronouns of the story and last the
 * costume's beard. Undefined means that no clue was found, and `cast` then leaves it to chance.
 */
function isFeminine({ callings, told, gender, story, beard }: Clues): boolean | undefined {
  if (callings.some((role) => women.has(role))) return true
  if (callings.some((role) => men.has(role))) return false
  const said = findFirst(genderWords, gender) ?? findFirst(genderWords, told)
  if (said) return said === 'female'
  const pronouns = (pattern: RegExp) => story.match(pattern)?.length ?? 0
  // Counts pronouns, so "she" and "her" against one "him" gives 1 and a woman. Equal counts, also
  // none at all, decide nothing. 彼女 contains 彼, which is why the second pattern excludes it before
  // 女.
  const difference =
    pronouns(/(?<![a-z])(?:she|hers?|sie|ihre?[mnrs]?|elle|ella|lei|ela)(?![a-z])|彼女/g) -
    pronouns(/(?<![a-z])(?:he|his|him|er|seine?[mnrs]?|ihm|lui|ele)(?![a-z])|彼(?!女)/g)
  if (difference !== 0) return difference > 0
  return beard === undefined ? undefined : false
}

function beardOf(texts: readonly string[], usual: Person['beard']): Person['beard'] {
  // The earliest text with a hit decides, so a moustache in the wish goes before a beard in the
  // story.
  const [found] = texts.flatMap((text) => {
    const { longBeard, moustache, beard } = featureWords
    return findAll({ longBeard, moustache, beard }, text).map(({ meaning }) => meaning)
  })
  if (found === 'longBeard') return 'long'
  // A wizard's own beard is longer than "bearded" says.
  return found === 'beard' ? (usual ?? 'short') : (found ?? usual)
}

/**
 * Chance stays between 0 and 0.25 for women and between 0.45 and 0.95 for men. Words of weight are
 * tested first and win if both kinds occur. The words are spelt without accents, as in "kraftig",
 * so the text has to be folded that way beforehand.
 */
function buildOf(text: string, usual: number): number {
  if (
    /(?<![a-z])(?:fat|heavy|stout|burly|broad|muscular|stocky|chubby|plump|dick|kraftig|gros|grosse|gordo|gorda|grasso|robust[oa]?)(?![a-z])/.test(
      text,
    )
  )
    return 1.3
  return /(?<![a-z])(?:thin|slim|slender|skinny|lean|lanky|dunn|schlank|mince|maigre|delgad[oa]|magr[oa]|snello)(?![a-z])/.test(
    text,
  )
    ? 0.05
    : usual
}

/** Red and blonde hair seldom goes with dark skin, so that isn't left to chance. */
const fairHair = new Set<ColourName>(['red', 'orange', 'yellow', 'gold'])

/** Nobody's hair is as red as a letter box. */
const naturalHair: Partial<Record<ColourName, string>> = {
  red: '#8a3a1c',
  orange: '#a5592a',
  yellow: '#c9a05a',
  gold: '#c9a05a',
  brown: '#5a3622',
  black: '#1c1715',
  white: '#ded9cf',
  grey: '#a9a6a0',
}
