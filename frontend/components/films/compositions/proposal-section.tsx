import type { ReactNode } from 'react'

/** A part of the review under a heading of its own. */
export function ProposalSection({
  title,
  testId,
  children,
}: {
  title: ReactNode
  testId: string
  children: ReactNode
}) {
  return (
    <section data-testid={testId} className="flex flex-col gap-1.5">
      <h4 className="text-ui-13 font-semibold">{title}</h4>
      {children}
    </section>
  )
}

export function ProposalLines({ lines }: { lines: readonly string[] }) {
  if (lines.length === 0) return null
  return (
    <ul className="flex max-w-[68ch] list-disc flex-col gap-1 pl-4 marker:text-ink-2">
      {lines.map((line) => (
        <li key={line}>{line}</li>
      ))}
    </ul>
  )
}
