/*
 * Ties small changes to a scene, such as a season, a crowd or a full moon, to the words in which
 * people ask for them. An entry written out here is one string with seven stretches between
 * slashes, in the order English, German, French, Spanish, Italian, Portuguese and Japanese, and
 * commas part the words within a stretch. The words for snow are taken from the weathers instead,
 * so a change there also reaches this table. A new touch needs both its name in the union and its
 * words in the table.
 */
import type { Vocabulary } from './find-words'
import { weathers } from './light'

/** What changes a place or a thing a little. */
export type Touch =
  | 'snow'
  | 'summer'
  | 'autumn'
  | 'wheat'
  | 'conifers'
  | 'mushrooms'
  | 'blossom'
  | 'apples'
  | 'fire'
  | 'sails'
  | 'market'
  | 'busy'
  | 'mars'
  | 'future'
  | 'table'
  | 'moon'
  | 'reads'
  | 'wet'
  | 'outside'
  | 'palms'

/**
 * Whole phrases stand where a bare word would say too much: autumn has “in the fall”, as “fall” is
 * also a verb, and the French market has “au marché” or “du marché”, as “marché” alone also means
 * “walked”. The lookahead after the Japanese moon keeps out 月曜, the start of Monday, and 月面, the
 * moon's surface. Touches may overlap: “snow” and “snowy” also stand under conifers, so a text
 * that speaks of snow but of no tree still meets them. In a new entry, keep the order of the
 * languages, so that entries stay comparable.
 */
export const touches: Vocabulary<Touch> = {
  snow: weathers.snow,
  summer: "summer / Sommer- / en été, d'été, l'été / verano / estate. / verão / 夏",
  autumn:
    'autumn, autumnal, fall leaves, in the fall / Herbst-, herbstlich / automne, automnal / otoño, otoñal / autunno, autunnale / outono, outonal / 秋, 紅葉',
  wheat:
    'wheat, corn, cornfield, barley / Weizen-, Kornfeld, Maisfeld / blé / trigo, maíz / grano, frumento / trigo, milho / 麦, 小麦',
  conifers:
    'pine, fir, spruce, conifer, snow, snowy / Tanne, Tannen-, Kiefer, Fichte, Nadel- / sapin, pin. / pino, abeto / pino, abete / pinheiro / 松, もみの木',
  mushrooms:
    'mushroom, toadstool / Pilz, Fliegenpilz / champignon / seta, hongo / fungo / cogumelo / きのこ, キノコ',
  blossom:
    'blossom, blossoming, in bloom, blooming, in spring, springtime, cherry tree / Blüte, blühend, blühende, blühender, Kirschbaum, Frühling, im Frühling / en fleurs, en fleur, cerisier, printemps / en flor, florecido, cerezo, primavera / in fiore, fiorito, ciliegio, primavera / em flor, florido, cerejeira, primavera / 桜, 春',
  apples:
    'apple tree, apples, orchard / Apfelbaum, Apfelbäume, Obstgarten / pommier, verger / manzano / melo., meli, frutteto / macieira, pomar / 林檎の木, りんごの木',
  fire: 'fire, fireplace, fireside, hearth / Feuer, Kamin / feu., cheminée / fuego, chimenea / fuoco, camino., caminetto / fogo, lareira / 暖炉, 火',
  sails:
    'sail, sailing, sailboat, sailing boat, yacht / Segel-, segelt / voile, voilier / vela, velero / vela, veliero / vela, veleiro / 帆, ヨット',
  market:
    'market, marketplace, market square, town square, village square, bazaar, stalls, fair. / Markt, Jahrmarkt, Weihnachtsmarkt, Marktplatz / marché aux, au marché, le marché, du marché, place du, foire / mercado, feria, plaza / mercato, fiera, piazza / mercado, feira, praça / 市場, 屋台, 広場',
  busy: 'busy, crowd, crowded, bustling, festival, people, passers-by / belebt, belebte, Menschen, Leute, Menschenmenge, Passanten / foule, marché animé, quartier animé, animée, gens. / gente, multitud, concurrido / gente, folla, affollato, affollata / gente, pessoas, multidão, movimentada / 人々, 賑やか',
  mars: 'mars., red desert / Mars. / sur mars., désert rouge / en marte, desierto rojo / su marte, deserto rosso / em marte, deserto vermelho / 火星',
  reads:
    'reading, reads., read a / liest, lesend, lesende, lesen. / lisant, lit un, lit une / leyendo, lee un, lee una / leggendo, legge / lendo, lê um, lê uma / 読んで, 読む',
  palms: 'palm, palm tree / Palme / palmier / palmera / palma., palme / palmeira / ヤシ, 椰子',
  outside:
    "from outside, from the outside, exterior, facade / von außen, Außenansicht, Fassade / de l'extérieur, vue extérieure, façade / exterior, fachada, por fuera, desde fuera / esterno, facciata, da fuori / exterior, fachada, de fora, por fora / 外観, 外から, 屋外",
  moon: 'moon, full moon / Mond, Vollmond / lune., pleine lune / luna., luna llena / luna., luna piena / lua., lua cheia / 月(?!曜|面)',
  table:
    'at a table, at the table, at her desk, at his desk, at a desk, dinner, breakfast, lunch, supper, eating / am Tisch, an einem Tisch, am Schreibtisch, Abendessen, Frühstück, Mittagessen, essen. / à table, à une table, dîner, repas, petit-déjeuner / en la mesa, a la mesa, en una mesa, cena, desayuno, comiendo / a tavola, al tavolo, cena, colazione, pranzo / à mesa, na mesa, jantar, café da manhã, almoço / テーブルで, 食事, 夕食, 朝食, 食べ',
  future:
    'futuristic, future, sci-fi, cyberpunk, cyber / futuristisch, futuristische, Zukunft / futuriste, futur / futurista, futuro / futuristico, futuristica, futuro / futurista, futuro / 未来',
  wet: 'after rain, after the rain, wet street, wet cobbles, wet cobblestones, wet pavement, puddle / nach dem Regen, nasse Straße, nasses Pflaster, Pfütze / après la pluie, rue mouillée / después de la lluvia, calle mojada / dopo la pioggia, strada bagnata / depois da chuva, rua molhada / 雨上がり, 水たまり',
}
