/*
 * Sorts the words of a wish about a picture into verbs, sides, retouches, lights, covers and
 * parts. The tables hold no logic: find-words.ts turns their entries into patterns for plain text,
 * which has small letters and no accents. The tables before the last hold beginnings, which go
 * into the pattern as they stand, so an accent there would find nothing: "lösch" has to be written
 * "losch". The last table lists whole words by language; these are folded on the way and may keep
 * their accents.
 */
import type { Vocabulary } from './find-words'

/** What people ask to have done with a picture. "Tove turns around" only tells what it shows. */
export type EditVerb = 'remove' | 'replace' | 'add' | 'extend' | 'make'
/**
 * Verbs may overlap, because matches are sorted by place and then by length. In "turn it into a
 * cat", "replace" matches 0 to 12 and "make" only 0 to 4, so "replace" comes first. The full stop
 * in "turn." keeps "turning" out, while "ersetz" without one also finds "ersetzen".
 */
export const editVerbs: Vocabulary<EditVerb> = {
  remove:
    'remove.|erase.|delete.|get rid|take (?:away|out|off)|clean up|entfern|losch|weg mit|raume |supprim|enlev|effac|elimin|borra|quita|rimuov|cancell|togli|apag|remova||削除|取り除|消し|消す|なくし',
  replace:
    'replace.|swap.|turn (?:it|this|them) into|ersetz|tausch|remplac|reemplaz|sustitu|sostitu|substitu|troca|troque||置き換|差し替',
  add: 'add.|adds.|put.|insert.|give.|place (?:an?|the|her|him|it|them).|fuge.|setz|stelle?.|lege?.|gib.|ajout|mets.|donne|anad|agreg|pon.|ponle|dale.|aggiung|metti|dagli|adicion|acrescent|coloque|coloca||追加|加え|足し|置い|つけて|かぶせ',
  extend:
    'extend.|expand.|widen.|zoom out|uncrop|outpaint|mode: outpaint|erweiter|verbreiter|etend|elargi|agrandi|ampli|extiend|ensanch|estend|allarg|alarg|more (?:sky|floor|ground|space)|mehr (?:himmel|boden|platz)|plus de (?:ciel|sol)|mas (?:cielo|suelo)|piu cielo|mais ceu||広げ|拡張',
  make: 'make.|change.|turn.|colou?r.|paint.|dye.|mach|andere|farb|verwand|lass|rend|fais|chang|colori|teins|peins|haz|cambia|pinta|tin[eg]|colorea|fai.|trasforma|dipingi|colora|faca|mude|muda|deix|pinte|keep.|let.||にして|くして|変え|塗|染め',
}

/** To which sides a picture grows. */
export type Side = 'up' | 'down' | 'left' | 'right'
/**
 * Sky counts as up and floor or ground as down, so "more sky" alone gives both a verb, "extend",
 * and a side. "haut." ends there, which keeps "hauteur" from meaning up.
 */
export const sides: Vocabulary<Side> = {
  up: 'up.|upwards?.|above|top.|sky|himmel|oben|haut.|ciel|arriba|cielo|alto.|cima|ceu.||上|空',
  down: 'down|below|bottom|floor|ground|boden|unten|bas.|sol.|abajo|suelo|basso|pavimento|baixo|chao||下|床|地面',
  left: 'left|links|gauche|izquierd|sinistr|esquerd||左',
  right: 'right|rechts|droite|derech|destr|direit||右',
}

/** What a darkroom does to a whole picture, or to a part of it. */
export type Retouch =
  | 'darker'
  | 'brighter'
  | 'warmer'
  | 'cooler'
  | 'dramatic'
  | 'detailed'
  | 'soft'
  | 'vivid'
  | 'highlight'
/**
 * No letter may stand before a beginning. So "unscharfer" is only "soft", although it contains the
 * "scharfer" of "detailed", and "highlight" doesn't count as light. "Light" alone makes nothing
 * brighter either: it takes "lighter" or "lighten".
 */
export const retouches: Vocabulary<Retouch> = {
  darker: 'dark|gloom|dunkl|duster|sombre|oscur|cup[oa].|escur|sombri||暗',
  brighter:
    'bright|light(?:er|en)|heller|aufhell|eclairc|plus (?:clair|lumineu)|mas (?:clar|luminos)|aclar|piu (?:chiar|luminos)|mais clar|clare||明る',
  warmer: 'warm|chaud|calid|cald[oa]|quente||暖か|温か',
  cooler: 'cool|cold|kuhl|kalt|froid|fri[oa].|fredd[oa]||冷た|寒',
  dramatic: 'dramat|drammat|spectacul|contrast|kontrast||ドラマ|劇的|コントラスト',
  detailed: 'detail|sharp|crisp|scharfer|nettet|detalle|nitid|dettagli|detalhe||細部|鮮明|シャープ|くっきり',
  soft: 'soften|softer|blur|weicher|weichzeichn|unscharf|adouci|flout|suaviz|difumin|desenfoc|ammorbid|sfoc|desfoc||やわらかく|柔らかく|ぼか',
  vivid:
    'vivid|vibrant|colou?rful|more colou?r|saturat|kraftiger|bunter|plus colore|mas color|piu color|mais color||鮮やか|カラフル',
  highlight: 'highlight|lichtakzent|glanzlicht|reflet|brillo|rifless|brilho||ハイライト',
}

