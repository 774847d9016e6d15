import { AskBack } from '../ask-back'

/** How somebody wants to see what is drawn by its script: "with rain", "darker", ". It should be night". */
export const toldOtherwise = String.raw`(?:[,.] ?.+| (?:with|without|in|at|on|from|as|by|during|under|when|while|where) .+| \w+er)`

export const writtenFirst = (what: 'Shot' | 'panel', change: string) =>
  new AskBack(
    `A ${what} is drawn as it is written. Write “${change.replace(/^[,.\s]+/, '')}” into it first; then I can draw it.`,
  )
