/*
 * Maps a question in free words to the exact sentence of a Studio prompt, chosen by what is open
 * on the page. Undefined means that none of the patterns fits.
 */
import type { Question } from '../question'
import { politely } from '../wishes/read-wishes'

/**
 * “What does this scene need?” fits, but “What does she need to do?” doesn't, because “need to”
 * asks about the story and not about a gap.
 */
const missing =
  /^what(?:['’]?s| is| are)? (?:still |else )?missing\b[^,;]{0,40}$|^what (?:does|do) [^,;]{1,60} (?:still )?(?:need|lack)\b(?! to\b).{0,20}$|^what(?:['’]?s| is| happens| comes) next\?*$|^what (?:should|can|do) (?:i|we) do (?:next|now)\?*$/i

const shots =
  /^(?:make|create|turn|shape|split|break|cut)\b[^,;]{0,40}\b(?:shots|storyboards?)\b[^,;]{0,30}$/i

const newPerson =
  /^who (?:should|could|would|can|might) (?:live|be) (?:there|here|in)\b|^who(?:['’]?s| is) missing\b|^(?:suggest|find|think of|give me|invent)(?: me)? (?:an idea for )?(?:a|another|some)(?: new)? (?:character|person|people|characters)[.?!]*$/i

const logline =
  /^(?:what(?:['’]?s| is)|write|suggest|draft|give|make)\b[^,:;.]{0,20}\b(?:logline|pitch)\b[^,:;]{0,40}$/i

/** What people ask of any page, as the Studio would ask it of this one. */
export function usualQuestion({ text, shown, shot }: Question): string | undefined {
  // The pattern is anchored at the start, so polite words are taken off first. With a shot open
  // this is skipped.
  if (!shot && shots.test(text.replace(politely, ''))) return 'Shape this scene into shots'
  if (newPerson.test(text)) return 'Suggest a character this world is missing'
  if (logline.test(text.replace(politely, ''))) return 'Draft a one-paragraph logline'
  if (!missing.test(text)) return undefined
  // A world named in the text outranks the page: “What is missing in this universe?” asks for
  // loose ends even on a scene. An open shot counts as its scene.
  const kind = /\b(?:world|universe)\b/i.test(text) ? 'universe' : shot ? 'scene' : shown?.kind
  // “What comes next?” on a scene asks for the scene after it, so it must be caught before the
  // line that looks for gaps in this one.
  if (kind === 'scene' && /^what (?:happens|comes)\b/i.test(text)) return 'Suggest the next scene'
  if (kind === 'scene') return 'What is missing from this scene?'
  if (kind === 'movie') return 'Suggest the next scene'
  if (kind === 'book' || kind === 'chapter') return 'Suggest what happens next'
  return 'What are the loose ends across this universe?'
}
