import type { QueryClient } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { readTogether } from '@/frontend/lib/api/read-together'
import { changeAddress } from '@/frontend/lib/api/seen-state'
import {
  normalizeScriptDraft,
  normalizeScriptRevision,
  type ScriptBundle,
  type ScriptDraft,
  type ScriptOwner,
  type ScriptRevision,
} from '@/frontend/lib/records/script-records'
import { emptyScriptBundle, normalizeScriptBundle, unwrapped } from './script-bundle'

const timeLimit = 10_000

/** The scene or chapter that a script belongs to. */
export interface ScriptPlace {
  owner: ScriptOwner
  ownerId: string
  path: string
  /** The key under which the scene or chapter itself is cached. Its script lies below. */
  ownerKey: string[]
}

export const scriptKey = ({ ownerKey }: ScriptPlace) => [...ownerKey, 'script']

export async function fetchScript({ owner, ownerId, path }: ScriptPlace): Promise<ScriptBundle> {
  const answer = await fetchWithTimeout(`${path}/script-revisions`, { cache: 'no-store' }, timeLimit)
  return normalizeScriptBundle(owner, ownerId, answer)
}

/** Reads the scripts of many chapters or scenes in one request. */
export async function fetchScriptAmongOthers(place: ScriptPlace): Promise<ScriptBundle> {
  const answer = await readTogether(`${place.path}/script-revisions`)
  return answer ? normalizeScriptBundle(place.owner, place.ownerId, answer) : fetchScript(place)
}

/** `invalid` is the sentence for an answer that holds no version. */
export async function saveRevision(
  { owner, path }: ScriptPlace,
  body: object,
  invalid: string,
): Promise<ScriptRevision> {
  const answer = await fetchWithTimeout(`${path}/script-revisions`, { method: 'POST', body }, timeLimit)
  return valid(normalizeScriptRevision(owner, unwrapped(answer, 'revision')), invalid)
}

export async function promoteRevision(
  { owner, path }: ScriptPlace,
  revisionId: string,
  invalid: string,
): Promise<ScriptRevision> {
  const address = path + apiPath`/script-revisions/${revisionId}/promote`
  const answer = await fetchWithTimeout(address, { method: 'POST', body: {} }, timeLimit)
  return valid(normalizeScriptRevision(owner, unwrapped(answer, 'revision')), invalid)
}

export async function saveDraft(
  { owner, ownerId, path }: ScriptPlace,
  { seen, ...body }: Record<string, unknown> & { seen?: string },
  invalid: string,
): Promise<ScriptDraft> {
  const answer = await fetchWithTimeout(
    changeAddress(`${path}/script-draft`, seen),
    { method: 'PUT', body },
    timeLimit,
  )
  return valid(normalizeScriptDraft(owner, ownerId, unwrapped(answer, 'draft')), invalid)
}

function valid<Saved>(saved: Saved | undefined, invalid: string): Saved {
  if (!saved) throw new Error(invalid)
  return saved
}

/** A new version is the current one. */
export function showRevision(client: QueryClient, place: ScriptPlace, revision: ScriptRevision): void {
  editScript(client, place, (script) => ({
    ...script,
    current_revision: revision,
    revisions: [revision, ...script.revisions.filter(({ id }) => id !== revision.id)],
  }))
}

export function showDraft(client: QueryClient, place: ScriptPlace, draft: ScriptDraft): void {
  editScript(client, place, (script) => ({ ...script, draft }))
}

function editScript(client: QueryClient, place: ScriptPlace, edit: (script: ScriptBundle) => ScriptBundle) {
  const queryKey = scriptKey(place)
  const isWhole = client.getQueryData(queryKey) !== undefined && client.isFetching({ queryKey }) === 0
  client.setQueryData<ScriptBundle>(queryKey, (script) =>
    edit(script ?? emptyScriptBundle(place.owner, place.ownerId)),
  )
  // A read that is under way brings the text from before; without one, the other versions are missing.
  if (!isWhole) void client.invalidateQueries({ queryKey })
}
