/*
 * Turns a refusal of the service into one English sentence that tells a person what to do, and
 * later into the language of the Studio. `keyframeStepErrorText` unwraps the body, then chooses
 * between the words for missing credits and those of `sentenceFor`, and may add a reference.
 * `translatedStepError` works backwards from that finished sentence, so the wording of the
 * templates and the patterns that read them must change together.
 */
import { RequestError } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import { formatDollars, translatedDollars } from '@/frontend/lib/making/pricing/format-price'
import { isRecord, parseRecord } from '@/frontend/lib/values/json-record'

/** Refusals of the service that say what to do. They are shown as they come. */
const ruleSentences = [
  text('Choose 8 or 12 frames per sheet'),
  text('Choose between 1 and 48 Shots'),
  text('This sheet is outside the planned chain'),
  text('Choose the reviewed previous sheet before continuing'),
  text('The previous sheet does not match this chain'),
  text('The chain setup changed. Start a new chain or continue with its saved settings'),
  text("Review the previous sheet's crops before creating the next sheet"),
  text('Wait for the previous sheet to finish'),
  text('The previous sheet image is unavailable'),
  text("Insert the previous sheet's end frame before continuing"),
  text('The previous end frame mapping changed'),
  text('The previous end selection is no longer available'),
  text('The previous end image is unavailable'),
  text('The linked end selection changed. Review the chain before continuing'),
  text('Keep the cross-sheet start linked to the reviewed previous end'),
]

/**
 * Patterns, because these messages carry numbers or names that vary. The first that matches wins.
 */
const reworded: readonly [RegExp, string][] = [
  [
    /^generation text must be at most 20,000 characters$/,
    text(
      'This sheet has too much direction for one request. Select fewer Shots or shorten the sheet direction.',
    ),
  ],
  [
    /^This sheet has \d+ distinct references; \d+ fit alongside its layout guide\./,
    text('This sheet has too many reference images. Select fewer Shots or reduce their references.'),
  ],
  [
    /has selected references without images$/,
    text('A selected reference has no image. Add its reference image or remove it from the Shot.'),
  ],
]

/**
 * Compared as a whole, so the left side must be the exact message of the service, without a full
 * stop at its end.
 */
const outdated: readonly [string, string][] = [
  [
    'The script, references or sheet setup changed. Review generation again',
    text(
      'The script, references or sheet setup changed after the quote. Review generation again to get an updated price.',
    ),
  ],
  [
    'Shot direction or references changed since this sheet was generated. Generate a new version before inserting its frames',
    text(
      'Shot direction or references changed after this version was created. Generate a new version before inserting its frames.',
    ),
  ],
]

/**
 * In characters. It limits just the sentences of `clip_batch_validation`, not the listed rules.
 */
const longestRule = 800

/** Words a refusal of anything that is made for many Shots at once: sheets, batches of Clips and their progress. */
export function keyframeStepErrorText(
  body: Record<string, unknown> | undefined,
  status: number,
  made: keyof typeof tooExpensive = 'sheet',
): string {
  const refusal = innerRefusal(body)
  // Someone who is signed out is asked to sign in first, even if the body speaks of credits.
  const isTooExpensive = refusal.error_code === 'insufficient_credits' && !isSignedOut(status)
  const sentence = isTooExpensive ? missingCredits(refusal.data, made) : sentenceFor(refusal, status)
  // Read from the outer body, not from the refusal that may be wrapped inside it.
  const id = body?.errorId
  // An id of another shape is dropped. What is added here must still match the ending that
  // `translatedStepError` cuts off, or the sentence would no longer be found for translation.
  return typeof id === 'string' && /^eid_[a-z0-9]{6,20}$/.test(id) ? `${sentence} Reference: ${id}` : sentence
}

/** Some refusals come wrapped: the outer `error` holds them as a text. */
function innerRefusal(body: Record<string, unknown> = {}): Record<string, unknown> {
  const inner = typeof body.error === 'string' ? parseRecord(body.error) : {}
  // An `error` that yields no fields is no wrapper, and the body itself is then used. With a
  // wrapped rule and an outer message of "Failed", the rule is what counts.
  return Object.keys(inner).length > 0 ? inner : body
}

