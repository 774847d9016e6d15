/** The window event by which any page hands the assistant a question. */
export const askRavoEventName = 'tembrel:ask-ravo'

export interface AskRavoDetail {
  prompt: string
}

const longestQuote = 600

/** Opens the assistant, with a question for its composer if there is one. */
export function dispatchAskRavo(prompt = '') {
  const asked = prompt.trim()
  const detail: AskRavoDetail | undefined = asked ? { prompt: asked } : undefined
  window.dispatchEvent(new CustomEvent(askRavoEventName, { detail }))
}

/** The beginning of a question about words that somebody has selected. */
export function buildPassageQuotePrompt(title: string, passage: string): string {
  const words = passage.replace(/\s+/g, ' ').trim()
  const quote =
    words.length <= longestQuote ? words : `${words.slice(0, longestQuote).replace(/ [^ ]*$/, '')}…`
  return `About this passage in ${title}:\n\n“${quote}”\n\n`
}
