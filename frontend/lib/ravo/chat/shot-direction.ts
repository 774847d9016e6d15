/*
 * Finds the first Shot that a review names and what the review would do with it, then words a
 * request for one picked direction. Three forms are tried in order: a list of choices, a quoted
 * objective, and a paragraph that opens as a revision. The first that keeps within its limits
 * wins, and `choice` is true only for the list. The prompt takes that result and one of its
 * directions.
 */
import { longestReview } from './suggested-revisions'

/** Where a review would take a Shot. */
export interface ShotDirection {
  /** Its number, with its title in quotes if there is one. */
  shot: string
  directions: string[]
  /** One of several is to be picked. */
  choice: boolean
}

/**
 * The word boundary keeps "Screenshot 4" out. A title counts only in quotes and on the same line,
 * so "Shot 3: slow" gives just "Shot 3".
 */
const namedShot = /\bShot\s+\d+(?::[^\S\n]*(?:"[^"\n]+"|“[^”\n]+”))?/i
const offeredChoice =
  /(?:choose the dominant feeling|choose one|choose a direction)[^:\n]*:\s+(.+?)(?=\.\s|$)/i
const objective = /use this objective(?: for the proposal)?\s*:\s*(?:"([^"]+)"|“([^”]+)”)/i
const revision = /^For th(?:e|is) revision[, :]\s*/i

export function extractShotDirection(review: string): ShotDirection | undefined {
  if (review.length > longestReview) return undefined
  const text = review.replaceAll('**', '')
  const shot = namedShot.exec(text)?.[0]
  if (!shot) return undefined

  // "tense, tender, or hopeful." gives three parts, as the comma takes the "or" after it along. At
  // the very end of the text the full stop is captured too, so it is cut off here.
  const choices = (offeredChoice.exec(text)?.[1] ?? '')
    .split(/,\s*(?:or\s+)?|\s+or\s+/i)
    .map((part) => part.trim().replace(/[.!]$/, ''))
    .filter(Boolean)
  // A list of one, of five or more, or with a part over 100 characters isn't offered, and the next
  // form is tried.
  if (choices.length >= 2 && choices.length <= 4 && choices.every(({ length }) => length <= 100)) {
    return { shot, directions: choices, choice: true }
  }
  const [, straight, curly] = objective.exec(text) ?? []
  const aim = straight ?? curly ?? ''
  if (aim.length > 30) return { shot, directions: [aim], choice: false }

  const paragraph = text
    .split(/\n\s*\n/)
    .map((one) => one.trim())
    .find((one) => revision.test(one))
  // The length is measured with the opening phrase, which is taken off only afterwards.
  if (!paragraph || paragraph.length <= 60 || paragraph.length > 3000) return undefined
  return { shot, directions: [paragraph.replace(revision, '')], choice: false }
}

/** Asks for a change of a Shot that can be looked at before it is applied. */
export function buildDirectionProposalPrompt({ shot, directions }: ShotDirection, chosen: string): string {
  if (!directions.includes(chosen)) throw new Error('Choose a proposed direction.')
  return [
    'Prepare a review-only directing proposal for the Shot described below.',
    `Proposed direction:\n${shot}: ${chosen}`,
    'Use the canonical Shot revision workflow and show the changes with an Apply control. Resolve the named Shot against the current workspace; if it differs from the selected Shot, ask me to open it first. Keep existing Takes. Do not generate media, change another Shot, or treat these directions as spoken dialogue.',
  ].join('\n\n')
}
