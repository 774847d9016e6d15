/*
 * Puts into sentences what keeps Shots from being made. One Shot's choices are resolved and
 * checked for each target it needs, which gives a sentence or undefined where nothing is in the
 * way; the sentences of several Shots are then joined into one text.
 */
import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { modelDurationOptions } from '@/frontend/lib/films/takes/generation-choices'
import { isDurationOffered, type TakeChoices } from '@/frontend/lib/films/takes/take-choices'
import type { TakeMediaType } from '@/frontend/lib/films/takes/take-kinds'
import { takeProblem } from '@/frontend/lib/films/takes/take-problem'
import type { Step } from '../step-maker'
import { choicesFor } from './order-frames'

/** Of many, a few sentences say enough. */
const mostSentences = 3

export function tellObstacles(obstacles: readonly string[]): string {
  // Zero or less for up to three obstacles, and then no count is told. Five give three sentences
  // and “2 more Shots need a change.”
  const others = obstacles.length - mostSentences
  const more = others === 1 ? 'One more Shot needs a change.' : `${others} more Shots need a change.`
  const goingOn = 'The production goes on once this is changed.'
  return [...obstacles.slice(0, mostSentences), ...(others > 0 ? [more] : []), goingOn].join(' ')
}

/** What keeps a Shot from getting its frame or its clip as it is set, in a sentence that names it. */
export function findObstacle(
  shot: StoredRecord,
  place: number,
  targets: readonly TakeMediaType[],
  step: Step,
): string | undefined {
  const label = sentText(shot.fields.label)
  const name = `Shot ${formatShotNumber(place)}${label && ` “${label}”`}`
  // The first target with a problem ends the search, so the order of targets decides which one is
  // told.
  for (const target of targets) {
    const choices = choicesFor(shot, target, step)
    const problem = takeProblem(choices)
    // A duration that isn't offered is told with the lengths to choose from, in place of the
    // general problem.
    if (problem) return tellLengths(name, choices) ?? `${name}: ${problem}`
  }
  return undefined
}

function tellLengths(name: string, { duration, videoCapability }: TakeChoices): string | undefined {
  if (!videoCapability || isDurationOffered(duration, videoCapability)) return undefined
  const lengths = modelDurationOptions(videoCapability)
  const [shortest = 0, longest = 0] = [lengths[0], lengths.at(-1)]
  // Lengths of 4, 5, 6, 7 and 8 span 4, one less than their count, so they read “4 to 8 whole”. 5
  // and 10 span 5, not 1, and read “5 or 10”.
  const isRange = longest - shortest === lengths.length - 1
  const offered = isRange
    ? `${shortest} to ${longest} whole`
    : new Intl.ListFormat('en', { type: 'disjunction' }).format(lengths.map(String))
  return `${name} lasts ${duration} seconds, but ${videoCapability.label} makes Clips of ${offered} seconds.`
}
