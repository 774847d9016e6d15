import type { ReactNode } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'

export function ColumnSpinner() {
  return (
    <div className="grid min-h-32 place-items-center">
      <Spinner variant="gray" />
    </div>
  )
}

export function ColumnNote({ children }: { children: ReactNode }) {
  return <p className="px-2 py-8 text-center text-ui-13 text-balance text-ink-2">{children}</p>
}
