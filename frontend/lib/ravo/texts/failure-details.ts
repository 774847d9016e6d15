import { text } from '@/frontend/lib/language/text'
import { isRecord } from '@/frontend/lib/values/json-record'

export interface FailureDetail {
  label: string
  value: string
  /** An address, what was sent, or the error as it came. */
  kind?: 'link' | 'code' | 'raw'
}

/** What a failure notice tells beside its sentence. Nothing when there is no more to it. */
export function readFailureDetails(notice: string): FailureDetail[] | undefined {
  const found: FailureDetail[] = []
  const add = (label: string, value: unknown, kind?: FailureDetail['kind']) =>
    found.push({ label, value: written(value), ...(kind && { kind }) })

  const type = typeOfError(notice)
  if (type) add(text('Error Type:'), type)
  const status = /\b\d{3}(?=\s*-)/.exec(notice)?.[0]
  if (status) add(text('Status Code:'), status)

  const start = notice.indexOf('{')
  const json = start < 0 ? '' : notice.slice(start, notice.lastIndexOf('}') + 1)
  const error = json && parsed(json)
  if (json && error === undefined) add(text('Raw Error:'), json, 'raw')
  const detail: unknown = isRecord(error) && Array.isArray(error.detail) ? error.detail[0] : undefined
  if (isRecord(detail)) {
    add(text('Message:'), detail.msg)
    add(text('Type:'), detail.type)
    add(text('Input:'), detail.input, 'code')
    add(text('Documentation:'), detail.url, 'link')
  }
  return found.length > 0 ? found.filter(({ value }) => value) : undefined
}

/** The words that lead up to "error:", without a sign between them. */
function typeOfError(notice: string): string | undefined {
  for (const [, words = ''] of notice.matchAll(/(?<![\p{L}\p{N}_\s])([\p{L}\p{N}_\s]+):/gu)) {
    const type = words.toLowerCase().endsWith('error') ? words.slice(0, -'error'.length) : ''
    if (/\s$/.test(type) && type.trim()) return type.trim()
  }
  return undefined
}

function parsed(json: string): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return undefined
  }
}

function written(value: unknown): string {
  if (typeof value === 'string') return value
  return value === undefined || value === null ? '' : JSON.stringify(value)
}
