/*
 * Tells from plain text how somebody looks: clothes, hat, hair, face, gender, age, skin and what
 * else they wear or have. The keys of several tables are types of the figures, so a meaning found
 * here names something that a figure can have, and a new kind of garment or hat doesn't compile
 * until it has words. The tables are independent of each other, and one word may count in several:
 * "beanie" is a kind of hat in one and the feature "hat" in another.
 */
import type { HairStyle } from '../figures/hair'
import type { Hat } from '../figures/hats'
import type { Expression } from '../figures/head'
import type { Garment } from '../figures/person'
import type { ColourName } from './colours'
import type { Vocabulary } from './find-words'

/**
 * The same spelling can mean different things, and the language of the sentence decides. "Une
 * femme en robe rouge" has the small words "une" and "en", so it is read as French, where "robe"
 * is a dress; the English "robe" has only four letters and is left out there. "Raincoat" needs an
 * entry of its own, because "coat" isn't found behind other letters, while "-mantel" covers German
 * compounds such as "Wintermantel". "(?<!en )" keeps "en ciré", which tells what something is made
 * of, from being a coat.
 */
export const garmentWords: Vocabulary<Garment> = {
  coat: 'coat, cloak, trench coat, parka, overcoat, raincoat, oilskin / Mantel, Mäntel, Umhang, Ölzeug, -mantel / manteau, imperméable, (?<!en )ciré / abrigo, gabardina / cappotto, soprabito, impermeabile / casaco, sobretudo / コート, 外套',
  dress:
    'dress, gown, skirt, sundress / Kleid, Kleider, Rock, -kleid / robe, jupe / vestido, falda / vestito, gonna, abito / vestido, saia / ドレス, スカート, ワンピース',
  robe: 'robe, kimono, tunic, habit, toga / Robe, Kutte, Kimono, Tunika, Toga / toge, kimono, tunique / túnica, kimono, hábito / tunica, kimono, saio / túnica, quimono, manto / ローブ, 着物',
  jacket:
    'jacket, suit, uniform, blazer, tuxedo, waistcoat / Jacke, Anzug, Anzüge, Uniform, -jacke / veste, costume, uniforme, blouson / chaqueta, traje, uniforme / giacca, completo, uniforme / jaqueta, terno, uniforme / ジャケット, スーツ, 制服',
  armour: 'armour, armor, chain mail, chainmail / Rüstung / armure / armadura / armatura / armadura / 鎧',
  shirt:
    'shirt, t-shirt, sweater, hoodie, blouse, vest, jumper, pullover, cardigan / Hemd, Pullover, Pulli, Bluse, T-Shirt, Weste / chemise, pull., t-shirt, chemisier / camisa, camiseta, suéter, blusa, jersey / camicia, maglione, maglietta, camicetta / camisa, camiseta, suéter, blusa / シャツ, セーター',
}

/**
 * "Brim" holds the plain words for a hat, so it is often found together with a special one. In
 * English the special word stands in front and starts earlier: "a top hat" gives "top" at 2 and
 * "brim" at 6. In French, Spanish or Italian it follows, and the greater length decides: "chapeau
 * pointu" is "pointed" from 0 to 14 and "brim" from 0 to 7. Either way the special hat comes
 * first, as long as its whole phrase is listed. 角(?!度) leaves out 角度, an angle.
 */
