import type { WorkspaceAction } from '../workspace-selection/workspace-actions'

/** The window event by which any page hands the assistant a question. */
export const askRavoEventName = 'tembrel:ask-ravo'

const longestQuote = 600

/** What was asked while the chat was still loading. Empty for a chat that was merely opened. */
let unheard: string | undefined

/** Opens the assistant, with a question for its composer if there is one. */
export function dispatchAskRavo(prompt = '') {
  const asked = prompt.trim()
  // A quote ends with an empty line, where the question goes.
  unheard = asked && prompt
  const detail = asked ? { prompt: asked } : undefined
  window.dispatchEvent(new CustomEvent(askRavoEventName, { detail }))
}

/** Hands on each question, also one that came before anybody listened. Gives the way to stop. */
export function onAskRavo(listener: (prompt: string) => void): () => void {
  const hear = () => {
    const prompt = unheard ?? ''
    unheard = undefined
    listener(prompt)
  }
  if (unheard !== undefined) hear()
  window.addEventListener(askRavoEventName, hear)
  return () => window.removeEventListener(askRavoEventName, hear)
}

/** A command of a page that hands Ravo a question. */
export const askRavoAction = (
  prompt: string,
  texts: Pick<WorkspaceAction, 'id' | 'label' | 'description'>,
): WorkspaceAction => ({ ...texts, category: 'Run', run: () => dispatchAskRavo(prompt) })

/** Asks about the words that are selected in a text, or for help with the text. It is named as in “this chapter”. */
export function askRavoAboutText(name: string, selected = '') {
  dispatchAskRavo(selected.trim() ? buildPassageQuotePrompt(name, selected) : `Help me write ${name}.`)
}

/** The beginning of a question about words that somebody has selected. */
export function buildPassageQuotePrompt(title: string, passage: string): string {
  const words = passage.replace(/\s+/g, ' ').trim()
  const quote =
    words.length <= longestQuote ? words : `${words.slice(0, longestQuote).replace(/ [^ ]*$/, '')}…`
  return `About this passage in ${title}:\n\n“${quote}”\n\n`
}
