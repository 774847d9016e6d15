/*
 * Gathers the words for whoever or whatever a picture can show: people, animals and things. The
 * rows are written with commas between words and slashes between languages, and they keep capitals
 * and accents, unlike the bar notation of the other vocabularies. The languages run English,
 * German, French, Spanish, Italian, Portuguese, Japanese. The Vocabulary type asks for a string
 * per meaning and nothing more, so the compiler doesn't tell the two notations apart. patternOf
 * splits at double bars alone and would take such a row as one long word. A meaning here is a
 * broad group, and its name may be narrower than its words.
 */
import type { Vocabulary } from './find-words'

/** People whose calling or age shows. */
export type Role =
  | 'captain'
  | 'sailor'
  | 'knight'
  | 'wizard'
  | 'witch'
  | 'queen'
  | 'king'
  | 'detective'
  | 'monk'
  | 'farmer'
  | 'soldier'
  | 'scientist'
  | 'thief'
  | 'astronaut'
  | 'dancer'
  | 'artist'
  | 'servant'
  | 'hunter'
  | 'robot'
  | 'ghost'
  | 'skeleton'
  | 'goblin'
  | 'demon'
  | 'child'
  | 'elder'
  | 'woman'
  | 'man'
  | 'person'

/**
 * Specific callings have their own rows, while person gathers the general words, from "crowd" to
 * "tourist". The Japanese entries use lookarounds so that one character doesn't claim a compound
 * of another row. "女" counts as woman except in "少女", a child, "魔女", a witch, "巫女", under monk,
 * "王女" and "女王", both queen, "女の子", a child, and "女優", under dancer. "王" refuses "王子" too, but the
 * king row lists that word itself. "人(?!形|魚|気)" keeps the doll "人形" from being a person. When a
 * word moves to another row, check these exclusions with it. "sorcier." ends there because plain
 * "sorciere" belongs to witch.
 */
