import { text } from '@/frontend/lib/language/text'

const pictureFile = /\.(png|jpe?g|webp|gif|avif)$/i
const pictureStart = /^(https?:\/\/|\/(?!\/)|images\/)/i
const anyOrigin = 'https://studio.invalid'

/** The pictures of a prompt that is nothing but a list of them, each once; empty for any other prompt. */
export function parsePromptReferenceImages(prompt: string): string[] {
  const lines = prompt
    .split(/\r?\n/)
    .map((line) => line.trim())
    .filter(Boolean)
  return lines.every(namesPicture) ? [...new Set(lines)] : []
}

function namesPicture(line: string) {
  if (!pictureStart.test(line) || /\s/.test(line)) return false
  const address = line.replace(/^images\//i, '/$&')
  return URL.canParse(address, anyOrigin) && pictureFile.test(new URL(address, anyOrigin).pathname)
}

/** What stands in a prompt, in English. */
export function promptHeading(references: number): string {
  return [text('Prompt'), text('Reference image')][references] ?? text('Reference images')
}
