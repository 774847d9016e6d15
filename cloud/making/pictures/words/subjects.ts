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
  | 'robot'
  | 'ghost'
  | 'child'
  | 'elder'
  | 'woman'
  | 'man'
  | 'person'

export const roles: Vocabulary<Role> = {
  captain: 'captain|admiral|skipper|kapitan|capitaine|capitan|capitano|capitao||船長|提督',
  sailor:
    'sailor|fisher|pirate|seaman|ferryman|matrose|fischer|seemann|pirat|marin.|pecheur|marinero|pescador|marinaio|pescatore|marinheiro||船乗り|漁師|海賊|水夫',
  knight:
    'knight|paladin|warrior|samurai|guard.|ritter|krieger|chevalier|guerrier|caballero|guerrer|cavaliere|cavaleiro||騎士|戦士|侍',
  wizard:
    'wizard|mage.|sorcerer|druid|alchemist|zauberer|magier|alchemist|magicien|sorcier.|mago.|hechicero|stregone|feiticeiro||魔法使い|魔術師|錬金術師',
  witch: 'witch|sorceress|enchantress|hexe.|zauberin|sorciere|bruja|strega|bruxa||魔女',
  queen:
    'queen|princess|empress|konigin|prinzessin|kaiserin|reine|princesse|reina|princesa|regina|principessa|rainha||女王|王女|姫|お姫様',
  king: 'king.|prince.|emperor|konig.|prinz.|kaiser|roi.|rey.|principe|rei.|imperador||王(?!女)|王子|皇帝',
  detective:
    'detective|spy.|inspector|private eye|gangster|cowboy|detektiv|kommissar|spion|inspecteur|detecti|espion|investigat||探偵|刑事|スパイ',
  monk: 'monk|priest|hermit|pilgrim|nun.|monch|priester|eremit|pilger|moine|pretre|ermite|monje|sacerdote|peregrino|monaco|eremita|monge||僧|修道士|巫女|神父',
  farmer:
    'farmer|gardener|shepherd|baker|miller|bauer|gartner|schafer|backer|fermier|jardinier|berger|granjero|jardinero|pastor.|contadino|pastore|agricultor||農夫|庭師|羊飼い|パン屋',
  soldier: 'soldier|officer|pilot.|soldat|offizier|pilot|officier|soldado|soldato||兵士|将軍|パイロット',
  scientist:
    'scientist|doctor|professor|engineer|inventor|librarian|scholar|teacher|wissenschaftler|arzt|erfinder|lehrer|gelehrte|scientifique|medecin|savant|cientific|medico|inventor|scienziat|cientista||科学者|医者|博士|教授|先生|発明家',
  thief:
    'thief|assassin|rogue|stranger|hooded|wanderer|shadowy figure|dieb|fremde|wanderer|voleur|etranger|ladron|asesin|forastero|ladro|straniero|ladrao||盗賊|泥棒|暗殺者|旅人|よそ者',
  astronaut: 'astronaut|cosmonaut|space explorer|raumfahrer|spationaute|astronauta||宇宙飛行士',
  dancer:
    'dancer|ballerina|singer|actress|bride|tanzerin|sangerin|braut|danseuse|chanteuse|bailarina|cantante|ballerina|novia||踊り子|歌手|花嫁|バレリーナ',
  artist:
    'painter|artist|writer|musician|poet|lamplighter|clockmaker|watchmaker|blacksmith|maler|kunstler|dichter|musiker|uhrmacher|schmied|lampenanzunder|laternenanzunder|peintre|ecrivain|musicien|pintor|escritor|musico|pittore|scrittore||画家|作家|詩人|音楽家|時計職人|職人',
  robot: 'robot|android|cyborg|automaton|automat|roboter|golem||ロボット|アンドロイド',
  ghost: 'ghost|spirit|phantom|geist|gespenst|fantome|spectre|fantasma|espiritu|spirito||幽霊|精霊',
  child:
    'child|kids?.|girl|boy.|boys.|toddler|kinder|madchen|junge.|enfant|fille.|garcon|nino|nina.|chico|chica|bambin|ragazz|crianca|menin||子供|子ども|少女|少年|女の子|男の子',
  elder:
    'old man|old woman|elderly|grandm|grandf|old sailor|old fisher|aged|alter mann|alte frau|grossmutter|grossvater|oma.|opa.|vieil homme|vieille femme|grand-?mere|grand-?pere|anciano|anciana|abuel|vecchi[ao]|nonn[ao].|velh[ao].|idos||老人|老婆|おばあさん|おじいさん|祖母|祖父',
  woman:
    'woman|women|lady|she.|her.|heroine|frau.|dame.|sie ist|femme|elle.|mujer|ella.|donna.|mulher||女性|女(?!王)|彼女',
  man: 'man.|men.|gentleman|he.|his.|hero.|mann.|herr.|homme|hombre|uomo|homem||男性|男(?!の子)|彼(?!女)',
  person:
    'person|people|character|figure.|somebody|someone|face.|portrait|traveller|traveler|hiker|crowd|couple|friends|mensch|leute|gesicht|portrat|reisende|personne|gens.|visage|voyageur|persona.|gente.|rostro|retrato|viajer|volto|ritratto|viaggiat|pessoa|rosto||人(?!形)|顔|肖像|旅行者',
}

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
  | 'mouse'
  | 'elephant'
  | 'bird'
  | 'owl'
  | 'raven'
  | 'dragon'
  | 'whale'
  | 'fish'

