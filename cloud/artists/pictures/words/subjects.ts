/*
 * Names who or what a picture shows, by words in seven languages: people and people-like beings,
 * animals, and things one can hold or set down. Each of the three tables pairs a union of names
 * with strings that keep the same order of languages, with slashes between them and commas between
 * words. The tables lean on each other, as many entries are written so that a word belonging to
 * another table, or to another name in the same one, is not taken for theirs. Moving or shortening
 * a word can therefore change more than the line it stands on. There is no code to run, just
 * constants.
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
 * Particular callings come first and `child`, `elder`, `woman`, `man` and `person` last. The broad
 * names refuse words owned by narrower ones: the pattern for 女 passes over 少女, 魔女, 巫女, 王女, 女王, 女の子
 * and 女優, each listed elsewhere. For 人 it skips 人形, a doll, and a count such as 3人の, yet accepts
 * 老人の, as no number stands before 人. French `personne` can mean nobody, so `pour personne` and
 * `personne ne bouge` are refused and `une personne` is taken. Bare English `giant` is missing
 * because `a giant mushroom` shows no giant.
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
    "detective, spy, inspector, private eye, investigator, gangster, cowboy, cowgirl, sheriff, businessman, businesswoman, lawyer, judge, mobster, journalist, reporter / Detektiv, Detektivin, Kommissar, Kommissarin, Spion, Spionin, Gangster, Cowboy, Geschäftsmann, Geschäftsfrau, Anwalt, Anwältin, Richter, Richterin, Journalist, Journalistin / détective, espion, espionne, inspecteur, inspectrice, cowboy, homme d'affaires, femme d'affaires, avocat, avocate, juge, journaliste / detective, espía, inspector, inspectora, vaquero, abogado, abogada, juez, jueza, periodista, mafioso / detective, investigatore, investigatrice, ispettore, spia, cowboy, avvocato, avvocata, giudice, giornalista, mafioso / detetive, espião, espiã, inspetor, inspetora, caubói, cowboy, advogado, advogada, juiz, juíza, jornalista, mafioso / 探偵, 刑事, スパイ, カウボーイ, 記者, 弁護士, 裁判官",
  monk: 'monk, priest, hermit, pilgrim, nun, priestess / Mönch, Priester, Priesterin, Eremit, Einsiedler, Pilger, Nonne / moine, prêtre, ermite, pèlerin, nonne / monje, monja, sacerdote, ermitaño, peregrino / monaco, monaca, prete, sacerdote, eremita, pellegrino / monge, freira, padre, sacerdote, eremita, peregrino / 僧侶, お坊さん, 修道士, 修道女, 巫女, 神父',
  farmer:
    'farmer, gardener, shepherd, shepherdess, baker, miller, cook, chef, peasant, butcher, miner, lumberjack, woodcutter / Bauer, Bäuerin, Gärtner, Gärtnerin, Schäfer, Schäferin, Hirte, Bäcker, Bäckerin, Müller, Koch., Köchin, Bäuerlein, Metzger, Metzgerin, Holzfäller, Bergarbeiter / fermier, fermière, paysan, paysanne, jardinier, jardinière, berger, bergère, boulanger, boulangère, meunier, cuisinier, cuisinière, boucher, bûcheron, mineur / granjero, granjera, campesino, campesina, jardinero, jardinera, pastor, pastora, panadero, panadera, cocinero, cocinera, carnicero, leñador, minero / contadino, contadina, giardiniere, giardiniera, pastore, pastorella, fornaio, fornaia, mugnaio, cuoco, cuoca, macellaio, boscaiolo, minatore / fazendeiro, agricultor, agricultora, camponês, camponesa, jardineiro, jardineira, pastor, pastora, padeiro, padeira, cozinheiro, cozinheira, açougueiro, lenhador, mineiro / 農夫, 農家の人, 庭師, 羊飼い, パン屋, 料理人, 農民, 木こり',
  soldier:
    'soldier, officer, pilot, policeman, policewoman, fire fighter, fireman, police officer, cop., cops, sergeant / Soldat, Soldatin, Offizier, Offizierin, Pilot, Pilotin, Polizist, Polizistin, Feuerwehrmann, Feldwebel, Feuerwehrleute / soldat, officier, pilote, policier, policière, pompier, gendarme, flic / soldado, oficial, piloto, policía, bombero, agente, guardia civil / soldato, soldatessa, ufficiale, pilota, poliziotto, poliziotta, pompiere, carabiniere / soldado, oficial, piloto, policial, bombeiro, policial militar / 兵士, 将軍, パイロット, 警官, 消防士, 兵隊, 軍人',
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
  man: 'man, men, gentleman, gentlemen, father, dad, husband, brother, son, uncle, hero, heroes, superhero, guy, god, dwarf, dwarves, vampire, giants, friendly giant, gentle giant, stone giant, frost giant, a giant who, a giant with, a giant in, boyfriend, dude, bloke, fella, halfling, gnome, hobbit, groom, widower / Mann, Männer, Männern, Herr, Vater, Papa, Ehemann, Bruder, Sohn, Onkel, Held, Superheld, Zwerg, Vampir, Riese, Bergmann, Kaufmann, Bräutigam, Kumpel, Kerl, Gnom, Wichtel, Nachbar / homme, monsieur, père, papa., mari., frère, fils, oncle, héros, mec, gars, keum, lutin, nain, vampire, géant, vendeur, marié / hombre, señor, padre, papá, marido, hermano, hijo, tío, héroe, novio, enano, duende, gnomo, vampiro, gigante / uomo, uomini, signore, padre, papà, marito, fratello, figlio, zio, eroe, tizio, sposo, nano, gnomo, folletto, vampiro, gigante / homem, senhor, pai, papai, marido, irmão, filho, tio, herói, noivo, anão, duende, gnomo, vampiro, gigante / 男性, 男の人, 父, お父さん, 兄, 弟, 男(?!の子|性), 彼(?!女|ら), お兄さん, 小人, ドワーフ, 吸血鬼, 巨人',
  person:
    "person, people, human, character, figure, somebody, someone, traveller, traveler, hiker, crowd, couple, friend, lover, family, families, student, twin, villager, neighbour, neighbor, passer-by, clown, juggler, acrobat, alien, zombie, pedestrian, worker, driver, player, visitor, teenager, teen., teens, youngster, merchant, trader, shopkeeper, salesman, vendor, customer, guest, bystander, tourist, beggar, prisoner, slave, messenger, postman, mailman, athlete, boxer, surfer, skater, biker, punk., hipster, nerd, gamer, dj., rock star, celebrity, president, boss., everybody, everyone, newlyweds, pal., buddy, buddies, classmate, roommate / Person, Mensch, Leute, Figur, Gestalt, jemand, Reisende, Reisender, Paar, Freund, Freundin, Familie, Liebespaar, Menschenmenge, Schüler, Schülerin, Zwilling, Clown, Teenager, Jugendliche, Jugendlicher, Händler, Händlerin, Verkäufer, Kunde, Kundin, Gast., Gäste, Bote, Botin, Räuber, Tourist, Touristin, Bettler, Bettlerin, Gefangene, Gefangener, Sportler, Sportlerin, Freunde, Brautpaar, Ehepaar, Student, Studentin, Postbote / (?<!pour |plus |a )personne(?! ne ), gens., personnage, silhouette, quelqu'un, voyageur, voyageuse, couple, ami, amie, famille, foule, amoureux, jumeau, jumelle, clown, pote, copain, ado, ados, adolescent, adolescente, marchand, marchande, client, cliente, touriste, mendiant, prisonnier, prisonnière, étudiant, étudiante, élève, tout le monde / persona, gente, personaje, figura, alguien, viajero, viajera, pareja, amigo, amiga, familia, multitud, estudiante, gemelo, gemela, payaso, adolescente, mercader, comerciante, vendedor, cliente, turista, mendigo, prisionero, prisionera, torero / persona, gente, personaggio, figura, qualcuno, viaggiatore, viaggiatrice, coppia, amico, amica, famiglia, folla, studente, gemello, gemella, pagliaccio, adolescente, mercante, venditore, cliente, turista, mendicante, prigioniero, prigioniera, studentessa, vicino di casa, gondoliere / pessoa, gente, personagem, figura, alguém, viajante, casal, amigo, amiga, família, multidão, estudante, gêmeo, gêmea, palhaço, adolescente, mercador, vendedor, cliente, turista, mendigo, prisioneiro, prisioneira / 人物, 人々, 人(?!形|魚|気|(?<=[\\d一二三四五六七八九十]人)の), 旅行者, 友達, 家族, カップル, 恋人, 誰か, キャラクター, 学生, 高校生, 中学生, 若者, 客, 観光客, みんな",
}

/**
 * Kinds are grouped by rough likeness, not by zoology, and a name stands for its whole group.
 * `horse` includes donkeys, zebras and unicorns, `mouse` includes bats, `raven` includes eagles
 * and falcons, `fish` includes sharks and dolphins, and `dragon` includes dinosaurs and monsters
 * in general. `tiger` takes panthers and leopards and also the lioness, in English, German and the
 * Romance languages alike, so `lion` is left with the male words. Before adding a name, look for
 * its words in such a group, or the same animal will stand under two names.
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
  | 'raccoon'
  | 'monkey'
  | 'giraffe'
  | 'hedgehog'
  | 'frog'
  | 'turtle'
  | 'snake'
  | 'butterfly'
  | 'spider'
  | 'bird'
  | 'owl'
  | 'raven'
  | 'dragon'
  | 'whale'
  | 'fish'

/**
 * Several entries guard against words that merely begin alike. カメ(?!ラ) takes the turtle but not
 * カメラ, the camera in `things`, and 鳥(?!居) leaves out 鳥居, the shrine gate. `Fisch.` and `Fische.`
 * carry a closing dot, while `Fischer` is a sailor in `roles`. German asks for an article before
 * `Bär`: `ein \\w+ Bär` fits `ein brauner Bär`, where `\w+` takes `brauner`, but it allows a
 * single word in between. In French, `orque` means the whale here, so the orcs under `goblin` are
 * written `un orc`, `les orcs` or `orque guerrier`.
 */
