import { type ReactNode, useId } from 'react'

/** One of the parts beside the canvas of the bubble editor. */
export function BubbleSection({ title, children }: { title: string; children: ReactNode }) {
  const id = useId()
  return (
    <section aria-labelledby={id} className="space-y-4 border-b border-hairline px-5 py-5 last:border-b-0">
      <h3 id={id} className="text-ui-15 font-semibold">
        {title}
      </h3>
      {children}
    </section>
  )
}
