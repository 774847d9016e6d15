/*
 * Holds the words from which a text's time of day, weather and mood are read. The three tables
 * share the bar notation that patternOf turns into regular expressions, and they are searched
 * independently, so one text can yield an hour, a weather and a mood together. Within a table the
 * meaning whose word comes earliest in the text leads, and on the same place the upper row wins.
 * The words stand in small letters without accents, as plainText leaves a text, because the
 * patterns heed case and accents.
 */
import type { Vocabulary } from './find-words'

/**
 * The order of the names in this union has no effect on a search. What counts is the order of the
 * rows in hours, where day comes last although it is second here.
 */
export type Hour = 'dawn' | 'day' | 'sunset' | 'dusk' | 'night'
/**
 * Longer phrases rely on standing above the shorter words they begin with. "abendsonne" matches
 * sunset at 0 and, through "abend", dusk at 0 as well; the sunset row is higher, so findFirst
 * gives sunset. Where the places differ, the place decides: "late afternoon" is sunset at 0 and
 * day at 5. Lookaheads keep neighbours apart: "夜(?!明け)" leaves "夜明け" to dawn, and "月(?!曜)" passes
 * over Monday. The inner stop of "ora d.oro" is followed by a letter, so it stays a wildcard and
 * takes the apostrophe.
 */
export const hours: Vocabulary<Hour> = {
  dawn: 'dawn|sunrise|daybreak|early morning|morning|first light|morgen(?!s)|sonnenaufgang|dammerung am morgen|aube|aurore|lever du soleil|matin|amanecer|alba|madrugada|manana|mattin|amanhecer|manha||夜明け|朝|日の出|曙',
  sunset:
    'sunset|golden hour|evening sun|late afternoon|low sun|sundown|sonnenuntergang|abendsonne|goldene stunde|coucher du soleil|heure doree|atardecer|puesta de sol|hora dorada|tramonto|ora d.oro|por do sol|entardecer||夕日|夕焼け|日没',
  dusk: 'dusk|twilight|blue hour|evening|nightfall|abend|dammerung|blaue stunde|crepuscule|soir|heure bleue|crepusculo|anochecer|tarde.|sera.|crepuscolo|anoitecer||黄昏|夕暮れ|夕方|薄暮',
  night:
    'night|midnight|moonlit|moonlight|moon.|starry|stars|nacht|mitternacht|mondlicht|mond.|sterne|nuit|minuit|lune.|etoile|noche|medianoche|luna.|estrella|notte|mezzanotte|stelle|noite|meia-noite|lua.||夜(?!明け)|真夜中|月(?!曜)|星空',
  day: 'midday|noon|daylight|sunny|bright day|afternoon|summer|mittag|tageslicht|sonnig|sommer|midi.|ensoleill|journee|ete.|mediodia|soleado|verano|mezzogiorno|soleggiat|estate.|meio-dia|ensolarad|verao||昼|晴れ|真昼|夏',
}

/** Snow lies after a blizzard has passed. */
export type Weather = 'rain' | 'snow' | 'blizzard' | 'fog' | 'storm' | 'overcast' | 'clear'
/**
 * The blizzard row has to stay above snow, for its words often begin with the same letters. In "it
 * is snowing" both rows match at 6, blizzard by "snowing" and snow by "snow", and the upper row
 * comes first. Below it, snow would win and the falling flakes would be read as lying snow. The
 * stop in "mist." keeps "mistake" from being fog, and that in "ice." keeps longer words out of
 * snow. Clear weather needs a phrase such as "blue sky", so the bare word "blue" brings no
 * weather. The bars inside the brackets after "cielo" choose between endings of that one phrase.
 */
