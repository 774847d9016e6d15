/*
 * Holds the words that tell where a scene plays and which large things stand in it. Settings and
 * landmarks are two separate tables in the same bar notation, so a text can yield a place and a
 * building at once. findAll reports a meaning once, at the first place where one of its words
 * appears, and puts the earliest first. A word must begin where no letter from a to z stands
 * before it, so compounds such as "spaceship" need entries of their own.
 */
import type { Vocabulary } from './find-words'

/**
 * Record makes these names the required keys of settings, so a new place needs a row there before
 * the code compiles. A text that names none of them gives an empty list from findAll and undefined
 * from findFirst.
 */
export type Setting =
  | 'harbour'
  | 'sea'
  | 'beach'
  | 'lake'
  | 'town'
  | 'city'
  | 'forest'
  | 'mountains'
  | 'desert'
  | 'meadow'
  | 'room'
  | 'library'
  | 'space'
  | 'cave'

/**
 * Short words carry a stop so that they don't catch longer ones: "port." leaves "portrait" alone,
 * "mar." leaves "market", "inn." leaves "inner", and "marche." leaves the German "marchen". Row
 * order decides shared beginnings: "dunes by the sea" matches beach and desert at 0 and sea at 13,
 * and beach wins as the upper row. "see\\b.*segel" takes the German "see" for the sea when sails
 * are spoken of later, while "am see" means a lake. Its backslash is doubled because the string
 * becomes a regular expression. "海(?!岸)" leaves the coast to beach.
 */
export const settings: Vocabulary<Setting> = {
  harbour:
    'harbo|port.|docks?.|piers?.|quay|marina.|jetty|wharf|hafen|kaimauer|am kai|le port|puerto|muelle|porto.|molo.|cais.||港|波止場|埠頭',
  sea: 'seas?.|ocean|at sea|waves|sailing|storm-toss|meer.|meeres|see\\b.*segel|ozean|hochsee|wellen|mer.|oceano|mar.|mare.|onde.|olas.|ondas.||海(?!岸)|大洋|波',
  beach:
    'beach|shore|coast|seaside|strand.|kuste|plage|cote.|playa|costa.|spiaggia|praia|dunes by the sea||浜|海岸|ビーチ',
  lake: 'lakes?.|river|pond|fjord|canal|stream|waterfall|fluss|teich|bergsee|im see|am see|lac.|riviere|lago.|rio.|fiume|rivi||湖|川|池',
  town: 'town|village|lantern row|street|alley|lane.|market|square.|cobble|rooftops|bakery|inn.|stadtchen|dorf|gasse|strasse|marktplatz|dacher|village|rue.|ruelle|marche.|pueblo|aldea|calle|callejon|mercado|plaza|paese|borgo|vicolo|strada|piazza|vila.|aldeia|rua.|beco|praca||町|村|通り|路地|市場',
  city: 'city|cityscape|tokyo|tokio|new york|london|paris|berlin|shanghai|hong kong|skyline|skyscraper|metropolis|downtown|neon|cyberpunk|futuristic|megacity|stadt.|grossstadt|hochhaus|wolkenkratzer|ville.|gratte-ciel|ciudad|rascacielos|citta|grattacieli|cidade|arranha||都市|都会|高層|ネオン|東京',
  forest:
    'forest|woods?.|woodland|jungle|grove|swamp|pines|trees|wald|dschungel|baume|foret|bois.|arbres|bosque|selva|arboles|foresta|bosco|alberi|floresta|arvores||森|林|木々|ジャングル',
  mountains:
    'mountain|peaks?.|summit|alps|alpine|cliff|valley|glacier|volcano|highland|canyon|berge?.|gebirge|gipfel|alpen|tal.|klippe|vulkan|montagne|sommet|vallee|falaise|montana.|montanas|cumbre|valle.|acantilado|montagna|vetta|scogliera|montanha|pico.|vulcao||山|峰|谷|崖|火山',
  desert: 'desert|dunes?.|sahara|oasis|wasteland|mars.|wuste|dune|deserto?|desierto|duna||砂漠|砂丘|荒野',
  meadow:
    'meadow|field|prairie|farm|countryside|hills?.|garden|grassland|orchard|vineyard|park.|wiese|feld|bauernhof|hugel|garten|prairie|champ|ferme|colline|jardin|prado|campo|granja|colina|huerto|prato|fattoria|giardino|quinta.|fazenda|jardim||草原|野原|畑|丘|庭|公園|農',
  library:
    'library|bookshop|bookstore|archive|bookshel|bibliothek|buchhandlung|archiv|bibliotheque|librairie|biblioteca|libreria|livraria||図書館|書斎|本屋',
  room: 'room|kitchen|interior|indoors|tavern|bedroom|workshop|attic|hall.|cabin interior|studio.|office|cafe|cockpit|bridge of the ship|laborator|lab.|corridor|fireplace|window sill|windowsill|zimmer|kuche|stube|taverne|werkstatt|dachboden|buro|labor.|kamin|chambre|cuisine|atelier|salle|grenier|bureau|cheminee|habitacion|cocina|taller|salon|oficina|camera da letto|cucina|bottega|stanza|soffitta|quarto|cozinha|oficina|sala.||部屋|台所|室内|酒場|工房|屋根裏|暖炉',
  space:
    'outer space|space.|planet|galaxy|nebula|asteroid|orbit.|cosmos|cosmic|moon surface|starship|spaceship|weltraum|weltall|planet|galaxie|nebel im all|espace.|planete|espacio|planeta|galaxia|spazio|pianeta|espaco||宇宙|惑星|銀河|星雲',
  cave: 'cave|cavern|grotto|mine.|dungeon|underground|crypt|hohle|grotte|verlies|kerker|caverne|cueva|mazmorra|caverna|grotta|gruta|masmorra||洞窟|洞穴|地下',
}

