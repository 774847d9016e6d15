import { joinSentences } from '../prompts/prompt-clause'

export const NO_TEXT_IMAGE_CLAUSE =
  'No text, lettering, captions, subtitles, watermarks, logos, panel numbers, timestamps, UI overlays, or typography anywhere in the image'

/** Keeps lettering out of pictures that get their own, unless the prompt asks for that itself. */
export function ensureNoTextClause(prompt: string): string {
  const words = prompt.trim()
  if (!words) return NO_TEXT_IMAGE_CLAUSE
  if (/no (text|lettering|typography|watermark)/i.test(words)) return words
  return joinSentences([words, NO_TEXT_IMAGE_CLAUSE])
}

/** Joins what isn't said twice, and keeps lettering out. */
export function mergePromptPartsWithNoTextClause(...parts: (string | null | undefined)[]): string {
  const said = new Map<string, string>()
  for (const part of [...parts, NO_TEXT_IMAGE_CLAUSE]) {
    const words = part?.trim()
    if (words && !said.has(words.toLowerCase())) said.set(words.toLowerCase(), words)
  }
  return joinSentences([...said.values()])
}

export function appendPromptBlock(prompt: string, block: string): string {
  return [prompt, block].filter(Boolean).join('\n\n')
}

/** Clip models of this family share a limit on their prompts. */
export function isKlingPromptModel(model?: string): boolean {
  if (!model) return false
  return (
    ['kling-v4', 'kling/v4/reference-to-video', 'kling-v3'].includes(model) ||
    model.includes('kling-video/o3/') ||
    model.includes('kling-video/v3/')
  )
}

export function looksLikeVideoUrl(address: string): boolean {
  const url = address.trim().toLowerCase()
  return (
    url.includes('/videos/') || url.includes('video-proxy') || /\.(mp4|webm|mov|avi|m4v)([?#].*)?$/.test(url)
  )
}
