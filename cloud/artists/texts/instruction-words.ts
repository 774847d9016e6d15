/*
 * Supplies the pieces of regular expressions by which a request is told from a story, one set for
 * each language. askedIn in instruction.ts joins a set into one pattern of polite words, verb,
 * kind of text, joining word and rest, and the rest becomes a topic or an event. The language
 * given with a wish is tried first, then the others in the order of the keys here, so "Décris le
 * port" is understood even in a wish taken for English. The first one that fits wins, so a word
 * added to an early language can take sentences from a later one.
 */
import type { LanguageCode } from '@/frontend/lib/language/languages'

/**
 * Each field is the source of a regular expression and not plain text, so a backslash is doubled.
 * Bare alternatives are fine, as askedIn wraps them in a group and matches them without regard to
 * case. Groups inside must not capture: countedTopic reads its topic as the first group after the
 * words of "about". The joining word decides what the rest is: "about the sea" gives the topic
 * "the sea", while "where Tove sleeps" gives the event "Tove sleeps."
 */
interface InstructionWords {
  /** What comes before the request itself, such as "please". */
  politely: string
  /**
   * Verbs that open a request, perhaps after polite words. No letter may follow, so "add" doesn't
   * match "address". Some look ahead to leave other sentences alone: "make" counts only before "a"
   * or "an", so "Make her older" isn't taken for a request and can still be recognised as an
   * order.
   */
  ask: string
  /** Kinds of text that may be asked for, with what stands between verb and noun. */
  small: string
  /**
   * A noun found here is cut off together with its joining word, so "Write a story about the sea"
   * leaves "the sea". One that is missing stays in the topic: "Write a limerick about the sea"
   * keeps "a limerick about the sea", and isOtherText then judges whether that is something else
   * than a story.
   */
  texts: string
  /**
   * These stand where the other kinds of text do, but also set isTalk. Only the request is
   * searched for them: "Write a dialogue between Ada and Ben" is a talk, "Write a story about a
   * conversation" is not.
   */
  talks: string
  /** Before a topic. */
  about: string
  /** Before something that happens. */
  happens: string
}