export const animals: Vocabulary<Animal> = {
  cat: 'cats?.|kitten|katze|katzchen|kater.|chats?.|chaton|gat[oai].|gatt||猫|ねこ|ネコ',
  dog: 'dogs?.|puppy|hound|hund|welpe|chien|chiot|perr|cane.|cani.|cucciolo|cao.|cachorro||犬|いぬ',
  fox: 'fox|fuchs|renard|zorr|volpe|raposa||狐|きつね|キツネ',
  wolf: 'wolf|wolves|loups?.|lobo|lupo.|lupi.||狼|オオカミ',
  bear: 'bears?.|baren?.|ours.|osos?.|orso|ursos?.||熊|クマ',
  rabbit: 'rabbit|hare.|bunny|hase|kaninchen|lapin|lievre|conej|liebre|conigli|lepre|coelh||兎|うさぎ|ウサギ',
  deer: 'deer|stag.|elk.|moose|hirsch|reh.|elch|cerf|biche|ciervo|venado|cervo|veado||鹿|シカ',
  horse:
    'horse|stallion|unicorn|pony|pferd|einhorn|cheval|licorne|caball[oi]|unicornio|cavall[oi]|cavalo||馬|ユニコーン',
  lion: 'lion|tiger|panther|lowe|tigre|leon.|leone.|leao||ライオン|虎|獅子',
  mouse: 'mouse|mice|rat.|maus|mause|ratte|souris|raton|topo.|topolino|rato.||鼠|ねずみ|ネズミ',
  elephant: 'elephant|mammoth|elefant|mammut|elefante||象|マンモス',
  bird: 'birds?.|sparrow|robin.|seagull|gull|swallow|swan|parrot|vogel|mowe|spatz|schwan|oiseau|mouette|cygne|pajaro|gaviota|uccell|gabbian|passar[oi]|gaivota||鳥(?!居)|カモメ|白鳥',
  owl: 'owl|eule|uhu.|hibou|chouette|buho|lechuza|gufo|civetta|coruja||梟|フクロウ',
  raven:
    'raven|crow.|crows|eagle|hawk|falcon|rabe|krahe|adler|falke|corbeau|aigle|cuervo|aguila|halcon|corvo|aquila|falco|aguia||烏|カラス|鷲|鷹',
  dragon: 'dragon|wyvern|drache|drago|dragao||竜|龍|ドラゴン',
  whale: 'whale|orca|wal.|wale.|baleine|ballena|balena|baleia||鯨|クジラ',
  fish: 'fish.|fishes|koi.|shark|dolphin|fisch.|fische.|hai.|delfin|poisson|requin|dauphin|pez.|peces|tiburon|pesc[ei].|squalo|peixe|tubarao||魚|鮫|イルカ|鯉',
}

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