export const weathers: Vocabulary<Weather> = {
  storm:
    'storm|thunder|lightning|tempest|hurricane|sturm|gewitter|blitz|tempete|orage|eclair|tormenta|relampago|tempesta|fulmin|tempestade||嵐|雷|暴風',
  rain: 'rain|drizzle|downpour|wet street|puddle|regen|pfutze|pluie|averse|pluvieu|lluvia|charco|pioggia|piovos|pozzanghera|chuva|chuvos||雨|水たまり',
  blizzard:
    'snowing|snowfall|falling snow|snowstorm|blizzard|schneit|schneefall|schneesturm|chute de neige|il neige|tempete de neige|nevando|nevasca|nevica|nevicata||吹雪|雪が降|降雪',
  snow: 'snow|winter|frozen|icy|frost|ice.|schnee|eis.|gefroren|neige|hiver|glace|nieve|invierno|helad|neve.|nevic|inverno|ghiacci|gelad||雪|冬|氷',
  fog: 'fog|mist.|misty|haze|hazy|smoke|nebel|neblig|dunst|rauch|brouillard|brume|fumee|niebla|bruma|humo|nebbia|foschia|fumo|nevoeiro|neblina||霧|靄|霞|煙',
  overcast:
    'overcast|cloudy|grey sky|gray sky|gloomy|bewolkt|trub|wolkig|nuageux|couvert|nublado|nuvolos||曇り|曇天',
  clear:
    'clear sky|cloudless|blue sky|klarer himmel|blauer himmel|ciel bleu|cielo (azul|despejado|azzurro|limpido)|ceu azul||快晴|青空',
}

/**
 * A mood may share its word with another vocabulary. "neon" gives the mood neon here and the
 * setting city in settings, since the tables are searched apart from each other.
 */
export type Mood = 'dark' | 'warm' | 'joyful' | 'dreamy' | 'tense' | 'neon'
/**
 * The place in the text outweighs the row: "a warm, dark room" gives warm at 2 and dark at 8, so
 * findFirst answers warm although dark stands higher here. Negated words are gone if the text went
 * through plainText first: "not scary, joyful" loses "not scary" and leaves joyful alone.
 * "魔法(?!使)" finds magic but passes over "魔法使い", which is the word for a wizard in the roles.
 * "fest." must end there, which is why "festival" has its own entry. A word listed twice in a row
 * changes nothing.
 */
export const moods: Vocabulary<Mood> = {
  neon: 'neon|cyberpunk|synthwave|holograph|neonlicht|neon||ネオン|サイバー',
  dark: 'dark|eerie|sinister|horror|ominous|haunted|gothic|scary|creepy|grim|dunkel|duster|unheimlich|gruselig|sombre|sinistre|effrayant|oscur|siniestr|terror|tetro|inquietante|escur|sombri||暗い|不気味|恐怖|怖い|陰鬱',
  warm: 'cozy|cosy|warm|homely|candlelit|romantic|nostalgi|gemutlich|warm|romantisch|chaleureu|douillet|romantique|acogedor|calid|romantic|accoglient|cald[oa]|aconchegant||暖かい|温かい|居心地|懐かしい',
  joyful:
    'joyful|happy|cheerful|playful|whimsical|vibrant|colou?rful|festival|frohlich|glucklich|bunt|fest.|joyeu|colore|fete|alegre|colorid|fiesta|allegr|colorat|festa||楽しい|陽気|カラフル|祭',
  dreamy:
    'dream|magic|ethereal|mystic|enchant|fairy|surreal|gentle|peaceful|serene|calm|traum|zauber|magisch|marchen|friedlich|ruhig|reve|magique|feerique|paisible|sueno|magic|hada|tranquil|sogn|fatat|magico|seren|sonho|calm||夢|魔法(?!使)|幻想|静か|穏やか',
  tense:
    'tense|dramatic|epic|battle|action|danger|intense|spannend|dramatisch|episch|kampf|gefahr|dramatique|epique|combat|dramatic|batalla|peligro|drammatic|epic|battaglia|pericol|dramatic|perigo||緊張|劇的|壮大|戦い|危険',
}
