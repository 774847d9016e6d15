import { sentNumber } from '@/frontend/lib/values/sent-values'
import { Refusal } from './refusal'

// The Studio reads requests in the same way where it tells what they cost.
export { findSentText, sentNumber, sentRecord, sentText, sentTexts } from '@/frontend/lib/values/sent-values'

/** A number of the address, such as that of a page; below 1 it is 1. What is no whole number is refused. */
export function sentWholeNumber(text: string | undefined, usual: number, most = 1_000_000_000): number {
  const number = Number(text?.trim() || usual)
  if (!Number.isInteger(number) || Math.abs(number) > 1_000_000_000)
    throw new Refusal(400, 'Pages and limits are whole numbers.')
  return Math.min(Math.max(1, number), most)
}

/** Without a seed of their own, requests get one, so that the same work done anew gives the same result. */
export function sentSeed(value: unknown): number {
  const seed = sentNumber(value, 0)
  return seed > 0 ? Math.trunc(seed) : Math.floor(Math.random() * 2 ** 31)
}

/** Whether a client may name something new by it. */
export const isUuid = (value: unknown): value is string =>
  typeof value === 'string' && /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i.test(value)
