/*
 * Picks the blocks of one section from the field registry and draws them in a stack. Registry,
 * store and form all come from useFieldRegistry, so the caller names only a section and a scope.
 * The two wrappers at the end lay out any children, in the open or in a collapsible section.
 */
import type { ReactNode } from 'react'
import { CollapsibleSection } from '@/frontend/components/ui/collapsible-section'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type FieldScope, selectFieldScope } from '@/frontend/lib/making/generation-fields/field-registry'
import type { FieldSection } from '@/frontend/lib/making/generation-fields/generation-field'
import { cn } from '@/frontend/lib/styling/cn'
import { FieldBlockView } from './field-block'
import { useFieldRegistry } from './use-field-registry'

/**
 * Both may be left out, which gives all the fields of the 'controls' section.
 */
interface FieldOrganizerProps {
  section?: FieldSection
  fieldsScope?: FieldScope
}

/** One section of the form's fields, as the chosen model wants them. */
export function FieldOrganizer({ section = 'controls', fieldsScope = 'all' }: FieldOrganizerProps) {
  const { registry, store, form } = useFieldRegistry()
  const blocks = selectFieldScope(registry, section, fieldsScope)
  // Without a store there is nothing to read or write, and without blocks an empty stack would
  // still take up a gap in its parent.
  if (!store || blocks.length === 0) return null
  return (
    <MandatoryFields>
      {blocks.map((block) => (
        <FieldBlockView key={block.key} block={block} store={store} form={form} />
      ))}
    </MandatoryFields>
  )
}

/** Stacks the fields of one section. */
export function MandatoryFields({ className, children }: { className?: string; children: ReactNode }) {
  // Layout only: whether a field is required isn't looked at here.
  return <div className={cn('flex flex-col gap-5', className)}>{children}</div>
}

/**
 * Holds its children under a translated title; what belongs in it is up to the caller.
 */
export function AdvancedFields({ className, children }: { className?: string; children: ReactNode }) {
  const copy = useStudioCopy()
  return (
    <CollapsibleSection title={copy('Advanced Settings')} className={className}>
      {children}
    </CollapsibleSection>
  )
}
