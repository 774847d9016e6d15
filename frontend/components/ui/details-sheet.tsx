/*
 * Shows sections of details about a record in a `WorkspaceSheet`. `DetailsSheet` draws each
 * section either folded or plain, depending on `organized`, and passes the props it does not use
 * on to the sheet. Both kinds of section put the attention text first, then the rows through the
 * shared `Rows`, then any free content.
 */
import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { CharacterFormSection } from './character-form-section'
import { StatusDot } from './status-dot'
import { WorkspaceSheet } from './workspace-sheet'

/**
 * Within one section no two rows may have the same label, because it is also their React key.
 */
interface DetailsSectionRow {
  /** Tells the rows of a section apart. */
  label: string
  value: ReactNode
}

/** Its texts are shown as they are given. */
export interface DetailsSection {
  /**
   * Has to differ from the ids of the other sections, as it is the React key and, in plain sheets,
   * part of the heading's id. It also steps in as the name of a section without a title.
   */
  id: string
  /**
   * When missing, a folded section shows the `id` as its title, while a plain one has no heading
   * and gives the `id` to screen readers only.
   */
  title?: string
  /** The next three are for organized sheets. */
  description?: string
  icon?: ReactNode
  defaultOpen?: boolean
  /** What is to be done here, in a few words. */
  attention?: string
  /**
   * Rows and `node` do not exclude each other: when both are given, the rows come first.
   */
  rows?: readonly DetailsSectionRow[]
  node?: ReactNode
}

interface DetailsSheetProps {
  open: boolean
  onClose: () => void
  title?: string
  /**
   * Shown in the order given.
   */
  sections: readonly DetailsSection[]
  /** Each section can be folded. */
  organized?: boolean
  modal?: boolean
  /** In pixels. */
  width?: number
  offsetTop?: number
  /** Stands beside the page as a column of its row. */
  docked?: boolean
  className?: string
}

/** What is good to know about a record, beside its page. */
export function DetailsSheet({ title, sections, organized = false, className, ...sheet }: DetailsSheetProps) {
  const copy = useStudioCopy()
  // `modal` wins over `docked`: a sheet with both set does not get the border and shadow of a
  // column.
  const isColumn = sheet.docked && !sheet.modal
  return (
    <WorkspaceSheet
      {...sheet}
      title={title ?? copy('Details')}
      // Unfolding a section moves no other.
      bodyClassName={organized ? '[scrollbar-gutter:stable]' : undefined}
      className={cn(isColumn && 'border-l-0 shadow-[-24px_0_48px_-40px_rgb(0_0_0/35%)]', className)}
    >
      <div className={cn('flex flex-col', organized ? 'gap-2' : 'gap-6')}>
        {sections.map((section) =>
          organized ? (
            <FoldedSection key={section.id} {...section} />
          ) : (
            <PlainSection key={section.id} {...section} />
          ),
        )}
      </div>
    </WorkspaceSheet>
  )
}

/**
 * Hands the title, icon and folding to `CharacterFormSection` and fills in only the body.
 * `defaultOpen` is passed on as it is, even when undefined.
 */
function FoldedSection({ id, title, description, icon, defaultOpen, attention, rows, node }: DetailsSection) {
  return (
    <CharacterFormSection title={title ?? id} description={description} icon={icon} defaultOpen={defaultOpen}>
      <div className="flex flex-col gap-3">
        {attention && <p className="text-ui-13 text-attention">{attention}</p>}
        {rows && <Rows rows={rows} labelClass="text-ui-12" valueClass="text-[14px]/[20px]" />}
        {node}
      </div>
    </CharacterFormSection>
  )
}

function PlainSection({ id, title, attention, rows, node }: DetailsSection) {
  const copy = useStudioCopy()
  // Links the section to its heading. It is used only with a title, since a section without one
  // has no element with this id to point to.
  const headingId = `details-${id}`
  return (
    <section
      aria-labelledby={title ? headingId : undefined}
      aria-label={title ? undefined : id}
      className="flex flex-col gap-3"
    >
      {title && (
        <h3 id={headingId} className="flex items-center gap-2 text-ui-13 font-medium text-ink-2">
          {attention && <StatusDot tone="attention" title={copy('Needs attention')} />}
          {title}
        </h3>
      )}
      {attention && <p className="text-ui-15 text-attention">{attention}</p>}
      {rows && <Rows rows={rows} labelClass="text-ui-13" valueClass="text-ui-15" />}
      {node}
    </section>
  )
}

/**
 * The two kinds of section differ in text size, so the classes come from the caller.
 */
interface RowsProps {
  rows: readonly DetailsSectionRow[]
  labelClass: string
  valueClass: string
}

/**
 * Draws a description list in which each label and its value are grouped in a `div`, which HTML
 * allows inside `dl`.
 */
function Rows({ rows, labelClass, valueClass }: RowsProps) {
  return (
    <dl className="flex flex-col gap-3">
      {rows.map(({ label, value }) => (
        <div key={label}>
          <dt className={cn('text-ink-2', labelClass)}>{label}</dt>
          <dd className={cn('wrap-anywhere', valueClass)}>{value}</dd>
        </div>
      ))}
    </dl>
  )
}
