/*
 * Holds the words for the place of a scene and for the large things standing in it. Three tables
 * share one layout, with seven languages parted by slashes in a fixed order and commas between the
 * words. They overlap on purpose of meaning: `tavern` is a word for the setting `room`, where one
 * is inside, and also for `building`, where one stands in front. In the same way `spaceship`
 * speaks for the setting `space` and for a landmark. Nothing runs here and nothing is shared but
 * the constants, so a change of wording is a change of behaviour for whoever reads them.
 */
import type { Vocabulary } from './find-words'

/**
 * The names are wider than they sound. `lake` takes rivers, canals and waterfalls, `beach` takes
 * coasts and islands, `cave` takes prisons, tunnels and sewers, and `meadow` takes parks,
 * playgrounds, roads and battlefields. `town` and `city` divide by scale and mood: a street, a
 * market or a train station is `town`, while neon, an airport or a car park is `city`. The table
 * below has an entry for every name here. A new name needs its words there, and words already
 * listed under a neighbour may have to move with it.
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
 * Some Japanese entries are patterns that refuse a longer word. 海(?!岸|賊|辺) takes 海 in 海の上 but not
 * in 海岸 or 海辺, which are `beach`, nor in 海賊, a pirate. Likewise 林(?!檎) leaves the apple 林檎 out of
 * `forest`, and 屋根(?!裏) leaves the attic to `room`. Elsewhere a phrase does this work: `the wood.`
 * is listed but bare `wood` is not, as that is also a material, and Italian has `camino acceso`
 * for a burning fireplace because `camino.` is the Spanish path under `meadow`. Do not shorten
 * such entries.
 */
