/*
 * Holds the table that sorts error texts into kinds, and the sentence a person reads for each
 * kind. Rows with particular technical signs stand above those with general phrases and status
 * numbers, and that order decides texts that fit several. For example, `relation "x" does not
 * exist` is `database`, although `missing` further down would match it too. The expressions are
 * built once, while the module loads.
 */
import { text } from '../language/text'

/**
 * A new kind needs a sentence in `errorKindMessages`, which the type check demands, and a row in
 * `errorKindPatterns`, which it doesn't. Without a row, the table never yields that kind.
 */
export type ErrorKind =
  | 'payment'
  | 'media'
  | 'database'
  | 'code'
  | 'timeout'
  | 'network'
  | 'provider'
  | 'rate-limit'
  | 'too-large'
  | 'auth'
  | 'forbidden'
  | 'missing'
  | 'conflict'
  | 'server'

/**
 * Alternatives for the inside of a group, so a name added here is read as part of a regular
 * expression. A name alone isn't enough: it must stand as a whole word, with a word of
 * `providerTrouble` after it on the same line.
 */
const providerNames =
  'fal|openai|replicate|minimax|anthropic|elevenlabs|kling|veo|runway|luma|flux|gemini|sora|gpt[- ]?image'
/**
 * These count as whole words too, so `error` fits but `errors` doesn't. As the `provider` row
 * stands above `rate-limit`, a provider's name followed by `error 429` gives `provider`.
 */
const providerTrouble = 'error|failed|failure|unavailable|exception|invalid|rejected|status'

/** The first row that matches gives the kind: "gateway timeout" is a timeout before it is a server's fault. */
export const errorKindPatterns: readonly (readonly [ErrorKind, RegExp])[] = [
  [
    'payment',
    anyOf('\\bstripe\\b', '\\bcheckout session\\b', '\\bpayment[ _]intent\\b', '\\bcustomer portal\\b'),
  ],
  [
    'media',
    anyOf(
      '\\bff(mpeg|probe)\\b',
      'moov atom',
      'invalid data found when processing input',
      'conversion failed',
      'codec not (currently )?supported',
      'muxer',
    ),
  ],
  [
    'database',
    anyOf(
      '\\b(pq|sql):',
      'sqlstate',
      '\\bgorm\\b',
      'duplicate key',
      'violates (unique|foreign|check|not-null)',
      'constraint\\b.*\\bfailed\\b',
      'relation "[^"]+" does not exist',
      'column "[^"]+"',
      'deadlock detected',
      'too many connections',
      'no rows in result set',
    ),
  ],
  [
    'code',
    anyOf(
      '\\bpanic:',
      'runtime error',
      'nil pointer',
      'goroutine \\d',
      '\\.go:\\d',
      'invalid character .* looking for',
      'unexpected end of json',
      'unexpected token .* json',
      'cannot read propert(y|ies) of',
      'is not a function',
      'is not defined',
      'undefined is not',
      '\\[object object\\]',
    ),
  ],
  ['timeout', anyOf('deadline exceeded', 'timed? ?out', 'the operation was aborted', 'aborterror')],
  [
    'network',
    anyOf(
      'failed to fetch',
      'networkerror',
      'network request failed',
      'load failed',
      'econn(refused|reset)',
      'enotfound',
      'dial tcp',
      'socket hang up',
      'fetch failed',
      'err_network',
      'offline',
    ),
  ],
  [
    'provider',
    anyOf(
      `\\b(${providerNames})\\b.*\\b(${providerTrouble})\\b`,
      '\\bupstream\\b',
      '\\bmodel (is )?overloaded\\b',
      '\\bprovider\\b.*\\b(error|failed)\\b',
    ),
  ],
  ['rate-limit', anyOf('\\b429\\b', 'rate.?limit', 'too many requests', 'quota exceeded')],
  [
    'too-large',
    anyOf(
      '\\b413\\b',
      'payload too large',
      'request entity too large',
      'file (is )?too large',
      'exceeds (the )?max(imum)? size',
    ),
  ],
  [
    'auth',
    anyOf(
      '\\b401\\b',
      'unauthori[sz]ed',
      'not authenticated',
      'invalid (or expired )?token',
      'jwt',
      'session (has )?expired',
    ),
  ],
  ['forbidden', anyOf('\\b403\\b', 'forbidden', 'permission denied', 'not allowed to')],
  ['missing', anyOf('\\b404\\b', 'not found', 'no such (file|entity)', 'does not exist')],
  [
    'conflict',
    anyOf(
      '\\b4(09|12)\\b',
      'conflict',
      'precondition failed',
      'stale',
      'version mismatch',
      'has changed since',
    ),
  ],
  [
    'server',
    anyOf(
      '\\b50[0-4]\\b',
      'internal server error',
      'bad gateway',
      'service unavailable',
      'gateway timeout',
      'http error',
      'status:? ?5\\d\\d',
      'request failed with status',
    ),
  ],
]

/**
 * Some sentences promise that nothing was lost or charged. Moving a pattern to another row
 * therefore changes what a person is promised, not only the wording.
 */
export const errorKindMessages: Record<ErrorKind, string> = {
  payment: text('The payment service isn’t responding. Nothing was charged — try again.'),
  media: text('That file couldn’t be processed. Try another file or format.'),
  database: text('Something went wrong saving that. Nothing was lost — try again.'),
  code: text('Something went wrong. Nothing was lost — try again.'),
  timeout: text('That took too long. Nothing was lost — try again.'),
  network: text('Couldn’t reach the server. Check your connection and try again.'),
  provider: text('The generation service couldn’t finish this. Try again, or choose another model.'),
  'rate-limit': text('Too many requests at once. Wait a moment and try again.'),
  'too-large': text('That file is too large.'),
  auth: text('Your session has ended. Sign in again to continue.'),
  forbidden: text('You don’t have access to do that.'),
  missing: text('That isn’t here any more. It may have been removed.'),
  conflict: text('That changed while you were working. Reload and try again.'),
  server: text('Something went wrong on our side. Nothing was lost — try again.'),
}

/**
 * Matches when any one of the patterns occurs anywhere in the text, in upper or lower case.
 * Patterns are plain strings, so each backslash is doubled: `'\\b429\\b'` becomes `\b429\b`, which
 * finds 429 but not 4290. There is no `g` flag, so the shared expressions keep no position from
 * one test to the next. It has to stay a function declaration, because the table above calls it
 * while the module loads, before a `const` down here would have its value.
 */
function anyOf(...patterns: string[]) {
  return new RegExp(patterns.join('|'), 'i')
}
