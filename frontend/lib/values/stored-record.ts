import { isRecord, readEach } from './json-record'
import { numberIn, recordIn } from './stored-values'

/** What other clients or a newer service may store beside the values that are known here. */
export type Open<Known extends string> = Known | (string & {})

/** Makes a value of whatever stands in a stored record. */
type Reader<Value> = (stored: unknown) => Value

/** Never fails. Fields that the table doesn't name stay, so that all of a record can be saved back. */
export const recordReader =
  <Stored extends object>(fields: { [Name in keyof Stored]-?: Reader<Stored[Name]> }): Reader<Stored> =>
  (stored) => {
    const record = recordIn(stored)
    for (const name in fields) {
      const value = fields[name](record[name])
      if (value !== undefined) record[name] = value
      else delete record[name]
    }
    return record as Stored
  }

/** An entry that is no record at all is left out. */
export const listReader =
  <Entry extends object>(read: Reader<Entry>): Reader<Entry[]> =>
  (stored) =>
    readEach(stored, (entry) => (isRecord(entry) ? read(entry) : undefined))

export const optional =
  <Value extends object>(read: Reader<Value>): Reader<Value | undefined> =>
  (stored) =>
    isRecord(stored) ? read(stored) : undefined

/** An empty text says as little as none. */
export const findText = (stored: unknown): string | undefined =>
  typeof stored === 'string' && stored !== '' ? stored : undefined

export const readText = (stored: unknown): string => findText(stored) ?? ''

export const readAmount = (stored: unknown): number => numberIn(stored) ?? 0

export const findFlag = (stored: unknown): true | undefined => stored === true || undefined

export const readList = (stored: unknown): unknown[] => (Array.isArray(stored) ? stored : [])
