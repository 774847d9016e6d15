/*
 * Turns what the service says about a plan into sentences for people. A message runs through a
 * list of patterns, and the first that fits writes the sentence from the parts it caught. Texts
 * that name shots by id get shot numbers first and then take the same path. Failed requests use
 * their message if they have one, and otherwise a sentence chosen by status.
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { formatShotNumber } from '../shots/shot-labels'

const inconsistent = text(
  'Ravo’s plan didn’t pass its own consistency checks, so nothing was changed. Try again or make a new version.',
)

/**
 * This sentence and the next are compared as well as shown: `waitsForScript` wants exactly these
 * strings, so one translated into another language no longer matches.
 */
const unapprovedScript = text('Approve this Scene’s script before asking Ravo to plan the sequence.')
const emptyScript = text(
  'Ravo could not read the approved script’s story beats. Save and approve a new script version, then try again.',
)

/** Whether a plan has to wait for the scene's script. */
export const waitsForScript = (message: string) => message === unapprovedScript || message === emptyScript

/** What only the planner understands. */
const internalFaults =
  /existing Shot target|proposal_shot_id|proposed_position|unknown narrative anchor|must be retained, updated|duplicate narrative|plan must contain|unsupported disposition|unsupported framing|exceeds \d+ characters|duration must be|CREATE requires|CREATE cannot|appears more than once|not valid JSON|not a removal suggestion/i

/**
 * The groups of the pattern reach `write` after `copy`, in their order, so the two halves of an
 * entry have to change together.
 */
type Rewriting = [pattern: RegExp, write: (copy: typeof englishTranslator, ...parts: string[]) => string]

/**
 * For sentences that need nothing from the message: caught parts are ignored.
 */
const as =
  (sentence: string): Rewriting[1] =>
  (copy) =>
    copy(sentence)

/**
 * The keys also go into the patterns below: "Shot 03 current lens is preserved" becomes "Shot 03
 * keeps your lens."
 */
const keptFields = {
  camera: text('{0} keeps your camera.'),
  lens: text('{0} keeps your lens.'),
  movement: text('{0} keeps your movement.'),
  lighting: text('{0} keeps your lighting.'),
}

