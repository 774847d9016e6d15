/*
 * Sorts words for what things are made of, in seven languages, under a small closed set of
 * materials. The union names the possible results, and the table gives for each of them the words
 * that tell of it, so the two have to change together. It holds data only: finding the words in a
 * text is left to whoever reads the table.
 */
import type { Vocabulary } from './find-words'

/** What things are made of. */
export type Material =
  | 'wood'
  | 'stone'
  | 'brick'
  | 'metal'
  | 'brass'
  | 'glass'
  | 'cloth'
  | 'tiles'
  | 'plaster'
  | 'grass'
  | 'sand'
  | 'water'
  | 'leather'

/**
 * Each string holds one group per language, divided by " / " and always in the order English,
 * German, French, Spanish, Italian, Portuguese, Japanese; commas part the words within a group.
 * The key is the meaning, so different words come down to one material: "oak", "Eiche" and "roble"
 * are all wood. Things count for what they are made of, as "window" does for glass and "curtain"
 * for cloth, and "copper" stands under brass, not metal. Near spellings can differ by language:
 * Spanish "ladrillo" is brick, Portuguese "ladrilho" is tiles. Hyphens and full stops, as in
 * "Holz-", "-dielen" and "fer.", are part of the entries, so keep them when editing.
 */
export const materials: Vocabulary<Material> = {
  wood: 'wood, wooden, oak, timber, plank, floorboard, parquet / Holz, Holz-, hölzern, hölzerne, Eiche, Eichen-, Bretter, Dielen, -dielen, Parkett / bois, chêne, planche, parquet / madera, roble, tablón, parqué / legno, quercia, assi, parquet / madeira, carvalho, tábua, soalho / 木製, 木の, 板張り, 木材',
  stone:
    'stone, rock, marble, granite, slate, cobble, cobblestone, concrete / Stein, Stein-, steinern, steinerne, Fels, Marmor, Granit, Schiefer, Pflaster, Beton / pierre, roche, marbre, granit, ardoise, pavé, béton / piedra, roca, mármol, granito, pizarra, adoquín, hormigón / pietra, roccia, marmo, granito, ardesia, ciottoli, cemento / pedra, rocha, mármore, granito, ardósia, concreto / 石, 大理石, 花崗岩, コンクリート',
  brick:
    'brick, brickwork / Ziegel, Ziegel-, Backstein, Backstein- / brique / ladrillo / mattone, mattoni / tijolo / 煉瓦, レンガ',
  metal:
    'metal, iron, steel, rusty, chrome / Metall, Metall-, Eisen, Eisen-, eisern, eiserne, Stahl, Stahl-, rostig, rostige, Chrom / métal, fer., acier, rouillé / metal, hierro, acero, oxidado / metallo, ferro, acciaio, arrugginito / metal, ferro, aço, enferrujado / 金属, 鉄, 鋼, 錆',
  brass:
    'brass, bronze, copper, gilded, golden / Messing, Messing-, Bronze, Kupfer, Kupfer-, vergoldet, vergoldete / laiton, bronze, cuivre, doré / latón, bronce, cobre, dorado / ottone, bronzo, rame, dorato / latão, bronze, cobre, dourado / 真鍮, 青銅, 銅, 金色',
  glass:
    'glass, crystal, window / Glas, Glas-, gläsern, gläserne, Kristall, Fenster / verre, cristal, fenêtre / vidrio, cristal, ventana / vetro, cristallo, finestra / vidro, cristal, janela / ガラス, 窓',
  cloth:
    'cloth, fabric, velvet, silk, linen, wool, carpet, rug, curtain, upholstered / Stoff, Stoff-, Samt, Samt-, Seide, Leinen, Wolle, Teppich, Vorhang, Vorhänge, gepolstert / tissu, velours, soie, lin., laine, tapis, rideau / tela, terciopelo, seda, lino, lana, alfombra, cortina / tessuto, velluto, seta, lino, lana, tappeto, tenda / tecido, veludo, seda, linho, lã, tapete, cortina / 布, 絹, 絨毯, カーテン, ベルベット',
  tiles:
    'tile, tiled, ceramic, porcelain / Fliese, Fliesen, gefliest, Kachel, Kacheln, Keramik, Porzellan / carrelage, carreau, céramique, porcelaine / azulejo, baldosa, cerámica, porcelana / piastrella, ceramica, porcellana / azulejo, ladrilho, cerâmica, porcelana / タイル, 陶器, 磁器',
  plaster:
    'plaster, plastered, stucco, whitewashed, painted wall, wallpaper / Putz, verputzt, verputzte, Stuck, gekalkt, Tapete / plâtre, crépi, stuc, papier peint / yeso, estuco, encalado, encalada, papel pintado / intonaco, stucco, carta da parati / gesso, reboco, estuque, papel de parede / 漆喰, 壁紙',
  grass:
    'grass, lawn, turf / Gras, Rasen, Wiese / herbe, gazon, pelouse / hierba, césped / erba, prato / grama, relva / 草, 芝生',
  sand: 'sand, sandy, earth, dirt, mud / Sand, Sand-, sandig, Erde, Lehm, Schlamm / sable, terre battue, boue / arena, barro, tierra / sabbia, fango, terriccio / areia, barro, terra batida / 砂, 土, 泥',
  water:
    'water, pond, pool / Wasser, Wasser-, Teich, Becken / eau, étang, bassin, piscine / agua, estanque, piscina / acqua, stagno, piscina / água, lagoa, piscina / 水, 池, プール',
  leather: 'leather / Leder, Leder-, ledern, lederne / cuir / cuero / cuoio, pelle / couro / 革',
}
