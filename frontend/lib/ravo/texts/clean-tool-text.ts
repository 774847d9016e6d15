import { isRecord } from '@/frontend/lib/values/json-record'
import type { AgentAction } from '../chat/agent-records'
import { joinEmptyLines, trimLineEnds } from './text-lines'

const uuid = '[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}'

const addresses = /(?:https?:\/\/|(?:\/api)?\/(?:images|videos|audios|studio)\/)[^\s<>`)]*/gi
const keptId = /^[0-9a-f-]{36}$/i

/** What the assistant tells itself about records: nobody reads ids. */
const notesToItself = [
  /^[^\S\n]*Exact page\/layer IDs\b.*(?:\n[ \t].*)*\n?/gim,
  /^[^\S\n]*(?:IMPORTANT:\s*)?Use ONLY these exact page_id and layer_id values.*\n?/gim,
  /^.*reuse these exact IDs.*\n?/gim,
  /\b(?:page|layer|chapter|project|universe|entity|quote)_id\s*=\s*[^\s,)\]]*/gi,
]
const idsInText = [
  /\bid\s*=\s*[0-9a-f-]{8,}/gi,
  new RegExp(`\\b(?:page|image|placeholder|layer|chapter|scene|cut)-${uuid}\\b`, 'gi'),
  new RegExp(uuid, 'gi'),
  /\(\s*(?:image|placeholder)\s*,\s*(?:has_image|empty)\s*\)/gi,
  /^[^\S\n]*\(\s*no empty image placeholders\s*\)[^\S\n]*$/gim,
]

/** The ids that stay in the text, since a person may be asked for them. */
export function protectedStepIds(steps: readonly Pick<AgentAction, 'data'>[]): string[] {
  return steps.flatMap(({ data }) => {
    if (!isRecord(data) || typeof data.operation_id !== 'string') return []
    return [data.operation_id, data.provider_job_id].filter((id) => typeof id === 'string')
  })
}

/** Removes ids and notes to itself from what the assistant says, but never from an address. */
export function cleanToolText(text: string, keep: readonly string[] = []): string {
  if (!text) return text
  const kept: string[] = []
  const protect = (value: string) => `TEMBRELPROTECTEDVALUE${kept.push(value) - 1}X`

  let cleaned = text.replace(addresses, protect)
  for (const id of keep.filter((id) => keptId.test(id))) {
    if (cleaned.includes(id)) cleaned = cleaned.replaceAll(id, protect(id))
  }
  cleaned = removeAll(cleaned, notesToItself)
  // Without a closing parenthesis, each opening one would be followed to the end of the text.
  const end = cleaned.lastIndexOf(')') + 1
  cleaned = cleaned.slice(0, end).replace(/\(\s*id\s*=[^)]*\)/gi, '') + cleaned.slice(end)
  cleaned = removeAll(cleaned, idsInText).replace(/(?<=\S)[ \t]{2,}/g, ' ')
  return joinEmptyLines(trimLineEnds(cleaned))
    .trim()
    .replace(/TEMBRELPROTECTEDVALUE(\d+)X/g, (_placeholder, index: string) => kept[Number(index)] ?? '')
}

const removeAll = (text: string, patterns: readonly RegExp[]) =>
  patterns.reduce((left, pattern) => left.replace(pattern, ''), text)

/** Removes the lines that name the media fields of a record. */
export function stripMediaFieldLines(text: string): string {
  const lines = text.split('\n')
  const kept: string[] = []
  for (const line of lines) {
    if (!/^\s*Media:\s*(?:profile_image|reference_image|gallery_images)\b/i.test(line)) kept.push(line)
    else while (kept.at(-1)?.trim() === '') kept.pop()
  }
  return joinEmptyLines(kept.join('\n')).trim()
}
