/*
 * Lists, creates, replaces and deletes saved prompts in the caller's store. Whatever is written
 * passes through sentPrompt first, and whatever is changed or removed is first looked up by the id
 * in the query, so a refusal leaves the store as it was.
 */
import { notFound, Refusal } from '@/cloud/records/refusal'
import type { Fields, StoredRecord } from '@/cloud/records/store'
import { type Call, type FieldRules, type RouteGroup, shownRecord } from '@/cloud/requests/family'
import { newRecordFields } from '@/cloud/requests/sent-fields'
import { PROMPT_MEDIA_TYPES } from '@/frontend/lib/making/prompts/prompt-template'

const fieldRules: FieldRules<Fields> = { required: { title: 'Give the prompt a name.' } }
/**
 * Holds unknown values so that body.type can be looked up before anything is known about its type.
 */
const types = new Set<unknown>(PROMPT_MEDIA_TYPES.map(({ value }) => value))

/** The prompts that a person keeps to use again. */
export const prompts: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: '/user/prompts',
      run: ({ store }) => store.all('prompt').reverse().map(shownRecord),
    },
    {
      method: 'POST',
      path: '/user/prompts',
      run(call) {
        const prompt = call.store.create('prompt', sentPrompt(call))
        call.reply.code(201)
        return shownRecord(prompt)
      },
    },
    {
      method: 'PUT',
      path: '/user/prompts',
      // The editor clears a field by leaving it out, so nothing of the former prompt stays.
      run: (call) => shownRecord(call.store.replace(namedPrompt(call), sentPrompt(call))),
    },
    { method: 'DELETE', path: '/user/prompts', run: (call) => call.store.remove(namedPrompt(call)) },
  ],
}

function sentPrompt({ body }: Call): Fields {
  // The type is checked before the title, so a prompt with both wrong hears only of its type.
  if (!types.has(body.type)) throw new Refusal(400, 'A prompt is for text, images, videos, audio or 3D.')
  return newRecordFields(body, fieldRules)
}

/**
 * PUT calls this before sentPrompt, so an unknown id is answered as not found even when the body
 * is wrong too.
 */
function namedPrompt({ store, query }: Call): StoredRecord {
  const prompt = store.find('prompt', query.id ?? '')
  if (!prompt) throw notFound('prompt')
  return prompt
}