/** How people ask for a text. Japanese has an order of its own. */
export const instructionWords: Record<Exclude<LanguageCode, 'ja'>, InstructionWords> = {
  en: {
    politely:
      "please|can you|could you|would you|i(?:['’]d| would) like(?: you to)?|i (?:want|need)(?: you to)?|let['’]s|now|ravo",
    ask: 'write|create|generate|describe|make up|give me|come up with|invent|tell(?: me)?(?! the truth)|draft|suggest|compose|develop|continue(?: with)?|go on with|start with|begin with|show(?: me)?|make(?= an? )|imagine|explain|mention|add|include',
    small:
      'an?|the|some|another|one|me|us|new|short|long|brief|detailed|vivid|little|nice|good|full|complete|first|next|sad|funny|dark|scary|romantic|tense|happy|hopeful|quick|small|her|his|their|its|more|\\p{L}+ing',
    texts:
      'description|(?:opening|first|closing|last) lines?|text|story|tale|monologue|prologue|epilogue|fable|song|lullaby|haiku|verses?|synopsis|logline|tagline|caption|anecdote|episode|fairy tale|picture book|scene|chapter|lore|backstory|background|biography|bio|profile|paragraph|passage|script|poem|legend|myth|history|summary|pitch|blurb|opening|beginning|ending|introduction|names?|titles?|ideas?|panels?|sentences?|something',
    talks: 'dialogue|dialog|conversation|argument|exchange|talk',
    about: 'about|of|for|on|between|with|from|to|called|named',
    happens: 'where|when|in which|how|that',
  },
  de: {
    politely: 'bitte|kannst du|könntest du|würdest du|ich möchte|ich will|ich brauche|lass uns|jetzt|ravo',
    ask: 'schreibe?(?: mir| weiter)?|verfasse?(?: mir)?|erstelle?|erfinde?|beschreibe?|gib mir|mache?|erzähle?(?: mir| von)?|entwirf|denk dir|schlage?(?: mir)?|zeige?(?: mir)?|erwähne?|ergänze?|füge?|nenne?(?: mir)?',
    small:
      'eine?[nrs]?|die|den|das|der|kurze?[nrs]?|lange?[nrs]?|neue?[nrs]?|kleine?[nrs]?|erste[nrs]?|nächste[nrs]?|traurige?[nrs]?|lustige?[nrs]?|düstere?[nrs]?|etwas|ihre?[nrs]?|seine?[nrs]?',
    texts:
      'beschreibung|text|geschichte|märchen|bilderbuch|szene|kapitel|hintergrundgeschichte|hintergrund|absatz|gedicht|legende|sage|namen?|titel|zusammenfassung|anfang|ende|skript|drehbuch|lebenslauf|panels?|satz',
    talks: 'dialog|gespräch|streit',
    about: 'über|von|für|zwischen|mit|zu|aus|vom|zum|zur|hinzu',
    happens: 'in der|in dem|in welcher|wo|wie|dass|als|wenn',
  },
  es: {
    politely: 'por favor|puedes|podrías|quiero(?: que)?|necesito(?: que)?|me gustaría(?: que)?|ahora|ravo',
    ask: 'escrib[ae]s?(?:me)?|escríbeme|escribir|crea[rs]?|describ[ae]s?|describir|inventa|dame|haz(?:me)?|cuenta|cuéntame|redacta|sugiere|continúa(?: con)?|imagina|menciona|añade|agrega|incluye',
    small:
      'un[oa]?s?|el|la|los|las|breves?|cort[oa]s?|nuev[oa]s?|pequeñ[oa]s?|larg[oa]s?|primer[oa]?|triste|divertid[oa]|oscur[oa]|algo|su',
    texts:
      'descripción|texto|historia|cuento|escena|capítulo|párrafo|monólogo|poema|leyenda|nombres?|títulos?|resumen|gui[oó]n|trasfondo|biografía|viñetas?|frase',
    talks: 'diálogo|conversación|discusión',
    about: 'sobre|acerca de|del?|para|entre|con',
    happens: 'en (?:la|el) que|donde|cuando|como',
  },
  fr: {
    politely:
      "s[’']il (?:te|vous) plaît|peux-tu|pourrais-tu|je (?:veux|voudrais)(?: que tu)?|j[’']aimerais(?: que tu)?|maintenant|ravo",
    ask: 'écri[st](?:-moi)?|écrire|écrivez|crée[rs]?|décri[st]|décrire|décrivez|invente[rz]?|donne-moi|raconte(?:-moi)?|rédigez?|compose|propose(?:-moi)?|continue(?: avec)?|imagine|mentionne|ajoute',
    small:
      'une?|les?|la|des|courte?s?|petite?s?|nouve(?:au|lle)s?|br(?:ef|ève)|longue?s?|première?|triste|drôle|sombre|son|sa',
    texts:
      'description|texte|histoire|conte|scène|chapitre|paragraphe|monologue|poème|légende|noms?|titres?|résumé|script|scénario|biographie|cases?|phrase',
    talks: 'dialogue|conversation|dispute',
    about: "sur|à propos de|de|d[’']|du|des|pour|entre|avec",
    happens: 'où|dans laquelle|dans lequel|quand|comment',
  },
  it: {
    politely: 'per favore|per piacere|puoi|potresti|vorrei(?: che tu)?|voglio(?: che tu)?|adesso|ravo',
    ask: 'scriv(?:i|imi|ere)|redigi|componi|crea(?:re)?|descriv(?:i|ere)|inventa|dammi|racconta(?:mi)?|proponi|continua(?: con)?|immagina|menziona|aggiungi|includi',
    small:
      'un[oa]?|il|lo|la|gli|le|brev[ei]|cort[oa]|nuov[oa]|piccol[oa]|lung[oa]|prim[oa]|triste|divertente|cup[oa]|qualcosa|su[oa]',
    texts:
      'descrizione|testo|storia|fiaba|favola|racconto|scena|capitolo|paragrafo|monologo|poesia|leggenda|nom[ei]|titol[oi]|riassunto|copione|sceneggiatura|biografia|vignett[ae]|frase',
    talks: 'dialogo|conversazione|discussione|lite',
    about: "sull?[aoe’']?|sui|di|dell?[aoe’']?|dei|per|tra|fra|con",
    happens: 'in cui|dove|quando|come',
  },
  pt: {
    politely:
      'por favor|(?:você )?pode(?:ria)?|eu quero(?: que você)?|quero(?: que você)?|preciso(?: que você)?|gostaria|agora|ravo',
    ask: 'escrev[ae]r?|cri[ae]r?|descrev[ae]r?|invent[ae]|me dê|dê|cont[ae]|redija|sugira|continue(?: com)?|imagine|mencione|adicione|acrescente|inclua',
    small:
      'uma?|[oa]s?|breves?|curt[oa]s?|nov[oa]s?|pequen[oa]s?|long[oa]s?|primeir[oa]|triste|engraçad[oa]|sombri[oa]|algo|su?a',
    texts:
      'descrição|texto|história|conto|cena|capítulo|parágrafo|monólogo|poema|lenda|nomes?|títulos?|resumo|roteiro|biografia|quadrinhos?|frase',
    talks: 'diálogo|conversa|discussão',
    about: 'sobre|d[eoa]s?|para|entre|com',
    happens: 'em que|na qual|no qual|onde|quando|como',
  },
}