export const roles: Vocabulary<Role> = {
  captain:
    'captain, admiral, skipper / Kapitän, Kapitänin, Admiral / capitaine, amiral / capitán, capitana, almirante / capitano, ammiraglio / capitão, capitã, almirante / 船長, 提督',
  sailor:
    'sailor, fisherman, fishermen, fisherwoman, fisher, pirate, seaman, ferryman, sea dog, lighthouse keeper / Matrose, Fischer, Fischerin, Seemann, Seeleute, Pirat, Piratin, Fährmann, Leuchtturmwärter, Leuchtturmwärterin / marin., marins., matelot, pêcheur, pêcheuse, pirate, gardien de phare / marinero, pescador, pescadora, pirata, farero / marinaio, pescatore, pirata, guardiano del faro / marinheiro, pescador, pescadora, pirata, faroleiro / 船乗り, 漁師, 海賊, 水夫, 灯台守',
  knight:
    'knight, paladin, warrior, samurai, guard, gladiator, viking, cleric, fighter, swordsman, swordswoman, crusader, ronin / Ritter, Ritterin, Krieger, Kriegerin, Samurai, Wache, Wächter, Wikinger, -krieger, -ritter, Söldner, Söldnerin / chevalier, guerrier, guerrière, samouraï, garde., viking, paladin, mercenaire / caballero, guerrero, guerrera, samurái, guardia, vikingo, paladín, mercenario / cavaliere, guerriero, guerriera, samurai, guardia, vichingo, paladino, mercenario / cavaleiro, guerreiro, guerreira, samurai, guarda, viking, paladino, mercenário / 騎士, 戦士, 侍, 武士, 武将, 剣士',
  wizard:
    'wizard, mage, sorcerer, druid, alchemist, magician, warlock / Zauberer, Magier, Druide, Alchemist, Hexenmeister / magicien, sorcier., sorciers., mage, druide, alchimiste, enchanteur / mago, hechicero, brujo, druida, alquimista / mago, maghi, stregone, druido, alchimista / mago, feiticeiro, bruxo, druida, alquimista / 魔法使い, 魔術師, 錬金術師',
  witch:
    'witch, sorceress, enchantress, fairy, fairies / Hexe, Zauberin, Magierin, Fee / sorcière, magicienne, fée / bruja, hechicera, maga, hada / strega, streghe, maga, fata / bruxa, feiticeira, maga, fada / 魔女, 妖精',
  queen:
    'queen, princess, empress, duchess, countess, baroness / Königin, Prinzessin, Kaiserin, Herzogin, Gräfin, Baronin / reine, princesse, impératrice, duchesse, comtesse / reina, princesa, emperatriz, duquesa, condesa / regina, principessa, imperatrice, duchessa, contessa / rainha, princesa, imperatriz, duquesa, condessa / 女王, 王女, 姫, お姫様, お嬢様',
  king: 'king, prince, emperor, duke, baron, sultan, pharaoh / König, Prinz, Kaiser, Herzog, Baron, Sultan, Pharao / roi, prince, empereur, duc, baron, sultan, pharaon / rey, príncipe, emperador, duque, sultán, faraón / re., principe, imperatore, duca, barone, sultano, faraone / rei, príncipe, imperador, duque, barão, sultão, faraó / 王(?!女|冠|子), 王子, 皇帝, 殿様, 将軍様',
  detective:
    "detective, spy, inspector, private eye, investigator, gangster, cowboy, cowgirl, sheriff, businessman, businesswoman, lawyer, judge, mobster, journalist, reporter / Detektiv, Detektivin, Kommissar, Kommissarin, Spion, Spionin, Gangster, Cowboy, Geschäftsmann, Geschäftsfrau, Anwalt, Anwältin, Richter, Richterin, Journalist, Journalistin / détective, espion, espionne, inspecteur, inspectrice, cowboy, homme d'affaires, femme d'affaires, avocat, avocate, juge, journaliste / detective, espía, inspector, inspectora, vaquero, abogado, abogada, periodista, mafioso / detective, investigatore, investigatrice, ispettore, spia, cowboy, avvocato, avvocata, giornalista, mafioso / detetive, espião, espiã, inspetor, inspetora, caubói, cowboy, advogado, advogada, jornalista, mafioso / 探偵, 刑事, スパイ, カウボーイ, 記者, 弁護士",
  monk: 'monk, priest, hermit, pilgrim, nun, priestess / Mönch, Priester, Priesterin, Eremit, Einsiedler, Pilger, Nonne / moine, prêtre, ermite, pèlerin, nonne / monje, monja, sacerdote, ermitaño, peregrino / monaco, monaca, prete, sacerdote, eremita, pellegrino / monge, freira, padre, sacerdote, eremita, peregrino / 僧侶, お坊さん, 修道士, 修道女, 巫女, 神父',
  farmer:
    'farmer, gardener, shepherd, shepherdess, baker, miller, cook, chef, peasant, butcher, miner, lumberjack, woodcutter / Bauer, Bäuerin, Gärtner, Gärtnerin, Schäfer, Schäferin, Hirte, Bäcker, Bäckerin, Müller, Koch., Köchin, Bäuerlein, Metzger, Metzgerin, Holzfäller, Bergarbeiter / fermier, fermière, paysan, paysanne, jardinier, jardinière, berger, bergère, boulanger, boulangère, meunier, cuisinier, cuisinière, boucher, bûcheron, mineur / granjero, granjera, campesino, campesina, jardinero, jardinera, pastor, pastora, panadero, panadera, cocinero, cocinera, carnicero, leñador, minero / contadino, contadina, giardiniere, giardiniera, pastore, pastorella, fornaio, fornaia, mugnaio, cuoco, cuoca, macellaio, boscaiolo, minatore / fazendeiro, agricultor, agricultora, camponês, camponesa, jardineiro, jardineira, pastor, pastora, padeiro, padeira, cozinheiro, cozinheira, açougueiro, lenhador, mineiro / 農夫, 農家の人, 庭師, 羊飼い, パン屋, 料理人, 農民, 木こり',
  soldier:
    'soldier, officer, pilot, policeman, policewoman, firefighter, fireman, police officer, cop., cops, sergeant, general., marine / Soldat, Soldatin, Offizier, Offizierin, Pilot, Pilotin, Polizist, Polizistin, Feuerwehrmann, Krieger., Feldwebel, Feuerwehrleute / soldat, officier, pilote, policier, policière, pompier, gendarme, flic / soldado, oficial, piloto, policía, bombero, agente, guardia civil / soldato, soldatessa, ufficiale, pilota, poliziotto, poliziotta, pompiere, carabiniere / soldado, oficial, piloto, policial, bombeiro, policial militar / 兵士, 将軍, パイロット, 警官, 消防士, 兵隊, 軍人',
  scientist:
    'scientist, doctor, professor, engineer, inventor, librarian, scholar, teacher, nurse, healer, surgeon, vet., pharmacist / Wissenschaftler, Wissenschaftlerin, Forscher, Forscherin, Arzt, Ärztin, Professor, Professorin, Ingenieur, Ingenieurin, Erfinder, Erfinderin, Lehrer, Lehrerin, Gelehrte, Bibliothekar, Bibliothekarin, Krankenschwester, Heiler, Heilerin, Krankenpfleger, Tierarzt, Tierärztin, Apotheker, Apothekerin / scientifique, médecin, professeur, savant, savante, ingénieur, inventeur, inventrice, bibliothécaire, infirmière, docteur, chirurgien, chirurgienne, guérisseur, guérisseuse / científico, científica, médico, médica, profesor, profesora, ingeniero, ingeniera, inventor, inventora, bibliotecario, bibliotecaria, enfermera, enfermero, curandera / scienziato, scienziata, medico, dottore, dottoressa, professore, professoressa, ingegnere, inventore, bibliotecario, bibliotecaria, infermiera, infermiere, guaritrice / cientista, médico, médica, professor, professora, engenheiro, engenheira, inventor, inventora, bibliotecário, bibliotecária, enfermeira, enfermeiro, curandeira / 科学者, 医者, 博士, 教授, 先生, 発明家, 司書, 教師, 看護師, 医師',
  thief:
    'thief, thieves, assassin, rogue, stranger, hooded figure, shadowy figure, ninja, wanderer / Dieb, Diebin, Attentäter, Fremde, Wanderer, Ninja / voleur, voleuse, assassin, étranger, étrangère, vagabond, ninja / ladrón, ladrona, asesino, asesina, forastero, forastera, ninja / ladro, ladra, assassino, assassina, straniero, straniera, viandante, ninja / ladrão, ladra, assassino, assassina, forasteiro, forasteira, ninja / 盗賊, 泥棒, 暗殺者, 旅人, よそ者, 忍者',
  astronaut:
    'astronaut, cosmonaut, spaceman, space explorer / Astronaut, Astronautin, Raumfahrer, Raumfahrerin, Kosmonaut / astronaute, cosmonaute, spationaute / astronauta, cosmonauta / astronauta, astronauti, cosmonauta / astronauta, cosmonauta / 宇宙飛行士',
  dancer:
    'dancer, ballerina, singer, actress, bride / Tänzer, Tänzerin, Sängerin, Schauspielerin, Braut, Ballerina / danseur, danseuse, chanteuse, actrice, mariée, ballerine / bailarín, bailarina, cantante, actriz, novia / ballerino, ballerina, danzatrice, cantante, attrice, sposa / dançarino, dançarina, bailarina, cantora, atriz, noiva / 踊り子, ダンサー, 歌手, 女優, 花嫁, バレリーナ',
  artist:
    'painter, artist, writer, musician, poet, lamplighter, clockmaker, watchmaker, blacksmith, tailor, carpenter, bard, minstrel, craftsman, guitarist, pianist, violinist, drummer, conductor / Maler, Malerin, Künstler, Künstlerin, Schriftsteller, Schriftstellerin, Dichter, Dichterin, Musiker, Musikerin, Uhrmacher, Uhrmacherin, Schmied, Schmiedin, Schneider, Schneiderin, Lampenanzünder, Lampenanzünderin, Laternenanzünder, Laternenanzünderin, Barde, Bardin, Spielmann, Handwerker, Handwerkerin, Gitarrist, Gitarristin, Pianist, Pianistin, Geiger, Geigerin, Autor, Autorin, Tischler / peintre, artiste, écrivain, écrivaine, musicien, musicienne, poète, horloger, horlogère, forgeron, allumeur, allumeuse, barde, ménestrel, guitariste, pianiste, violoniste, auteur, autrice / pintor, pintora, artista, escritor, escritora, músico, música, poeta, relojero, relojera, herrero, farolero, farolera, bardo, guitarrista, pianista, violinista, artesano / pittore, pittrice, artista, scrittore, scrittrice, musicista, poeta, orologiaio, fabbro, lampionaio, bardo, chitarrista, pianista, violinista, artigiano / pintor, pintora, artista, escritor, escritora, músico, poeta, relojoeiro, ferreiro, acendedor de lampiões, bardo, guitarrista, pianista, violinista, artesão / 画家, 作家, 詩人, 音楽家, 時計職人, 鍛冶屋, 職人, 点灯夫, 吟遊詩人, 小説家, ギタリスト, ピアニスト',
  robot:
    'robot, android, cyborg, automaton, golem, droid / Roboter, Android, Cyborg, Golem, Maschinenmensch / robot, androïde, cyborg, automate, golem / robot, androide, cíborg, autómata, gólem / robot, androide, cyborg, automa, golem / robô, androide, ciborgue, autômato, golem / ロボット, アンドロイド, サイボーグ',
  ghost:
    'ghost, spirit, phantom, spectre, specter, angel / Geist, Geister, Gespenst, Gespenster, Phantom, Engel / fantôme, spectre, esprit, ange / fantasma, espectro, espíritu, ángel / fantasma, fantasmi, spettro, spirito, angelo / fantasma, espectro, espírito, anjo / 幽霊, お化け, 精霊, 天使',
  servant:
    'waiter, waitress, maid, butler, barista, bartender, barman, barmaid, innkeeper, servant, stewardess / Kellner, Kellnerin, Wirt., Wirtin, Diener, Dienerin, Dienstmädchen, Barkeeper / serveur, serveuse, barman, aubergiste, servante, majordome / camarero, camarera, mesero, mesera, mayordomo, criada, tabernero, tabernera / cameriere, cameriera, barista, oste, maggiordomo / garçom, garçonete, mordomo, empregada, taberneiro / 店員, ウェイター, ウェイトレス, メイド, 執事',
  hunter:
    'hunter, huntress, archer, ranger, adventurer, explorer, barbarian, treasure hunter, robin hood / Jäger, Jägerin, Bogenschütze, Bogenschützin, Waldläufer, Waldläuferin, Abenteurer, Abenteurerin, Förster, Försterin, Entdecker, Entdeckerin / chasseur, chasseuse, archer, archère, aventurier, aventurière, explorateur, exploratrice / cazador, cazadora, arquero, arquera, aventurero, aventurera, explorador, exploradora / cacciatore, cacciatrice, arciere, avventuriero, avventuriera, esploratore, esploratrice / caçador, caçadora, arqueiro, arqueira, aventureiro, aventureira, explorador, exploradora / 猟師, 狩人, 冒険者, 探検家, 弓使い',
  skeleton:
    'skeleton, grim reaper, lich, undead / Skelett, Gerippe, Sensenmann, Untote, Untoter / squelette, la faucheuse, mort-vivant / esqueleto, la parca / scheletro, non morto / esqueleto, morto-vivo / 骸骨, スケルトン, 死神',
  goblin:
    "goblin, hobgoblin, orc, troll, ogre / Kobold, Goblin, Ork, Orks, Troll, Oger / gobelin, orque guerrier, un orc, l'orc, les orcs, troll, ogre / goblin, orco, trol, ogro / goblin, orco, orchi, troll, orchetto / goblin, orc, trol, ogro / ゴブリン, オーク, トロール, 河童",
  demon:
    'demon, demoness, devil, imp, tiefling, succubus / Dämon, Dämonin, Teufel, Teufelin, Tiefling / démon, démone, diable, diablesse / demonio, diablo, diabla / demone, diavolo, diavoletto / demônio, diabo, diaba / 悪魔, 鬼(?!ごっこ), 魔王',
  child:
    'child, children, kid, girl, boy, toddler, baby, schoolgirl, schoolboy, little one, grandson, granddaughter, grandchild, grandchildren, orphan, schoolchildren, pupil, preschooler / Kind, Kinder, Kindern, Mädchen, Junge, Jungs, Baby, Kleinkind, Bub, Enkel, Enkelin, Enkelkind, Enkelkinder, Enkeltochter, Enkelsohn, Schulkind, Schulkinder, Waisenkind, Waisenkinder, Kindergartenkind, Kindergartenkinder, Nachbarskind, Nachbarskinder, Geschwister / enfant, fille, fillette, petite fille, garçon, garçonnet, gamin, bébé, écolier, écolière, orphelin, orpheline, gosse, petit-fils, petite-fille, gamine / niño, niña, chico, chica, bebé, muchacho, muchacha, nieto, nieta, huérfano, huérfana, colegial / bambino, bambina, ragazzo, ragazza, ragazzino, ragazzina, bimbo, bimba, neonato, nipotino, nipotina, orfano, orfana, scolaro, scolara / criança, menino, menina, garoto, garota, bebê, rapaz, neto, neta, órfão, órfã, moleque / 子供, 子ども, こども, 少女, 少年, 女の子, 男の子, 赤ちゃん, 孫, 小学生, 幼児, 坊や',
  elder:
    'old man, old men, old woman, old women, old lady, elderly, old couple, grandmother, grandma, granny, grandfather, grandpa, grandparent, elder, santa claus, santa. / alter Mann, alten Mann, alte Frau, alten Frau, alte Dame, alte Leute, Großmutter, Großvater, Oma, Opa, Greis, Greisin, Senior, Weihnachtsmann / vieil homme, vieille femme, vieille dame, vieux monsieur, vieillard, grand-mère, grand-père, mamie, papi, père noël / anciano, anciana, viejo, vieja, abuelo, abuela, viejito, viejita, papá noel / vecchio, vecchia, anziano, anziana, nonno, nonna, vecchietto, vecchietta, babbo natale / velho, velha, idoso, idosa, avô, avó, vovó, vovô, ancião, papai noel / 老人, 老婆, おばあさん, おじいさん, 祖母, 祖父, お年寄り',
  woman:
    'woman, women, lady, mother, mum, mom, wife, wives, sister, daughter, aunt, heroine, housewife, goddess, mermaid, elf, elves, girlfriend, housekeeper, widow / Frau, Dame, Mutter, Mama, Ehefrau, Schwester, Tochter, Tante, Heldin, Göttin, Meerjungfrau, Elfe, Marktfrau, Putzfrau, Hausfrau, Kauffrau, Witwe, Verkäuferin, Nachbarin / femme, dame, mère, maman, épouse, sœur, tante, héroïne, déesse, sirène, elfe, copine, meuf, nana, vendeuse, veuve / mujer, señora, madre, mamá, esposa, hermana, hija, tía, heroína, diosa, sirena, elfa, vendedora, viuda, quinceañera / donna, signora, madre, mamma, moglie, sorella, figlia, zia, eroina, dea, sirena, elfa, commessa, vedova, fidanzata / mulher, senhora, mãe, mamãe, esposa, irmã, filha, tia, heroína, deusa, sereia, elfa, vendedora, viúva, namorada / 女性, 女の人, 母, お母さん, 姉, 妹, (?<!少|魔|巫|王)女(?!王|の子|優), 彼女, お姉さん, 奥さん',
  man: 'man, men, gentleman, gentlemen, father, dad, husband, brother, son, uncle, hero, heroes, superhero, guy, god, dwarf, dwarves, vampire, giant, boyfriend, dude, bloke, fella, halfling, gnome, hobbit, groom, widower / Mann, Männer, Männern, Herr, Vater, Papa, Ehemann, Bruder, Sohn, Onkel, Held, Superheld, Zwerg, Vampir, Riese, Bergmann, Kaufmann, Typ., Bräutigam, Kumpel, Kerl, Gnom, Wichtel, Nachbar / homme, monsieur, père, papa., mari., frère, fils, oncle, héros, mec, gars, type., keum, lutin, nain, vampire, géant, vendeur, marié / hombre, señor, padre, papá, marido, hermano, hijo, tío, héroe, tipo, novio, enano, duende, gnomo, vampiro, gigante / uomo, uomini, signore, padre, papà, marito, fratello, figlio, zio, eroe, tipo, tizio, sposo, nano, gnomo, folletto, vampiro, gigante / homem, senhor, pai, papai, marido, irmão, filho, tio, herói, noivo, anão, duende, gnomo, vampiro, gigante / 男性, 男の人, 父, お父さん, 兄, 弟, 男(?!の子|性), 彼(?!女|ら), お兄さん, 小人, ドワーフ, 吸血鬼, 巨人',
  person:
    "person, people, human, character, figure, somebody, someone, traveller, traveler, hiker, crowd, couple, friend, lover, family, families, student, twin, villager, neighbour, neighbor, passer-by, clown, juggler, acrobat, alien, zombie, pedestrian, worker, driver, player, visitor, teenager, teen., teens, youngster, merchant, trader, shopkeeper, salesman, vendor, customer, guest, bystander, tourist, beggar, prisoner, slave, messenger, postman, mailman, athlete, boxer, surfer, skater, biker, punk., hipster, nerd, gamer, dj., rock star, celebrity, model., president, boss., everybody, everyone, newlyweds, pal., buddy, buddies, classmate, roommate / Person, Mensch, Leute, Figur, Gestalt, jemand, Reisende, Reisender, Paar, Freund, Freundin, Familie, Liebespaar, Menschenmenge, Schüler, Schülerin, Zwilling, Clown, Teenager, Jugendliche, Jugendlicher, Händler, Händlerin, Verkäufer, Kunde, Kundin, Gast., Gäste, Bote, Botin, Räuber, Tourist, Touristin, Bettler, Bettlerin, Gefangene, Gefangener, Sportler, Sportlerin, Freunde, Brautpaar, Ehepaar, Student, Studentin, alle., Postbote / personne, gens., personnage, silhouette, quelqu'un, voyageur, voyageuse, couple, ami, amie, famille, foule, amoureux, jumeau, jumelle, clown, pote, copain, ado, ados, adolescent, adolescente, marchand, marchande, client, cliente, touriste, mendiant, prisonnier, prisonnière, étudiant, étudiante, élève, jeunes, voisin, voisine, tout le monde / persona, gente, personaje, figura, alguien, viajero, viajera, pareja, amigo, amiga, familia, multitud, estudiante, gemelo, gemela, payaso, adolescente, mercader, comerciante, vendedor, cliente, turista, mendigo, prisionero, prisionera, vecino, vecina, todos, torero / persona, gente, personaggio, figura, qualcuno, viaggiatore, viaggiatrice, coppia, amico, amica, famiglia, folla, studente, gemello, gemella, pagliaccio, adolescente, mercante, venditore, cliente, turista, mendicante, prigioniero, prigioniera, studentessa, vicino di casa, gondoliere, tutti / pessoa, gente, personagem, figura, alguém, viajante, casal, amigo, amiga, família, multidão, estudante, gêmeo, gêmea, palhaço, adolescente, mercador, vendedor, cliente, turista, mendigo, prisioneiro, prisioneira, vizinho, vizinha, todos, todo mundo / 人物, 人々, 人(?!形|魚|気), 旅行者, 友達, 家族, カップル, 恋人, 誰か, キャラクター, 学生, 高校生, 中学生, 若者, 客, 観光客, みんな",
}

