import { Search } from 'lucide-react'
import type { ReactNode } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { Spinner } from '@/frontend/components/ui/spinner'

export function SearchField({
  value,
  onChange,
  label,
}: {
  value: string
  onChange: (value: string) => void
  label: string
}) {
  return (
    <div className="relative min-w-0 flex-1">
      <Search
        aria-hidden
        className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-ink-2"
      />
      <Input
        type="search"
        data-initial-focus
        aria-label={label}
        placeholder={label}
        value={value}
        onChange={(event) => onChange(event.target.value)}
        className="pl-9 [&::-webkit-search-cancel-button]:grayscale"
      />
    </div>
  )
}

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
