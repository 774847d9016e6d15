/*
 * Turns loose questions such as "what’s next?" into a fixed question that suits the open page, or
 * returns `undefined` if the text is none of these.
 */
import type { Question } from '../question'

const missing =
  /^what(?:['’]?s| is| are)? (?:still |else )?missing\b[^,;]{0,40}$|^what (?:does|do) [^,;]{1,60} (?:still )?(?:need|lack)\b.{0,20}$|^what(?:['’]?s| is| happens| comes) next\?*$|^what (?:should|can|do) (?:i|we) do (?:next|now)\?*$/i

/** What people ask of any page, as the Studio would ask it of this one. */
export function usualQuestion({ text, shown, shot }: Question): string | undefined {
  if (!missing.test(text)) return undefined
  // Naming the world outranks the open page, and a selected shot counts as its scene.
  const kind = /\b(?:world|universe)\b/i.test(text) ? 'universe' : shot ? 'scene' : shown?.kind
  // Must come before the next line, which would take "what happens next" for a question about
  // gaps.
  if (kind === 'scene' && /^what (?:happens|comes)\b/i.test(text)) return 'Suggest the next scene'
  if (kind === 'scene') return 'What is missing from this scene?'
  if (kind === 'movie') return 'Suggest the next scene'
  if (kind === 'book' || kind === 'chapter') return 'Suggest what happens next'
  return 'What are the loose ends across this universe?'
}