/**
 * Names groups rather than single species, so pick a name by the row it heads. The hippo comes
 * under pig, the beaver under squirrel, the hedgehog under mouse, the eagle under raven, and
 * dinosaurs and monsters under dragon. A new animal can join a row without touching this union,
 * whereas a new name here makes the compiler demand a row of its own.
 */
export type Animal =
  | 'cat'
  | 'dog'
  | 'fox'
  | 'wolf'
  | 'bear'
  | 'rabbit'
  | 'deer'
  | 'horse'
  | 'lion'
  | 'tiger'
  | 'sheep'
  | 'cow'
  | 'pig'
  | 'squirrel'
  | 'mouse'
  | 'elephant'
  | 'bird'
  | 'owl'
  | 'raven'
  | 'dragon'
  | 'whale'
  | 'fish'

/**
 * The lioness stands under tiger in the languages that list her, such as "Löwin" and "lionne",
 * while lion keeps the male words. German "Bär" is bound to an article or a numeral, since
 * plainText turns it into "bar", which is another word in English. "ein \\w+ Bär" lets one word
 * stand between, as in "ein alter Bär"; the doubled backslash leaves a single one in the string.
 * "Fisch." and "Fische." must end there, because "Fischer" is a sailor among the roles. "馬(?!車)"
 * passes over the carriage "馬車", and "鳥(?!居)" over the shrine gate "鳥居".
 */
