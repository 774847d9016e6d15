/*
 * Draws the bar at the top of a record's form in one of two shapes, chosen by whether `header`
 * carries an `autosaveStatus`. A record that saves itself gets a way back, its own name as the
 * title and a line on the state of saving, with a retry after an error. A record that is yet to be
 * made gets a title by its kind, a line saying that it isn't saved, and buttons to cancel or
 * create. The labels of the status line stand in constants and go through `copy` when they are
 * drawn.
 */
import { Check, CircleAlert, CircleDashed, LoaderCircle } from 'lucide-react'
import type { MouseEvent, ReactNode } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import { ShortcutKeys } from '@/frontend/components/shortcuts/shortcut-keys'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import { TextButton } from '@/frontend/components/writing/writer-frame/text-button'
import type { AutosaveStatus } from '@/frontend/lib/autosave/autosave'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link, staysInWindow } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import type { FormKind } from '@/frontend/lib/worlds/entity-forms/entity-form'
import { formKinds } from './form-kinds'

/** A record that saves itself, unless somebody else has deleted it. */
export interface StoredHeader {
  autosaveStatus: AutosaveStatus | 'deleted'
  backHref: string
  onBack: (event: MouseEvent) => void
  /** Saves what couldn't be saved. */
  onRetry: () => void
}

/** A record that is yet to be made. */
export interface NewHeader {
  /**
   * Declared as undefined so that this one field tells the two kinds of header apart. The stored
   * statuses are all non-empty strings, so a plain truthiness test is enough.
   */
  autosaveStatus?: undefined
  cancelHref: string
  onCancel: () => void
  isSubmitting: boolean
  /**
   * Kept apart from `isSubmitting`: either of them disables the button, but only `isSubmitting`
   * also changes its words and the status line.
   */
  submitDisabled: boolean
  onSubmit: () => void
}

export type FormHeader = StoredHeader | NewHeader

interface EntityFormHeaderProps {
  kind: FormKind
  name: string
  header: FormHeader
  /** The tools at the right. */
  children: ReactNode
}

/** What is written, whether it is safe, and how to go on from it. */
export function EntityFormHeader({ kind, name, header, children }: EntityFormHeaderProps) {
  const copy = useStudioCopy()
  // Testing this constant narrows `header` as well, so the branches below can read `onRetry` or
  // `isSubmitting` without a cast. That holds as long as `header` isn't reassigned.
  const { autosaveStatus } = header
  return (
    <WorkspaceHeader
      back={
        autosaveStatus && {
          href: header.backHref,
          onClick: header.onBack,
          label: copy('Back to asset'),
          tooltip: copy('Back'),
        }
      }
      hasPageHeading
      icon={<EntityTypeIcon type={kind} />}
      title={autosaveStatus ? name.trim() || copy('Untitled') : copy(formKinds[kind].newTitle)}
      status={
        autosaveStatus ? (
          <>
            <StatusLine {...savingStates[autosaveStatus]} />
            {autosaveStatus === 'error' && (
              <TextButton onClick={header.onRetry}>{copy('Try again')}</TextButton>
            )}
          </>
        ) : (
          <StatusLine {...(header.isSubmitting ? creating : notSaved)} />
        )
      }
    >
      {!autosaveStatus && <EntityFormActions {...header} submitLabel={formKinds[kind].create} />}
      {children}
    </WorkspaceHeader>
  )
}

interface StatusLineProps {
  icon: typeof Check
  label: string
  isTurning?: boolean
  /**
   * Colours the line as a fault and keeps its words visible in narrow windows, where the other
   * states leave them to screen readers.
   */
  isFault?: boolean
}

const unsaved: StatusLineProps = { icon: CircleDashed, label: text('Unsaved changes') }
/**
 * The `Record` type makes the compiler ask for an entry whenever a status is added. A conflict
 * shares the entry for unsaved changes, so this line doesn't tell the two apart.
 */
const savingStates: Record<StoredHeader['autosaveStatus'], StatusLineProps> = {
  saved: { icon: Check, label: text('Saved') },
  saving: { icon: LoaderCircle, label: text('Saving…'), isTurning: true },
  unsaved,
  conflict: unsaved,
  error: { icon: CircleAlert, label: text('Couldn’t save'), isFault: true },
  deleted: { icon: CircleAlert, label: text('Deleted'), isFault: true },
}
const creating: StatusLineProps = { icon: LoaderCircle, label: text('Creating…'), isTurning: true }
const notSaved: StatusLineProps = { icon: CircleDashed, label: text('Not saved yet') }

function StatusLine({ icon: Icon, label, isTurning, isFault }: StatusLineProps) {
  const copy = useStudioCopy()
  return (
    <span className={cn('flex items-center gap-1.5', isFault && 'text-fault')}>
      <Icon aria-hidden className={cn('size-3.5', isTurning && 'motion-safe:animate-spin')} />
      {/* In narrow windows the name needs the room. */}
      <span className={cn(!isFault && 'max-md:sr-only')}>{copy(label)}</span>
    </span>
  )
}

/** Makes the record, as the button does. */
export const createCombo = 'mod+enter'

/** In narrow windows they stand within reach of the thumb. */
function EntityFormActions({
  cancelHref,
  onCancel,
  submitLabel,
  isSubmitting,
  submitDisabled,
  onSubmit,
}: Omit<NewHeader, 'autosaveStatus'> & { submitLabel: string }) {
  const copy = useStudioCopy()
  // Below the `md` width the bar is fixed to the bottom and takes no room in the page, so the form
  // needs `entityFormBottomPaddingClass` or its end would lie under the buttons. Both add the safe
  // area inset, so change them together. Cancel is a link with a real address, and `onCancel` runs
  // only for a click that `staysInWindow` accepts.
  return (
    <div className="flex items-center gap-2 md:mr-4 max-md:fixed max-md:inset-x-0 max-md:bottom-0 max-md:border-t max-md:border-hairline max-md:bg-page max-md:p-4 max-md:pb-[calc(--spacing(4)+env(safe-area-inset-bottom))] max-md:*:flex-1">
      <Link
        href={cancelHref}
        onClick={(event) => staysInWindow(event) && onCancel()}
        className={studioButtonVariants()}
      >
        {copy('Cancel')}
      </Link>
      <Tooltip label={<ShortcutKeys combo={createCombo} />}>
        <StudioButton variant="primary" disabled={isSubmitting || submitDisabled} onClick={onSubmit}>
          {isSubmitting ? (
            <>
              <LoaderCircle aria-hidden className="motion-safe:animate-spin" />
              {copy('Saving...')}
            </>
          ) : (
            copy(submitLabel)
          )}
        </StudioButton>
      </Tooltip>
    </div>
  )
}

/** Room below a form for the bar of its actions. */
export const entityFormBottomPaddingClass = 'max-md:pb-[calc(5.5rem+env(safe-area-inset-bottom))]'
