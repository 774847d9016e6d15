import type { ReactNode } from 'react'
import { ReadList } from '@/frontend/components/ui/read-list'
import type { Reading } from '@/frontend/lib/cache/reading'

interface ReadFieldsProps {
  query: Reading
  isEmpty: boolean
  /** Says that what they offer couldn't be read. */
  failed: string
  /** Says that there is nothing to choose from. */
  empty?: ReactNode
  children?: ReactNode
}

/** Fields that stand in a panel only where there is something to choose from, or a line that this isn't known. */
export function ReadFields({ empty = null, ...reading }: ReadFieldsProps) {
  return <ReadList {...reading} room="lines" waiting={null} empty={empty} className="px-0" />
}
