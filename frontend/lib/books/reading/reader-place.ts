import { readLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'
import { parseRecord } from '@/frontend/lib/values/json-record'
import type { ReaderMode } from './reader-units'

/** Where somebody was in a book, and how they read it. */
export interface ReaderPlace {
  readerMode: ReaderMode
  /** One unit at a time, or all pages below each other. */
  viewMode: 'focus' | 'scroll'
  unitIndex: number
}

const keyOf = (edition: string) => `tembrel:reader:${edition}`

/** Every edition of a book has a place of its own. One that can't be read counts as none. */
export function readReaderState(edition: string): ReaderPlace | undefined {
  const { readerMode, viewMode, unitIndex } = parseRecord(readLocalStorage(keyOf(edition)) ?? '')
  if (readerMode !== 'page' && readerMode !== 'book') return undefined
  if (viewMode !== 'focus' && viewMode !== 'scroll') return undefined
  const isPlace = typeof unitIndex === 'number' && Number.isFinite(unitIndex)
  return { readerMode, viewMode, unitIndex: isPlace ? Math.max(0, Math.floor(unitIndex)) : 0 }
}

export function writeReaderState(edition: string, place: ReaderPlace): void {
  writeLocalStorage(keyOf(edition), JSON.stringify(place))
}