export const settings: Vocabulary<Setting> = {
  harbour:
    'harbour, harbor, port., dock, pier, quay, marina, jetty, wharf / Hafen, Häfen, Kai, Pier, Hafen-, Fischerhafen, Seehafen, Yachthafen, Stadthafen / port., ports, quai, jetée / puerto, muelle / porto., porti, molo / porto, cais, doca / 港, 波止場, 埠頭',
  sea: "sea, ocean, waves, sailing, at sea, high seas, underwater / Meer, Ozean, Hochsee, Wellen, auf See, unter Wasser / mer, océan, vagues, sous l'eau / mar., mares, océano, olas, bajo el agua / mare, oceano, onde / mar., mares, oceano, ondas / 海(?!岸|賊|辺), 大洋, 波(?!止)",
  beach:
    'beach, shore, coast, seaside, seashore, island / Strand, Küste, Ufer, Insel, -strand / plage, côte., rivage, île / playa, costa, orilla, isla / spiaggia, spiagge, costa, riva, isola / praia, costa, ilha / 浜, 海岸, 海辺, ビーチ, 島',
  lake: 'lake, river, pond, fjord, canal, stream, waterfall, brook / Fluss, Teich, Bergsee, im See, am See, ein See, See, Bach, Wasserfall, Kanal / lac, rivière, fleuve, étang, ruisseau, cascade, canal / lago, río, estanque, arroyo, cascada, canal / lago, fiume, stagno, ruscello, cascata, canale / lago, rio, lagoa, riacho, cachoeira, canal / 湖, 川, 池, 滝',
  town: 'town, village, lantern row, street, alley, alleyway, lane, market, marketplace, town square, village square, market square, cobblestone, cobbled, rooftop, roof, bakery, inn, shop, train station, balcony, train platform, bus stop, plaza, suburb / Städtchen, Kleinstadt, Dorf, Dörfer, Gasse, Straße, Marktplatz, Markt, Dach, Dächer, Laden, Bahnhof, Altstadt, -gasse, -straße, Balkon, Bahnsteig, Bushaltestelle, Marktstand, Terrasse / village, rue, ruelle, au marché, le marché, du marché, toit, place du, gare, boutique, balcon, terrasse, quai de gare / pueblo, aldea, calle, callejón, mercado, plaza, tejado, techo, tienda, balcón, terraza, andén / paese, borgo, vicolo, strada, mercato, piazza, tetto, bottega, balcone, terrazza, binario / vila, aldeia, rua, beco, mercado, praça, telhado, loja, varanda, terraço / 町, 村, 通り, 路地, 市場, 屋根(?!裏), 街(?!灯), 駅, 商店街, 屋上, 縁日, バス停',
  city: 'city, cityscape, tokyo, new york, london, paris., berlin, shanghai, hong kong, skyline, skyscraper, metropolis, downtown, neon, cyberpunk, futuristic, megacity, capital, capital city, parking lot, car park, gas station, petrol station, airport, subway, highway, traffic / Stadt, Großstadt, Tokio, Hochhaus, Hochhäuser, Wolkenkratzer, Neon-, -stadt, Hauptstadt, Parkplatz, Tankstelle, Flughafen, U-Bahn, Autobahn / ville, gratte-ciel, tokyo, londres, néon, futuriste, capitale, parking, station-service, aéroport, métro, immeuble, autoroute / ciudad, rascacielos, tokio, londres, neón, futurista, capital, aparcamiento, gasolinera, aeropuerto, metro. / città, grattacielo, tokyo, londra, futuristica, capitale, parcheggio, aeroporto, metropolitana, autostrada / cidade, arranha-céu, tóquio, londres, futurista, capital, estacionamento, aeroporto, metrô, rodovia / 都市, 都会, 高層, ネオン, 東京, 首都, 駐車場, 空港, 地下鉄, 高速道路',
  forest:
    'forest, the wood., woods, woodland, jungle, grove, swamp, pines, trees, birches, glade, clearing / Wald, Wälder, Dschungel, Bäume, Sumpf, Wald-, -wald, Lichtung / forêt, bois., jungle, arbres, marais, clairière / bosque, jungla, selva, árboles, pantano, claro del bosque / foresta, bosco, giungla, alberi, palude, radura / floresta, bosque, selva, árvores, mata, pântano, clareira / 森, 林(?!檎), 木々, ジャングル, 竹林',
  mountains:
    'mountain, peak, summit, alps, alpine, cliff, valley, glacier, volcano, highland, canyon / Berg, Gebirge, Gipfel, Alpen, Tal, Klippe, Gletscher, Vulkan, Schlucht, Berg- / montagne, sommet, vallée, falaise, glacier, volcan, alpes / montaña, cumbre, acantilado, glaciar, volcán, valle / montagna, montagne, vetta, scogliera, valle, ghiacciaio, vulcano, alpi / montanha, cume, penhasco, vale., geleira, vulcão / 山, 峰, 谷, 崖, 火山',
  desert:
    'desert, dune, sahara, oasis, wasteland, on mars, planet mars / Wüste, Düne, Oase, auf dem Mars, Wüsten- / désert, dune, oasis / desierto, duna, oasis / deserto, duna, oasi / deserto, duna, oásis / 砂漠, 砂丘, 荒野',
  meadow:
    'meadow, field, prairie, farm, countryside, hill, garden, grassland, grass, orchard, vineyard, park., parks, lawn, picnic, playground, schoolyard, school playground, battlefield, football field, country road, road., path., paths, roads, rice field / Wiese, Feld, Bauernhof, Hügel, Garten, Gärten, Gras, Park., Parks., Weide, Obstgarten, Rasen, Felder, Blumenwiese, -garten, -feld, Spielplatz, Spielplätze, Schulhof, Schulhöfe, Pausenhof, Schlachtfeld, Landstraße, Weinberg, Feldweg, Zeltplatz / prairie, champ., champs, ferme, campagne, colline, jardin, parc., parcs., verger, pelouse, herbe, pré., terrain de jeu, cour de récréation, champ de bataille, chemin., chemins, vigne / prado, campo, granja, colina, jardín, huerto, parque, césped, hierba, parque infantil, patio del colegio, patio de la escuela, campo de batalla, camino., viñedo / prato, campo., campi, campagna, fattoria, collina, giardino, parco, frutteto, erba, parco giochi, cortile della scuola, campo di battaglia, sentiero, vigneto / prado, campo, fazenda, colina, jardim, pomar, parque, grama, quintal, parquinho, pátio da escola, campo de batalha, caminho., estrada., vinhedo / 草原, 野原, 畑, 丘, 庭(?!師), 公園, 農場, 芝生, 田んぼ, 水田, 校庭, 運動場, 戦場, 道(?!具)',
  library:
    'library, libraries, bookshop, bookstore, archive, bookshelf, bookshelves / Bibliothek, Bücherei, Buchhandlung, Archiv, Bücherregal / bibliothèque, librairie, archives / biblioteca, librería / biblioteca, libreria, archivio / biblioteca, livraria / 図書館, 書斎, 本屋, 本棚',
  room: 'room, kitchen, interior, indoors, tavern, bedroom, living room, workshop, attic, hall., art studio, recording studio, office, cafe, coffee shop, restaurant, classroom, school, hospital, cockpit, on the bridge of the ship, laboratory, lab., corridor, fireplace, windowsill, window, table, desk, bed., sofa, couch, bar., pub., diner, bathroom, ballroom, dining room, gym., theatre, theater, cinema, museum, stage, casino, nightclub, laundromat, cellar, basement, hotel lobby, elevator, hallway, workbench / Zimmer, Küche, Stube, Taverne, Kneipe, Wirtshaus, Werkstatt, Dachboden, Büro, Labor., Kamin, Fenster, Fensterbank, Tisch, Schreibtisch, Bett, Sofa, Café, Schule, Innenraum, -zimmer, Küchentisch, Esstisch, Wohnzimmer, Badezimmer, Keller, Theater, Kino, Museum, Bühne, Turnhalle, Diele, Flur, Klassenzimmer / chambre, cuisine, atelier, salle, grenier, bureau, cheminée, fenêtre, table, lit., canapé, salon, taverne, école, salle de bain, théâtre, cinéma, musée, cave à vin, bistrot, bar., couloir / habitación, cocina, taller, salón, oficina, chimenea, ventana, mesa, cama, sofá, taberna, escuela, cafetería, desván, baño, teatro, cine, museo, sótano, pasillo, comedor / camera., cucina, bottega, stanza, stanze, soffitta, camino acceso, finestra, tavolo, scrivania, letto., divano, taverna, scuola, ufficio, bagno, teatro, cinema, museo, cantina, corridoio / quarto, cozinha, oficina, sala, sótão, lareira, janela, mesa., cama., sofá, taberna, escola, escritório, banheiro, teatro, cinema, museu, porão, corredor / 部屋, 台所, 室内, 酒場, 工房, 屋根裏, 暖炉, 窓, 机, テーブル, ベッド, ソファ, カフェ, 学校, 教室, 和室, 畳, 縁側, 喫茶店, 居酒屋, 食堂, 劇場, 映画館, 美術館, 廊下',
  space:
    "outer space, in space, through space, deep space, planet, galaxy, galaxies, nebula, asteroid, orbit, cosmos, cosmic, on the moon, moon surface, starship, spaceship / Weltraum, Weltall, im All, Planet, Galaxie, Asteroid, auf dem Mond, Raumschiff / l'espace, planète, galaxie, nébuleuse, sur la lune / espacio, planeta, galaxia, nebulosa, en la luna / spazio, pianeta, galassia, nebulosa, sulla luna / espaço, planeta, galáxia, nebulosa, na lua / 宇宙(?!飛行士), 惑星, 銀河, 星雲, 月面",
  cave: 'cave, cavern, grotto, gold mine, mine shaft, dungeon, underground, crypt, tunnel, prison, jail, prison cell, sewer / Höhle, Grotte, Verlies, Kerker, Bergwerk, Tunnel, -höhle, Gefängnis, Gefängnisse, Kerkerzelle / grotte, caverne, cachot, souterrain, tunnel, prison / cueva, caverna, mazmorra, gruta, túnel, cárcel, prisión / grotta, caverna, sotterraneo, galleria, prigione, carcere / caverna, gruta, masmorra, túnel, prisão, cadeia / 洞窟, 洞穴, 地下, トンネル, 牢屋, 牢獄',
}

