/*
 * Loads, creates, replaces and deletes a person's saved prompts over HTTP. Each call hands its
 * pending request and a fallback sentence to answered, which returns a good response or throws a
 * RequestError with the status. Only the loaded list goes through readStoredPrompt; what create
 * and update return is taken as it comes.
 */
import { exchange } from '@/frontend/lib/api/exchange'
import { RequestError } from '@/frontend/lib/api/request-error'
import { text } from '@/frontend/lib/language/text'
import { parseRecord } from '@/frontend/lib/values/json-record'
import { readStoredPrompt, type UserPrompt } from './stored-prompt'

export type NewUserPrompt = Omit<UserPrompt, 'id' | 'created_at'>

const path = '/api/user/prompts'
/**
 * Encoded so that an id such as "a&b" goes out as "a%26b" and doesn't start a second parameter.
 */
const withId = (id: string) => `${path}?id=${encodeURIComponent(id)}`

export async function fetchUserPrompts(): Promise<UserPrompt[]> {
  const answer = await answered(exchange(path), text('Failed to fetch prompts'))
  return ((await answer.json()) as unknown[]).map(readStoredPrompt)
}

export async function createUserPrompt(prompt: NewUserPrompt): Promise<UserPrompt> {
  const sent = exchange(path, { method: 'POST', body: prompt })
  return (await (await answered(sent, text('Failed to create prompt'))).json()) as UserPrompt
}

/** Takes the whole prompt: a field that is left out is gone. */
export async function updateUserPrompt(prompt: UserPrompt): Promise<UserPrompt> {
  const sent = exchange(withId(prompt.id), { method: 'PUT', body: prompt })
  return (await (await answered(sent, text('Failed to update prompt'))).json()) as UserPrompt
}

export async function deleteUserPrompt(id: string): Promise<void> {
  // Stops here, or the request would go out with an empty id.
  if (!id.trim()) throw new Error(text('Prompt ID is missing'))
  await answered(exchange(withId(id.trim()), { method: 'DELETE' }), text('Failed to delete prompt'))
}

async function answered(request: Promise<Response>, failure: string): Promise<Response> {
  const answer = await request
  if (answer.ok) return answer
  throw new RequestError(await readUserPromptError(answer, failure), { status: answer.status })
}

async function readUserPromptError(answer: Response, failure: string): Promise<string> {
  if (answer.status === 401 || answer.status === 403) {
    return text('Authentication error. Please log in again.')
  }
  // Read as text first, because a body can't be read again: the raw words are still at hand if
  // they hold no usable sentence. A failed read counts as an empty body.
  const body = (await answer.text().catch(() => '')).trim()
  const { details, error } = parseRecord(body)
  // An empty details doesn't hide an error: with "" and "Failed", the second is shown.
  const said = [details, error].find((sentence) => typeof sentence === 'string' && sentence !== '')
  return (said as string | undefined) ?? (body || failure)
}
