import { useEffect, useEffectEvent, useRef, useState } from 'react'
import {
  type ReaderPlace,
  readReaderState,
  writeReaderState,
} from '@/frontend/lib/books/reading/reader-place'

const start: ReaderPlace = { readerMode: 'page', viewMode: 'focus', unitIndex: 0 }

/** Where the person is in an edition: at first, where they left it. Turning many pages is written once. */
export function useReaderPlace(edition: string) {
  const [opened] = useState(() => readReaderState(edition) ?? start)
  const [place, setPlace] = useState(opened)
  const hasMoved = useRef(false)
  const keep = useEffectEvent(() => {
    if (hasMoved.current) writeReaderState(edition, place)
    hasMoved.current = false
  })

  useEffect(() => {
    if (place === opened) return undefined
    hasMoved.current = true
    const timer = setTimeout(() => keep(), 200)
    return () => clearTimeout(timer)
  }, [place, opened])
  // Whoever turns a page and leaves at once finds that page again.
  useEffect(() => () => keep(), [])

  const move = (change: Partial<ReaderPlace>) => setPlace((before) => ({ ...before, ...change }))
  return { place, move }
}
