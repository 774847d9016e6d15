import { languageOf } from '../talk/languages'
import { readWish } from './instruction'
import { newText } from './new-text'
import { shortened } from './shortening'
import type { TextTask } from './text-task'

/** Said below the wish for words that are shown on a film. */
const frame = /\s*\n\n.*Return only the text that should appear in the video.*$/
const rewriting = /^Rewrite this on-screen text.*?: ([\s\S]+)$/
/** What the wish begins with, unless a person has put something else there. */
const anyLine = /^Write a short on-screen title or caption.*?lines\.\s*/
const mostWords = 8

/** A line to be read on the picture. Nothing where something else is asked for. */
export function screenText(context: string, task: TextTask): string | undefined {
  if (!frame.test(context)) return undefined
  const typed = context.replace(frame, '')
  const [, present] = rewriting.exec(typed) ?? []
  const wish = present ?? typed.replace(anyLine, '')
  const isLine = wish.split(/\s+/).length <= mostWords
  if (present && !isLine) return shortened(present, { sentences: 1 })
  // "Seven years later" is what is to be read.
  if (!present && wish && isLine && !readWish(wish, languageOf(wish)).isRequest) return wish
  const assignment = { wish, text: '', task: '', rules: [], isSelection: false }
  return newText(assignment, { ...task, kind: 'title' })
}
