import { CircleHelp } from 'lucide-react'
import type { ReactNode } from 'react'
import { Label } from '@/frontend/components/ui/label'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface FieldLabelProps {
  /** As it is shown, like all texts of these fields. */
  label: string
  hint?: string
  /** The control that it leads to. */
  htmlFor?: string
}

/** A label, and what there is to know about it for whoever asks. */
export function FieldLabel({ label, hint, htmlFor }: FieldLabelProps) {
  const copy = useStudioCopy()
  return (
    <div className="flex min-h-5 items-center gap-1">
      <Label htmlFor={htmlFor}>{label}</Label>
      {hint && (
        <Tooltip label={hint}>
          <button
            type="button"
            aria-label={copy('About {0}', label)}
            aria-description={hint}
            className="grid size-5 shrink-0 place-items-center rounded-full text-ink-2 hover:text-ink"
          >
            <CircleHelp aria-hidden className="size-3.5" />
          </button>
        </Tooltip>
      )}
    </div>
  )
}

export function FactoryField({ children, ...label }: FieldLabelProps & { children: ReactNode }) {
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <FieldLabel {...label} />
      {children}
    </div>
  )
}