export const hatWords: Vocabulary<Hat> = {
  horns:
    'horns, horned / Hörner, gehörnt, gehörnte / cornes, cornu / cuernos / corna, cornuto / chifres / 角(?!度)',
  beanie:
    'beanie, woolen cap, woollen hat, knit cap, knitted cap, knitted hat, wool cap, bonnet / Mütze, Wollmütze, -mütze / bonnet / gorro / berretto di lana, cuffia / gorro, touca / ニット帽',
  brim: 'hat, fedora, cowboy hat, straw hat, wide-brimmed hat, sun hat / Hut, Hüte, Strohhut, Schlapphut, Cowboyhut / chapeau / sombrero / cappello / chapéu / 麦わら, つば, 帽子',
  top: 'top hat, bowler, bowler hat / Zylinder, Melone / haut-de-forme, chapeau melon / sombrero de copa, bombín / cilindro, bombetta / cartola / シルクハット',
  crown:
    'crown, tiara, diadem / Krone, Diadem / couronne, diadème / corona, diadema / corona, diadema / coroa, tiara / 冠',
  hood: 'hood, hooded / Kapuze / capuche, capuchon / capucha / cappuccio / capuz / フード',
  space:
    'space helmet, spacesuit, space suit / Raumhelm, Raumanzug / combinaison spatiale / traje espacial / tuta spaziale / traje espacial / 宇宙服',
  helmet: 'helmet / Helm / casque / casco / elmo, casco / capacete / 兜, ヘルメット',
  cap: 'cap, baseball cap, flat cap / Kappe, Schirmmütze / casquette / gorra / berretto / boné / キャップ',
  pointed:
    'pointed hat, pointy hat, wizard hat, witch hat / Spitzhut, spitzer Hut, spitzen Hut / chapeau pointu / sombrero puntiagudo / cappello a punta / chapéu pontudo / とんがり帽',
  captain:
    "captain's hat, peaked cap / Kapitänsmütze / casquette de capitaine / gorra de capitán / berretto da capitano / quepe / 船長帽",
}

/**
 * Entries go into a pattern unescaped, so "\\w+" works and stands for one word between: "long \\w+
 * hair" finds "long black hair", but not "long, black hair", as a comma is no part of a word. An
 * entry can't contain a comma with a space behind it, which would split it. Latin entries are also
 * put into small letters, which would turn "\\W" into "\\w". "Very short hair" is "cropped" and,
 * five letters later, "short"; the earlier one is listed first.
 */
export const hairWords: Vocabulary<HairStyle> = {
  bald: 'bald, balding, shaved head, no hair / Glatze, kahl, kahler, kahlköpfig / chauve / calvo, calva / calvo, pelato / careca, calvo / 禿, スキンヘッド',
  curly:
    'curly, curls, curly hair, afro, frizzy, wavy / Locken, lockig, lockige, lockiges, lockigem / boucles, bouclé, bouclés, frisé / rizado, rizos / riccio, ricci, riccioli / cacheado, cachos / 巻き毛, カール',
  long: 'long hair, long-haired, long \\w+ hair, flowing hair, long \\w+ \\w+ hair / langes Haar, lange Haare, langen Haaren, lange \\w+ Haare, langen \\w+ Haaren, langhaarig / cheveux longs, longs cheveux, cheveux \\w+ longs / pelo largo, cabello largo, pelo \\w+ largo / capelli lunghi, lunghi capelli, capelli \\w+ lunghi / cabelo comprido, cabelo \\w+ comprido, cabelo longo, cabelos longos, cabelos compridos / 長い髪, ロングヘア, 長髪',
  ponytail:
    'ponytail, braid, braided, pigtail, twintail, twin tails, plait / Pferdeschwanz, Zopf, Zöpfe, Zöpfen, geflochten / queue de cheval, tresse / coleta, trenza / coda di cavallo, treccia / rabo de cavalo, trança / ポニーテール, 三つ編み',
  bun: 'hair bun, bun, topknot / Dutt, Haarknoten / chignon / moño / chignon, crocchia / coque / お団子',
  bob: 'bob cut, bob., shoulder-length, shoulder-length hair / Bob., schulterlang, schulterlange / carré / media melena / caschetto / chanel / ボブ',
  cropped:
    'cropped, buzz cut, crew cut, very short hair, stubble / kurzgeschoren, rasiert, Stoppelhaar / rasé / rapado / rasato / raspado / 坊主, 刈り',
  short:
    'short hair, short \\w+ hair, short-haired / kurzes Haar, kurze Haare, kurzen Haaren, kurze \\w+ Haare, kurzen \\w+ Haaren / cheveux courts, cheveux \\w+ courts / pelo corto, cabello corto, pelo \\w+ corto / capelli corti, capelli \\w+ corti / cabelo curto, cabelos curtos, cabelo \\w+ curto / 短い髪, 短髪, ショートヘア',
}

