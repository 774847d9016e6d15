/** No more is read, however long a reply gets. */
export const longestReview = 16_000

const suggests =
  /\b(?:i (?:would|suggest|recommend)|(?:suggested|recommended) (?:changes|revisions)|before (?:accepting|approving))\b/i
const aboutPicture =
  /\b(?:image|frame|shot|clip|composition|background|foreground|lighting|staging|portrait)\b/i

/** The changes that a review of a picture or clip lists. */
export function extractSuggestedRevisions(review: string): string[] {
  if (review.length > longestReview || !suggests.test(review) || !aboutPicture.test(review)) return []
  const items: string[][] = []
  let open: string[] | undefined
  for (const line of review.split('\n')) {
    const written = line.trim()
    const item = /^(?:[-*]|\d+[.)])\s+(.+)/.exec(written)?.[1]
    if (item) items.push((open = [item]))
    else if (written) open?.push(written)
    else open = undefined
  }
  return items.length >= 2 && items.length <= 12 ? items.map((lines) => lines.join('\n')) : []
}

/** Asks for a new version with some of the changes that a review has suggested. */
export function buildRevisionApplyPrompt(review: string, selected: readonly string[]): string {
  return [
    'Apply the selected revisions below to the exact asset you reviewed in the quoted review. Create a new version for me to review and keep the original. Apply only the selected changes.',
    'Use the same source image or clip and its references. Do not switch to another currently selected asset. If you cannot identify the exact reviewed asset, ask me to select it before generating. Use the existing generation workflow and model-choice flow when needed. Treat this as visual revision direction, never as spoken dialogue.',
    `Selected changes:\n${selected.map((change, at) => `${at + 1}. ${change}`).join('\n')}`,
    `Earlier review (context only; unselected suggestions are not instructions to apply):\n${JSON.stringify(review)}`,
  ].join('\n\n')
}
