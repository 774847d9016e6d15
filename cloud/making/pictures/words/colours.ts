/*
 * Ties a set of colour names to one table of hex values and to the words that speak of them in
 * several languages. A text searched with the word table through findAll or findFirst yields a
 * name. That name then leads to a Colour for the renderer by colourOf, or to three plain numbers
 * by bytesOfColour. Both read the same hex table, so a changed shade reaches the two of them
 * together.
 */
import { light } from '../colour'
import type { Colour } from '../render/mesh'
import type { Vocabulary } from './find-words'

/**
 * Write a value as a hash and six hex digits, since bytesOfColour cuts pairs at places 1, 3 and 5.
 * The red '#b3262b' gives b3, 26 and 2b, thus 179, 38 and 43. The short form with three digits
 * would leave nothing at place 5, and parseInt would return NaN.
 */
const values = {
  red: '#b3262b',
  orange: '#d9731f',
  yellow: '#dfae2b',
  green: '#3d7a45',
  teal: '#3f8886',
  blue: '#2f5f9e',
  purple: '#6a4394',
  pink: '#d4748f',
  brown: '#70492c',
  black: '#23232a',
  white: '#e9e5db',
  grey: '#85898f',
  gold: '#cf9b35',
  silver: '#b7bdc6',
}

/**
 * Drawn from the keys of the hex table, so a colour added there makes the compiler ask for its row
 * in colourNames as well.
 */
export type ColourName = keyof typeof values

/**
 * Row order settles ties, because findAll sorts by place and the sort is stable. In "青緑" the teal
 * row matches at 0, and so does the blue row through its "青". Teal stands before blue here, so
 * findFirst answers teal; with the two rows swapped it would answer blue. The stops matter too:
 * "tan." leaves "tank" alone, and "vert." leaves "vertical" alone.
 */
export const colourNames: Vocabulary<ColourName> = {
  red: 'red.|crimson|scarlet|ruby|rote?[nrs]?.|rouge|roj[oa]|ross[oa].|vermelh||赤|紅',
  orange: 'orange|amber|copper|kupfer|naranja|arancion|laranja||橙|オレンジ',
  yellow: 'yellow|mustard|gelb|jaune|amarill|giall|amarel||黄',
  green: 'green|olive|emerald|moss|grun|vert.|verte.|verde||緑',
  teal: 'teal|turquoise|cyan|petrol|turkis|sarcelle|turquesa|turchese||青緑|ターコイズ',
  blue: 'blue|navy|azure|indigo|blau|bleu|azul|blu.|azzurr||青|藍',
  purple: 'purple|violet|lavender|lilac|magenta|lila|violett|violet|morad|viola.|rox[oa]||紫',
  pink: 'pink|rosa|rose-|rosy||桃色|ピンク',
  brown: 'brown|auburn|chestnut|tan.|leather|braun|brun|marron|castan|marrone||茶色|褐色',
  black: 'black|ebony|raven-haired|schwarze?|noire?.|negr[oa]|ner[oa].|pret[oa].||黒',
  white: 'white|ivory|cream|pale|weisse?|blanche?.|blanc[oa]|bianc[oa]|branc[oa]||白',
  grey: 'gr[ea]y|ash.|graue?|gris.|grigi|cinz||灰',
  gold: 'gold|blond|dore|dorad|dourad|dorat||金',
  silver: 'silver|silber|argent|plata|platead|prata||銀',
}

/**
 * Hands the hex text to light and returns a Colour of the mesh kind, whereas bytesOfColour parses
 * the same text into numbers without going through light.
 */
export const colourOf = (name: ColourName): Colour => light(values[name])

/** As it is written in a picture's file: red, green and blue from 0 to 255. */
export const bytesOfColour = (name: ColourName): number[] =>
  [1, 3, 5].map((place) => Number.parseInt(values[name].slice(place, place + 2), 16))
