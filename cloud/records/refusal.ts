import { text } from '@/frontend/lib/language/text'

/** A request that the service doesn't carry out, with the sentence that a person reads. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    /** Further members of the answer. A code in `error` takes the place of the sentence there. */
    readonly details: Record<string, unknown> = {},
  ) {
    super(message)
  }
}

/** `thing` may be a kind of record: nobody reads "finalCut" in a sentence. */
export function notFound(thing: string): Refusal {
  const words = thing.replace(/(?<=[a-z])[A-Z]/g, (letter) => ` ${letter.toLowerCase()}`)
  return new Refusal(404, `The ${words} could not be found.`)
}

/** What the web server itself refuses, before any of our code runs. */
const serverSentences: Record<number, string> = {
  400: 'The request could not be read.',
  413: 'The request is too large.',
  415: 'The service doesn’t take this kind of data.',
}

/** Only the person can do something about it. Programs that write files say it in their own words. */
export function isDiskFull(error: unknown): boolean {
  const { code, errcode, message } = (error ?? {}) as { code?: unknown; errcode?: unknown; message?: unknown }
  return code === 'ENOSPC' || errcode === sqliteFull || /no space left on device/i.test(String(message))
}

const sqliteFull = 13

export const diskFull = text('The disk is full. Make some room on it, then try again.')

export function asRefusal(error: unknown): Refusal {
  if (error instanceof Refusal) return error
  if (isDiskFull(error)) return new Refusal(422, diskFull)
  const status = Number((error as { statusCode?: unknown } | null)?.statusCode)
  if (status >= 400 && status < 500) {
    return new Refusal(status, serverSentences[status] ?? 'The request was refused.')
  }
  console.error(error)
  return new Refusal(500, 'The service failed to answer. Try again.')
}