/** A lamp that somebody wants to have set up. Where none of these is named, it is a white one. */
export type LampLight = 'golden' | 'moon' | 'tungsten' | 'white'
/**
 * "White" holds the plain words for light, which often stand beside a more telling one. "Golden
 * light" gives "golden" at 0 and "white" at 7; "luz de luna" matches both "moon" and "white" at 0,
 * and the longer match goes first. The full stop inside "d.oro" isn't at the end of an entry, so
 * it stays a wildcard and matches the apostrophe.
 */
export const lampLights: Vocabulary<LampLight> = {
  golden:
    'golden|goldene|doree|dorada|d.oro|dourad|sunset|sonnenuntergang|fim de tarde|coucher|atardecer|tramonto||夕方|夕日|金色',
  moon: 'moon|blue light|mondlicht|mondschein|clair de lune|luz de luna|lunar|luar||月',
  tungsten:
    'tungsten|candle|lamp|gluhlamp|kerze|tungstene|bougie|tungsten|vela|candela||タングステン|電球|ろうそく',
  white:
    'spotlight|light(?:s|ing)?.|licht.|spot.|lumiere|projecteur|luz|foco|luce|faretto|refletor||光|ライト',
}

/** What can be laid over a wall or a gap. */
export type Cover = 'window' | 'foliage'
/**
 * "Fenster" also finds "Fensterladen", but not "Dachfenster", where letters stand before it.
 */
export const covers: Vocabulary<Cover> = {
  window: 'window|fenster|fenetre|ventana|finestra|janela||窓',
  foliage:
    'foliage|leaves|ivy|bush|hedge|laub|blatter|efeu|feuill|lierre|follaje|hojas|fogliam|foglie|folhag|folhas||葉|茂み',
}

/** Of whom or what a wish speaks, beside what can be drawn. */
export type Part = 'clothes' | 'trousers' | 'hair' | 'sky' | 'background' | 'unfindable'
/**
 * The place between the slashes tells the language, so a word that two languages share, such as
 * "cielo", is written twice. Leaving one out would shift the lists behind it to the wrong
 * language. Spaces and hyphens inside a word are optional: "t-shirt" also finds "t shirt" and
 * "tshirt".
 */
export const parts: Vocabulary<Part> = {
  clothes:
    'clothes, outfit, coat, cloak, raincoat, dress, gown, robe, jacket, suit, uniform, shirt, t-shirt, sweater, hoodie, blouse, jumper, pullover, cardigan, spacesuit, space suit / Kleidung, Mantel, Mäntel, -mantel, Kleid, Kleider, -kleid, Jacke, -jacke, Anzug, Uniform, Hemd, Pullover, Pulli, Bluse, T-Shirt / vêtements, manteau, robe, veste, costume, uniforme, chemise, pull. / ropa, abrigo, vestido, chaqueta, traje, uniforme, camisa, camiseta, suéter, jersey / vestiti, cappotto, vestito, giacca, uniforme, camicia, maglione, maglietta / roupa, casaco, vestido, jaqueta, terno, uniforme, camisa, camiseta, suéter / 服, コート, ドレス, ジャケット, シャツ, セーター',
  trousers:
    'trousers, pants, jeans / Hose, Jeans / pantalon, jean / pantalones, pantalón, vaqueros / pantaloni, jeans / calças, calça / ズボン',
  hair: 'hair / Haar, Haare, Haaren / cheveux / pelo, cabello / capelli / cabelo, cabelos / 髪',
  sky: 'sky / Himmel / ciel / cielo / cielo / céu / 空',
  background: 'background / Hintergrund / arrière-plan, fond / fondo / sfondo / fundo / 背景',
  unfindable:
    'hat, cap, scarf, glasses, eyes, beard, shoes, boots, gloves, belt, door, wall, roof, floor, curtain, clutter, clouds, flowers, text, logo, watermark / Hut, Mütze, Schal, Brille, Augen, Bart, Schuhe, Stiefel, Gürtel, Tür, Wand, Dach, Boden, Vorhang, Wolken, Blumen, Text / chapeau, bonnet, écharpe, lunettes, yeux, barbe, chaussures, bottes, porte., mur., toit, sol., rideau, fouillis, nuages, fleurs, texte / sombrero, gorra, gorro, bufanda, gafas, ojos, barba, zapatos, botas, puerta, pared, tejado, suelo, cortina, desorden, nubes, flores, texto / cappello, berretto, sciarpa, occhiali, occhi, barba, scarpe, stivali, porta., muro, tetto, pavimento, tenda, disordine, nuvole, fiori, testo / chapéu, boné, cachecol, óculos, olhos, barba, sapatos, botas, porta., parede, telhado, chão, cortina, bagunça, nuvens, flores, texto / 帽子, マフラー, 眼鏡, 目, 靴, ドア, 扉, 壁, 屋根, 床, 雑多, 雲, 花, 文字, エプロン, リボン',
}
