/*
 * Tells from plain text at what hour a picture plays, in what weather and in what mood. The three
 * tables list whole words by language, and find-words.ts builds the patterns from them. One phrase
 * may carry several meanings; what starts first is listed first, then what is longer, and at equal
 * length the meaning that stands earlier in the table. The order of the keys is therefore part of
 * the behaviour.
 */
import type { Vocabulary } from './find-words'

export type Hour = 'dawn' | 'day' | 'sunset' | 'dusk' | 'night'
/**
 * "Sommernacht" fits "Sommer-" under "day" and its own entry under "night", both from 0 to 11.
 * Only the order of the keys decides, so "night" has to stay before "day". In the same way
 * "sunset" stands before "dusk", because "Abendsonne" also fits "Abend-". The Japanese entries
 * have no word borders and rule out longer words themselves: 夜(?!明け) leaves 夜明け to "dawn", and
 * 月(?!曜|面) skips Monday and the surface of the moon.
 */
export const hours: Vocabulary<Hour> = {
  dawn: 'dawn, sunrise, daybreak, morning, first light / morgens, Morgen-, am Morgen, Morgen., Sonnenaufgang, Morgendämmerung, Morgengrauen / aube, aurore, lever du soleil, lever de soleil, matin / amanecer, alba, madrugada, por la mañana, mañana / alba, mattino, mattina, sorgere del sole / amanhecer, madrugada, manhã, nascer do sol / 夜明け, 朝(?!食), 日の出, 曙',
  sunset:
    "sunset, golden hour, evening sun, late afternoon, low sun, sundown / Sonnenuntergang, Abendsonne, goldene Stunde, Abendrot / coucher du soleil, coucher de soleil, heure dorée / atardecer, puesta de sol, puesta del sol, hora dorada, ocaso / tramonto, ora d'oro / pôr do sol, pôr-do-sol, entardecer / 夕日, 夕焼け, 日没",
  dusk: 'dusk, twilight, blue hour, evening, nightfall / Abend-, abends, Dämmerung, blaue Stunde / crépuscule, soir, soirée, heure bleue / crepúsculo, anochecer, por la tarde, al caer la tarde / crepuscolo, sera., serata, imbrunire / anoitecer, crepúsculo, à tarde / 黄昏, 夕暮れ, 夕方, 薄暮',
  night:
    'night, midnight, moonlit, moonlight, moon., full moon, starry, stars, starlight / Nacht-, nachts, nächtlich, Mitternacht, Mondlicht, Mondschein, Mond, Vollmond, Sternenhimmel, Sterne, Sommernacht, Winternacht, Vollmondnacht / nuit, minuit, clair de lune, lune., pleine lune, étoile, étoilé, étoilée / noche, medianoche, luna., luna llena, estrellas, estrellado, estrellada / notte, mezzanotte, luna., stelle, stellato, stellata / noite, meia-noite, lua., luar, estrelas, estrelado, estrelada / 夜(?!明け), 真夜中, 月(?!曜|面), 星空, 星',
  day: "day, daytime, midday, noon, daylight, sunny, sunshine, sunlight, afternoon, summer / Mittag-, Tageslicht, sonnig, sonniger, Sonnenschein, Sommer-, Tag, Nachmittag / midi., ensoleillé, ensoleillée, journée, en été, d'été, l'été, après-midi, soleil / mediodía, soleado, soleada, verano, de día, sol. / mezzogiorno, soleggiato, soleggiata, estate., giorno, pomeriggio, sole. / meio-dia, ensolarado, ensolarada, verão, dia., sol. / 昼, 晴れ, 真昼, 夏, 午後",
}

/** Snow lies after a blizzard has passed. */
export type Weather = 'rain' | 'snow' | 'blizzard' | 'fog' | 'storm' | 'overcast' | 'clear'
/**
 * Phrases for better weather contain the bad one, and must win by place or length: "rain has
 * stopped" is "clear" from 0 to 16 and "rain" from 0 to 4, so "clear" comes first, though "rain"
 * is still in the list. "Blizzard" stands before "snow", because "Schneesturm" fits "Schnee-" just
 * as long. "Regen" has no hyphen, so that "Regenbogen" and "Regenmantel" don't make it rain;
 * compounds that do, such as "Regennacht", are listed.
 */