/**
 * Verbs and adjectives stand side by side, because a face is described by either. "Unhappy" is no
 * smile, since "happy" isn't found behind other letters, and plainText has already taken out "not
 * happy". The Italian "ride." is read only where the sentence may be Italian, so "they ride over
 * the hill" makes nobody laugh. "Surprise" is the French feminine form and is missing from the
 * English list on purpose of meaning: there it names a thing, not a face.
 */
export const expressionWords: Vocabulary<Expression> = {
  smile:
    'smile, smiling, grin, grinning, laugh, laughing, happy, joyful, cheerful, friendly / lächelt, lächelnd, lächelnde, lacht, lachend, lachende, lachender, lachendes, fröhlich, glücklich / sourire, sourit, souriant, souriante, rit., joyeux, heureux, heureuse / sonríe, sonriendo, sonriente, ríe, feliz, alegre / sorride, sorridente, ride., felice, allegro, allegra / sorri, sorrindo, sorridente, rindo, feliz, alegre / 笑, 微笑, 嬉し',
  sad: 'sad, melancholic, melancholy, crying, cries, tears, lonely, grieving / traurig, weint, weinend, weinende, einsam / triste, pleure, en larmes / triste, llora, llorando / triste, piange, in lacrime / triste, chora, chorando / 悲し, 泣, 寂し',
  stern:
    'stern, angry, furious, serious, grim, determined, brooding / wütend, zornig, ernst, streng, entschlossen / en colère, sérieux, sérieuse, fâché / enfadado, enfadada, enojado, serio, seria / arrabbiato, arrabbiata, serio, seria / zangado, zangada, sério, séria, bravo / 怒, 厳し, 真剣',
  surprised:
    'surprised, shocked, scared, afraid, frightened, astonished / überrascht, erschrocken, ängstlich / surpris, surprise, effrayé, effrayée / sorprendido, sorprendida, asustado, asustada / sorpreso, sorpresa, spaventato, spaventata / surpreso, surpresa, assustado, assustada / 驚, 怯え, 怖が',
  calm: 'calm, serene, peaceful / ruhig, gelassen / calme, serein / tranquilo, tranquila, sereno / calmo, calma, sereno / calmo, calma, sereno / 穏やか, 静かな',
  asleep:
    'asleep, sleeping, eyes closed, closed eyes / schläft, schlafend, geschlossene Augen / endormi, endormie, yeux fermés / dormido, dormida, ojos cerrados / addormentato, occhi chiusi / dormindo, olhos fechados / 眠, 目を閉じ',
}

export type Gender = 'female' | 'male'

/**
 * Pronouns count as much as nouns, and what stands first in the text is listed first: "a woman
 * with her son" gives "female", then "male". "He" isn't found in "she" or "the", nor "man" in
 * "woman", because no letter may stand before a word. "-erin" and "-stin" catch German jobs such
 * as "Malerin" and "Polizistin" that nobody listed. Plurals that change more than their ending,
 * such as "men" and "Männer", need their own entries. 彼(?!女) is needed because 彼女, "she", begins
 * with the sign for "he".
 */
