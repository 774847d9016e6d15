/*
 * Holds the colours that a text can name: one table gives their values, another the words for them
 * in seven languages. The names of the first table are the type that ties both together, and the
 * functions turn a name into a colour for painting, a glowing light or plain bytes.
 */
import { dimmed, light } from '../colour'
import type { Colour } from '../render/mesh'
import type { Vocabulary } from './find-words'

/**
 * Each value must be "#" and six digits, because the bytes are cut out by position: "#b3262b"
 * gives 179, 38 and 43. A new name here also needs its words in the table below.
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

export type ColourName = keyof typeof values

/**
 * Slashes part the languages, in the same order in every entry, so "verde" stands three times
 * under green. Words for hair and materials count as colours too. The lookaheads in Japanese keep
 * out compounds that merely contain a colour, such as goldfish under gold or green tea under
 * green, and leave the sign for teal to teal.
 */
export const colourNames: Vocabulary<ColourName> = {
  red: 'red, crimson, scarlet, ruby, burgundy / rot, roter, rotes, dunkelrot, purpurrot, weinrot, knallrot / rouge, bordeaux / rojo, roja, carmesí, granate / rosso, rossa, scarlatto / vermelho, vermelha, carmesim / 赤, 紅(?!茶)',
  orange:
    'orange, amber, copper, ginger, red-haired / orange, orangefarben, kupferfarben, rothaarig / orange, orangé, roux., rousse / naranja, anaranjado, pelirrojo, pelirroja / arancione, ambra / laranja, ruivo, ruiva / 橙, オレンジ',
  yellow:
    'yellow, mustard / gelb, senfgelb / jaune / amarillo, amarilla / giallo, gialla / amarelo, amarela / 黄',
  green:
    'green, olive, emerald, moss / grün, dunkelgrün, hellgrün / vert, verte, kaki / verde / verde / verde / 緑(?!茶)',
  teal: 'teal, turquoise, cyan, petrol / türkis, petrolfarben / turquoise, sarcelle / turquesa / turchese / turquesa / 青緑, ターコイズ',
  blue: 'blue, navy, azure, indigo / blau, dunkelblau, hellblau, himmelblau / bleu, bleue, marine / azul / blu., azzurro, azzurra / azul, azuis / 青(?!空|緑), 藍',
  purple:
    'purple, violet, lavender, lilac, magenta / lila, violett / violet, violette, mauve / morado, morada, violeta, púrpura / viola, lilla / roxo, roxa, lilás / 紫',
  pink: 'pink, rose-coloured, rosy / rosa, pink / rose., roses / rosa, rosado, rosada / rosa. / rosa, cor-de-rosa / 桃色, ピンク',
  brown:
    'brown, auburn, chestnut, tan., leather, brunette / braun, braunhaarig / brun, brune, marron, châtain / marrón, castaño, castaña / marrone, castano, castana / marrom, castanho, castanha / 茶色, 褐色',
  black:
    'black, ebony, raven-haired / schwarz, schwarzhaarig / noir, noire / negro, negra / nero, nera / preto, preta, negro, negra / 黒',
  white:
    'white, ivory, cream, linen, snow-white / weiß, weißhaarig / blanc., blancs, blanche / blanco, blanca / bianco, bianca, bianchi, bianche / branco, branca / 白(?!黒)',
  grey: 'grey, gray, ash., grey-haired / grau, grauhaarig / gris, grise / gris / grigio, grigia / cinza, cinzento, cinzenta / 灰',
  gold: "gold, golden, blonde, blond / gold, golden, goldene, blond / en or, d'or, doré, dorée, blond, blonde / oro., dorado, dorada, rubio, rubia / oro., dorato, dorata, biondo, bionda / ouro, dourado, dourada, loiro, loira / 金(?!魚)",
  silver:
    'silver, silvery / silber, silbern, silberne / argent, argenté, argentée / plata, plateado, plateada / argento, argentato / prata, prateado, prateada / 銀(?!河)',
}

export const colourOf = (name: ColourName): Colour => light(values[name])

/** Light of that colour, as bright as a lamp's. */
export function glowOf(name: ColourName): Colour {
  const colour = colourOf(name)
  // Dividing by the largest part brings that part to 1 and keeps the hue: 0.2, 0.1 and 0.4 become
  // 0.5, 0.25 and 1. A colour needs one part above zero for this.
  return dimmed(colour, 1 / Math.max(...colour))
}

/** As it is written in a picture's file: red, green and blue from 0 to 255. */
export const bytesOfColour = (name: ColourName): number[] =>
  [1, 3, 5].map((place) => Number.parseInt(values[name].slice(place, place + 2), 16))