/** Large things that stand in a scenery. */
export type Landmark =
  | 'lighthouse'
  | 'castle'
  | 'tower'
  | 'windmill'
  | 'church'
  | 'ship'
  | 'boat'
  | 'cabin'
  | 'ruin'
  | 'bridge'
  | 'train'
  | 'car'
  | 'balloon'
  | 'spaceship'
  | 'greatTree'
  | 'campfire'
  | 'tent'
  | 'statue'

/**
 * The rule that no letter may stand before a word keeps "ship" from matching inside "spaceship".
 * Stops guard the other end: "burg." leaves "burger" alone, "tour." leaves "tourist", "cars?."
 * leaves "card", and "camp." leaves "campfire" to its own row. The Japanese part has no such
 * borders, so characters inside a longer word count. "電車" gives train at 0 and car at 1, and
 * findFirst answers train by the earlier place. "車(?!窓)" and "像(?!画)" shut out single compounds by
 * a lookahead. The word "balloon" is also listed among the things in subjects.ts, so one text can
 * match both tables.
 */
export const landmarks: Vocabulary<Landmark> = {
  lighthouse: 'lighthouse|leuchtturm|phare|faro.|farol||灯台',
  castle:
    'castle|fortress|palace|citadel|burg.|schloss|festung|palast|chateau|forteresse|castillo|fortaleza|palacio|castello|fortezza|palazzo|castelo||城|砦|宮殿',
  tower: 'tower|turm.|tour.|torre||塔',
  windmill: 'windmill|windmuhle|moulin|molino|mulino|moinho||風車',
  church:
    'church|cathedral|chapel|temple|monastery|shrine|kirche|kathedrale|kapelle|tempel|kloster|eglise|cathedrale|iglesia|catedral|templo|chiesa|cattedrale|tempio|igreja||教会|寺|神社|聖堂',
  ship: 'ships?.|galleon|frigate|sailing ship|pirate|schiff.|segelschiff|navire|voilier|barco|velero|galeon|nave.|veliero|navio||帆船|軍艦|船団',
  boat: 'boat|canoe|kayak|ferry|gondola|yacht|boot.|kahn|fahre|bateau|barque|bote.|barca|traghetto||舟|船|ボート',
  cabin:
    'cabin|cottage|hut.|lodge|farmhouse|shack|hutte|haus.|hauschen|cabane|maison|cabana|casa.|casita|capanna|casetta||小屋|家',
  ruin: 'ruin|abandoned|ancient columns|ruine|verlassen|abandonn|ruina|rovine|abandonad||廃墟|遺跡',
  bridge: 'bridge.|viaduct|brucke|pont.|puente|ponte||橋',
  train:
    'train|locomotive|railway|zug.|eisenbahn|lokomotive|tren.|ferrocarril|treno|ferrovia|trem.||電車|汽車|列車|鉄道',
  car: 'cars?.|taxi|truck|van.|automobile|auto.|wagen|voiture|coche|macchina|carro.||車(?!窓)|自動車',
  balloon:
    'balloon|airship|zeppelin|ballon|luftschiff|montgolfiere|dirigeable|globo|dirigible|mongolfiera|balao||気球|飛行船',
  spaceship:
    'spaceship|starship|rocket|ufo|space station|raumschiff|rakete|vaisseau|fusee|nave espacial|cohete|astronave|razzo|foguete||宇宙船|ロケット',
  greatTree:
    'old tree|oak|great tree|giant tree|lone tree|single tree|willow|cherry tree|eiche|baum.|arbre.|chene|arbol|roble|albero|quercia|arvore||大木|桜|一本の木',
  campfire: 'campfire|bonfire|lagerfeuer|feu de camp|hoguera|fogata|falo.|fogueira||焚き火|たき火',
  tent: 'tent.|tents|camp.|zelt|tente|tienda de campana|campamento|tenda||テント',
  statue: 'statue|monument|denkmal|estatua|statua||像(?!画)|銅像',
}