export const genderWords: Vocabulary<Gender> = {
  female:
    'female, feminine, woman, women, girl, lady, she, her, mother, mum, mom, grandmother, grandma, granny, sister, daughter, aunt, wife, queen, princess, empress, witch, sorceress, enchantress, fairy, priestess, nun, actress, ballerina, bride, heroine, goddess, shepherdess, fisherwoman, policewoman, cowgirl, schoolgirl, waitress, barmaid, maid, huntress, girlfriend, businesswoman, duchess, countess, baroness, widow, demoness, granddaughter / weiblich, Frau, Mädchen, Dame, sie., ihr., ihre, Mutter, Mama, Großmutter, Oma, Schwester, Tochter, Tante, Hexe, Braut, Nonne, Fee, Göttin, Heldin, -erin, -stin, Königin, Prinzessin, Diebin, Ärztin, Greisin, Köchin, Bäuerin, Ritterin, Kellnerin, Jägerin, Wirtin, Herzogin, Gräfin, Witwe, Enkeltochter, Krankenschwester, Försterin, Bardin, Dienstmädchen / féminin, femme, fille, fillette, dame, elle, mère, maman, grand-mère, mamie, sœur, tante, reine, princesse, sorcière, fée, mariée, vieille, -euse, -trice, guerrière, fermière, jardinière, policière, infirmière, bergère, boulangère, cuisinière, copine, meuf, nana, serveuse, servante, aventurière, adolescente, marchande, petite-fille, gamine, autrice, duchesse, comtesse, veuve, archère / femenino, mujer, niña, chica, señora, ella, madre, mamá, abuela, hermana, hija, tía, reina, princesa, bruja, hada, novia, anciana, muchacha, pescadora, pintora, escritora, profesora, doctora, camarera, mesera, criada, cazadora, enfermera, vendedora, nieta, duquesa, condesa, viuda, aventurera, arquera / femminile, donna, ragazza, ragazzina, bambina, bimba, signora, lei, madre, mamma, nonna, sorella, figlia, zia, regina, principessa, strega, fata, sposa, anziana, vecchia, -trice, dottoressa, professoressa, cameriera, infermiera, commessa, nipotina, duchessa, contessa, vedova, avventuriera, studentessa / feminino, mulher, menina, garota, senhora, ela, mãe, avó, vovó, irmã, filha, tia, rainha, princesa, bruxa, fada, noiva, idosa, velha, moça, pescadora, pintora, escritora, professora, doutora, garçonete, empregada, caçadora, enfermeira, vendedora, neta, duquesa, condessa, viúva, aventureira / 女, 少女, 母, 祖母, 姉, 妹, 彼女, おばあさん, 姫, 女子高生, メイド, お姉さん, 奥さん, ウェイトレス',
  male: 'male, masculine, man, men, boy, gentleman, he, his, him, father, dad, grandfather, grandpa, brother, son, uncle, husband, king, prince, emperor, monk, priest, wizard, fisherman, fireman, policeman, seaman, cowboy, hero, schoolboy, guy, santa, waiter, barman, butler, boyfriend, businessman, dude, bloke, duke, baron, groom, grandson, postman, mailman / männlich, Mann, Männer, Junge, Bub, Herr, er., sein., seine, Vater, Papa, Großvater, Opa, Bruder, Sohn, Onkel, König, Prinz, Mönch, Zauberer, Held, Greis, Seemann, Kellner, Jäger, Wirt., Herzog, Kumpel, Kerl, Enkelsohn, Förster, Postbote / masculin, homme, garçon, monsieur, il., père, papa, grand-père, papi, frère, fils, oncle, roi, prince, moine, héros, vieil, mec, gars, copain, pote, serveur, chasseur, marchand, petit-fils, duc, baron / masculino, hombre, niño, chico, señor, él., padre, papá, abuelo, hermano, hijo, tío, rey, príncipe, monje, anciano, muchacho, camarero, mesero, mayordomo, cazador, vendedor, nieto, duque, torero / maschile, uomo, uomini, ragazzo, ragazzino, bambino, bimbo, signore, lui, padre, papà, nonno, fratello, figlio, zio, re., principe, monaco, anziano, vecchio, cameriere, maggiordomo, cacciatore, nipotino, duca, barone, gondoliere / masculino, homem, menino, garoto, senhor, ele, pai, avô, vovô, irmão, filho, tio, rei, príncipe, monge, idoso, velho, rapaz, garçom, mordomo, caçador, vendedor, neto, duque, barão / 男, 少年, 父, 祖父, 兄, 弟, 彼(?!女), おじいさん, お兄さん, 執事',
}

export type Age = 'child' | 'young' | 'old'

/**
 * "Old" alone isn't listed in English, so "an old house" makes nobody old; it takes a person
 * behind it, with at most one word between, as in "old bearded man". "Child" stands before "young"
 * for the German "Junge": in "ein kleiner Junge" both match the same five letters, and the order
 * of the keys puts the child first. In "eine junge Frau" plainText has already made "jung" of it,
 * which only "young" finds. The full stop in "girl." refuses endings, so "girls" is listed as
 * well.
 */