const isSignedOut = (status: number) => status === 401 || status === 403

/**
 * The order decides: a known message comes before the general words for a 404, so that the more
 * exact reason is told.
 */
function sentenceFor({ message, error_code: code }: Record<string, unknown>, status: number): string {
  // A message that is missing or not a text becomes empty, which matches none of the sentences
  // below.
  const said = typeof message === 'string' ? message : ''
  if (isSignedOut(status)) return text('Please sign in again to create keyframes.')

  const known = reworded.find(([pattern]) => pattern.test(said))
  if (known) return known[1]
  const isRule = ruleSentences.includes(said)
  // The check for an empty `said` keeps a batch refusal without words from being shown as a blank.
  if (isRule || (code === 'clip_batch_validation' && said && said.length <= longestRule)) return said
  if (code === 'constraint_unsupported') {
    return text('These settings cannot be delivered by the selected model. Review the model and frame setup.')
  }
  const change = outdated.find(([sentence]) => sentence === said)
  if (change) return change[1]
  if (status === 404) {
    return text('This sequence or one of its sources is no longer available. Refresh and try again.')
  }
  return text('Could not prepare this keyframe step. Please try again.')
}

/**
 * `translatedStepError` finds the amounts by the words around {0} and {1}, and the kind by the
 * opening "This sheet". Rewording a `known` sentence means adapting both there.
 */
const tooExpensive = {
  sheet: {
    known: text(
      'This sheet needs up to {0}; your available balance is {1}. Add credits or select fewer Shots, then review generation again. No generation was started.',
    ),
    unknown: text(
      'There are not enough credits for this sheet. Add credits or select fewer Shots, then review generation again. No generation was started.',
    ),
  },
  clips: {
    known: text(
      'These clips need up to {0}; your available balance is {1}. Add credits or select fewer Shots, then review generation again. No generation was started.',
    ),
    unknown: text(
      'There are not enough credits for these clips. Add credits or select fewer Shots, then review generation again. No generation was started.',
    ),
  },
}

/**
 * A cost of 1.5 and a balance of 0 are told as $1.500 and $0.000. If either is not usable, the
 * sentence without amounts is taken, so no half-filled one appears.
 */
function missingCredits(data: unknown, made: keyof typeof tooExpensive): string {
  const { max_cost_usd: cost, balance_usd: balance } = isRecord(data) ? data : {}
  const { known, unknown } = tooExpensive[made]
  return isAmount(cost) && isAmount(balance)
    ? englishTranslator(known, ...[cost, balance].map((amount) => formatDollars(amount, englishTranslator)))
    : unknown
}

/**
 * Zero is an amount, as an empty balance is worth telling. Negative numbers, NaN and numbers
 * written as text are not.
 */
const isAmount = (value: unknown): value is number => Number.isFinite(value) && Number(value) >= 0

/** What is said when a step fails. Without an answer, the browser’s own words would be shown. */
export const stepFailure = (error: unknown, fallback = text('Could not complete this step.')): string =>
  error instanceof RequestError && error.status ? error.message : humanizeError(error, fallback)

/** The same sentence in the language of the Studio. */
export function translatedStepError(sentence: string, copy: StudioCopy): string {
  // Without a reference the pattern finds nothing, and the defaults make `said` the whole
  // sentence.
  const [, said = sentence, reference = ''] = /^(.*?)( Reference: eid_[a-z0-9]+)$/.exec(sentence) ?? []
  // `\S+` relies on the English way of writing amounts, which has no space in it, as in $2.000.
  const amounts = /needs? up to (\S+); your available balance is (\S+)\. /.exec(said)
  // Other sentences have no amounts filled in, so they can serve as the key to their translation
  // as they stand.
  if (!amounts) return copy(said) + reference
  const { known } = said.startsWith('This sheet') ? tooExpensive.sheet : tooExpensive.clips
  // The first entry of the match is the whole text found, so the two amounts begin after it, in
  // the order of {0} and {1}.
  return copy(known, ...amounts.slice(1).map((amount) => translatedDollars(amount, copy))) + reference
}