export const things: Vocabulary<Thing> = {
  lantern:
    'lantern|lamp.|lamps.|lampe|laterne|lanterne|linterna|farol|lanterna|lampada||ランタン|ランプ|提灯|灯り',
  sword:
    'sword|blade.|dagger|knife|axe.|schwert|dolch|klinge|messer|epee|dague|espada|daga|spada|pugnale|punhal||剣|刀|短剣',
  book: 'books?.|tome.|journal|diary|spellbook|grimoire|buch|tagebuch|livre|libro|diario|livro||本(?!当)|書物|日記',
  key: 'keys?.|schlussel|clefs?.|cles?.|llave|chiave|chave||鍵',
  mug: 'cups?.|mug.|teapot|tea.|coffee|tasse|becher|tee.|kaffee|taza|tazza|xicara||カップ|茶(?!色)|珈琲|コーヒー',
  cup: 'goblet|chalice|grail|kelch|calice|caliz||杯',
  crown: 'crown|tiara|krone|couronne|corona.|coroa||冠|王冠',
  ring: 'rings?.|amulet|necklace|pendant|jewel|medallion|amulett|kette.|schmuck|bague|anneau|collier|anillo|collar.|anello|collana|anel.|colar||指輪|首飾り|お守り',
  bottle:
    'bottle|potion|flask|vial|elixir|flasche|trank|phiole|bouteille|potion|botella|pocion|bottiglia|pozione|garrafa|pocao||瓶|薬(?!屋)|ポーション',
  chest:
    'chest.|treasure|box.|crate|suitcase|truhe|schatz|kiste|koffer|coffre|tresor|valise|cofre|tesoro|maleta|baule|scrigno|valigia|bau.||宝箱|箱|鞄',
  barrel: 'barrel|cask|fass.|tonneau|barril|botte.||樽',
  clock:
    'clock|pocket watch|wristwatch|compass|hourglass|uhr.|taschenuhr|kompass|sanduhr|horloge|montre.|boussole|sablier|reloj|brujula|orologio|bussola|relogio||時計|羅針盤|コンパス',
  candle: 'candle|kerze|bougie|chandelle|vela.|velas.|candela||蝋燭|ろうそく|キャンドル',
  crystal:
    'crystal|gem.|gems|diamond|emerald|ruby|orb.|kristall|edelstein|diamant|rubin|cristal|gemme|gema.|diamante|cristallo|gemma||水晶|宝石|クリスタル',
  umbrella: 'umbrella|parasol|regenschirm|parapluie|ombrelle|paraguas|sombrilla|ombrello|guarda-chuva||傘',
  map: 'maps?.|scroll|letter.|parchment|karte.|landkarte|schriftrolle|carte.|parchemin|lettre|mapa|pergamino|carta.|mappa|pergamena|lettera||地図|巻物|手紙',
  mask: 'mask|maske|masque|mascara|maschera||仮面|マスク',
  chair:
    'chair|throne|armchair|stuhl|thron|sessel|chaise|trone|fauteuil|silla|trono|sillon|sedia|poltrona|cadeira||椅子|玉座',
  guitar:
    'guitar|lute|violin|cello|gitarre|laute|geige|guitare|violon|guitarra|laud.|violin|chitarra|liuto|violino||ギター|バイオリン|琵琶',
  camera: 'old camera|vintage camera|a camera|fotoapparat|appareil photo|camara|macchina fotografica||カメラ',
  telescope: 'telescope|spyglass|fernrohr|teleskop|telescopio|longue-vue|cannocchiale||望遠鏡',
  flower:
    'flower|rose.|roses.|bouquet|tulip|blume|rosen?.|strauss|fleur|flor.|flores.|fiore|fiori.||花(?!火|嫁)|薔薇|バラ',
  hat: 'hats?.|helmet|helm.|chapeau|casque|sombrero|casco|cappello|elmo|chapeu||帽子|兜',
  shield: 'shield|schild|bouclier|escudo|scudo||盾',
  staff:
    'staff.|wand.|spear|zauberstab|stab.|speer|baton|baguette|lance|baston|varita|lanza|bastone|bacchetta|cajado||杖|槍',
  vase: 'vase|jar.|pot.|urn.|pottery|krug|urne|cruche|jarron|jarra|vaso.|anfora||壺|花瓶',
  toy: 'toys?.|dolls?.|teddy|puppet|figurine|spielzeug|puppe|jouet|poupee|juguete|muneca|giocattolo|bambola|brinquedo||玩具|おもちゃ|人形',
  fruit:
    'apple|fruit|lemon|bread|cake|food.|apfel|obst|frucht|brot|kuchen|pomme|pain.|gateau|manzana|fruta|mela.|frutta|pane.|torta|maca.||林檎|りんご|果物|パン(?!ダ)|ケーキ',
  phone:
    'phone|telephone|radio|computer|laptop|gadget|device|handy|telefon|gerat.|ordinateur|telefono|ordenador|dispositiv||電話|ラジオ|装置|パソコン',
}
