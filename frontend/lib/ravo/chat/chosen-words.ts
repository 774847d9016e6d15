/** What cards send for a person: first and last come instructions for the assistant, between them what was chosen. */
const cardPrompts = [
  /^Apply the selected revisions below .*?\n\n(Selected changes:\n.*?)\n\nEarlier review \(/s,
  /^(Continue my last request) from the saved results above\. /,
  /^Prepare a review-only directing proposal .*?\n\n(Proposed direction:\n.*?)\n\nUse the canonical /s,
]

/** Of a message that a card has sent, what the person chose there; any other message as it is. */
export function chosenWords(message: string): string {
  const chosen = cardPrompts.map((prompt) => prompt.exec(message)?.[1]).find(Boolean)
  return chosen?.replaceAll('**', '') ?? message
}
