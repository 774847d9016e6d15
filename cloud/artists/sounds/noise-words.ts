import type { Vocabulary } from '../pictures/words/find-words'
import type { NoiseName } from './noises'

/** Words for what is heard. */
export const noiseWords: Partial<Record<NoiseName, string>> & Vocabulary<string> = {
  rain: 'rain(?!bow)|drizzle|downpour|regen.|pluie|lluvia|pioggia|chuva||雨',
  thunder:
    'thunder|lightning|storm|donner.|gewitter|sturm.|tonnerre|orage|trueno|tormenta|tuono|tempesta|trovao||雷|嵐',
  wind: 'wind(?!ow|mill)|breeze|gusts?.|(?<!wol(?:f|ves) )howl|le vent|du vent|vent.(?= (?:dans|sur|qui))|viento|vento||風',
  sea: 'sea.|seaside|ocean|waves?.|surf.|meer.|meeres|wellen|mer.|vagues?.|el mar|del mar|o mar|do mar|olas|il mare|del mare|onde.|ondas||海|波',
  water:
    'water|rivers?.|streams?.|brook|fountain|dripping|drips?.|wasser|fluss|bach.|bache.|platschern|eau.|riviere|ruisseau|agua|rio.|acqua|fiume||水(?!曜)|川|滝',
  fire: 'fires?.|fireplace|flames?|campfire|bonfire|crackl|burning|feuer.|lagerfeuer|kaminfeuer|flamme|feu.(?! d)|fuego.(?! art)|hoguera|fuoco|fogo.||火(?!曜|山)|炎',
  birds:
    'birds?.|birdsong|chirp|robins?.|blackbird|vogel|vogelgezwitscher|amsel|oiseau|pajaro|uccell|passaro|passarinho||鳥',
  gull: 'gulls?.|seagull|mowe|mouette|gaviota|gabbian|gaivota||カモメ',
  owl: 'owls?.|eulen?.|uhu.|chouette|hibou|buho|lechuza|gufo|civetta|coruja||フクロウ',
  crickets: 'cricket|cicada|grillen|zikaden|grillon|cigale|grillos?.|cigarra|grilli|cicale||虫の|コオロギ|蝉',
  frogs: 'frogs?.|toads?.|croak|frosch|grenouille|ranas?.|rane.|sapos?.||カエル|蛙',
  cat: 'cats?.|kitten|meow|purr|katzen?.|miau|chats?.(?= (?:qui|miaul))|miaul|gatos?.|gatt[io].||猫',
  bark: 'barks?.|barking|dogs?.|hunde?.|hundegebell|bellt|bellen|chien|aboie|perros?.|ladra|(?:un|il|i) can[ei].|abbaia|cao.|caes.||犬|吠え',
  wolf: 'wolf|wolves|wolfe|loups?.|lobos?.|lupi?.|lupo||狼|オオカミ',
  cow: 'cows?.|cattle|moo.|mooing|kuh.|kuhe.|vaches?.|vacas?.|mucca|mucche||牛',
  sheep:
    'sheep|lambs?.|goats?.|bleat|schafe?.|ziegen?.|moutons?.|chevres?.|ovejas?.|cabras?.|pecor|capre||羊',
  rooster: 'rooster|cockerel|cock.a|hahn.|kraht|(?:le|un) coq.|gallo.||鶏|ニワトリ',
  baby: 'bab(?:y|ies)(?! bird)|crying|saugling|weint|bebe|pleure|llora|neonato|piange|chora||赤ちゃん|泣',
  laughter:
    'laugh|giggl|chuckl|lacht|lachen|gelachter|rires?.|rient|risas?.|se rien.|risat[ae]|ridono|risos?.||笑',
  crowd:
    'crowd|murmur|markets?.|taverns?.|pub.|cafe|people talking|chatter|menschenmenge|markt.|kneipe|foule|marche.|multitud|mercado|folla.|multidao||群衆|人混み|市場',
  city: 'city|traffic|streets?.|urban|cars passing|stadt.|verkehr|strasse|ville.|rues?.|ciudad|calles?.|citta|strada|cidade|ruas?.||街|都市|交通',
  engine:
    'engine|motors?.|cars?.|trucks?.|motorcycle|motorbike|tractor|autos?.|moteur|voiture|coche.|motore|macchina.(?! da)|carro.||エンジン|車(?!輪)',
  screech:
    'screech|tires?.(?! of)|tyres?.|brakes|skid|quietsch|reifen|bremse|crissement|pneus|freins|chirrid|frenazo|stridio|gomme||ブレーキ|キキーッ',
  steps:
    'footstep|steps?.|walks?.|walking(?! stick)|running(?! water)|schritte|bruits? de pas|des pas|pasos|passi.|passos||足音|歩',
  hooves:
    'hoo(f|ve)|horses?.|gallop|hufe.|hufschlag|pferde?.|sabots|cheval|chevaux|cascos|caballo|zoccoli|cavall[oi]|cavalos?.||蹄|馬',
  knocking: 'knock|klopf|frappe|golpes en la puerta|bussa|bater a porta||ノック',
  door: 'doors?.|creak|hinge|tur.|turen.|knarr|portes?.|grince|puertas?.|port[ae].|cigol||ドア|扉|きしむ',
  bell: 'bells?.|toll(?:s|ing)?.|churchbell|glocken?.|kirchenglocke|lautet|cloches?.|campanas?.|campan[ae].|sinos?.(?! de vento)||鐘',
  chimes: 'chime|jingl|clink|doorbell|music box|windspiel|carillon|campanill|sinos de vento||風鈴|オルゴール',
  clock:
    'clocks?.|tick(?:s|ing)?.|pocket watch|uhr.|uhren.|tickt|horloge|reloj|orologio|relogio||時計|チクタク',
  heartbeat:
    'heart ?beat|hearts?. (?:beat|pound|thump)|(?:beating|pounding) heart|herzschlag|herz schlagt|battements? de coeur|latido|battito|batida do coracao||心臓|鼓動',
  explosion:
    'explo(?:d|s)|blasts?.|detonat|booms?.|bombs?.|fireworks?.|explota|bomben?.|feuerwerk|feux? d.artifice|fuegos artificiales|fuochi d.artificio|fogos de artificio||爆発|爆弾|花火',
  shot: 'guns?.|gunshot|gunfire|shots?.|rifle|pistol|schuss|schusse|coups? de feu|disparo|sparo.|spari.|tiros?.||銃声|発砲',
  laser: 'laser|blaster|sci-fi weapon|phaser||レーザー',
  magic: 'magic|sparkl|shimmer|spells?.|fairy|zauber|magie|magia|hechizo|incantesimo||魔法|きらめ',
  whoosh: 'whoosh|swoosh|swish|sword swing|fly ?by|zisch||ヒュー',
  glass:
    'glass (?:break|shatter|smash|crash)|(?:breaking|broken|shattering|smashing) glass|shatter|smash|zerbrich|klirr|scherben|verre (?:brise|casse|qui)|bris de verre|vidrio|cristal roto|vetro|vidro||ガラス|割れ',
  splash: 'splash|dives?.|plunge|platsch.|platscht|plouf|chapoteo|tuffo|mergulho||水しぶき|ドボン',
  siren: 'sirens?.|ambulance|police car|alarm|sirene|krankenwagen|polizei|sirena||サイレン|警報',
  phone: 'phones?.|telephone|ringtone|telefon|klingelt|sonnerie|telefone||電話|着信',
  typing:
    'typing|keyboards?.|typewriter|tastatur|tippt|schreibmaschine|clavier|machine a ecrire|teclado|tastiera||タイピング|キーボード',
  train: 'trains?.|railway|subway|zug.|zuge.|eisenbahn|trenes|tren.|treno|trem.||電車|列車|汽車',
  applause: 'applau|clapping|claps?.|beifall|aplauso||拍手',
  machine:
    'machine(?! a)|hum.|humming|factory|spaceship|servers?.|computer|maschine|fabrik|usine|maquina|fabrica|fabbrica||機械|工場',
  stillness: 'silence|quiet.|room tone|stille.|silencio|silenzio||静寂|静けさ',
}

/** Places and hours that have a sound of their own. They are heard where nothing else is named. */
export const surroundings: Partial<Record<NoiseName, string>> & Vocabulary<string> = {
  sea: 'beach|harbo|port.|coast|strand.|hafen|kuste|plage|cote.|playa|puerto|costa|spiaggia|porto.|praia||港|浜',
  wind: 'desert|mountain|snow|hills?.|wuste|berge?.|montagn|montan|deserto||山|砂漠|雪',
  birds:
    'morning|dawn|meadow|forest|woods.|gardens?.|spring.|morgen.|wald.|wiese|matin|foret|jardin|manana|bosque|mattina|foresta|giardino|manha|floresta||森|朝',
  crickets: 'night|summer evening|nacht.|nuit|noche|notte|noite||夜',
}