export const animals: Vocabulary<Animal> = {
  cat: 'cat, kitten, kitty, tomcat / Katze, Kätzchen, Kater, -katze, Hauskater, Straßenkater / chat, chatte, chaton / gato, gata, gatito, gatita / gatto, gatta, gattino, gattina, micio / gato, gata, gatinho, gatinha / 猫, ねこ, ネコ',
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
    'mouse, mice, rat, hamster, bat., bats / Maus, Mäuse, Mäuschen, Ratte, Hamster / souris, rat, hamster, chauve-souris / ratón, rata, ratoncito, hámster, murciélago / topo., topi., topolino, ratto, criceto, pipistrello / rato, ratinho, camundongo, hamster, morcego / 鼠, ねずみ, ネズミ, コウモリ',
  elephant:
    'elephant, mammoth / Elefant, Mammut / éléphant, mammouth / elefante, mamut / elefante, mammut / elefante, mamute / 象, ゾウ, マンモス',
  raccoon:
    'raccoon, badger, otter, skunk, meerkat, ferret, weasel, red panda, hyena / Waschbär, Dachs, Otter, Fischotter, Marder, Stinktier, Erdmännchen, Iltis / raton laveur, blaireau, loutre, furet, belette / mapache, tejón, nutria, hurón, comadreja / procione, tasso, lontra, furetto, donnola / guaxinim, texugo, lontra, furão, doninha / 狸, たぬき, タヌキ, アライグマ, カワウソ, イタチ',
  monkey:
    'monkey, ape, chimp, chimpanzee, gorilla, orangutan / Affe, Affen, Schimpanse, Gorilla / singe, gorille, chimpanzé / mono., monos, gorila, chimpancé / scimmia, scimmie, gorilla, scimpanzé / macaco, gorila, chimpanzé / 猿, サル, ゴリラ',
  giraffe:
    'giraffe, llama, alpaca / Giraffe, Lama, Alpaka / girafe, lama, alpaga / jirafa, llama., alpaca / giraffa, lama., alpaca / girafa, lhama, alpaca / キリン, アルパカ',
  hedgehog:
    'hedgehog, porcupine / Igel, Stachelschwein / hérisson, porc-épic / erizo, puercoespín / riccio., ricci., porcospino / ouriço, porco-espinho / ハリネズミ',
  frog: 'frog, toad / Frosch, Frösche, Kröte / grenouille, crapaud / rana, sapo / rana, rane, rospo / sapo, rã / 蛙, カエル, かえる',
  turtle:
    'turtle, tortoise / Schildkröte / tortue / tortuga / tartaruga, tartarughe / tartaruga / 亀, カメ(?!ラ)',
  snake:
    'snake, serpent, cobra, viper, python / Schlange, Natter, Kobra / serpent, vipère, cobra / serpiente, culebra, cobra / serpente, vipera, cobra / cobra, serpente / 蛇, ヘビ',
  butterfly:
    'butterfly, butterflies, moth, moths / Schmetterling, Falter, Motte / papillon / mariposa, polilla / farfalla, farfalle, falena / borboleta, mariposa / 蝶, 蛾',
  spider:
    'spider, tarantula / Spinne, Vogelspinne, Tarantel / araignée, tarentule / araña, tarántula / ragno, ragni, tarantola / aranha, tarântula / 蜘蛛, クモ',
  bird: 'bird, sparrow, robin, seagull, gull, swallow, swan, parrot, duck, duckling, goose, geese, chicken, hen, dove, pigeon, penguin, rooster, cockerel, flamingo, peacock, stork, crane., heron, turkey, budgie, canary / Vogel, Vögelchen, Spatz, Spatzen, Rotkehlchen, Möwe, Schwalbe, Schwan, Schwäne, Papagei, Ente, Gans, Gänse, Huhn, Hühner, Taube, Pinguin, -vogel, Hahn, Storch, Störche, Flamingo, Pfau, Kranich, Reiher, Küken, Wellensittich, Amsel, Meise / oiseau, moineau, mouette, hirondelle, cygne, perroquet, canard, oie, poule, pigeon, colombe, pingouin, coq, flamant, paon, cigogne, héron, poussin / pájaro, pajarito, ave, gorrión, gaviota, golondrina, cisne, loro, pato, ganso, gallina, paloma, pingüino, gallo, flamenco, pavo real, cigüeña, pollito / uccello, uccellino, passero, gabbiano, rondine, cigno, pappagallo, anatra, oca, gallina, piccione, colomba, pinguino, gallo, galli, fenicottero, pavone, cicogna, pulcino / pássaro, passarinho, ave, pardal, gaivota, andorinha, cisne, papagaio, pato, ganso, galinha, pombo, pomba, pinguim, galo, flamingo, pavão, cegonha, pintinho / 鳥(?!居), 小鳥, カモメ, 白鳥, 鴨, アヒル, ペンギン, 鳩, 鶴, 鶏, ひよこ',
  owl: 'owl / Eule, Uhu, Kauz / hibou, chouette / búho, lechuza / gufo, civetta / coruja / 梟, フクロウ, ふくろう',
  raven:
    'raven, crow, eagle, hawk, falcon, phoenix / Rabe, Krähe, Adler, Falke, Habicht, Phönix / corbeau, corneille, aigle, faucon, phénix / cuervo, águila, halcón, fénix / corvo, corvi, aquila, falco, fenice / corvo, águia, falcão, fênix / 烏, カラス, 鷲, 鷹',
  dragon:
    'dragon, wyvern, dinosaur, monster, beast, t-rex, hydra, godzilla, griffin, gryphon / Drache, Drachen, Dinosaurier, Monster, Ungeheuer, T-Rex, Lindwurm, Hydra, Greif / dragon, dinosaure, monstre, t-rex, hydre, griffon / dragón, dragones, dinosaurio, monstruo, hidra, grifo / drago, draghi, dinosauro, mostro, idra, grifone / dragão, dinossauro, monstro, hidra, grifo / 竜, 龍, ドラゴン, 恐竜, 怪物, ゴジラ',
  whale:
    'whale, orca / Wal, Orca, Blauwal, Pottwal / baleine, orque / ballena, orca / balena, orca / baleia, orca / 鯨, クジラ',
  fish: 'fish, goldfish, koi, shark, dolphin, trout, piranha, clownfish, salmon / Fisch., Fische., Goldfisch, Hai, Delfin, Delphin, Forelle, Lachs, Karpfen, Clownfisch, Piranha / poisson, requin, dauphin, truite, saumon, carpe / pez., peces, pececito, tiburón, delfín, trucha, salmón, carpa / pesce, pesciolino, squalo, delfino, trota, salmone, carpa / peixe, peixinho, tubarão, golfinho, truta, salmão, carpa / 魚, 鮫, サメ, イルカ, 鯉, 金魚, 鮭',
}