export const weathers: Vocabulary<Weather> = {
  storm:
    'storm, stormy, thunder, thunderstorm, lightning, tempest, hurricane / Sturm-, Stürme, stürmisch, stürmische, Gewitter-, Blitz, Blitze, Orkan / tempête, orage, orageux, éclair, tonnerre / tormenta, relámpago, trueno, huracán, tempestad / tempesta, temporale, fulmine, tuono, uragano / tempestade, tormenta, relâmpago, trovão, furacão / 嵐, 雷, 暴風',
  rain: 'rain, raining, rainy, drizzle, downpour / Regen, regnet, regnerisch, regnerische, Regennacht, Regentag, Nieselregen, Platzregen / pluie, pleut, averse, pluvieux, pluvieuse, flaque / lluvia, llueve, lloviendo, lluvioso, lluviosa, charco / pioggia, piove, piovoso, piovosa, pozzanghera / chuva, chove, chovendo, chuvoso, chuvosa, poça / 雨, 水たまり',
  blizzard:
    'snowing, snowfall, falling snow, snowstorm, blizzard, snowflakes / schneit, Schneefall, Schneesturm, Schneeflocken / chute de neige, il neige, tempête de neige, flocons / nevando, nevada, tormenta de nieve, copos de nieve / nevica, nevicata, bufera di neve, fiocchi di neve / nevando, nevasca, flocos de neve / 吹雪, 雪が降, 降雪',
  snow: 'snow, snowy, snow-covered, winter, frozen, icy, frost, frosty, ice / Schnee-, verschneit, verschneite, verschneiter, verschneites, Winter-, gefroren, Eis., eisig, eisige / neige, neigeux, enneigé, enneigée, hiver, glace, gelé / nieve, nevado, nevada, invierno, hielo, helado / neve, innevato, innevata, inverno, ghiaccio, gelato / neve, nevado, nevada, inverno, gelo / 雪(?!が降), 冬, 氷',
  fog: 'fog, foggy, mist, misty / Nebel-, neblig, nebliger, neblige, Dunst / brouillard, brume, brumeux, brumeuse / niebla, bruma, neblina / nebbia, nebbioso, foschia / nevoeiro, neblina, névoa / 霧, 靄, 霞',
  overcast:
    'overcast, cloudy, grey sky, gray sky, gloomy / bewölkt, trüb, trübe, wolkig / nuageux, ciel couvert, ciel gris / nublado, cielo gris / nuvoloso, cielo grigio / nublado, céu cinzento / 曇り, 曇天',
  clear:
    'clear sky, clear skies, cloudless, blue sky, after rain, after the rain, stopped raining, rain has stopped / klarer Himmel, blauer Himmel, wolkenlos, nach dem Regen, aufgehört zu regnen, Regen hat aufgehört / ciel bleu, ciel clair, cessé de pleuvoir / cielo azul, cielo despejado, dejado de llover, dejó de llover / cielo azzurro, cielo sereno, cielo limpido, smesso di piovere / céu azul, céu limpo, parou de chover / 快晴, 青空, 雨が上が, 雨がやん',
}

export type Mood = 'dark' | 'warm' | 'joyful' | 'dreamy' | 'tense' | 'neon'
/**
 * English words of up to four letters are read only where the sentence may be English, which is
 * why "warm" stands in the German list again. Longer ones, such as "cyberpunk", are found in any
 * sentence. "Dunkel" with its endings gives "dunkele" but not "dunkle", so the forms that lose an
 * "e" are written out. 魔法(?!使) keeps a wizard, 魔法使い, from making the whole picture dreamy.
 */
export const moods: Vocabulary<Mood> = {
  neon: 'neon, cyberpunk, synthwave, holographic, hologram / Neon-, Cyberpunk / néon, cyberpunk / neón, cyberpunk / neon, cyberpunk / neon, cyberpunk / ネオン, サイバー',
  dark: 'dark, darkness, eerie, sinister, horror, ominous, haunted, gothic, scary, creepy, grim, spooky / dunkel, dunkle, dunkler, düster, düstere, unheimlich, unheimliche, gruselig, gruselige, Horror / sombre, sinistre, effrayant, effrayante, horreur, lugubre / oscuro, oscura, siniestro, siniestra, terror, tenebroso / oscuro, oscura, tetro, inquietante, spaventoso, orrore / escuro, escura, sombrio, sombria, terror, assustador / 暗い, 不気味, 恐怖, 怖い, 陰鬱',
  warm: 'cozy, cosy, warm, homely, candlelit, romantic, nostalgic, nostalgia / gemütlich, gemütliche, warm, romantisch, romantische, nostalgisch / chaleureux, chaleureuse, douillet, romantique, nostalgique / acogedor, acogedora, cálido, cálida, romántico, nostálgico / accogliente, caldo, calda, romantico, romantica, nostalgico / aconchegante, quente, romântico, romântica, nostálgico / 暖かい, 温かい, 居心地, 懐かしい',
  joyful:
    'joyful, happy, cheerful, playful, whimsical, vibrant, colourful, colorful, festival, party, parties / fröhlich, fröhliche, glücklich, glückliche, bunt, bunte, Fest., Feier / joyeux, joyeuse, coloré, colorée, fête, heureux, heureuse / alegre, colorido, colorida, fiesta, feliz / allegro, allegra, colorato, colorata, festa, felice / alegre, colorido, colorida, festa, feliz / 楽しい, 陽気, カラフル, 祭',
  dreamy:
    'dream, dreamy, dreamlike, magic, magical, ethereal, mystic, mystical, enchanted, fairytale, fairy tale, surreal, gentle, peaceful, serene, calm / Traum-, verträumt, magisch, magische, märchenhaft, friedlich, friedliche, ruhig, ruhige, verzaubert / rêve, magique, féerique, paisible, calme, enchanté / sueño, mágico, mágica, tranquilo, tranquila, encantado, encantada / sogno, magico, magica, tranquillo, tranquilla, sereno, incantato, fatato / sonho, mágico, mágica, tranquilo, tranquila, encantado, calmo / 夢, 魔法(?!使), 幻想, 静か, 穏やか',
  tense:
    'tense, dramatic, epic, battle, action, danger, dangerous, intense / spannend, dramatisch, dramatische, episch, epische, Kampf, Kämpfe, Schlacht, gefährlich / dramatique, épique, combat, bataille, dangereux / dramático, dramática, épico, épica, batalla, combate, peligroso / drammatico, drammatica, epico, epica, battaglia, pericoloso / dramático, dramática, épico, épica, batalha, perigoso / 緊張, 劇的, 壮大, 戦い, 危険',
}