export const animals: Vocabulary<Animal> = {
  cat: 'cat, kitten, kitty, tomcat / Katze, Kätzchen, Kater, -katze, -kater / chat, chatte, chaton / gato, gata, gatito, gatita / gatto, gatta, gattino, gattina, micio / gato, gata, gatinho, gatinha / 猫, ねこ, ネコ',
  dog: 'dog, puppy, hound, doggy, poodle, dachshund, husky, bulldog / Hund, Hündin, Hündchen, Welpe, Dackel, Pudel, -hund / chien, chienne, chiot / perro, perra, perrito, perrita, cachorro / cane, cagnolino, cucciolo / cão., cães., cachorro, cachorra, cachorrinho, cadela / 犬, いぬ, イヌ',
  fox: 'fox, vixen / Fuchs, Füchse, Füchsin, -fuchs / renard, renarde / zorro, zorra / volpe, volpi / raposa / 狐, きつね, キツネ',
  wolf: 'wolf, wolves, werewolf, werewolves, coyote / Wolf, Wölfin, Werwolf / loup, louve, loup-garou / lobo, loba / lupo, lupa, lupi / lobo, loba / 狼, オオカミ',
  bear: 'bear, grizzly, panda / ein Bär, der Bär, dem Bär, zwei Bär, ein \\w+ Bär, der \\w+ Bär, Bären, Braunbär, Eisbär, Panda / ours., ourse, ourson, panda / oso, osa, osito, panda / orso, orsa, orsetto, panda / urso, ursa, ursinho, panda / 熊, クマ, くま, パンダ',
  rabbit:
    'rabbit, hare, bunny / Hase, Kaninchen, Häschen, Osterhase, Feldhase / lapin, lapine, lièvre / conejo, coneja, conejito, liebre / coniglio, coniglietto, lepre / coelho, coelha, coelhinho, lebre / 兎, うさぎ, ウサギ',
  deer: 'deer, stag, elk, moose, reindeer, fawn / Hirsch, Reh, Elch, Rentier, -hirsch / cerf, biche, élan, renne / ciervo, cierva, venado, alce, reno / cervo, cervi, alce, renna / cervo, veado, alce, rena / 鹿, シカ',
  horse:
    'horse, stallion, mare, unicorn, pony, foal, donkey, zebra / Pferd, Hengst, Stute, Einhorn, Pony, Fohlen, Esel, Zebra / cheval, jument, licorne, poney, poulain, âne, zèbre / caballo, yegua, unicornio, poni, potro, burro, cebra / cavallo, cavalli, cavalla, unicorno, pony, puledro, asino, zebra / cavalo, égua, unicórnio, pônei, potro, burro, zebra / 馬(?!車), ユニコーン, ポニー, ロバ',
  lion: 'lion / Löwe, Löwen / lion / león, leones / leone / leão / ライオン, 獅子',
  tiger:
    'tiger, lioness, panther, leopard, cheetah, lynx / Tiger, Löwin, Panther, Leopard, Gepard, Luchs / tigre, tigresse, lionne, panthère, léopard / tigre, tigresa, leona, pantera, leopardo / tigre, leonessa, pantera, leopardo / tigre, leoa, pantera, leopardo / 虎, トラ, 豹',
  sheep:
    'sheep, lamb, goat, ram / Schaf, Lamm, Lämmer, Ziege, Widder / mouton, agneau, brebis, chèvre / oveja, cordero, cabra / pecora, agnello, capra / ovelha, cordeiro, cabra / 羊, ヤギ, 子羊',
  cow: 'cow, bull, ox., oxen, calf, calves, buffalo / Kuh, Kühe, Stier, Ochse, Kalb, Kälber / vache, taureau, veau / vaca, toro, ternero / mucca, toro, vitello / vaca, touro, bezerro / 牛',
  pig: 'pig, piglet, boar, hippo / Schwein, Ferkel, Wildschwein / cochon, porcelet, sanglier / cerdo, cerdito, jabalí / maiale, maialino, cinghiale / porco, porquinho, javali / 豚, ブタ, 猪',
  squirrel:
    'squirrel, chipmunk, beaver / Eichhörnchen, Biber / écureuil, castor / ardilla, castor / scoiattolo, castoro / esquilo, castor / リス',
  mouse:
    'mouse, mice, rat, hamster, hedgehog / Maus, Mäuse, Mäuschen, Ratte, Hamster, Igel / souris, rat, hamster, hérisson / ratón, rata, ratoncito, hámster, erizo / topo., topi., topolino, ratto, criceto, riccio / rato, ratinho, camundongo, hamster, ouriço / 鼠, ねずみ, ネズミ, ハリネズミ',
  elephant:
    'elephant, mammoth / Elefant, Mammut / éléphant, mammouth / elefante, mamut / elefante, mammut / elefante, mamute / 象, ゾウ, マンモス',
  bird: 'bird, sparrow, robin, seagull, gull, swallow, swan, parrot, duck, duckling, goose, geese, chicken, hen, dove, pigeon, penguin / Vogel, Vögelchen, Spatz, Spatzen, Rotkehlchen, Möwe, Schwalbe, Schwan, Schwäne, Papagei, Ente, Gans, Gänse, Huhn, Hühner, Taube, Pinguin, -vogel / oiseau, moineau, mouette, hirondelle, cygne, perroquet, canard, oie, poule, pigeon, colombe, pingouin / pájaro, pajarito, ave, gorrión, gaviota, golondrina, cisne, loro, pato, ganso, gallina, paloma, pingüino / uccello, uccellino, passero, gabbiano, rondine, cigno, pappagallo, anatra, oca, gallina, piccione, colomba, pinguino / pássaro, passarinho, ave, pardal, gaivota, andorinha, cisne, papagaio, pato, ganso, galinha, pombo, pomba, pinguim / 鳥(?!居), 小鳥, カモメ, 白鳥, 鴨, アヒル, ペンギン, 鳩',
  owl: 'owl / Eule, Uhu, Kauz / hibou, chouette / búho, lechuza / gufo, civetta / coruja / 梟, フクロウ, ふくろう',
  raven:
    'raven, crow, eagle, hawk, falcon, phoenix / Rabe, Krähe, Adler, Falke, Habicht, Phönix / corbeau, corneille, aigle, faucon, phénix / cuervo, águila, halcón, fénix / corvo, corvi, aquila, falco, fenice / corvo, águia, falcão, fênix / 烏, カラス, 鷲, 鷹',
  dragon:
    'dragon, wyvern, dinosaur, monster, beast / Drache, Drachen, Dinosaurier, Monster, Ungeheuer / dragon, dinosaure, monstre / dragón, dragones, dinosaurio, monstruo / drago, draghi, dinosauro, mostro / dragão, dinossauro, monstro / 竜, 龍, ドラゴン, 恐竜, 怪物',
  whale:
    'whale, orca / Wal, Orca, Blauwal, Pottwal / baleine, orque / ballena, orca / balena, orca / baleia, orca / 鯨, クジラ',
  fish: 'fish, goldfish, koi, shark, dolphin, trout / Fisch., Fische., Goldfisch, Hai, Delfin, Delphin, Forelle / poisson, requin, dauphin, truite / pez., peces, pececito, tiburón, delfín, trucha / pesce, pesciolino, squalo, delfino, trota / peixe, peixinho, tubarão, golfinho, truta / 魚, 鮫, サメ, イルカ, 鯉, 金魚',
}

