import type { StoredRecord } from '@/cloud/records/store'
import { namesIn } from '@/cloud/writing/known-records'
import { nameOf } from '@/cloud/writing/studio-address'
import { anyKind } from '../wishes/wish'

const pointing = new RegExp(
  `\\b(?:the|an?|my|our|this|that|these|those|it|him|her|them|and|both|also|called|named|i mean|${anyKind})\\b`,
  'gi',
)

/**
 * Whether some words name these records and say nothing else. "Anna’s sword" isn't Anna, and "Lisa Meyer" isn't Lisa
 * Brown: whoever changes or deletes a record goes by this.
 */
export function onlyNames(words: string, records: readonly StoredRecord[]): boolean {
  const known = records.map((record) => ({ ...record, name: nameOf(record) }))
  const others = namesIn(words, known).reduceRight(
    (text, { at, end }) => `${text.slice(0, at)} ${text.slice(end)}`,
    words,
  )
  return records.length > 0 && !/[\p{L}\p{N}]/u.test(others.replace(pointing, ' '))
}