export const ageWords: Vocabulary<Age> = {
  old: 'old man, old men, old woman, old women, old lady, old couple, old \\w+ man, old \\w+ woman, elderly, aged, ancient, senior, grandmother, grandma, granny, grandfather, grandpa, wrinkled, sixties, seventies, eighties, nineties, 60s, 70s, 80s, 90s, very old, old sailor, old fisherman, old captain, old wizard, old king, old queen, old witch, old monk, old sea captain, old farmer, old detective, old painter, old soldier, old knight, old clockmaker, old lighthouse keeper, old person, old people / alter Mann, alten Mann, alte Frau, alten Frau, alte Dame, alte Leute, alter., ältere, älterer, betagt, Greis, Greisin, Oma, Opa, Großmutter, Großvater, Senior, alte Hexe, alte Königin, alte Fischerin / vieux., vieil., vieille, âgé, âgée, vieillard, grand-mère, grand-père, mamie, papi / viejo, vieja, anciano, anciana, mayor, abuelo, abuela / vecchio, vecchia, anziano, anziana, nonno, nonna / velho, velha, idoso, idosa, avô, avó, vovó, vovô / 老, おばあさん, おじいさん, 祖母, 祖父, 年老いた',
  child:
    'child, children, kid, girl., girls, boy., boys, toddler, baby, little girl, little boy, schoolgirl, schoolboy / Kind, Kinder, Kindern, Mädchen, Junge, Jungen, Jungs, Baby, Bub / enfant, fille, fillette, garçon, gamin, bébé / niño, niña, bebé / bambino, bambina, ragazzino, ragazzina, bimbo, bimba / criança, menino, menina, bebê / 子供, 子ども, 少女, 少年, 女の子, 男の子, 赤ちゃん, 幼い',
  young:
    'young, youth, teenage, teenager, teen, teens, twenties, thirties, 20s, 30s / jung, junge., junger, Teenager, Jugendliche / jeune, adolescent, adolescente / joven, adolescente / giovane, adolescente / jovem, adolescente / 若い, 若者',
}

/** Nobody's skin is written of as a colour alone: "fair", "olive", "dark brown". */
export const skinWords: Vocabulary<'dark' | 'brown' | 'olive' | 'fair'> = {
  dark: 'dark skin, dark-skinned, black skin, black-skinned, african, ebony, deep brown, dark brown, very dark / dunkle Haut, dunkler Haut, dunkelhäutig, schwarze Haut, schwarzer Haut / peau noire, peau foncée / piel oscura, piel negra / pelle scura, pelle nera / pele escura, pele negra / 黒い肌',
  brown:
    'brown skin, brown-skinned, tan., tanned, indian, bronze, caramel / braune Haut, brauner Haut, gebräunt / peau mate, bronzé / piel morena / pelle abbronzata / pele morena / 褐色',
  olive:
    'olive, olive skin, mediterranean, latina, latino, golden skin / olivfarben / peau olive / piel aceitunada / carnagione olivastra / pele oliva / 小麦色',
  fair: 'fair skin, fair-skinned, pale, pale skin, porcelain, freckled, freckles, fair., light skin / blass, blasse, helle Haut, heller Haut, Sommersprossen / pâle, peau claire, taches de rousseur / pálido, pálida, piel clara, pecas / pallido, pallida, pelle chiara, lentiggini / pálido, pálida, pele clara, sardas / 白い肌, 色白',
}

/** Only beings of stories have it. */
export const strangeSkins: ReadonlySet<ColourName> = new Set([
  'green',
  'teal',
  'blue',
  'purple',
  'red',
  'grey',
  'silver',
] as const)

/**
 * The table below is a record over all of these names, so a new one doesn't compile until it has
 * words there.
 */
export type Feature =
  | 'hair'
  | 'skin'
  | 'beard'
  | 'longBeard'
  | 'moustache'
  | 'glasses'
  | 'scarf'
  | 'cape'
  | 'apron'
  | 'tie'
  | 'gloves'
  | 'shoes'
  | 'eyes'
  | 'hat'
  | 'trousers'