/**
 * Here too a name covers more than its word. `cup` is the goblet, the trophy and the wine glass,
 * whereas the English word `cup` is listed under `mug`, together with tea, coffee, beer and soup.
 * `map` takes letters, newspapers and other papers, `staff` takes spears, brooms and canes,
 * `clock` takes compasses and hourglasses, and `chest` takes boxes and suitcases. `balloon` is the
 * toy on a string, while the one that carries people is the landmark of the same name, so the two
 * must be told apart by their table and not by the name alone.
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
  | 'cookies'
  | 'christmasTree'
  | 'scarf'
  | 'screen'
  | 'hammer'
  | 'mirror'
  | 'piano'
  | 'coins'
  | 'pumpkin'
  | 'mushroom'
  | 'iceCream'
  | 'shoes'
  | 'bag'

/**
 * Words with a second meaning are listed in phrases that settle it. `a watch` and `pocket watch`
 * are there but not bare `watch`, which is also a verb. `oranges` is fruit, while the singular
 * `orange`, also a colour, is absent. `a camera` and `camera on a` are listed but not `camera`
 * alone, so `camera pans left` holds none of these English phrases. Japanese uses patterns
 * instead: パン(?!ダ) is bread but not the panda パンダ, 花(?!火|嫁) skips fireworks and the bride, and
 * 小説(?!家) leaves the novelist to `artist`. Keep these limits when adding shorter forms.
 */