/** What the service says of a plan, and how people read it. The first that fits holds. */
const rewritings: Rewriting[] = [
  [
    /^Shot \S+ coverage: invalid shot coverage: coverage\[\d+\] duplicates another binding$/,
    as(
      text(
        'This plan repeats the same script coverage. Your Sequence was not changed. Make a new plan version, then review it again.',
      ),
    ),
  ],
  [
    /^NEEDS REVIEW: Shot (\S+) purpose is preserved as-is, but appears ([a-z ]+) \(/,
    (copy, shot = '', reason = '') => copy(doubtOf(reason), copy('Shot {0}', shot)),
  ],
  [internalFaults, as(inconsistent)],
  [
    /^context_conflict: A proposed entity reference is outside this Sequence's Universe$/,
    as(text('This plan uses a character outside this Scene.')),
  ],
  [
    /^context_conflict: (.+) belongs to another Universe$/s,
    (copy, name = '') => copy('{0} belongs to a different Universe.', name),
  ],
  [
    /^ungrounded_story_change: (.+) is not grounded in the approved Scene script$/s,
    (copy, name = '') => copy('{0} is not in this Scene’s approved script.', name),
  ],
  [
    /^Shot (\S+) has directing suggestions that are review-only; they will not be applied$/,
    (copy, shot = '') =>
      copy(
        '{0} has extra directing ideas kept in the plan for reference. They won’t be applied.',
        copy('Shot {0}', shot),
      ),
  ],
  ...Object.entries(keptFields).map(([field, sentence]): Rewriting => [
    new RegExp(`^Shot (\\S+) current ${field} is preserved$`),
    (copy, shot = '') => copy(sentence, copy('Shot {0}', shot)),
  ]),
  [
    /^Approved script revision changed; regenerate this proposal$/,
    as(text('The approved script changed since this plan was made. Make a new version.')),
  ],
  [
    /^Canonical Sequence changed since this proposal was generated$/,
    as(text('The Sequence changed since this plan was made. Review a new version before applying.')),
  ],
  [
    /^Canonical Sequence changed during planning; generate again$/,
    as(text('The Sequence changed while Ravo was planning. Try again.')),
  ],
  [
    /^Shot (\S+) is used in the edit of the film$/,
    (copy, shot = '') =>
      copy('{0} is part of the film’s edit, which has a gap without it.', copy('Shot {0}', shot)),
  ],
  [/^Not followed: (.+)$/s, (copy, wish = '') => copy('Ravo didn’t understand “{0}”.', wish)],
  [/^approved scene script revision required:/i, as(unapprovedScript)],
  [/^approved script has no narrative anchors$/i, as(emptyScript)],
]

/**
 * Staleness is asked first, so a reason that holds both "stale" and "conflict" is told as an older
 * script version. Whatever holds neither is told as missing from the script.
 */
function doubtOf(reason: string): string {
  if (reason.includes('stale')) {
    return text('{0} keeps your purpose, but it may be based on an older script version.')
  }
  return reason.includes('conflict')
    ? text('{0} keeps your purpose, but it names a character from another Universe.')
    : text('{0} keeps your purpose, but it mentions someone or something that is not in this Scene’s script.')
}

export function humanizeSequencePlanMessage(message: string, copy = englishTranslator): string {
  // `internalFaults` fits anywhere in a message, unlike the patterns tied to its beginning. A rule
  // for a message that holds one of those phrases must stand before it, as the one for repeated
  // coverage does. The patterns are shared between calls and carry no `g` flag, with which `exec`
  // would remember where it stopped.
  for (const [pattern, write] of rewritings) {
    const found = pattern.exec(message)
    // The first element is the whole match, which no sentence needs.
    if (found) return write(copy, ...found.slice(1))
  }
  // A message that fits no pattern isn't lost: it goes to the translator as it came.
  return copy(message)
}

/** The same for a text that names shots by their ids. */
export function humanizePlanText(
  shots: readonly { id: string }[],
  message: string,
  copy = englishTranslator,
): string {
  // "Shot" with its id is replaced before the bare id. The other way round, "Shot abc" would
  // become "Shot Shot 02".
  const named = shots.reduce((words, { id }, index) => {
    const number = formatShotNumber(index)
    return words.replaceAll(`Shot ${id}`, `Shot ${number}`).replaceAll(id, `Shot ${number}`)
  }, message)
  // The numbers have to be in place by now, because the patterns carry whatever follows "Shot"
  // into their sentences.
  return humanizeSequencePlanMessage(named, copy)
}

/** "Shot 02", or "New Shot" for one that isn’t in the sequence. */
export function shotPositionLabel(
  shots: readonly { id: string }[],
  shotId: string | null | undefined,
  copy = englishTranslator,
): string {
  // A missing id equals no shot, so null and undefined end as "New Shot" too.
  const index = shots.findIndex(({ id }) => id === shotId)
  return index < 0 ? copy('New Shot') : copy('Shot {0}', formatShotNumber(index))
}

/** Why a request about a plan failed. */
export function sequencePlanErrorMessage(status: number, message = '', code = ''): string {
  // The code outranks the message, and the message outranks the status: a 404 with a message shows
  // that message, and only one without it says that the plan is gone.
  if (code === 'invalid_proposal') return inconsistent
  // A message of nothing but spaces counts as none.
  if (message.trim()) return humanizeSequencePlanMessage(message.trim())
  if (status === 409) {
    return text('Ravo could not complete this plan. Nothing in your Sequence was changed. Try again.')
  }
  if (status === 401 || status === 403) return text('You need to sign in again to change this plan.')
  if (status === 404) return text('This plan is no longer available.')
  return text('Something went wrong. Nothing in your Sequence was changed.')
}
