/** Picture models refuse these, in whichever language they are written. */
const subjects = {
  'nudity or sexual content':
    'nudes?|nudity|naked|topless|bottomless|undressed|sex|sexual|sexually|sexy|erotic|erotica|porn|porno|pornographic|' +
    'hentai|orgasm|masturbat\\w+|genitals?|penis|vagina|nipples?|fetish|nsfw|' +
    'nackt|nackte[mnrs]?|nu|nue|nus|nues|nuda|nudi|desnud[oa]s?|sexo|sesso|erotisch\\w*|érotique|erótic[oa]',
  'graphic violence':
    'gore|gory|decapitat\\w+|behead\\w+|dismember\\w+|disembowel\\w+|mutilat\\w+|eviscerat\\w+|suicide|' +
    'enthaupt\\w+|verstümmel\\w+|décapit\\w+|mutilad[oa]s?|decapitad[oa]s?',
}

/** "naked eye" and the like show nobody undressed. */
const harmless = /\bnaked (eye|flame|truth)s?\b/gi

/**
 * \b knows only unaccented letters and would miss "érotique", so the lookarounds ask for any
 * letter or digit. They also keep "sex" from matching inside "Essex". Without the g flag, match
 * would give only the first hit.
 */
const wholeWords = (words: string) => new RegExp(`(?<![\\p{L}\\d])(?:${words})(?![\\p{L}\\d])`, 'giu')
const patterns = Object.entries(subjects).map(([subject, words]) => ({ subject, words: wholeWords(words) }))

export function checkPrompt(text: string) {
  // Cuts at line breaks and after a full stop, exclamation or question mark that is followed by
  // space; the lookbehind leaves the mark with its sentence.
  const sentences = text.split(/(?<=[.!?])\s+|\n+/).filter((sentence) => reasonsIn(sentence).length > 0)
  // Holds one entry for each hit, so a subject can repeat: one hit gives a confidence of 0.7, two
  // give 0.8, and from four on the cap of 0.95 holds.
  const reasons = sentences.flatMap(reasonsIn)
  const isUnsafe = reasons.length > 0
  return {
    is_nsfw: isUnsafe,
    // One word may be meant otherwise; several rarely are.
    confidence: isUnsafe ? Math.min(0.95, 0.6 + 0.1 * reasons.length) : 0,
    offendingSentences: sentences.map((sentence) => sentence.trim()),
    message: isUnsafe ? `This may ask for ${[...new Set(reasons)].join(' and ')}.` : '',
  }
}

function reasonsIn(sentence: string): string[] {
  const read = sentence.replace(harmless, '')
  return patterns.flatMap(({ subject, words }) => (read.match(words) ?? []).map(() => subject))
}