/**
 * The name 'balloon' is in Landmark as well. Both are plain string unions, so the compiler accepts
 * that value for either type and won't notice if the two are mixed up. Here it stands for the toy
 * balloon, as "Luftballon" and "palloncino" show, whereas the landmark row also lists airships.
 * Code that handles both kinds has to remember which table a value came from.
 */
export type Thing =
  | 'lantern'
  | 'sword'
  | 'book'
  | 'key'
  | 'cup'
  | 'mug'
  | 'crown'
  | 'ring'
  | 'bottle'
  | 'chest'
  | 'barrel'
  | 'clock'
  | 'candle'
  | 'crystal'
  | 'umbrella'
  | 'map'
  | 'mask'
  | 'chair'
  | 'guitar'
  | 'camera'
  | 'telescope'
  | 'flower'
  | 'hat'
  | 'shield'
  | 'staff'
  | 'vase'
  | 'toy'
  | 'fruit'
  | 'phone'
  | 'teapot'
  | 'balloon'
  | 'apple'
  | 'bread'
  | 'cake'
  | 'snowman'
  | 'scarf'

/**
 * The word "cup" leads to mug, together with tea and coffee, while the meaning cup stands for
 * goblets, chalices and trophies. Some words are listed inside phrases because alone they would
 * say something else: "a watch" rather than the verb, "a camera" or "camera on a" rather than the
 * bare word, and "oranges" in the plural, since "orange" is a colour. Stops and lookaheads part
 * near neighbours: "Tee." leaves "Teekanne" to teapot, "pan." and "パン(?!ダ)" keep the panda out of
 * bread, and "花(?!火|嫁)" leaves out fireworks and the bride, who is under dancer.
 */
