import { createPromptSubject } from './empty-prompts'
import type { PromptSubject } from './structured-prompts'

/** A clip's form tells all people, or all objects, in one text. Stored lists may hold null. */
export const subjectsToText = (
  subjects: readonly (PromptSubject | null)[] | undefined,
  name: 'character' | 'item',
): string =>
  (subjects ?? [])
    .map((subject) => [subject?.[name], subject?.details].filter((words) => words?.trim()).join(': '))
    .filter(Boolean)
    .join('\n')

export const textToSubjects = (details: string): PromptSubject[] =>
  details ? [{ ...createPromptSubject(), details }] : []
