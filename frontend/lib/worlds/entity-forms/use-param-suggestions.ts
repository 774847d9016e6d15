/*
 * Asks the service for details that the lore suggests and keeps the outcome for a form to show. A
 * request goes from `ask` to `inferParams`, and `readSuggestions` reduces the answer to what the
 * form can take.
 */
import { useState } from 'react'
import { apiRequest } from '@/frontend/lib/api/api-client'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import { entityForms } from './all-forms'
import type { FormKind } from './entity-form'
import { type ParamSuggestion, readSuggestions } from './suggestions'

export interface DescribedSubject {
  name: string
  /** The lore. */
  description: string
  universeId?: string
  /** Missing while the entity doesn't exist yet. */
  entityId?: string
}

/** Lets the service read from the lore what the form asks for. Nothing is applied here. */
export function useParamSuggestions(kind: FormKind, subject: DescribedSubject) {
  const [isRunning, setRunning] = useState(false)
  const [answer, setAnswer] = useState<{ suggestions: ParamSuggestion[]; error?: string }>()

  async function ask() {
    setRunning(true)
    setAnswer(undefined)
    try {
      // An empty list without an error means that the service answered but proposed nothing
      // usable; a failure below also has an empty list, but with an error.
      setAnswer({ suggestions: readSuggestions(kind, await inferParams(kind, subject)) })
    } catch (failure) {
      setAnswer({ suggestions: [], error: humanizeError(failure, text('Inference failed')) })
    } finally {
      setRunning(false)
    }
  }
  return { isRunning, answer, ask, dismiss: () => setAnswer(undefined) }
}

async function inferParams(kind: FormKind, { name, description, universeId, entityId }: DescribedSubject) {
  const { family, idName } = entityForms[kind].suggestions
  // `idName` differs by kind, for example `placeId` or `projectId`. Without one, as for universes,
  // the spread adds nothing.
  const body = { universeId, ...(idName && { [idName]: entityId }), name, description }
  const { suggestion } = await apiRequest<{ suggestion?: unknown }>(`/ai/${family}/infer-params`, { body })
  return suggestion
}