/** Settings that one can also stand in front of. */
export const buildings: Vocabulary<'building'> = {
  building:
    'tavern, inn, cafe, coffee shop, restaurant, diner, pub, bar, school, hospital, office, theatre, theater, cinema, museum, gym, casino, nightclub, library, bookshop, bookstore, workshop / Taverne, Kneipe, Wirtshaus, Café, Restaurant, Schule, Krankenhaus, Büro, Theater, Kino, Museum, Turnhalle, Bibliothek, Bücherei, Buchhandlung, Werkstatt / taverne, bistrot, café, restaurant, bar, école, hôpital, théâtre, cinéma, musée, bibliothèque, librairie, atelier / taberna, cafetería, café, restaurante, bar, escuela, hospital, oficina, teatro, cine, museo, biblioteca, librería, taller / taverna, caffè, ristorante, bar, scuola, ospedale, ufficio, teatro, cinema, museo, biblioteca, libreria, bottega / taberna, café, restaurante, bar, escola, hospital, escritório, teatro, cinema, museu, biblioteca, livraria, oficina / 酒場, カフェ, 喫茶店, 居酒屋, 食堂, 学校, 病院, 劇場, 映画館, 美術館, 図書館, 本屋, 工房',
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
  | 'bicycle'
  | 'streetLamp'
  | 'motorbike'
  | 'plane'
  | 'graves'
  | 'fountain'

/**
 * Phrases and patterns keep look-alikes apart. French has `une tour.` and `la tour.` but no bare
 * `tour`, which can also mean a turn. 船(?!長|乗|団) takes 船 alone but not 船長 or 船乗り, who are people
 * in `roles`, nor 船団, which is listed under `ship`. For 家, the characters before it count too: 画家
 * and 作家 are artists and 家族 is a family, so none of them is a house. In `crown of \\w+ \\w+ tree`
 * the doubled backslash gives `\w` in the finished string, and two words must stand between:
 * `crown of an old tree` fits, with `an` and `old`.
 */
export const landmarks: Vocabulary<Landmark> = {
  lighthouse: 'lighthouse / Leuchtturm, Leuchttürme / phare / faro. / faro. / farol / 灯台(?!守)',
  castle:
    'castle, fortress, palace, citadel / Burg., Burgen., Ritterburg, Sandburg, Schloss., Schlosses., Schlösser, Märchenschloss, Wasserschloss, Festung, Palast, Paläste / château, forteresse, palais / castillo, fortaleza, palacio / castello, fortezza, palazzo / castelo, fortaleza, palácio / 城, 砦, 宮殿',
  tower:
    "tower, clock tower, bell tower, watchtower / Turm, Türme, Kirchturm, Uhrturm, Glockenturm, Wachturm / une tour., la tour., vieille tour., haute tour., clocher, tour de l'horloge, tour eiffel / torre, torre del reloj, campanario / torre, torre dell'orologio, campanile / torre, torre do relógio, campanário / 塔, タワー, 時計塔, 鐘楼",
  windmill: 'windmill, mill / Windmühle, Mühle / moulin / molino / mulino / moinho / 風車',
  church:
    'church, cathedral, chapel, temple, monastery, monasteries, shrine, pagoda, mosque / Kirche, Kathedrale, Kapelle, Tempel, Kloster, Klöster, Dom / église, cathédrale, chapelle, temple, monastère / iglesia, catedral, capilla, templo, monasterio / chiesa, cattedrale, cappella, tempio, templi, monastero / igreja, catedral, capela, templo, mosteiro / 教会, 寺, 神社, 聖堂',
  ship: 'ship, galleon, frigate, sailing ship, tall ship, pirate ship, viking ship, steamer / Schiff, Segelschiff, Piratenschiff, Kriegsschiff, Dampfschiff, Wikingerschiff, Galeone / navire, voilier, galion, paquebot / barco, velero, galeón, navío / nave., navi, veliero, galeone / navio, veleiro, galeão / 帆船, 軍艦, 海賊船, 船団',
  boat: 'boat, sailboat, rowboat, canoe, kayak, ferry, ferries, gondola, yacht, raft, submarine / Boot, Kahn, Kanu, eine Fähre., die Fähre., Fährschiff, Gondel, Jacht, Yacht, Floß, -boot / bateau, barque, canoë, pirogue, gondole / bote, barca, canoa, góndola / barca, barche, traghetto, gondola, canoa / barco, bote, canoa, gôndola, jangada / 舟, 船(?!長|乗|団), ボート, カヌー',
  cabin:
    'cabin, cottage, hut, lodge, farmhouse, shack, house, barn, treehouse, home., mansion, villa / Hütte, Haus, Häuser, Häuschen, Scheune, Villa, -haus, -hütte, -häuschen / cabane, maison, chaumière, chalet, grange, villa / cabaña, casa, casita, granero, choza / casa, capanna, casetta, baita, fienile / casa, cabana, casinha, celeiro, chalé / 小屋, (?<![作画専国])家(?!族|庭), 屋敷',
  ruin: 'ruin, abandoned, ancient columns / Ruine, verlassene, verlassener, verlassenes, -ruine / ruine, abandonné, abandonnée / ruina, abandonado, abandonada / rovina, rovine, abbandonato, abbandonata / ruína, abandonado, abandonada / 廃墟, 遺跡',
  bridge: 'bridge, viaduct / Brücke, Viadukt, -brücke / pont. / puente / ponte / ponte / 橋',
  train:
    'train, locomotive, steam engine, railway, tram / Zug, Züge, Eisenbahn, Lokomotive, Dampflok, Straßenbahn / train, locomotive, chemin de fer, tramway / tren, locomotora, ferrocarril, tranvía / treno, locomotiva, ferrovia, tram / trem, locomotiva, ferrovia, bonde / 電車, 汽車, 列車, 鉄道',
  car: 'car, taxi, school bus, truck, van, automobile, bus, sports car, tractor, ambulance, fire engine, fire truck, jeep, pickup / Auto, Wagen, Taxi, Lastwagen, Bus., Busse., Sportwagen, Traktor, Krankenwagen, Feuerwehrauto, Rennwagen, Polizeiauto / voiture, taxi, camion, bus, auto., tracteur, ambulance, bagnole / coche, carro, taxi, camión, furgoneta, autobús, tractor, ambulancia / macchina, auto., taxi, camion, furgone, autobus, trattore, ambulanza / carro, táxi, caminhão, ônibus, trator, ambulância / 車(?!窓|輪), 自動車, タクシー, バス, トラクター, トラック, 救急車',
  balloon:
    'hot air balloon, airship, zeppelin, blimp / Heißluftballon, Luftschiff, Zeppelin / montgolfière, dirigeable / globo aerostático, dirigible / mongolfiera, pallone aerostatico, dirigibile / balão de ar quente, dirigível / 気球, 飛行船',
  spaceship:
    'spaceship, starship, rocket, ufo, space station, spacecraft, flying saucer / Raumschiff, Rakete, Ufo, Raumstation / vaisseau spatial, vaisseau, fusée, soucoupe volante / nave espacial, cohete, ovni, platillo volante / astronave, navicella, razzo, disco volante / nave espacial, foguete, disco voador / 宇宙船, ロケット, UFO',
  greatTree:
    "tree, oak, willow, apple tree, cherry tree, pear tree, plum tree, lemon tree, orange tree, fruit tree, palm tree, crown of a tree, crown of the tree, crown of \\w+ \\w+ tree, tree crown, treetop, palm / Baum, Eiche, Trauerweide, Apfelbäume, Kirschbäume, Obstbäume, Baumkrone, Krone eines Baumes, -baum, Palme / arbre, chêne, saule, cerisier, pommier, couronne d'un arbre, cime d'un arbre, palmier / árbol, roble, sauce, manzano, cerezo, palmera, copa de un árbol, copa del árbol / albero, quercia, salice, melo., meli., ciliegio, palma, chioma di un albero, palme / árvore, carvalho, salgueiro, macieira, cerejeira, palmeira, copa de uma árvore, copa da árvore / 大木, 桜, 一本の木, 木の下, ヤシの木",
  campfire:
    'campfire, bonfire / Lagerfeuer / feu de camp / hoguera, fogata / falò, fuoco da campo / fogueira / 焚き火, たき火, キャンプファイヤー',
  tent: 'tent, camp., campsite, camping / Zelt, Zeltlager / tente, campement, camping / tienda de campaña, campamento / tenda, campeggio, accampamento / barraca, acampamento / テント',
  statue:
    'statue, monument, sculpture / Statue, Denkmal, Skulptur / statue, monument, sculpture / estatua, monumento, escultura / statua, monumento, scultura / estátua, monumento, escultura / 像(?!画), 銅像, 彫刻',
  motorbike:
    'motorbike, motorcycle, motor scooter, scooter, moped, vespa, harley / Motorrad, Motorräder, Motorroller, Moped, Vespa / moto, scooter, mobylette, vespa / moto, motocicleta, vespa / moto, motocicletta, motorino, vespa / moto, motocicleta, lambreta / バイク, スクーター, オートバイ',
  plane:
    'airplane, aeroplane, plane, biplane, aircraft, fighter jet, helicopter, glider / Flugzeug, Doppeldecker, Segelflieger, Hubschrauber, Propellerflugzeug / avion, hélicoptère, biplan / avión, aviones, avioneta, helicóptero / un aereo, aeroplano, elicottero / avião, aviões, helicóptero / 飛行機, ヘリコプター, 戦闘機',
  graves:
    'grave, graveyard, cemetery, cemeteries, gravestone, tombstone, tomb / Friedhof, Friedhöfe, Grab, Gräber, Grabstein, Gruft / cimetière, tombe, tombeau / cementerio, tumba, lápida / cimitero, tomba, lapide / cemitério, túmulo, lápide / 墓, 墓地',
  fountain:
    'fountain, old well., wishing well, stone well, village well / Brunnen, Springbrunnen / fontaine, puits / fuente, pozo / fontana, pozzo / fonte, chafariz, poço / 噴水, 井戸',
  bicycle:
    'bicycle, bike, cycling / Fahrrad, Fahrräder, Rad., Mountainbike / vélo, bicyclette / bicicleta, bici / bicicletta, bici / bicicleta, bike / 自転車',
  streetLamp:
    'street lamp, lamp post, lamppost, streetlight, street light, gas lamp, street lantern / Straßenlaterne, Straßenlampe, Gaslaterne, Laternenpfahl / réverbère, lampadaire / farola / lampione, lampioni / poste de luz, poste de iluminação / 街灯, 街燈',
}
