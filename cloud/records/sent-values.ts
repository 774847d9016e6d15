import { isRecord } from '@/frontend/lib/api/json-record'
import { Refusal } from '../refusal'

/** Values of a request that is no record. One of another type counts as not sent. */

export const sentText = (value: unknown) => (typeof value === 'string' ? value.trim() : '')

/** Nothing in place of an empty text. */
export const givenText = (value: unknown) => sentText(value) || undefined

export const sentTexts = (value: unknown) =>
  Array.isArray(value) ? value.map(sentText).filter((text) => text !== '') : []

export function sentNumber(value: unknown, usual: number): number {
  const number = typeof value === 'string' && value.trim() !== '' ? Number(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : usual
}

/** A number of the address, such as that of a page; below 1 it is 1. What is no whole number is refused. */
export function sentWholeNumber(text: string | undefined, usual: number, most = 1_000_000_000): number {
  const number = Number(text?.trim() || usual)
  if (!Number.isInteger(number) || Math.abs(number) > 1_000_000_000)
    throw new Refusal(400, 'Pages and limits are whole numbers.')
  return Math.min(Math.max(1, number), most)
}

export const sentRecord = (value: unknown) => (isRecord(value) ? value : {})

/** Without a seed of their own, requests get one, so that the same work done anew gives the same result. */
export function sentSeed(value: unknown): number {
  const seed = sentNumber(value, 0)
  return seed > 0 ? Math.trunc(seed) : Math.floor(Math.random() * 2 ** 31)
}
