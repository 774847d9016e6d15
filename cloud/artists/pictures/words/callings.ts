/*
 * Finds people in a text by how a word ends or by what it is said to do, where no list names them.
 * For each sentence and each language it may be in, two sets of patterns offer candidates: endings
 * of callings, and words before deeds that only people do. Candidates then pass two sieves: they
 * must not be a known thing, a comparative, a small word or part of a listed noun, and the words
 * around them must treat them as somebody. Whatever is left is gathered by its place in the text.
 */
import { patternOf } from './find-words'
import { isSmallWord, type Language, languages, languagesOf } from './languages'
import type { Place } from './phrases'
import { tokens } from './tokens'

/** "A 5-year-old", which plain texts call "a 5years", is somebody too. */
const ending = (ends: string, letters = "(?<![a-z\\d'-])(?:[a-z]{2,}|\\d+(?=years))") =>
  new RegExp(`${letters}(?:${ends}|years(?![,の]))(?![a-z'-])`, 'g')

/** How callings end, and behind that what makes them several. */
const endings: Record<Language, RegExp> = {
  en: ending('(?:er|or|ist|ician|edian|edic|hanic|smith|man|woman|countant|ssistant|ttendant)(s?)'),
  de: ending('(?:er|ist|eur|(?:kt|at|st|ss|ut)or|ologe|mann|frau|erin|istin|eurin|ologin)((?:nen|en)?)'),
  fr: ending('(?:eur|euse|ien|ienne|iste|ier|iere|trice)(s?)'),
  es: ending('(?:ista|er[oa]|[dt]ora?)((?:e?s)?)'),
  it: ending('ista|ier[ea]|ai[oa]|tore|trice'),
  pt: ending('(?:ista|eir[oa]|[dt]ora?)((?:e?s)?)'),
  ja: ending('(?<!富)[師士員工者]|(?<=[転選騎助])手', '[一-龠ァ-ヴー]+'),
}

/** "Repairs a lamp", "fixing a lamp" and "repariert eine Lampe" say what somebody does. Elsewhere, any word may. */
const deeds: Partial<Record<Language, RegExp>> = { en: /[^s]s$|ing$/, de: /..[^s]t$|end?$/ }

/** What only people do, so that nobody needs to be known for it: "a referee whistles". */
const humanDeeds =
  'whistle, whistling, shout, shouting, yell, yelling, whisper, whispering, laugh, laughing, cry, crying, weep, weeping, smile, smiling, read, reading, write, writing, talk, talking, speak, speaking, listen, listening, pray, praying, meditate, meditating, cook, cooking, knit, knitting, teach, teaching, sing, singing, cheer, cheering, clap, clapping, wave, waving, dance, dancing, kneel, kneeling, juggle, juggling, argue, arguing / pfeift, pfeifen., ruft, rufen., schreit, schreien., flüstert, flüstern., lacht, lachen., weint, weinen., lächelt, liest, lesen., schreibt, schreiben., spricht, sprechen., redet, reden., betet, beten., meditiert, kocht, kochen., strickt, singt, singen., jubelt, winkt, tanzt, tanzen., kniet, jongliert, streitet / siffle, sifflent, crie, crient, chuchote, rit, rient, pleure, sourit, lit., lisent, écrit., parle, parlent, prie, médite, cuisine, tricote, chante, chantent, applaudit, danse, dansent, jongle / silba, silban, pita, grita, gritan, susurra, ríe, ríen, llora, sonríe, lee, leen, escribe, habla, hablan, reza, medita, cocina, teje, canta, cantan, aplaude, baila, bailan / fischia, fischiano, grida, gridano, sussurra, ride, ridono, piange, sorride, legge, leggono, scrive, parla, parlano, prega, medita, cucina, canta, cantano, applaude, balla, ballano / apita, apitam, assobia, grita, gritam, sussurra, ri, riem, chora, sorri, lê, leem, escreve, fala, falam, reza, medita, cozinha, canta, cantam, aplaude, dança, dançam'

/**
 * The deed is only looked at, not taken, so a match holds just the doer. The name is matched as
 * short as possible to leave a final "s" to the group: "referees whistle" gives "referee" and "s".
 * Group 1 must stay the plural here as in the endings, because both kinds of match are read by the
 * same loop.
 */