export const things: Vocabulary<Thing> = {
  lantern:
    'lantern, lamp, oil lamp, torch, torches, desk lamp, flashlight / Laterne, Lampe, Fackel, Öllampe, Tischlampe, -laterne, Schreibtischlampe, Taschenlampe / lanterne, lampe, torche, lampe de poche / linterna, farol, lámpara, antorcha / lanterna, lampada, torcia, torcia elettrica / lanterna, lampião, lâmpada, luminária, tocha / ランタン, ランプ, 提灯, 灯り, 街灯, 松明, 懐中電灯',
  sword:
    'sword, blade, dagger, knife, knives, axe, katana, sabre / Schwert, Klinge, Dolch, Messer, Axt, Säbel, Degen / épée, lame, dague, couteau, hache, sabre / espada, daga, cuchillo, hacha, sable / spada, pugnale, coltello, ascia, sciabola / espada, punhal, adaga, faca, machado, sabre / 剣, 刀, 短剣, 斧',
  book: 'book, tome, journal, diary, diaries, spellbook, grimoire, notebook, picture book, comic, manga book / Buch, Bücher, Tagebuch, Zauberbuch, Notizbuch, Märchenbuch, Bilderbuch, Kochbuch, Comicheft, -buch / livre, journal, carnet, grimoire, bande dessinée, roman. / libro, diario, cuaderno, novela, cómic / libro, diario, quaderno, romanzo, fumetto / livro, diário, caderno, romance., gibi / 本(?!当|物), 書物, 日記, 絵本, 漫画本, 小説(?!家)',
  key: 'key / Schlüssel / clef, clé / llave / chiave / chave / 鍵, 鑰',
  mug: 'mug, cup, teacup, tea, coffee, beer, hot chocolate, cocoa, soup / Tasse, Becher, Tee., Kaffee, -tasse, Bier, Bierkrug, Kakao, Suppe / tasse, café, bière, chocolat chaud, soupe / taza, café, cerveza, sopa / tazza, tazzina, caffè, birra, zuppa / xícara, caneca, café, chá, cerveja, sopa / カップ, お茶, 紅茶, 珈琲, コーヒー, ビール, ココア',
  cup: 'goblet, chalice, grail, trophy, glass of, wine glass, wine, champagne / Kelch, Pokal, Gral, Glas., Gläser, Gläsern, Wasserglas, Weinglas, Wein., Sekt / calice, coupe, graal, verre de, verre d, vin., champagne / cáliz, copa, grial, vaso, vino / calice, coppa, graal, bicchiere, vino / cálice, taça, graal, copo, vinho / 杯, 聖杯, ワイン, コップ, グラス',
  crown:
    'crown, tiara, diadem / Krone, Diadem / couronne, diadème / corona, diadema / corona, diadema / coroa, tiara / 王冠, 冠',
  ring: "ring, amulet, necklace, pendant, jewel, medallion, bracelet, brooch, locket, earring, bangle / Ring, Amulett, Halskette, Anhänger, Schmuck, Medaillon, Armband, Kette, Ohrring, Armreif / bague, anneau, amulette, collier, pendentif, bijou, médaillon, bracelet, boucles d'oreille / anillo, amuleto, collar, colgante, joya, medallón, pulsera, relicario, pendiente, gargantilla / anello, amuleto, collana, ciondolo, gioiello, medaglione, braccialetto, orecchini / anel, anéis, amuleto, colar, pingente, joia, medalhão, pulseira, brinco / 指輪, 首飾り, お守り, ネックレス, ペンダント, ロケットペンダント, イヤリング",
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
  map: 'map, scroll, letter, parchment, treasure map, envelope, newspaper, postcard, manuscript, document / Karte, Landkarte, Schatzkarte, Schriftrolle, Brief, Pergament, Zeitung, Postkarte, Zettel, Manuskript, Urkunde / carte, parchemin, lettre, rouleau, carte postale, manuscrit / mapa, pergamino, carta, periódico, postal, manuscrito / mappa, pergamena, lettera, giornale, cartolina, manoscritto / mapa, pergaminho, carta, jornal, cartão-postal, manuscrito / 地図, 巻物, 手紙, 新聞, 葉書, 原稿',
  mask: 'mask / Maske, -maske / masque / máscara / maschera / máscara / 仮面, マスク, お面',
  chair:
    'chair, throne, armchair, stool, bench, garden chair / Stuhl, Stühle, Thron, Sessel, Hocker, Bank, Schaukelstuhl, Gartenstuhl, -stuhl, Liegestuhl, Liegestühle / chaise, trône, fauteuil, tabouret, banc, transat / silla, trono, sillón, taburete, banco, tumbona / sedia, trono, poltrona, sgabello, panchina, sdraio / cadeira, trono, poltrona, banco, espreguiçadeira / 椅子, 玉座, ベンチ, 座椅子',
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
    'staff, wand, magic wand, spear, walking stick, broom, broomstick, bow and arrow, cane / Zauberstab, Wanderstab, Stab, Speer, Besen, Gehstock / bâton, baguette magique, lance., balai, canne / bastón, varita, lanza, escoba, caña / bastone, bacchetta, lancia, scopa, bastone da passeggio / cajado, varinha, lança, bengala, vassoura / 杖, 槍, 箒',
  vase: 'vase, jar, pot, urn, jug, pitcher, pottery / Vase, Krug, Krüge, Urne, Topf, Töpfe, -vase, -topf / vase, pot, urne, cruche, jarre / jarrón, jarra, olla, maceta, urna / vaso, anfora, brocca, urna / vaso, jarro, jarra, pote, urna / 壺, 花瓶, 鍋',
  toy: 'toy, doll, teddy, teddy bear, puppet, figurine, plush / Spielzeug, Puppe, Teddy, Teddybär, Kuscheltier, Marionette, -puppe / jouet, poupée, peluche, ours en peluche, marionnette / juguete, muñeca, muñeco, peluche, oso de peluche, marioneta / giocattolo, bambola, peluche, orsacchiotto, burattino / brinquedo, boneca, boneco, pelúcia, marionete / 玩具, おもちゃ, 人形, ぬいぐるみ',
  fruit:
    'fruit, bowl of apples, basket of apples, lemon, oranges, pear, peaches, food, banana, strawberry, strawberries, grapes, cherries, vegetables / Obst, Frucht, Früchte, Obstschale, Zitrone, Birne, Korb mit Äpfeln, Banane, Erdbeere, Trauben, Kirschen, Gemüse / fruit, citron, poire, corbeille de pommes, banane, fraise, raisins, légumes / fruta, limón, pera, cesta de manzanas, plátano, fresa, uvas, verduras / frutta, limone, pera, cesto di mele, banana, fragola, fragole, uva, verdure / fruta, limão, pera, cesta de maçãs, banana, morango, uvas, legumes / 果物, レモン, バナナ, いちご, イチゴ, ぶどう, 野菜',
  phone:
    'phone, smartphone, telephone, radio, gadget, device / Handy, Telefon, Smartphone, Radio, Gerät / téléphone, smartphone, radio, appareil / teléfono, móvil, radio, dispositivo / telefono, cellulare, radio, dispositivo / telefone, celular, rádio, dispositivo / 電話, スマホ, ラジオ, 装置',
  teapot:
    'teapot, tea pot, kettle, coffee pot, coffeepot / Teekanne, Kanne, Kaffeekanne, Wasserkessel / théière, bouilloire, cafetière / tetera, cafetera / teiera, bollitore, caffettiera / bule, chaleira / ティーポット, 急須, やかん',
  balloon: 'balloon / Luftballon, Ballon / ballon / globo / palloncino / balão, bexiga / 風船',
  apple: 'apple / Apfel, Äpfel / pomme / manzana / mela., mele. / maçã / 林檎, りんご, リンゴ',
  bread:
    'bread, loaf, loaves, baguette, sandwich, burger, pizza, pasta, spaghetti, cheese, croissant, noodles, ramen, sushi, taco / Brot, Brote, Brötchen, Laib, Croissant, Nudeln, Brezel / pain, baguette, croissant / pan., panes, bocadillo, tacos / pane., pagnotta, panino, panini, pasta, pizza / pão, pães, sanduíche, pizza / パン(?!ダ), ラーメン, 寿司, おにぎり, ピザ',
  cake: 'cake, birthday cake, pie, cupcake, muffin / Kuchen, Torte, Geburtstagskuchen, Apfelkuchen, Käsekuchen, Muffin, Pfannkuchen, -kuchen, -torte / gâteau, tarte, cupcake / pastel, tarta, torta, magdalena / torta, crostata / bolo, torta / ケーキ',
  screen:
    'computer, laptop, monitor, tv., television, tv set, game console, tablet / Computer, Laptop, Fernseher, Bildschirm, Monitor, Tablet / ordinateur, télévision, télé, écran / ordenador, computadora, televisor, televisión, pantalla / un computer, il computer, televisore, televisione / computador, televisão, notebook / パソコン, テレビ',
  hammer:
    'hammer, mallet, wrench, screwdriver / Hammer, Hämmer, Schraubenschlüssel / marteau / martillo / martello / martelo / 金槌, ハンマー',
  mirror: 'mirror, looking glass / Spiegel, Handspiegel / miroir / espejo / specchio / espelho / 鏡',
  piano: 'piano, grand piano, harpsichord / Klavier, Orgel / piano / piano / pianoforte / piano / ピアノ',
  coins:
    "coin, coins, treasure hoard, heap of gold, pile of gold, hoard of gold, money, full of gold, mountain of gold, piles of gold, gold bars / Münze, Goldmünze, Geld, Goldschatz, Haufen Gold, voller Gold, Berg aus Gold / pièces d'or, tas d'or, argent de poche, monnaie, plein d'or, montagne d'or / moneda, dinero, montón de oro, lleno de oro, montaña de oro / moneta, monete, mucchio d'oro, soldi, pieno d'oro / moeda, dinheiro, monte de ouro, cheio de ouro / 金貨, 硬貨, お金, 金塊",
  pumpkin:
    "pumpkin, jack-o'-lantern, squash / Kürbis / citrouille, potiron / calabaza / zucca, zucche / abóbora / かぼちゃ, カボチャ",
  mushroom:
    'mushroom, toadstool / Pilz, Fliegenpilz / champignon / seta, hongo, champiñón / fungo, funghi / cogumelo / きのこ, キノコ',
  iceCream:
    'ice cream, ice-cream, gelato, sundae, popsicle / Eis essen, Eiscreme, Eistüte, Eisbecher, ein Eis. / une glace., glace à la, glace au, cornet de glace / helado de, un helado., cucurucho / gelato, cono gelato / sorvete / アイスクリーム, ソフトクリーム',
  shoes:
    'shoe, boot, sneaker, trainers, sandal, slippers / Schuh, Stiefel, Turnschuh, Pantoffel / chaussure, botte, baskets / zapato, bota, zapatilla / scarpa, scarpe, stivale, stivali / sapato, bota, tênis / 靴, 長靴, 草履',
  bag: 'bag, backpack, rucksack, handbag, satchel, purse, pouch / Tasche, Rucksack, Rucksäcke, Handtasche, Beutel, Schulranzen / sac, sac à dos, cartable, besace / bolsa, mochila, bolso / borsa, zaino, sacca / bolsa, mochila / 鞄, リュック, カバン',
  cookies:
    'cookie, biscuit, gingerbread / Keks, Kekse, Plätzchen, Lebkuchen / biscuit, cookies, sablés / galleta / biscotto, biscotti / biscoito, bolacha / クッキー',
  christmasTree:
    'christmas tree, xmas tree / Weihnachtsbaum, Weihnachtsbäume, Christbaum, Christbäume, Tannenbaum / sapin de noël, arbre de noël / árbol de navidad / albero di natale / árvore de natal / クリスマスツリー',
  snowman:
    'snowman, snowmen / Schneemann, Schneemänner / bonhomme de neige / muñeco de nieve / pupazzo di neve / boneco de neve / 雪だるま',
  scarf:
    'scarf, scarves, shawl / Schal, Schals, Halstuch, -schal / écharpe, foulard / bufanda, pañuelo / sciarpa, foulard / cachecol, lenço / マフラー, スカーフ',
}
