import { dimmed, light } from '../colour'
import type { Idea } from '../idea'
import { colourNear, nameNear } from '../words/colour-near'
import { type ColourName, colourOf } from '../words/colours'
import { findFirst, type Vocabulary } from '../words/find-words'
import type { Role, Thing } from '../words/subjects'
import type { HairStyle } from './hair'
import type { Hat } from './hats'
import type { Expression } from './head'
import type { Garment, Person } from './person'

interface Costume {
  garment?: Garment
  cloth?: string
  trousers?: string
  hat?: [Hat, string]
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
  robot: { garment: 'armour', cloth: '#b5bcc0', trousers: '#6f777c' },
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

const garmentWords: Vocabulary<Garment> = {
  coat: 'coat|cloak|trench|parka|mantel|manteau|abrigo|cappotto|casaco||コート|外套',
  dress: 'dress.|gown|skirt|kleid.|rock.|robe de|jupe|vestido|falda|vestito|gonna.||ドレス|スカート',
  robe: 'robes?.|kimono|tunic|habit.|kutte|toga|tunica|saio||ローブ|着物',
  jacket:
    'jacket|suit.|uniform|blazer|jacke|anzug|veste|costume-cravate|chaqueta|traje|giacca|completo|jaqueta|terno||ジャケット|スーツ|制服',
  armour: 'armou?r|chain ?mail|rustung|armure|armadura|armatura||鎧',
  shirt:
    'shirt|sweater|hoodie|blouse|vest.|hemd|pullover|chemise|pull.|camisa|sueter|camicia|maglione||シャツ|セーター',
}

const hatWords: Vocabulary<Hat> = {
  beanie: 'beanie|woolen cap|knit cap|mutze|bonnet|gorro.|berretto di lana|gorro||ニット帽',
  brim: 'fedora|wide.?brimmed|cowboy hat|straw hat|brimmed|strohhut|schlapphut|chapeau|sombrero|cappello|chapeu||麦わら|つば',
  top: 'top hat|bowler|zylinder|haut.de.forme|sombrero de copa|cilindro|cartola||シルクハット',
  crown: 'crown|tiara|krone|couronne|corona.|coroa||冠',
  hood: 'hood|kapuze|capuch|cappuccio|capuz||フード',
  space: 'space helmet|raumhelm||宇宙服',
  helmet: 'helmet|helm.|casque|casco|elmo|capacete||兜|ヘルメット',
  cap: 'baseball cap|flat cap|cap.|kappe|casquette|gorra|berretto|bone.||キャップ',
  pointed: 'pointed hat|wizard hat|spitzhut|chapeau pointu|sombrero puntiagudo||とんがり帽',
  captain: 'captain.s hat|peaked cap|kapitansmutze||船長帽',
}

const hairWords: Vocabulary<HairStyle> = {
  bald: 'bald.|shaved head|glatze|kahl|chauve|calv[oa]|careca||禿|スキンヘッド',
  curly: 'curl|afro|frizzy|lock(en|ig)|boucl|rizad|ricci|cachead||巻き毛|カール',
  long: 'long (\\w+ )?hair|long-haired|lange[ns]? (\\w+ )?haar|cheveux longs|pelo largo|capelli lunghi|cabelos? longos?||長い髪|ロングヘア|長髪',
  ponytail:
    'ponytail|braid|pferdeschwanz|zopf|queue de cheval|tresse|coleta|trenza|coda di cavallo|treccia|tranca||ポニーテール|三つ編み',
  bun: 'hair bun|bun.|dutt|chignon|mono alto|crocchia|coque||お団子',
  bob: 'bob cut|bob.|shoulder-length|carre.|media melena|caschetto||ボブ',
  cropped: 'cropped|buzz ?cut|crew cut|very short hair|kurzgeschoren|rasiert|rapado|rasat||坊主|刈り',
  short:
    'short (\\w+ )?hair|kurze[ns]? (\\w+ )?haar|cheveux courts|pelo corto|capelli corti|cabelos? curtos?||短い髪|短髪|ショートヘア',
}

const expressionWords: Vocabulary<Expression> = {
  smile:
    'smil|grin|laugh|happy|joyful|cheerful|friendly|lachel|lach|frohlich|sourire|souri|rire|sonri|feliz|alegre|sorrid|felice|sorri||笑|微笑|嬉し',
  sad: 'sad.|melanchol|crying|tears|lonely|grief|traurig|weint|einsam|triste|pleure|llor|pian[tg]|solitari||悲し|泣|寂し',
  stern:
    'stern|angry|furious|serious|grim|determined|brooding|wutend|zornig|ernst|streng|entschlossen|colere|serieu|enfadad|enojad|seri[oa].|arrabbiat|determinat|zangad||怒|厳し|真剣',
  surprised:
    'surpris|shock|scared|afraid|fear|astonish|uberrascht|erschrocken|angst|surpris|peur|effray|sorprend|asustad|miedo|sorpres|spaventat|paura|surpres|assustad|medo||驚|怯え|怖が',
  calm: 'calm|serene|peaceful|ruhig|calme|tranquil|calm[oa]||穏やか|静かな',
}

const skins = ['#f0c7a9', '#e6b494', '#cf9a78', '#a97a5c', '#83604b', '#624a3c']
const hairs = ['#2a1c15', '#4b2e1d', '#7a4526', '#8f5c38', '#c99a55', '#1a1718', '#6b3420']
const cloths = ['#4f8a88', '#a8473c', '#3f5f8c', '#c08a35', '#5b7a4a', '#7a5585', '#b86a4a', '#55606e']

export const holdingOf = (role: Role): Thing | undefined => costumes[role]?.holds

/** Dresses somebody as the words say, and otherwise as suits the role. */
export function cast(idea: Idea, role: Role): Person {
  const { text, random } = idea
  const pick = <Value>(values: readonly Value[]): Value => values[Math.floor(random() * values.length)]!
  const costume = costumes[role] ?? {}
  const mentions = (pattern: RegExp) => pattern.test(text)
  const female =
    role === 'queen' ||
    role === 'witch' ||
    role === 'dancer' ||
    idea.roles.includes('woman') ||
    mentions(
      /(?<![a-z])(she|her|girl|grandmother|madchen|fille|nina|chica|ragazza|menina|abuela|nonna|oma|grand-?mere)(?![a-z])|女/,
    )
  const male =
    !female &&
    (costume.beard !== undefined ||
      idea.roles.includes('man') ||
      mentions(/(?<![a-z])(he|his|boy|junge|garcon|chico|ragazzo|menino)(?![a-z])|少年|男/))
  const feminine = female || (!male && random() > 0.5)
  const age = idea.roles.includes('child')
    ? 'child'
    : idea.roles.includes('elder') ||
        mentions(
          /(?<![a-z])(old(?! (town|city|quarter|street|house|harbo|castle|tree|book|clock|light|ship|church|bridge|tower|librar|port|stone|wood|map))|elderly|aged|alte[rns]?|vieux|vieille|viej[oa]|anzian[oa]|vecchi[oa]|velh[oa])(?![a-z])|老/,
        )
      ? 'old'
      : 'adult'

  const hairName = nameNear(text, hairThings)
  const hairColour = hairName && (naturalHair[hairName] ? light(naturalHair[hairName]) : colourOf(hairName))
  const style =
    findFirst(hairWords, text) ??
    pick<HairStyle>(
      feminine
        ? ['long', 'bob', 'bun', 'ponytail', 'curly', 'short']
        : ['short', 'cropped', 'short', 'curly'],
    )
  const hat = findFirst(hatWords, text)
  const worn =
    costume.hat && (!hat || hat === costume.hat[0])
      ? { kind: costume.hat[0], colour: light(costume.hat[1]) }
      : undefined
  const garment =
    findFirst(garmentWords, text) ??
    costume.garment ??
    pick<Garment>(feminine ? ['coat', 'dress', 'jacket', 'shirt'] : ['coat', 'jacket', 'shirt'])
  const own = colourNear(
    text,
    /coat|cloak|dress|gown|robe|jacket|suit|uniform|shirt|sweater|kimono|mantel|kleid|jacke|hemd|manteau|veste|chemise|abrigo|vestido|chaqueta|camisa|cappotto|vestito|giacca|camicia|casaco|コート|ドレス|服/,
  )
  const fallback = costume.cloth ? light(costume.cloth) : light(pick(cloths))
  const scarf = mentions(/scarf|shawl|schal|echarpe|bufanda|sciarpa|cachecol|マフラー|スカーフ/)
    ? (colourNear(text, /scarf|shawl|schal|echarpe|bufanda|sciarpa|cachecol|マフラー|スカーフ/) ??
      light('#dd9a2a'))
    : costume.scarf && light(costume.scarf)
  const beardWord = mentions(/beard|bart|barb[ea]|barbu|barbud|髭|ひげ/)
  const moustache = mentions(/m(o)?ustache|schnurrbart|bigote|baffi|bigode|口髭/)
  return {
    isRobot: role === 'robot',
    age,
    build: feminine ? random() * 0.25 : 0.45 + random() * 0.5,
    skin: light(
      mentions(/dark.skinned|black (woman|man|girl|boy)|african/)
        ? pick(skins.slice(3))
        : mentions(/pale|fair.skinned|blass/)
          ? skins[0]!
          : pick(skins.slice(0, 5)),
    ),
    hair: { style, colour: hairColour ?? (age === 'old' ? light('#d6d1c8') : light(pick(hairs))) },
    beard:
      feminine || age === 'child'
        ? undefined
        : beardWord
          ? mentions(/long (\w+ )?beard|langer bart|longue barbe/)
            ? 'long'
            : 'short'
          : moustache
            ? 'moustache'
            : (costume.beard ?? (random() > 0.75 ? 'short' : undefined)),
    glasses:
      costume.glasses ?? mentions(/glasses|spectacles|brille|lunettes|gafas|occhiali|oculos|眼鏡|メガネ/),
    hat:
      worn ??
      (hat
        ? {
            kind: hat,
            colour:
              colourNear(text, /\bhat\b|beanie|hood|cap\b|mutze|chapeau|sombrero|cappello|chapeu|帽/) ??
              dimmed(own ?? fallback, 0.75),
          }
        : undefined),
    garment,
    cloth: own ?? fallback,
    trousers: light(costume.trousers ?? pick(['#3a3733', '#4a3b30', '#2f3846', '#5b5346'])),
    scarf: scarf || undefined,
    cape: mentions(/(?<![a-z])cape|umhang|capa(?![a-z])|mantello|マント/)
      ? (colourNear(text, /cape|umhang|capa|mantello|マント/) ?? light('#8a2a2a'))
      : costume.cape
        ? light(costume.cape)
        : undefined,
    expression:
      findFirst(expressionWords, text) ??
      (idea.moods.includes('dark') || idea.moods.includes('tense')
        ? 'stern'
        : pick<Expression>(['calm', 'smile', 'calm'])),
    eyes:
      colourNear(text, /eyes|eyed|augen|yeux|ojos|occhi|olhos|目|瞳/) ??
      light(pick(['#5a3a20', '#3f6a8a', '#4f7a4a', '#6a5a3a'])),
    look: (random() - 0.5) * 0.7,
    bow: (random() - 0.5) * 0.16,
    gesture: costume.gesture ?? pick<Person['gesture']>(['down', 'down', 'hip']),
    walks:
      garment !== 'dress' &&
      garment !== 'robe' &&
      mentions(/walk|run|stroll|march|geht|lauft|marche|camina|corre|cammina|caminha|anda|歩|走/),
  }
}

const hairThings = /hair|haar|cheveux|pelo|cabello|capelli|cabelo|beard|bart|barbe|髪|ブロンド|blond/

/** Nobody's hair is as red as a letter box. */
const naturalHair: Partial<Record<ColourName, string>> = {
  red: '#74381f',
  orange: '#8f5228',
  yellow: '#c9a05a',
  gold: '#c9a05a',
  brown: '#5a3622',
  black: '#1c1715',
  white: '#ded9cf',
  grey: '#a9a6a0',
}