const doers = Object.fromEntries(
  languages.map((language) => [
    language,
    new RegExp(
      `(?<![a-z'-])(?!${tokens.source})[a-z]{2,}?(s?)(?= (?:(?:is|are) )?(?:${patternOf(humanDeeds, [language]).source}))`,
      'g',
    ),
  ]),
) as Record<Language, RegExp>

/** What ends like a calling or is told to sing and to read, and is nobody. */
export const likeCallings: ReadonlySet<string> = new Set(
  `water paper summer winter september october november december weather dinner supper thunder powder leather silver
  copper butter pepper corner shoulder shelter finger counter container ladder locker drawer banner poster cover
  border shutter gutter chandelier feather typewriter printer speaker dresser cylinder boulder boiler heater cooler
  freezer toaster mixer cooker lighter folder zipper slipper sweater jumper tanker freighter trailer stroller coaster
  chopper propeller roller crater lobster cracker cucumber lever laser server timer filter transformer whisper flicker
  thriller teaser chapter render later after never other another neither whether whoever whatever wherever upper inner
  outer tender enter transfer danger color watercolor odor door floor motor escalator anchor razor meteor radiator
  generator refrigerator projector reactor calculator alligator condor visor sensor list fist wrist waist german roman
  norman ottoman wasser feuer sommer donner silber kupfer teller leiter drucker wecker schalter ordner kalender
  schulter feder mauer schilder bilder lichter eier moteur ascenseur coeur lueur escalier papier cahier clavier
  sentier quartier chantier calendrier evier dernier premier projecteur refrigerateur aspirateur radiateur lumiere
  cuillere frontiere verriere matiere liste piste triste tablier odeur florero sendero acero tablero letrero agujero
  cartera carretera escalera madera bandera ribera acera espera litera nevera primavera manera tenedor mirador
  despertador refrigerador vista lista pista revista quartiere cantiere bandiera ringhiera cucchiaio acciaio pagliaio
  grondaia motore rivista mangueira madeira bandeira chuveiro tabuleiro geladeira prateleira poeira feira torneira
  blender stapler hanger planter mower scanner burger hamburger sticker marker rubber ruler bumper binder chamber
  rocker strainer grater scraper sprinkler dishwasher dryer amplifier synthesizer charger router tumbler saucer
  platter dumpster hamper bunker shower timber lumber ember amber cider oyster ginger clover juniper manor armor
  vector thermometer speedometer cruiser schooner cutter clipper bomber launcher harvester excavator bulldozer
  compressor grinder pointer conveyor holder wallpaper layer tier barrier terrier carrier frontier scooter barometer
  nobody nothing niemand nadie nessuno ninguem nightingale lark thrush cuckoo cicada cricket sign signs note label plaque headline wind breeze voice flag shadow flame radio clock brook vent siren
  burner flyer ether choker trigger buzzer beeper pager tower opener fastener stopper sharpener dispenser humidifier
  conditioner liquor anger hunger number playlist checklist newsletter reminder header browser user order offer error
  tremor rumor tumor twist heist mist cluster kuhler anker bagger rasenmaher staubsauger scheinwerfer dampfer kutter
  leuchter kronleuchter acker kafer panzer weiher krater pullover zylinder kleiderstander korper schleier trummer
  gitter pflaster rechner lautsprecher fernseher hubschrauber koffer anhanger aufkleber stander falter flieger zunder
  panier rosier petrolier soulier cendrier damier levier encrier ventilateur congelateur televiseur vapeur tondeuse
  perceuse agrafeuse barriere poussiere banniere fleur couleur chaleur olivier pommier cerisier palmier rocher riviere
  theiere cafetiere clairiere voilier collier tintero candelero cenicero perchero bolero puchero lucero tijera pradera
  ladera calavera lavadora impresora ventilador calculadora tostadora aspiradora sombrero hoguera tetera cafetera
  palmera ordenador computadora bicchiere ventilatore coqueiro isqueiro chaveiro banheiro travesseiro computador`.split(
    /\s+/,
  ),
)
/**
 * Stems are written as they stand before "er", so "bigg" is for "bigger" and "clos" for "closer".
 * Without this, "a darker" would pass for somebody with a calling.
 */
const comparative =
  /^(?:dark|bright|light|warm|cool|cold|soft|sharp|clos|clear|bigg|small|larg|high|low|wid|strong|bett|long|short|old|fin|pal|dunkl|hell|weich|scharf)er$/