/**
 * In English a hyphen parts the words, so "skinned", "haired" and "eyed" are found in
 * "dark-skinned" or "blue-eyed" as they are. German writes one word, and "-äugig" needs its hyphen
 * to find "blauäugig". "Bart" isn't found inside "Schnurrbart", which stays a moustache only;
 * "Vollbart" is therefore listed under "beard". A "long beard" gives "longBeard" at 0 and "beard"
 * at 5, so whoever reads the result has to expect both. "Scarves" is listed because the English
 * endings only add to "scarf" and don't change its "f".
 */
export const featureWords: Vocabulary<Feature> = {
  skin: 'skin, skinned / Haut, -häutig, -häutige, -häutiger / peau / piel / pelle / pele / 肌',
  hair: 'hair, haired, curls, braid, ponytail, pigtail, twintail, twin tails, bun, locks / Haar, haarig, haarige, haariger, haariges, Locken, Zopf, Zöpfe, Dutt, -haarig, -haarige, -haariger, -haariges, Haare / cheveux, cheveu, boucles, tresse / pelo, cabello, rizos, trenza / capelli, riccioli, treccia / cabelo, cabelos, cachos, trança / 髪, 毛',
  longBeard:
    'long beard, long \\w+ beard / langer Bart, langem Bart, langen Bart, langem \\w+ Bart, langen \\w+ Bart / longue barbe / barba larga, larga barba / barba lunga, lunga barba / barba longa, barba comprida / 長い髭, 長いひげ',
  beard:
    'beard, bearded / Bart, bärtig, bärtige, bärtiger, Vollbart / barbe, barbu / barba, barbudo / barba, barbuto / barba, barbudo / 髭, ひげ',
  moustache:
    'moustache, mustache / Schnurrbart, Schnauzer / moustache / bigote / baffi / bigode / 口髭, 口ひげ',
  glasses:
    'glasses, spectacles, eyeglasses / Brille / lunettes / gafas, lentes / occhiali / óculos / 眼鏡, メガネ',
  scarf:
    'scarf, scarves, shawl / Schal, Halstuch / écharpe, foulard, châle / bufanda, pañuelo, chal. / sciarpa, foulard, scialle / cachecol, lenço, xale / マフラー, スカーフ',
  cape: 'cape / Cape, Umhang / cape / capa / mantello / capa / マント',
  apron:
    'apron, pinafore / Schürze, -schürze / tablier / delantal, mandil / grembiule / avental / エプロン, 前掛け',
  // Who has "to tie" something wears none.
  tie: 'necktie, (?<=\\b(?:a|his|her|and|with)(?: \\w+)? )tie. / Krawatte, -krawatte, Schlips / cravate / corbata / cravatta / gravata / ネクタイ',
  gloves:
    'glove, mitten / Handschuh, Handschuhe, Handschuhen, -handschuhe / gant / guante / guanto, guanti / luva / 手袋',
  shoes:
    'shoe, boot, sneaker, sandal, slippers / Schuh, Schuhe, Schuhen, Stiefel, Stiefeln, -stiefel, -schuhe / chaussure, botte, baskets / zapato, bota, zapatilla / scarpa, scarpe, stivale, stivali / sapato, bota, tênis / 靴, 長靴',
  eyes: 'eyes, eyed / Augen, -äugig, -äugige / yeux / ojos / occhi / olhos / 目, 瞳',
  hat: 'hat, cap, beanie, hood, helmet / Hut, Mütze, Kapuze, Helm, -mütze, -hut / chapeau, bonnet, casquette, capuche, casque / sombrero, gorro, gorra, capucha, casco / cappello, berretto, cappuccio, elmo / chapéu, gorro, boné, capuz, capacete / 帽子, フード',
  trousers:
    'trousers, pants, jeans, shorts / Hose, Jeans / pantalon, jean / pantalones, pantalón, vaqueros / pantaloni, jeans / calças, calça / ズボン',
}
