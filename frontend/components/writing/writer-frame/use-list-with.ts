import { useState } from 'react'

/** The list as it last held a record. One that is being deleted leaves its list before its page leaves the screen. */
export function useListWith<Row extends { id: string }>(list: readonly Row[], id: string): readonly Row[] {
  const isListed = list.some((row) => row.id === id)
  const [last, setLast] = useState(list)
  if (isListed && list !== last) setLast(list)
  return isListed ? list : last
}
