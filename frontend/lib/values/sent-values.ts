import { isRecord } from './json-record'
import { numberIn } from './stored-values'

/** Values of a request that is no record. One of another type counts as not sent. */

export const sentText = (value: unknown) => (typeof value === 'string' ? value.trim() : '')

/** Nothing in place of an empty text. */
export const findSentText = (value: unknown) => sentText(value) || undefined

export const sentTexts = (value: unknown) =>
  Array.isArray(value) ? value.map(sentText).filter((text) => text !== '') : []

export const sentNumber = (value: unknown, usual: number): number => numberIn(value) ?? usual

export const sentRecord = (value: unknown) => (isRecord(value) ? value : {})
