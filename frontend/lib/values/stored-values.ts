import { isRecord } from './json-record'

/** Other clients store what they like: a value is shown if it can be, and otherwise counts as missing. */

export function textIn(stored: unknown): string | undefined {
  if (typeof stored === 'string') return stored
  return typeof stored === 'number' ? String(stored) : undefined
}

/** Numbers may be stored as texts. */
export function numberIn(stored: unknown): number | undefined {
  const isText = typeof stored === 'string' && stored.trim() !== ''
  const value = isText || typeof stored === 'number' ? Number(stored) : Number.NaN
  return Number.isFinite(value) ? value : undefined
}

export function listIn(stored: unknown): string[] {
  const entries: unknown[] = Array.isArray(stored) ? stored : [stored]
  return entries.map(textIn).filter((entry) => entry?.trim()) as string[]
}

export function recordIn(stored: unknown): Record<string, unknown> {
  return isRecord(stored) ? { ...stored } : {}
}

/** The record with texts in these fields, empty where there is nothing to show. */
export function withTexts<Stored extends object>(record: Stored, fields: readonly (keyof Stored)[]): Stored {
  return { ...record, ...Object.fromEntries(fields.map((field) => [field, textIn(record[field]) ?? ''])) }
}
