/*
 * Supplies the pieces that proposal cards share: a translator for composed lines, a row for one
 * change, a notice and a titled section. changeListClass and ChangeRow belong together, because
 * each row spans both columns of the list and takes over its tracks through subgrid. Outside such
 * a list the values would not line up.
 */
import { ArrowRight, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Translates a line that is put together, such as "Camera › Angle", part by part. */
export function usePartsCopy() {
  const copy = useStudioCopy()
  // The pattern matches the stretches between › and ·, so the separators stay as they are. In
  // "Camera › Angle" the first match is "Camera " with its space; only the trimmed word is looked
  // up and the space is kept. The inner replacement is a function so that a $ in a translation
  // isn't read as a replacement pattern.
  return (line: string) =>
    line.replace(/[^›·]+/g, (part) => part.replace(part.trim(), () => copy(part.trim())))
}

/** Rows of changes whose values begin at one line. */
export const changeListClass = 'grid w-full grid-cols-[fit-content(45%)_1fr] gap-x-4 divide-y divide-hairline'

/** One change, as it is and as it would be. */
export function ChangeRow({
  label,
  before,
  after,
  children,
}: {
  label: string
  /**
   * Without a before value, the arrow and the new value stand alone.
   */
  before?: string
  after?: string
  children?: ReactNode
}) {
  const copy = useStudioCopy()
  return (
    <li className="col-span-2 grid grid-cols-subgrid items-baseline py-1.5 first:pt-0 last:pb-0">
      <span className="text-ink-2 wrap-anywhere">{label}</span>
      <span className="min-w-0 wrap-anywhere">
        {children}
        {before && <span className="text-ink-2">{before} </span>}
        <span className="inline-flex max-w-full items-baseline gap-1.5 font-medium">
          <ArrowRight
            role="img"
            aria-label={copy('becomes')}
            className="mt-0.75 size-3 shrink-0 self-start text-ink-2"
          />
          {after}
        </span>
      </span>
    </li>
  )
}

/** Something to know before one agrees. */
export function CardNotice({ children }: { children: ReactNode }) {
  return (
    <div className="flex items-start gap-2 rounded-control bg-attention/10 px-3 py-2 text-ui-12 text-pretty">
      <TriangleAlert aria-hidden className="mt-0.5 size-3.5 shrink-0 text-attention" />
      <div className="flex min-w-0 flex-col gap-1 wrap-anywhere">{children}</div>
    </div>
  )
}

export function CardSection({
  title,
  aside,
  children,
}: {
  title: string
  aside?: string
  children: ReactNode
}) {
  return (
    <section className="flex flex-col gap-1.5">
      <h5 className="flex flex-wrap justify-between gap-x-3 text-ui-12 font-medium text-ink-2">
        {title}
        {aside && <span className="font-normal">{aside}</span>}
      </h5>
      {children}
    </section>
  )
}
