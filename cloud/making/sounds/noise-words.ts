/*
 * Links words in a prompt, in several European languages and in Chinese characters and kana, to
 * the sounds that can be played for them. playEffect searches a prompt with these patterns, keeps
 * at most four of the finds and uses the meaning of each as the key of a function in noises. The
 * names come from there as a type only, so a key that noises lacks doesn't compile, and nothing of
 * the synthesis is loaded by this import.
 */
import type { Vocabulary } from '../pictures/words/find-words'
import type { NoiseName } from './noises'

/**
 * Each value is one string of alternatives in regular expression syntax, with the Chinese and
 * Japanese words after a double bar. Latin words stand in lower case and without accents, like
 * foret and riviere, as the prompt goes through plainText before the search. Groups and lookaheads
 * work within a word: hoo(f|ve) covers hoof and hooves, and 火(?!曜) leaves out 火曜, the beginning of
 * Tuesday. Places count as well as sounds, so a beach calls for the sea and a night for crickets.
 */
export const noiseWords: Vocabulary<NoiseName> = {
  rain: 'rain|drizzle|downpour|regen|pluie|lluvia|pioggia|chuva||雨',
  thunder:
    'thunder|lightning|storm|donner|gewitter|sturm|tonnerre|orage|trueno|tormenta|tuono|tempesta|trovao||雷|嵐',
  wind: 'wind|breeze|gust|howl|desert|mountain|vent.|viento|vento||風|山',
  sea: 'sea.|ocean|waves?.|beach|harbo|surf|meer.|wellen|strand|hafen|mer.|vagues|plage|mar.|olas|playa|puerto|mare.|onde.|spiaggia|porto|ondas|praia||海|波|港|浜',
  water:
    'water|river|stream|brook|waterfall|fountain|dripping|lake|wasser|fluss|bach|eau.|riviere|agua|rio.|acqua|fiume||水|川|滝|湖',
  fire: 'fire|flames?|campfire|crackl|burning|feuer|flamme|feu.|fuego|hoguera|fuoco|fogo||火(?!曜)|炎',
  birds:
    'bird|chirp|morning|dawn|meadow|forest|garden|spring|vogel|morgen|wald|wiese|oiseau|foret|pajaro|bosque|uccell|foresta|passar||鳥|森|朝',
  crickets: 'cricket|night|cicada|summer evening|grille|nacht|grillon|nuit|grillo|noche|notte|noite||虫|夜',
  crowd:
    'crowd|murmur|market|tavern|cafe|people talking|chatter|menge|markt|kneipe|foule|marche|multitud|mercado|folla|multidao||群衆|人混み|市場',
  city: 'city|traffic|street|urban|cars passing|stadt|verkehr|strasse|ville|rue.|ciudad|calle|citta|strada|cidade|rua.||街|都市|交通',
  engine: 'engine|motor|car.|truck|motorcycle|tractor|moteur|motore||エンジン|車',
  screech:
    'screech|tires?|tyres?|brakes|skid|quietsch|reifen|bremse|crissement|pneus|freins|chirrid|frenazo|stridio|gomme||ブレーキ|キキーッ',
  steps: 'footstep|steps?.|walking|running|schritte|pas.|pasos|passi.|passos||足音|歩',
  hooves: 'hoo(f|ve)|horse|gallop|hufe|pferd|sabot|cheval|cascos|caballo|zoccoli|cavallo||蹄|馬',
  knocking: 'knock|klopf|frapp|golpes en la puerta|bussa|bater a porta||ノック',
  door: 'door|creak|hinge|tur.|knarr|porte.|grince|puerta|porta.|cigol||ドア|扉|きしむ',
  bell: 'bells?.|toll|church|glocke|lautet|cloche|campana|sino.||鐘',
  chimes: 'chime|jingle|music box|windspiel|carillon|campanill|carillon|sinos de vento||風鈴|オルゴール',
  clock: 'clock|tick|watch.|uhr.|tickt|horloge|reloj|orologio|relogio||時計|チクタク',
  heartbeat: 'heart ?beat|heart|herzschlag|battement de coeur|latido|battito|batida do coracao||心臓|鼓動',
  explosion: 'explo|blast|detonat|boom|bomb||爆発|爆弾',
  shot: 'gun|shots?.|rifle|pistol|schuss|coup de feu|disparo|sparo|tiro.||銃声|発砲',
  laser: 'laser|blaster|sci-fi weapon|phaser||レーザー',
  magic: 'magic|sparkl|shimmer|spell|fairy|zauber|magie|magia|hechizo|incantesimo||魔法|きらめ',
  whoosh: 'whoosh|swoosh|swish|sword swing|fly ?by|rausch|zisch||ヒュー',
  glass: 'glass|shatter|smash|glas.|zerbrich|klirr|verre.|vidrio|cristal roto|vetro|vidro||ガラス|割れ',
  splash: 'splash|dive|plunge|platsch|plouf|chapoteo|tuffo|mergulho||水しぶき|ドボン',
  bark: 'bark|dogs?.|hund|bellt|chien|aboie|perro|ladra|cane.|abbaia|cao.||犬|吠え',
  siren: 'siren|ambulance|police|alarm|sirene|polizei|sirena||サイレン|警報',
  phone: 'phone|ringing|ringtone|telefon|klingelt|telephone|sonnerie|telefono||電話|着信',
  typing: 'typing|keyboard|typewriter|tastatur|tippt|clavier|teclado|tastiera||タイピング|キーボード',
  train: 'train|railway|subway|zug.|eisenbahn|tren.|treno|trem.||電車|列車',
  applause: 'applause|clapping|applaus|beifall|applaudiss|aplauso|applauso||拍手',
  machine:
    'machine|hum.|factory|spaceship|server|computer|maschine|fabrik|usine|maquina|fabrica|macchina||機械|工場',
  stillness: 'silence|quiet|room tone|stille|silencio|silenzio||静寂|静けさ',
}