/** "A tall ", or the beginning of a sentence. */
const introduced =
  /(?:^|[^a-z])(?:an?|one|two|three|four|eine?[mnrs]?|zwei|drei|vier|une?|deux|trois|una?|dos|tres|due|tre|uma?|dois|duas)(?: (?!little|bit|lot)[a-z-]+){0,2} $|^\W*(?:(?:the|der|die|le|la|el|il|o)(?: [a-z-]+){0,2} )?$/

/** "On a ", "in einem alten ": nobody stands in or on somebody. And the "30 ans" of "une femme de 30 ans" are hers. */
const within =
  /(?<![a-z])(?:of|with|von|mit|de|avec|con|di|com) $|(?<![a-z])(?:in|on|into|onto|inside|under|through|against|auf|unter|durch|dans|sur|sous|en|sobre|bajo|su|sotto|em|sob) (?:an?|eine?[mnr]?|une?|una|uma?)(?: [a-z-]+){0,2} $/

/**
 * Nobody can list all callings. An unknown word that ends like one, and does something or is somewhere, is a person: "a
 * plumber fixes a pipe", "a florist in her shop". So is any that does what only people do.
 */
export function unlistedPeople(text: string, listed: readonly Place[]) {
  // Keyed by where the word begins: "a plumber whistles" is found by its ending and by its deed,
  // perhaps in several languages too, but is one person. The last find wins.
  const found = new Map<number, Place & { kind: 'role'; what: 'person'; singular: string }>()
  // Going by sentences lets the patterns for what stands before a word take the start of a
  // sentence for the start of the string. Positions within it need "from" added to fit the whole
  // text.
  for (const { index: from, 0: sentence } of text.matchAll(/[^.;!?\n。]+/g)) {
    for (const language of languagesOf(sentence)) {
      const words = [endings[language], doers[language]].flatMap((pattern) => [...sentence.matchAll(pattern)])
      // Some patterns have no plural group, and "5years" leaves it unset; both then count as one
      // person.
      for (const { index, 0: word, 1: plural = '' } of words) {
        const [at, end] = [from + index, from + index + word.length]
        // The ending of the plural is cut off for the lookups below, while the place still covers
        // the whole word: "plumbers" is looked up as "plumber" but ends behind its "s".
        const singular = word.slice(0, word.length - plural.length)
        // A listed noun wins not only where it overlaps but also where it follows after a single
        // space, hence the 2: in "a diver watch" the word ends at 7 and a listed "watch" begins at
        // 8, which is less than 9, so the diver only describes the watch. Japanese has no such
        // space, so there only a real overlap counts.
        const isOther =
          likeCallings.has(singular) ||
          comparative.test(singular) ||
          isSmallWord(singular) ||
          listed.some((noun) => noun.at < end + (language === 'ja' ? 0 : 2) && noun.end > at)
        const before = sentence.slice(0, index)
        // For Japanese the ending alone is enough. Elsewhere an article or the start of the
        // sentence must lead up to the word, no preposition may make it a place or a belonging,
        // and something must be done, except by a word that ends in "woman". Thirty characters are
        // enough to see the next word.
        const isSomebody =
          language === 'ja' ||
          (introduced.test(before) &&
            !within.test(before) &&
            (singular.endsWith('woman') || isBusy(text.slice(end, end + 30), language, plural !== '')))
        if (!isOther && isSomebody)
          found.set(at, { kind: 'role', what: 'person', at, end, after: 0, singular })
      }
    }
  }
  return [...found.values()]
}

/**
 * Judges by the one word behind a candidate. Where no word follows, as at the end of the text or
 * before a full stop, the candidate is accepted, so "a florist." is somebody.
 */
function isBusy(behind: string, language: Language, areSeveral: boolean): boolean {
  const [, next] = /^ ([a-z]+)/.exec(behind) ?? []
  // "Ein kleiner, alter Hut" has the endings of callings.
  if (!next) return language !== 'de' || !behind.startsWith(',')
  // A small word such as "in" may begin a place where somebody is. After "of", "und" or "de" the
  // phrase merely goes on, which proves nothing.
  if (isSmallWord(next)) return !/^(?:of|und|oder|de|di|d)$/.test(next)
  // Verbs after a plural lack the ending that is looked for, as in "two plumbers fix", so any word
  // will do. For one person in English, "fixes" passes and "van" doesn't, which keeps "a plumber
  // van" out. Languages without a pattern accept any word.
  return areSeveral || (deeds[language]?.test(next) ?? true)
}
