import type { Character } from '@/frontend/lib/records/entity-records'
import { sharedWords, tellingWords } from './languages'
import { sentencesOf } from './sentences'

export interface Secrets {
  /** Whether a text comes near to one. Better they keep silent about too much than say a word of it. */
  isNear: (text: string) => boolean
  /** Whether a text tells one, so that what stands behind it goes on about it. */
  isTold: (text: string) => boolean
}

/**
 * What a character never reveals. A text is near with one word of a secret that their story seldom uses, or with two
 * that it often does.
 */
export function secretsOf({ name, description, ai_profile: profile }: Character): Secrets {
  const secrets = sentencesOf(profile?.forbidden_knowledge).map((secret) => tellingWords(secret, name))
  const story = sentencesOf(description).map((sentence) => tellingWords(sentence))
  const isUsual = (word: string) => story.filter((words) => words.has(word)).length > 1
  const sharedWith = (text: string) => {
    const words = tellingWords(text)
    return secrets.map((secret) => sharedWords(secret, words))
  }
  return {
    isNear: (text) =>
      sharedWith(text).some((shared) => shared.length > 1 || shared.some((word) => !isUsual(word))),
    isTold: (text) => sharedWith(text).some((shared) => shared.length > 1),
  }
}
