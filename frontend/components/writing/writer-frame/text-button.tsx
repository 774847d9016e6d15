import type { ReactNode } from 'react'

/** An action within a line of text. */
export function TextButton({ onClick, children }: { onClick: () => void; children: ReactNode }) {
  return (
    <button
      type="button"
      onClick={onClick}
      className="rounded-[4px] font-medium text-ink underline underline-offset-2"
    >
      {children}
    </button>
  )
}