export const things: Vocabulary<Thing> = {
  lantern:
    'lantern, lamp, oil lamp, torch, torches / Laterne, Lampe, Fackel, Öllampe, Tischlampe, -laterne / lanterne, lampe, torche / linterna, farol, lámpara, antorcha / lanterna, lampada, torcia / lanterna, lampião, lâmpada, luminária, tocha / ランタン, ランプ, 提灯, 灯り, 街灯, 松明',
  sword:
    'sword, blade, dagger, knife, knives, axe, katana, sabre / Schwert, Klinge, Dolch, Messer, Axt, Säbel, Degen / épée, lame, dague, couteau, hache, sabre / espada, daga, cuchillo, hacha, sable / spada, pugnale, coltello, ascia, sciabola / espada, punhal, adaga, faca, machado, sabre / 剣, 刀, 短剣, 斧',
  book: 'book, tome, journal, diary, diaries, spellbook, grimoire, notebook / Buch, Bücher, Tagebuch, Zauberbuch, Notizbuch, Märchenbuch / livre, journal, carnet, grimoire / libro, diario, cuaderno / libro, diario, quaderno / livro, diário, caderno / 本(?!当|物), 書物, 日記',
  key: 'key / Schlüssel / clef, clé / llave / chiave / chave / 鍵, 鑰',
  mug: 'mug, cup, teacup, tea, coffee / Tasse, Becher, Tee., Kaffee, -tasse / tasse, café / taza, café / tazza, tazzina, caffè / xícara, caneca, café, chá / カップ, お茶, 紅茶, 珈琲, コーヒー',
  cup: 'goblet, chalice, grail, trophy, wine glass / Kelch, Pokal, Gral, Weinglas / calice, coupe, graal / cáliz, copa, grial / calice, coppa, graal / cálice, taça, graal / 杯, 聖杯',
  crown:
    'crown, tiara, diadem / Krone, Diadem / couronne, diadème / corona, diadema / corona, diadema / coroa, tiara / 王冠, 冠',
  ring: 'ring, amulet, necklace, pendant, jewel, medallion, bracelet, brooch / Ring, Amulett, Halskette, Anhänger, Schmuck, Medaillon, Armband / bague, anneau, amulette, collier, pendentif, bijou, médaillon, bracelet / anillo, amuleto, collar, colgante, joya, medallón, pulsera / anello, amuleto, collana, ciondolo, gioiello, medaglione, braccialetto / anel, anéis, amuleto, colar, pingente, joia, medalhão, pulseira / 指輪, 首飾り, お守り, ネックレス, ペンダント',
  bottle:
    'bottle, potion, flask, vial, elixir / Flasche, Trank, Zaubertrank, Phiole, Elixier, -flasche / bouteille, potion, fiole, élixir / botella, poción, frasco, elixir / bottiglia, pozione, fiala, elisir / garrafa, poção, frasco, elixir / 瓶, 薬(?!屋), ポーション, ボトル',
  chest:
    'chest, treasure, box, crate, suitcase / Truhe, Schatz, Schatztruhe, Kiste, Koffer, Schachtel, -truhe, -kiste / coffre, trésor, valise, caisse, boîte / cofre, tesoro, maleta, caja, baúl / baule, tesoro, scrigno, valigia, cassa, scatola / baú, tesouro, mala, caixa, cofre / 宝箱, 箱(?!根), 鞄, 宝物',
  barrel:
    'barrel, cask, keg, bucket / Fass., Fässer, Eimer / tonneau, baril, seau / barril, tonel, cubo / botte., botti., barile, secchio / barril, barris, tonel, balde / 樽, バケツ',
  clock:
    'clock, a watch, golden watch, gold watch, silver watch, pocket watch, wristwatch, compass, compasses, hourglass / Uhr, Taschenuhr, Kompass, Sanduhr, Standuhr, Wanduhr, Armbanduhr, Turmuhr / horloge, montre, boussole, sablier, pendule / reloj, brújula / orologio, bussola, clessidra / relógio, bússola, ampulheta / 時計, 羅針盤, コンパス, 砂時計',
  candle: 'candle / Kerze, -kerze / bougie, chandelle / vela / candela / vela / 蝋燭, ろうそく, キャンドル',
  crystal:
    'crystal, gem, gemstone, diamond, emerald, ruby, sapphire, orb, crystal ball / Kristall, Edelstein, Diamant, Smaragd, Rubin, Saphir, Kristallkugel / cristal, gemme, diamant, émeraude, rubis, saphir, boule de cristal / cristal, gema, diamante, esmeralda, rubí, zafiro / cristallo, gemma, diamante, smeraldo, rubino, zaffiro / cristal, cristais, gema, diamante, esmeralda, rubi, safira / 水晶, 宝石, クリスタル, ダイヤモンド',
  umbrella:
    'umbrella, parasol / Regenschirm, Schirm, Sonnenschirm / parapluie, ombrelle, parasol / paraguas, sombrilla / ombrello, parasole / guarda-chuva, sombrinha / 傘',
  map: 'map, scroll, letter, parchment, treasure map, envelope / Karte, Landkarte, Schatzkarte, Schriftrolle, Brief, Pergament / carte, parchemin, lettre, rouleau / mapa, pergamino, carta / mappa, pergamena, lettera / mapa, pergaminho, carta / 地図, 巻物, 手紙',
  mask: 'mask / Maske, -maske / masque / máscara / maschera / máscara / 仮面, マスク, お面',
  chair:
    'chair, throne, armchair, stool, bench / Stuhl, Stühle, Thron, Sessel, Hocker, Bank, Schaukelstuhl / chaise, trône, fauteuil, tabouret, banc / silla, trono, sillón, taburete, banco / sedia, trono, poltrona, sgabello, panchina / cadeira, trono, poltrona, banco / 椅子, 玉座, ベンチ',
  guitar:
    'guitar, lute, violin, cello, ukulele, banjo, fiddle / Gitarre, Laute, Geige, Violine, Cello / guitare, luth, violon, violoncelle / guitarra, laúd, violín, violonchelo / chitarra, liuto, violino, violoncello / guitarra, violão, alaúde, violino, violoncelo / ギター, バイオリン, 琵琶, チェロ',
  camera:
    'old camera, vintage camera, a camera, camera on a / Fotoapparat, Kamera / appareil photo / cámara / macchina fotografica / câmera fotográfica, máquina fotográfica / カメラ',
  telescope:
    'telescope, spyglass, binoculars / Fernrohr, Teleskop, Fernglas / télescope, longue-vue / telescopio, catalejo / telescopio, cannocchiale / telescópio, luneta / 望遠鏡',
  flower:
    'flower, rose., roses, bouquet, tulip, sunflower, daisy, lily, poppy, orchid / Blume, Rose, Rosen, Blumenstrauß, Tulpe, Sonnenblume, Lilie, Mohnblume, Orchidee, -blume / fleur, rose, bouquet, tulipe, tournesol, lys, coquelicot, marguerite / flor, rosa., rosas, ramo de, tulipán, girasol, lirio, amapola, margarita / fiore, rosa., rose., mazzo di, tulipano, girasole, giglio, papavero, margherita / flor, rosa., rosas, buquê, tulipa, girassol, lírio, papoula, margarida / 花(?!火|嫁), 薔薇, バラ, 花束, ひまわり, チューリップ',
  hat: 'hat, helmet, cap, bonnet / Hut, Hüte, Helm, Mütze, -hut, -mütze / chapeau, casque, bonnet, casquette / sombrero, casco, gorro, gorra / cappello, elmo, casco, berretto / chapéu, capacete, gorro, boné / 帽子, 兜, ヘルメット',
  shield: 'shield / Schild / bouclier / escudo / scudo / escudo / 盾',
  staff:
    'staff, wand, magic wand, spear, walking stick, broom, broomstick / Zauberstab, Wanderstab, Stab, Speer, Besen / bâton, baguette magique, lance., balai / bastón, varita, lanza, escoba / bastone, bacchetta, lancia, scopa / cajado, varinha, lança, bengala, vassoura / 杖, 槍, 箒',
  vase: 'vase, jar, pot, urn, jug, pitcher, pottery / Vase, Krug, Krüge, Urne, Topf, Töpfe, -vase, -topf / vase, pot, urne, cruche, jarre / jarrón, jarra, olla, maceta, urna / vaso, anfora, brocca, urna / vaso, jarro, jarra, pote, urna / 壺, 花瓶, 鍋',
  toy: 'toy, doll, teddy, teddy bear, puppet, figurine, plush / Spielzeug, Puppe, Teddy, Teddybär, Kuscheltier, Marionette, -puppe / jouet, poupée, peluche, ours en peluche, marionnette / juguete, muñeca, muñeco, peluche, oso de peluche, marioneta / giocattolo, bambola, peluche, orsacchiotto, burattino / brinquedo, boneca, boneco, pelúcia, marionete / 玩具, おもちゃ, 人形, ぬいぐるみ',
  fruit:
    'fruit, bowl of apples, basket of apples, lemon, oranges, pear, peaches, food / Obst, Frucht, Früchte, Obstschale, Zitrone, Birne, Korb mit Äpfeln / fruit, citron, poire, corbeille de pommes / fruta, limón, pera, cesta de manzanas / frutta, limone, pera, cesto di mele / fruta, limão, pera, cesta de maçãs / 果物, レモン',
  phone:
    'phone, smartphone, telephone, radio, computer, laptop, gadget, device / Handy, Telefon, Smartphone, Radio, Computer, Laptop, Gerät / téléphone, smartphone, radio, ordinateur, appareil / teléfono, móvil, radio, ordenador, computadora, dispositivo / telefono, cellulare, radio, computer, dispositivo / telefone, celular, rádio, computador, dispositivo / 電話, スマホ, ラジオ, 装置, パソコン',
  teapot:
    'teapot, tea pot, kettle, coffee pot, coffeepot / Teekanne, Kanne, Kaffeekanne, Wasserkessel / théière, bouilloire, cafetière / tetera, cafetera / teiera, bollitore, caffettiera / bule, chaleira / ティーポット, 急須, やかん',
  balloon: 'balloon / Luftballon, Ballon / ballon / globo / palloncino / balão, bexiga / 風船',
  apple: 'apple / Apfel, Äpfel / pomme / manzana / mela., mele. / maçã / 林檎, りんご, リンゴ',
  bread:
    'bread, loaf, loaves, baguette, sandwich, burger, pizza, pasta, spaghetti, cheese / Brot, Brote, Brötchen, Laib / pain, baguette / pan., panes / pane., pagnotta / pão, pães / パン(?!ダ)',
  cake: 'cake, birthday cake, pie / Kuchen, Torte, Geburtstagskuchen / gâteau, tarte / pastel, tarta, torta / torta / bolo, torta / ケーキ',
  snowman:
    'snowman, snowmen / Schneemann, Schneemänner / bonhomme de neige / muñeco de nieve / pupazzo di neve / boneco de neve / 雪だるま',
  scarf:
    'scarf, scarves, shawl / Schal, Schals, Halstuch, -schal / écharpe, foulard / bufanda, pañuelo / sciarpa, foulard / cachecol, lenço / マフラー, スカーフ',
}
