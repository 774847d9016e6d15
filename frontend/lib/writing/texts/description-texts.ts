/** Short texts for cards, made of the markdown in which people describe their worlds. */

type Text = string | null | undefined

/** An address may have parentheses of its own, as many of encyclopedias do. */
const address = String.raw`\((?:[^()]|\([^()]*\))*\)`
const pictures = new RegExp(String.raw`!\[[^\]]*\]${address}`, 'g')
const links = new RegExp(String.raw`\[([^\]]+)\]${address}`, 'g')

const endsLikeASentence = /[.!?:;,…)”"’]$/

/** The whole text on one line, without marks. Lines become sentences. */
export function markdownToPlainText(markdown: Text): string {
  const lines = (markdown ?? '')
    .replace(/```[\s\S]*?```/g, ' ')
    .replace(pictures, ' ')
    .replace(links, '$1')
    .split(/\n+/)
    .map(plainLine)
    .filter(Boolean)
  return lines
    .map((line, index) => (index === lines.length - 1 || endsLikeASentence.test(line) ? line : `${line}.`))
    .join(' ')
}

function plainLine(line: string): string {
  return line
    .replace(/^\s{0,3}#{1,6}\s+/, '')
    .replace(/^\s*[-*+]\s+/, '')
    .replace(/^\s*\d+[.)]\s+/, '')
    .replace(/(\*\*|__)(.+?)\1/g, '$2')
    .replace(/([*_])(.+?)\1/g, '$2')
    .replace(/`([^`]+)`/g, '$1')
    .replace(/\s+/g, ' ')
    .trim()
}

/** The first sentence. */
export function descriptionBlurb(description: Text, maxLength = 110, name?: Text): string {
  const text = describingText(description, name)
  const end = text.search(/[.!?](?=\s|$)/)
  const sentence = end > 0 ? text.slice(0, end + 1) : text
  return clipAtWord(sentence.replace(/(?<!\.)\.$/, ''), maxLength)
}

/** As many whole sentences as there is room for, where that is more than half of it. */
export function descriptionExcerpt(description: Text, maxLength = 320, name?: Text): string {
  const text = describingText(description, name)
  if (text.length <= maxLength) return text
  const room = text.slice(0, maxLength)
  const end = Math.max(...['. ', '! ', '? '].map((mark) => room.lastIndexOf(mark)))
  return end > maxLength * 0.5 ? room.slice(0, end + 1) : clipAtWord(text, maxLength)
}

/** Leaves out what a card says already: a heading, and the name before the first words. */
function describingText(description: Text, name: Text): string {
  const text = markdownToPlainText(stripLeadingHeading(description ?? ''))
  if (!name || !text.toLowerCase().startsWith(name.toLowerCase())) return text
  // A hyphen without a space belongs to a longer name: "Ann-Marie".
  const rest = /^\s*(?:[—–:]|(?<=\s)-|-(?=\s))\s*([\s\S]*)$/.exec(text.slice(name.length))
  return rest?.[1] ?? text
}

function stripLeadingHeading(markdown: string): string {
  const rest = markdown.replace(/^\s*#[^\n]*\n+/, '')
  return rest.trim() ? rest : markdown
}

function clipAtWord(text: string, maxLength: number): string {
  if (text.length <= maxLength) return text
  const room = text.slice(0, maxLength)
  const lastSpace = room.lastIndexOf(' ')
  const kept = lastSpace > maxLength * 0.6 ? room.slice(0, lastSpace) : room
  // Half of a character outside the basic plane would show as "�".
  return `${kept.replace(/[\uD800-\uDBFF]$/, '').replace(/[\s,;:–—-]+$/, '')}…`
}
