/*
 * Turns the error text of a failed generation into a title and a hint that people can act on. The
 * text is tried against an ordered list of patterns, and a general explanation stands in where
 * none fits.
 */
import { text } from '@/frontend/lib/language/text'

export interface GenerationFailure {
  title: string
  hint: string
  /** What the service said. */
  detail?: string
}

type Explanation = Omit<GenerationFailure, 'detail'>

/** The first that fits explains the failure. */
const generationFailureHints: readonly [RegExp, Explanation][] = [
  [
    /insufficient|balance|credit|quota|payment/i,
    {
      title: text('Not enough credit for this model'),
      hint: text('Add credit or pick a cheaper model in Options.'),
    },
  ],
  [
    /timeout|timed out|took too long/i,
    {
      title: text('The model took too long'),
      hint: text('Try again, or pick a faster model in Options.'),
    },
  ],
  [
    /policy|safety|moderat|flagged|blocked|nsfw/i,
    {
      title: text('The model declined this direction'),
      hint: text('Soften the direction, then try again.'),
    },
  ],
  [
    /unavailable|overload|capacity|busy|503|429|rate.?limit/i,
    {
      title: text('The model is busy right now'),
      hint: text('Try again in a moment, or pick another model in Options.'),
    },
  ],
  [
    /result url|catalog|not attached|candidate take/i,
    {
      title: text('The result finished but did not reach this Shot'),
      hint: text('Refresh in a moment. Nothing was replaced.'),
    },
  ],
]

const unexplained: Explanation = {
  title: text('The model could not finish this Take'),
  hint: text('Try again, or pick another model in Options.'),
}

export function describeGenerationFailure(error = ''): GenerationFailure {
  const said = error.trim()
  // The order of the list decides where several patterns fit: "quota check timed out" is told as
  // missing credit, since that pattern comes before the one for timeouts.
  const explanation = generationFailureHints.find(([pattern]) => pattern.test(said))?.[1] ?? unexplained
  // Blank text and the exact words "Generation failed" give no detail, as they would add nothing
  // to the title.
  return { ...explanation, detail: said && said !== 'Generation failed' ? said : undefined }
}
